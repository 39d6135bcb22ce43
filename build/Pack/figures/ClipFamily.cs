/*
 * Makes one job for each folder of clips, or one per mount where the folder's name holds a star;
 * the job reads the clips that the entry's from value lists and bakes them on the person rig.
 */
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
        string[] mounts = [.. catalogue.All("mount").Select(Catalogue.AssetName)];
        // Slashes become hyphens in the job's name but stay in the output path. The job names all
        // clip files as its sources, since from may list any of them.
        return from folder in Source.Read(Path.Combine(repository.Content, "clips", "folders.txt"))
               from name in folder.Name.Contains('*') ? mounts.Select(mount => folder.Name.Replace("*", mount)) : [folder.Name]
               select new Job(name.Replace('/', '-'), all, output =>
               {
                   foreach (var clip in catalogue.Clips(folder.Text("from")).Clips)
                       output.Add($"{name}/{clip.Name}.clip", Baker.Bake(clip, PersonRig.Rig, Makers.Size).ToBytes());
               });
    }
}
