/*
 * Paints the world map in one job: Land works out regions and roads from the lists and
 * regions.txt, then LandPainter draws them as a JPEG.
 */
using Pack.Figures;
using Pack.Tables;

namespace Pack.WorldMap;

/// <summary>The painted land behind the buttons of the world map. Places and roads follow the lists of maps and exits.</summary>
sealed class WorldMapFamily : Family
{
    public override string Name => "worldmap";
    public override string[] AlsoReads =>
    [
        "build/Pack/maps/Noise.cs", "build/Pack/figures/paint/Palette.cs", "build/Pack/figures/sources/Source.cs", "build/Pack/tables/Lists.cs",
        "build/Pack/art/SkinSource.cs",
    ];

    public override IEnumerable<Job> Jobs(Repository repository, Options options)
    {
        string[] lists = [.. repository.Files("tables", "maps.txt"), .. repository.Files("tables", "exits.txt")];
        // The name of the family is also its folder under content, so changing Name moves the
        // place where regions.txt and the SVG files are sought.
        string folder = Path.Combine(repository.Content, Name);
        yield return new("land", [folder, .. lists], output =>
        {
            var land = new Land(new Lists(lists), Source.Read(Path.Combine(folder, "regions.txt")));
            using var painter = new LandPainter(land, folder);
            output.Add("UI/Texture/bg/worldmap.jpg", painter.Paint());
        });
    }
}
