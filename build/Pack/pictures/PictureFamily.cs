using Pack.Figures;
using Pack.Maps;
using SkiaSharp;

namespace Pack.Pictures;

/// <summary>Pictures that fill the screen, such as those of the loading screen.</summary>
sealed class PictureFamily : Family
{
    /// <summary>The pictures without which the game cannot start: those of the title, of the first loading screen, and of the story before a new
    /// role.</summary>
    static readonly string[] first = ["lake", "gate", "cave"];

    public override string Name => "pictures";
    public override string ReadByJobs => PropSources.Folder;
    public override bool HasDrafts => true;
    public override string[] AlsoReads => ["build/Pack/maps", "build/Pack/figures"];

    public override IEnumerable<Job> Jobs(Repository repository, Options options) =>
    [
        new("gaps", [], Gaps.Add),
        .. repository.Files("pictures", "*.txt").Select(file =>
        {
            var lines = Source.Read(file);
            var catalogue = new Catalogue(repository);
            string[] FigureSources(Source figure) => catalogue.SourcesOf(catalogue.Named(figure.Name).SourceFile);
            string map = Scenery.MapFile(repository, lines[0]);
            string[] sources = [file, .. PropSources.With(repository, map), .. lines.Skip(1).SelectMany(FigureSources).Distinct()];
            string name = Path.GetFileNameWithoutExtension(file);
            // Pictures are painted like maps and take as much memory, so only one picture or map is painted at a time.
            return new Job(name, sources,
                output => output.Add(lines[0].Name + ".jpg", Scenery.Paint(repository, lines, options.Draft, SKEncodedImageFormat.Jpeg)),
                Heavy: "maps", Later: first.Contains(name) ? null : lines[0].Name);
        }),
    ];
}
