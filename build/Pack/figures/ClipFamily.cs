namespace Pack.Figures;

/// <summary>Movements: content/clips/folders.txt says which clip files make up each folder of clips.</summary>
sealed class ClipFamily : Family
{
    public override string Name => "clips";
    public override string[] AlsoReads => ["build/Pack/figures", "src/Engine/draw/ClipData.cs"];

    public override IEnumerable<Job> Jobs(Repository repository, Options options)
    {
        var catalogue = new Catalogue(repository);
        string[] all = repository.Files("clips");
        var folders = Source.Read(Path.Combine(repository.Content, "clips", "folders.txt"));
        return folders.Select(folder => new Job(folder.Name.Replace('/', '-'), all, output =>
        {
            foreach (var clip in catalogue.Clips(folder.Text("from")).Clips)
                output.Add($"{folder.Name}/{clip.Name}.clip", Baker.Bake(clip, PersonRig.Rig, Makers.Size).ToBytes());
        }));
    }
}
