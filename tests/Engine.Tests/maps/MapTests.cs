/*
 * Follows a map from its text to what the game gets: MapReader reads the layout, Planter turns it
 * into a scene, and from that WalkGrid builds the cells to walk on and Painter the picture. Places
 * are read from a file of their own, checked against the cells and written with them by GridFile.
 * Layouts count in places and the grid in cells, four to a place on each side. The tests write
 * their texts into a temporary folder, which xUnit's new instance for each test keeps apart from
 * the others.
 */
using System.Xml.Linq;
using Pack;
using Pack.Maps;
using SkiaSharp;

namespace EngineTests;

public sealed class MapTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("map-test-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData("tree 1,1", 1, "a layout starts with")]
    [InlineData("map 7 size=2\npath 1,1", 2, "at least 2 places")]
    [InlineData("map 7 size=2\n\ntreee 1,1", 3, "no prop or word 'treee'")]
    [InlineData("map 7 size=2\ntree 1,1 sise=2", 2, "no option 'sise'")]
    [InlineData("map 7 size=2\ntree 1,x", 2, "'x' is no number")]
    [InlineData("map 7 size=2 mood=grim", 1, "no mood 'grim'")]
    [InlineData("map 7 size=2\nfill tree 5 on=moon", 2, "nothing grows on 'moon'")]
    [InlineData("", 1, "empty")]
    public void Faults_in_a_layout_are_told_with_their_line(string layout, int line, string fault)
    {
        string file = Write("test.map", layout);
        var told = Assert.Throws<SourceException>(() => MapReader.Read(file));
        Assert.StartsWith($"{file}:{line}: ", told.Message);
        Assert.Contains(fault, told.Message);
    }

    /// <summary>
    /// Place 3,1 is cell 12,4, and size 6 gives 24 cells a side. A smaller y is nearer to the
    /// viewer: cell 20,2 lies in front of the tree at 20,4, and 5,20 behind the house at about
    /// 5,16.
    /// </summary>
    [Fact]
    public void Scenery_decides_where_people_can_walk()
    {
        var cells = Cells("""
            map 7 size=6
            river width=1 straight=1 3,-1 3,7
            bridge 3,3
            house 1.2,4
            tree 5,1
            """);

        Assert.Equal(Cell.Blocked, cells[12, 4]);                    // the river
        Assert.Equal(Cell.Free, cells[12, 12]);                      // the bridge, where its deck is painted
        Assert.Equal(Cell.Wall, cells[20, 4]);                       // the trunk of the tree
        Assert.Equal(Cell.Free, cells[20, 2]);                       // in front of the tree
        Assert.Equal(Cell.Shaded, cells[5, 20]);                     // behind the house
        // The river runs from y -1 to 7, past both edges of the map, so the bridge is the only way
        // from the west bank to cell 22,12.
        Assert.True(cells.ReachableFrom(2, 2)[22, 12], "the bridge leads across");
        Assert.All(Enumerable.Range(0, 24), i => Assert.False(cells.Free(i, 0) || cells.Free(0, i)));
    }

    [Fact]
    public void Places_out_of_reach_are_told_and_closed_to_all()
    {
        var cells = Cells("map 7 size=4\nriver width=1 straight=1 2,-1 2,5");
        var places = Places.Read(Write("test.places", "enter west 2,8\n\nnpc ferryman 3,9"));
        // Check does more than compare: it also closes the cells that can't be reached. The river
        // is at cell 8, so the entrance and the ferryman share the west bank, and 13,8 in the east
        // is closed.
        Places.Check(places, cells);
        Assert.False(cells.Free(13, 8), "no way leads to the other side");

        string file = Write("test.places", "enter west 2,8\n# over there\nnpc hermit 13,8");
        Assert.Equal($"{file}:3: nobody can walk to npc hermit",
            Assert.Throws<SourceException>(() => Places.Check(Places.Read(file), cells)).Message);
    }

    [Fact]
    public void The_grid_file_tells_cells_exits_and_safe_areas()
    {
        var places = Places.Read(Write("test.places", "enter a 2,2\nexit b 3,5 to=city/south\nsafe c 4,6 1,2"));
        var cells = new Cells(8) { [5, 7] = Cell.Shaded };
        string text = GridFile.Write(new Layout(), cells, places);

        Assert.StartsWith("<Map ", text);                            // the game takes the size from the first node
        var map = XElement.Parse(text);
        Assert.Equal(("2", "2"), (map.Attribute("CountX")!.Value, map.Attribute("CountY")!.Value));
        Assert.Equal("<Obstacle GridX=\"5\" GridY=\"7\" ObsType=\"2\" />", map.Element("Obstacle")!.ToString());
        // An exit is written at the middle of its cell, with 64 units to a cell: 3 * 64 + 32 = 224
        // and 5 * 64 + 32 = 352.
        Assert.Equal(("224", "352"), (map.Element("Effect")!.Attribute("GridX")!.Value,
            map.Element("Effect")!.Attribute("GridY")!.Value));
        // The corners were given as 4,6 and 1,2. The file has the smaller one first, whatever
        // their order in the text.
        Assert.Equal("<Region SGridX=\"1\" SGridY=\"2\" EGridX=\"4\" EGridY=\"6\" Mask=\"1\" />",
            map.Element("Region")!.ToString());
    }

    [Fact]
    public void Tiles_run_row_by_row_from_the_top_left()
    {
        // The lake covers the place from 1,1 to 2,2 but for a narrow rim, and reaches past the
        // map's edge. As y grows towards the top, that is the upper right tile, the second of
        // four.
        var scene = Planter.Plant(MapReader.Read(Write("test.map",
            "map 7 size=2\nlake straight=1 1.1,1.1 3,1.1 3,3 1.1,3")));
        using var picture = Painter.Paint(scene, new Quality(2, 64, 2, 64, 1));
        bool[] blue = [.. picture.Tiles(90).Select(tile =>
        {
            using var bitmap = SKBitmap.Decode(tile);
            Assert.Equal((256, 256), (bitmap.Width, bitmap.Height));
            var colour = bitmap.GetPixel(150, 100);
            return colour.Blue > colour.Red + 40;
        })];
        Assert.Equal([false, true, false, false], blue);
    }

    Cells Cells(string layout) => WalkGrid.Build(Planter.Plant(MapReader.Read(Write("test.map", layout))));

    /// <summary>
    /// Replaces a file of the same name, and returns the path because the messages of faults begin
    /// with it.
    /// </summary>
    string Write(string name, string text)
    {
        string file = Path.Combine(folder, name);
        File.WriteAllText(file, text);
        return file;
    }
}
