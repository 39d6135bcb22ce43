/*
 * Checks the arithmetic of maps without logging in: where the cameras stand, how a grid is read
 * from XML, how a point on the ground and one on the map picture lead to each other, and what kind
 * a map number has. The first test opens a headless host, because it projects points to a screen
 * of a given size. The others pass fixed numbers or text to the map classes and compare the
 * results.
 */
using System.Numerics;
using System.Text;

namespace Client.Tests;

public class MapTests
{
    /// <summary>While the map scrolls, a figure that does not move must stay on its point of the ground, to a fraction of a pixel.</summary>
    [Theory]
    [InlineData(1334, 750)]
    [InlineData(2560, 720)]
    [InlineData(800, 1100)]
    public void Ground_and_figures_stay_together(int width, int height)
    {
        string folder = Directory.CreateTempSubdirectory("map-test-").FullName;
        using var host = new Host(new("test", folder, folder, typeof(MainLogic).Assembly, width, height, Headless: true));
        Camera map = At(90), figures = At(30);
        Vector3 stands = new(7.3f, 0, 5.1f);
        // The first offset between figure and ground is the reference. It may be up to 4 pixels,
        // but while the player moves away it must not drift by more than 0.05.
        var first = Apart(stands);
        for (float step = 0; step < 1; step += 0.07f)
            Assert.InRange(Vector2.Distance(first, Apart(stands - new Vector3(step, 0, step / 2))), 0, 0.05f);

        // Projects the same fixed point through both cameras for a given place of the player. The
        // map camera must be set first, since the place of the figure camera is derived from it.
        Vector2 Apart(Vector3 player)
        {
            map.Node.LocalPosition = MapCameras.Camera(player, new(20), 2, 1);
            figures.Node.LocalPosition = MapCameras.FigureCamera(map.Node.LocalPosition);
            Vector3 ground = map.ToScreen(stands), figure = figures.ToScreen(MapCameras.Figure(stands, 0));
            // Z is dropped because only the distance on the screen counts, not the depth, which
            // differs between the two tilts.
            Assert.InRange(Vector3.Distance(ground with { Z = 0 }, figure with { Z = 0 }), 0, 4);
            return new(figure.X - ground.X, figure.Y - ground.Y);
        }

        static Camera At(float tilt)
        {
            var node = new Node("camera") { LocalAngles = new(tilt, 0, 0) };
            return node.Add<Camera>(c => c.Size = MapCameras.HalfHeight);
        }
    }

    [Theory]
    [InlineData(10, 10, 10, 10.2f)]
    [InlineData(0.3f, 0.3f, 2, 1)]
    [InlineData(19.9f, 19.9f, 18, 19)]
    public void Nothing_beyond_the_map_is_seen(float x, float z, float cameraX, float cameraZ)
    {
        // The view reaches 2 to each side and 1 up and down, so on a map of 20 the camera keeps to
        // x 2 to 18 and z 1 to 19. At 10,10 no edge is near, and z becomes 10.2.
        Assert.Equal(new(cameraX, 10, cameraZ), MapCameras.Camera(new(x, 0, z), new(20, 20), 2, 1));
        // A view larger than the map cannot fit, so it is held at two edges: 30 - 30 = 0 at the
        // left and -10 + 30 = 20 at the far side.
        Assert.Equal(new(30, 10, -10), MapCameras.Camera(new(x, 0, z), new(20, 20), 30, 30));
    }

    [Fact]
    public void Damaged_pieces_of_a_grid_are_passed_over()
    {
        var grid = Read("""
            <!-- a remark -->
            <Map CountX="3" CountY="2">
              <Obstacle GridX="1" GridY="2" ObsType="3"/> <Obstacle GridX="99" GridY="1" ObsType="3"/> <Obstacle GridX="one"/>
              <Obstacle GridX="2" GridY="2" ObsType="2"/>
              <Region SGridX="1" SGridY="1" EGridX="3" EGridY="3" Mask="1"/> <Region SGridX="4" SGridY="1" EGridX="9" EGridY="3" Mask="0"/>
              <Effect Id="11" Name="light" GridX="256" GridY="64"/> <Effect/>
            </Map>
            """);
        // One count of the file makes four cells: 3 by 2 becomes 12 by 8. The first index of Cells
        // is the row.
        Assert.Equal((12, 8), (grid.Cells.GetLength(1), grid.Cells.GetLength(0)));
        // The obstacle of type 3 blocks its cell, the one of type 2 does not. The last two points
        // carry no obstacle and still must not be walkable.
        Assert.Equal([false, true, false, false], [grid.Walkable(1, 2), grid.Walkable(2, 2), grid.Walkable(0, 3), grid.Walkable(12, 3)]);
        Assert.True(Assert.Single(grid.Safe).Holds(3, 1));
        Assert.Equal(256, Assert.Single(grid.Lights).X);
    }

    /// <summary>
    /// The third case would need 400000 by 400000 cells. Assert.Throws accepts just the exact type,
    /// so an XML error has to arrive as InvalidDataException too.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("<Map/>")]
    [InlineData("""<Map CountX="100000" CountY="100000"/>""")]
    [InlineData("""<Map CountX="3" CountY="3"><Obstacle""")]
    public void What_tells_no_map_is_refused(string text) => Assert.Throws<InvalidDataException>(() => Read(text));

    /// <summary>A touch on the picture of a map must lead to the point that is marked there.</summary>
    [Fact]
    public void The_picture_leads_to_the_map_and_back()
    {
        var picture = MapPicture.Of(new() { size = 8, offsetRight = 5, offsetBottom = 5, cameraX = 1, cameraZ = 2 });
        // With size 8 one unit takes 32 pixels, and the camera's 1 and 2 shift the picture by 32
        // and 64. The point becomes 34,158.
        Assert.Equal(new(2 * 32 + 2 - 32, 3 * 32 - 2 + 64), picture.At(new(2, 0, 3)));
        Assert.Equal(new(2, 0, 3), picture.Back(picture.At(new(2, 0, 3))));
    }

    /// <summary>
    /// 299999999 and 300000000 lie on the two sides of a limit between kinds.
    /// </summary>
    [Theory]
    [InlineData(100000002, "IN_CITY")]
    [InlineData(299999999, "IN_COMMON_RAID")]
    [InlineData(300000000, "NO_IN_SCENE")]
    [InlineData(300200010, "IN_DEVIL")]
    [InlineData(300300010, "IN_ARENA")]
    [InlineData(-5, "NO_IN_SCENE")]
    public void The_number_of_a_map_tells_its_kind(int map, string kind) => Assert.Equal(kind, $"{SceneManager.judge_scene(map)}");

    static MapGrid Read(string text) => MapGrid.Read(new MemoryStream(Encoding.UTF8.GetBytes(text)));
}
