using System.Numerics;

namespace Client.Tests;

public sealed class TravelTests : IDisposable
{
    const int Meadow = 100000010, City = 100000002, Forest = 100000020;

    readonly World world = new();

    public TravelTests()
    {
        world.Login();
        world.CreateRole("青岚");
        Assert.True(world.Until(() => Global.m_bInGame), string.Join("\n", world.Texts));
    }

    static CharacterPlayer Player => CharacterPlayer.sPlayerMe!;

    public void Dispose() => world.Dispose();

    [Fact]
    public void WhoStandsInAPassageComesToTheNextMap()
    {
        Assert.Equal(Meadow, SceneManager.Instance.currentMapID);
        Player.mirroPos = PathGrid.Center(32, 61);
        Player.setPosition(Global.Convert3DCamera(Player.mirroPos, 0));
        Assert.True(world.Until(() => SceneManager.Instance.currentMapID == City));
        Assert.True(world.Until(() => Global.m_bInGame && MainLogic.sMainLogic!._bUpdateNetworkMessage));
        Assert.Equal((City, Meadow), (SceneManager.Instance.GetCurMapData()!.id, SceneManager.Instance.lastMapID));
        Assert.Equal(PathGrid.Center(40, 4), Player.mirroPos);
    }

    /// <summary>Faster than any mount, and to places far away.</summary>
    [Fact]
    public void AllGroundThatIsSeenIsPaintedAndTheRestIsLetGo()
    {
        var map = testtest.gMap!;
        for (float x = 1; x < 19; x += 0.1f) LookAt(new(x, 0, x));
        LookAt(new(2, 0, 17));
        LookAt(new(17, 0, 2));

        void LookAt(Vector3 place)
        {
            Player.mirroPos = place;
            world.Stage.Host.Step();
            var camera = Global.cameraMain!;
            var half = new Vector2(App.ScreenSize.X / App.ScreenSize.Y, 1) * camera.Size;
            var at = camera.Node.WorldPosition;
            int painted = 0;
            foreach (var tile in map.MapTiles)
            {
                float right = tile.TX + 0.5f - at.X, up = map.TileH - tile.TY - 0.5f - at.Z;
                if (tile.texMy.Exists) painted++;
                else Assert.False(MathF.Abs(right) < half.X + 0.5f && MathF.Abs(up) < half.Y + 0.5f, $"{tile.TX},{tile.TY} is empty at {place}");
            }
            Assert.InRange(painted, 1, 143);
        }
    }

    /// <summary>The player is told, stays where he is and goes on playing.</summary>
    [Theory]
    [InlineData("unknown")]
    [InlineData("no grid")]
    [InlineData("damaged grid")]
    [InlineData("no ground")]
    [InlineData("damaged ground")]
    public void NobodyIsTakenToAMapThatIsNotThere(string fault)
    {
        string grid = Path.Combine(world.Stage.Folder, "assets/resources/conf/mapgrid/102.trove"), ground = Land.TilesOf(world.Stage, 102);
        switch (fault)
        {
            case "no grid": File.Delete(grid); break;
            case "damaged grid": world.Stage.Add("Conf/MapGrid/102.xml", "<Map"); break;
            case "no ground": File.Delete(ground); break;
            case "damaged ground": File.WriteAllText(ground, "?"); break;
        }
        var place = Player.mirroPos;
        Receive(fault == "unknown" ? 7 : Forest);
        Assert.Contains(world.Texts, t => t.Contains(LanguageManager.GetText("map_missing")));
        Assert.True(Global.m_bInGame && MainLogic.sMainLogic!._bUpdateNetworkMessage);
        Assert.Equal((Meadow, place), (SceneManager.Instance.GetCurMapData()!.id, Player.mirroPos));
        Assert.Equal("Game", Scenes.Current);
    }

    static void Receive(int map) => MessageTable.Find((ushort)eG2CType.G2C_RoleChangeScene)!.Make()!.ToObject(
        new FrameWriter(eG2CType.G2C_RoleChangeScene).I32(map).I32(map).I32(102).I32(5).I32(0).I32(5).ToFrame());
}
