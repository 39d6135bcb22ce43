namespace Pack.Figures;

/// <summary>People, beasts and what they carry: one job per file of content/figures.</summary>
sealed class FigureFamily : Family
{
    public override string Name => "figures";

    public override IEnumerable<Job> Jobs(Repository repository, Options options)
    {
        var catalogue = new Catalogue(repository);
        var makers = new Makers(catalogue);
        string[] files = repository.Files("figures", "*.txt");
        return files.Select(file => new Job(Path.GetFileNameWithoutExtension(file), files, output =>
        {
            foreach (var source in catalogue.In(file)) makers.Make(source, output);
        }));
    }
}
