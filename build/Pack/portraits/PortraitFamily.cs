/*
 * Has Draw render a figure into four encoded pictures, which the jobs store under one or more
 * paths. OfFigures draws the figures of a file that can be shown and copies their pictures to the
 * folders for their kind. OfNames stores one picture under the path that a line asks for. Both
 * share one Catalogue, which finds figures and their source files.
 */
using Pack.Figures;
using SkiaSharp;

namespace Pack.Portraits;

/// <summary>Pictures of every figure for the windows, drawn from the figure itself. There is a job for each file of
/// content/figures, and for each file of further names in content/portraits.</summary>
sealed class PortraitFamily : Family
{
    const string Textures = "UI/Texture/";

    /// <summary>The folders for the pictures. Some windows look for the pictures of persons or monsters in folders of their own.</summary>
    static readonly (string Picture, string Folder, string? OnlyFor)[] folders =
    [
        ("head", "icon/head/", null), ("round", "icon/round/", null), ("card", "card/", null), ("figure", "figure/", null),
        ("head", "icon/npc/", "person"), ("head", "YingXiongPuTex/Head/", "person"), ("card", "YingXiongPuTex/Card/", "person"),
        ("head", "PaTaTexture/MonsterHead/", "monster"), ("card", "smallmap/", "monster"),
    ];

    public override string Name => "portraits";
    public override string[] AlsoReads => ["build/Pack/figures"];

    public override IEnumerable<Job> Jobs(Repository repository, Options options)
    {
        var catalogue = new Catalogue(repository);
        return repository.Files("figures", "*.txt").Select(file => OfFigures(catalogue, file))
            .Concat(repository.Files("portraits", "*.txt").Select(file => OfNames(catalogue, file)));
    }

    static Job OfFigures(Catalogue catalogue, string file) => new(Path.GetFileNameWithoutExtension(file), catalogue.SourcesOf(file), output =>
    {
        // A lazy parallel query: Draw may run on several threads at once with the shared
        // catalogue, while the loop below adds the results in no fixed order.
        var drawn = catalogue.In(file).Where(Catalogue.CanBeShown).AsParallel().Select(source => (source, Draw(catalogue, source)));
        // A folder without OnlyFor takes all kinds, so a person yields seven files, a monster six
        // and other kinds four.
        foreach (var (source, pictures) in drawn)
            foreach (var (picture, folder, _) in folders.Where(f => (f.OnlyFor ?? source.Kind) == source.Kind))
                output.Add(Textures + folder + Catalogue.AssetName(source) + pictures[picture].Ending, pictures[picture].Bytes);
    });

    static Job OfNames(Catalogue catalogue, string file)
    {
        var lines = Source.Read(file);
        string[] sources = [file, .. lines.SelectMany(line => catalogue.SourcesOf(catalogue.Named(line.Name).SourceFile)).Distinct()];
        return new("names." + Path.GetFileNameWithoutExtension(file), sources, output =>
        {
            foreach (var line in lines)
            {
                // Draw makes all four pictures though one is used. A kind that is no key of its
                // result ends in the same fault as a missing path.
                if (!line.Has("as") || !Draw(catalogue, catalogue.Named(line.Name)).TryGetValue(line.Kind, out var picture))
                    throw line.Fault("write head, round, card or figure, the figure's name, and as=PATH");
                // The path is used whole, without Textures before it, and must lack the ending.
                output.Add(line.Text("as") + picture.Ending, picture.Bytes);
            }
        }, Long: true);
    }

    /// <summary>
    /// The keys have to match the Picture names in folders. The bitmaps are disposed on return; the
    /// encoded bytes outlive them.
    /// </summary>
    static Dictionary<string, (string Ending, byte[] Bytes)> Draw(Catalogue catalogue, Source source)
    {
        var ground = new Ground(source);
        using var head = Camera.Head(catalogue.Figure(source, armed: false), source);
        using var whole = Camera.Whole(catalogue.Figure(source), source);
        return new()
        {
            ["head"] = (".png", ground.Square(head)),
            ["round"] = (".png", ground.Round(head)),
            ["card"] = (".jpg", ground.Card(whole)),
            ["figure"] = (".png", Ground.Encode(whole, SKEncodedImageFormat.Png)),
        };
    }
}
