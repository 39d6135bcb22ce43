/*
 * Makes one job per text file of content/figures, which hands the file's sources in order to a
 * Makers that all jobs share.
 */
namespace Pack.Figures;

/// <summary>People, beasts and what they carry: one job per file of content/figures.</summary>
sealed class FigureFamily : Family
{
    public override string Name => "figures";
    public override string[] AlsoReads => ["src/Engine/draw/ClipData.cs", "src/Engine/draw/MeshData.cs"];

    public override IEnumerable<Job> Jobs(Repository repository, Options options)
    {
        // Reads every figure file at once, so a name given twice fails here, before a job exists.
        var catalogue = new Catalogue(repository);
        var makers = new Makers(catalogue);
        return repository.Files("figures", "*.txt").Select(file =>
            new Job(Path.GetFileNameWithoutExtension(file), catalogue.SourcesOf(file), output =>
            {
                foreach (var source in catalogue.In(file)) makers.Make(source, output);
            }));
    }
}
