/*
 * Takes the player from map to map by passages, by orders of the realm, through the map window and
 * behind a leader, and checks when a journey must succeed, wait or be refused. A journey starts on
 * the server with Travel, on the client with EnterMap, or with a frame that Receive hands straight
 * to the client. Loading then runs while world.Until steps the world, and Global.m_bInGame tells
 * when play goes on. Client and realm each keep a place and a level of the player, so tests often
 * set or compare both. The Forest uses ground 102, whose files several tests remove or spoil
 * before the journey.
 */
namespace Client.Tests;

public sealed class TravelTests : IDisposable
{
    /// <summary>
    /// MeadowCopy has a number of its own but the same scene as Meadow, so changing between them
    /// needs no loading.
    /// </summary>
    const int Meadow = 100000010, City = 100000002, Forest = 100000020, Cave = 100000021, Arena = 300300010, MeadowCopy = 100000081;

    readonly World world = new World().Enter();

    static CharacterPlayer Player => CharacterPlayer.sPlayerMe!;
    static int Here => SceneManager.Instance.currentMapID;

    public void Dispose() => world.Dispose();

    /// <summary>On each map, the player must arrive beside the passage that leads back, and not in it, as it would take him back at once.</summary>
    [Fact]
    public void The_passages_lead_to_every_map_and_back()
    {
        world.Server.Players.Values.Single().Role.Level = 20;
        // Each map must have a passage to the next one in this list, and the Meadow, where the
        // player starts, to the first. Otherwise IndexOf gives -1 and the lookup of the position
        // throws.
        foreach (int next in (int[])[Forest, Cave, Forest, Meadow, City, Arena, City, Meadow])
        {
            int from = Here;
            var map = SceneManager.Instance.GetCurMapData()!;
            // transferPos and transferMapIDs belong together by index.
            Land.Stand(map.transferPos[Array.IndexOf(map.transferMapIDs, next)]);
            var there = world.Server.Players.Values.Single().Role;
            // Land.Stand tells the realm nothing, so the cell it has worked out is copied into the
            // role. Without this the realm would still hold him at his old place, away from the
            // passage.
            there.Place = there.Place with { X = Player.m_curGridIndexX, Z = Player.m_curGridIndexZ };
            // All three must hold, so that the checks below do not run while the map is still
            // loading.
            Assert.True(world.Until(() => Here == next && Global.m_bInGame && MainLogic.sMainLogic!._bUpdateNetworkMessage), $"to {next}");
            Assert.Equal(PathGrid.Center(there.Place.X, there.Place.Z), Player.mirroPos);
            // Half a second gives a passage under his feet time to take him away again.
            Assert.False(world.Until(() => Here != next, 0.5f), $"thrown out of {next}");
            Assert.Equal((from, false), (SceneManager.Instance.lastMapID, Player.PathFinding!.m_ChangingScene));
            Assert.False(MainView.mainView!.Node.Find("top_right/BtnExit").Active);
        }
    }

    /// <summary>A player who walks into a passage usually still holds the key when the map changes.</summary>
    [Fact]
    public void Nobody_walks_behind_the_loading_screen()
    {
        var there = world.Server.Players.Values.Single();
        var entrance = world.Server.Maps.EntranceOf(Forest)!;
        there.Travel(entrance);
        // The key must go down only once loading has begun, or he would just walk on the old map.
        Assert.True(world.Until(() => !Global.m_bInGame));
        Input.Push(new(InputKind.Down, Key: Key.D));
        // Ends at whichever comes first, the arrival or a step of the player; the next line then
        // fails if he started to walk during loading.
        Assert.True(world.Until(() => Global.m_bInGame || Player.startWalk));
        Assert.True(Global.m_bInGame);
        Assert.Equal(entrance, there.Role.Place);
        // The key was never released, so he has to set off by himself after the arrival.
        Assert.True(world.Until(() => there.Role.Place.X > entrance.X, 2));
    }

    /// <summary>In the first minutes after the installation, the maps are still being painted.</summary>
    [Fact]
    public void A_ground_in_the_making_is_awaited()
    {
        // ChangeExtension replaces ".trove", so the note is 102.coming, while the hidden ground is
        // 102.trove.new.
        string ground = Land.TilesOf(world.Stage, 102), hidden = ground + ".new", note = Path.ChangeExtension(ground, ".coming");
        File.Move(ground, hidden);
        File.WriteAllText(note, "forest 40");
        var there = world.Server.Players.Values.Single();
        there.Travel(world.Server.Maps.EntranceOf(Forest)!);
        Assert.True(world.Until(() => LoadingProgress._instance is { _bar.Value: > 0.35f }));
        // The client leaves this file beside the ground while it waits for it.
        Assert.True(File.Exists(Path.ChangeExtension(ground, ".awaited")));
        // Both waits together are longer than the time after which the loading screen gives up a map that makes no progress.
        Assert.False(world.Until(() => Global.m_bInGame, 40));
        // The rise from 40 to 80 counts as progress and is what keeps the loading screen from
        // giving up during the second wait.
        File.WriteAllText(note, "forest 80");
        Assert.False(world.Until(() => Global.m_bInGame, 40));
        // The ground returns before the note goes, so that there is no moment with neither of
        // them, which would mean a map that does not exist.
        File.Move(hidden, ground);
        File.Delete(note);
        Assert.True(world.Until(() => Global.m_bInGame));
        Assert.Equal(Forest, Here);
    }

    /// <summary>The disk or the memory is full, or the painter has ended and reports nothing more. The realm must lead the player back too, as each login
    /// would otherwise end on this map again.</summary>
    [Theory]
    [InlineData(Pack.LacksRoom, "disk_full", false)]
    [InlineData(Pack.LacksRoom, "disk_full", true)]
    [InlineData(Pack.LacksMemory, "memory_full", true)]
    [InlineData(40, "loading_failed", true)]
    public void Nobody_stays_where_the_ground_cannot_be_painted(int lack, string reason, bool fillsUpWhileHeWaits)
    {
        world.Complaints.Allow("does not come");
        string ground = Land.TilesOf(world.Stage, 102), note = Path.ChangeExtension(ground, ".coming");
        File.Delete(ground);
        // In the cases that fill up later, the note first promises progress, so that the journey
        // can begin. With 40 as the lack it never changes afterwards, which stands for a painter
        // that has ended.
        File.WriteAllText(note, fillsUpWhileHeWaits ? "forest  40" : $"forest  {lack}");
        // The player must not be asked to pay for entering such a map.
        MessageManager.Instance.my_property.setLevel(20);
        // A lack that is already in the note must be refused before the journey; one that is yet
        // to come cannot be known here.
        Assert.Equal(fillsUpWhileHeWaits, MessageManager.Instance.CheckChangeScene(Forest, bEnterByUI: true));
        Assert.Equal(fillsUpWhileHeWaits, MessageManager.HasRoomFor(Forest));
        var there = world.Server.Players.Values.Single();
        // The realm sends him regardless of the checks above, so the client has to turn back by
        // itself.
        there.Travel(world.Server.Maps.EntranceOf(Forest)!);
        if (fillsUpWhileHeWaits)
        {
            Assert.True(world.Until(() => LoadingProgress._instance is { _bar.Value: > 0.35f }));
            File.WriteAllText(note, $"forest  {lack}");
            // The limit of 70 seconds leaves room for the case without any report, in which the
            // client gives up only after a long time without progress.
            Assert.True(world.Until(() => Scenes.Current == Constant.CREATE_ROLE_SCENE, 70));
        }
        Assert.True(world.Until(() => there.Role.Place.Map == Meadow, 1));
        Assert.Contains(world.Texts, t => t.Contains(LanguageManager.GetText(reason)));
        // If the lack was known beforehand, he simply plays on in the Meadow. If it came during
        // loading, he is back at the choice of roles and does not enter by himself.
        Assert.Equal(!fillsUpWhileHeWaits, world.Until(() => Global.m_bInGame && Here == Meadow, 1));
    }

    [Fact]
    public void Nobody_follows_his_leader_where_the_ground_cannot_be_painted()
    {
        string ground = Land.TilesOf(world.Stage, 102);
        File.Delete(ground);
        File.WriteAllText(Path.ChangeExtension(ground, ".coming"), $"forest  {Pack.LacksMemory}");
        var (server, follower) = (world.Server, world.Server.Players.Values.Single());
        // Realm and client both get level 20, so that a level too low cannot be the reason why he
        // stays.
        follower.Role.Level = 20;
        MessageManager.Instance.my_property.setLevel(20);
        var leader = server.Residents.Pick(1, 20).First();
        leader.Travel(follower.Role.Place);
        var team = new Realm.Team(leader);
        Assert.True(team.Admit(follower));
        Realm.Following.Set(team, team.SeatOf(follower.Role.Id)!, true);
        // The client must know that he follows before the leader leaves, or staying behind would
        // prove nothing.
        Assert.True(world.Until(() => TeamManager.Instance.BFollowState(false), 5));
        leader.Travel(server.Maps.EntranceOf(Forest)!);
        Assert.True(world.Until(() => world.Texts.Exists(t => t.Contains(LanguageManager.GetText("memory_full"))), 2));
        Assert.False(world.Until(() => follower.Role.Place.Map != Meadow, 5));
        // Following has to end as well, not just this one journey.
        Assert.Equal((Meadow, false), (Here, TeamManager.Instance.BFollowState(false)));
    }

    [Fact]
    public void A_map_of_the_same_scene_follows_without_loading()
    {
        var ground = testtest.gMap;
        Receive(MeadowCopy);
        // No step has run since the frame was received, so the change must be complete at once.
        Assert.True(Global.m_bInGame && MainLogic.sMainLogic!._bUpdateNetworkMessage && !Player.PathFinding!.m_ChangingScene);
        world.Stage.Host.Step();
        Assert.Same(ground, testtest.gMap);
        Assert.Equal((MeadowCopy, Meadow, PathGrid.Center(5, 5)), (Here, SceneManager.Instance.lastMapID, Player.mirroPos));
    }

    [Fact]
    public void A_cart_is_left_for_the_change_and_taken_again()
    {
        ChargeDartManager.Instance.createFairy(Player, 2, false);
        Assert.True(world.Until(() => Player.M_fairy.Exists, 1));
        Receive(Forest);
        // Receive works within the call, so the cart must be gone before the next frame and come
        // back only with the new map.
        Assert.False(Player.M_fairy.Exists);
        Assert.True(world.Until(() => Global.m_bInGame && Player.M_fairy.Exists, 5));
    }

    [Theory]
    [InlineData(6, Meadow)]
    [InlineData(7, Forest)]
    public void A_map_is_chosen_in_the_window_from_its_level_on(int level, int ends)
    {
        Player.GetProperty().setLevel(level);
        // The level is set on both sides, as the client and the realm each hold one.
        world.Server.Players.Values.Single().Role.Level = (uint)level;
        MapManager.Instance.EnterMap(Forest);
        // The result is dropped on purpose: at level 6 this wait has to run out, and the next line
        // judges where he is.
        world.Until(() => Here == Forest, 1);
        Assert.Equal(ends, Here);
        Assert.Equal(level < 7, world.Texts.Exists(t => t.Contains(LanguageManager.GetText("EnterScene_Level_NotEnough").Replace("{0}", "7"))));
    }

    /// <summary>
    /// Condition 1 is met from level 10 and condition 2 from level 20, the limit included. Number
    /// 77 is refused even at level 60.
    /// </summary>
    [Theory]
    [InlineData(0, 1, true)]
    [InlineData(1, 9, false)]
    [InlineData(1, 10, true)]
    [InlineData(2, 19, false)]
    [InlineData(2, 20, true)]
    [InlineData(77, 60, false)]
    public void Conditions_are_judged_by_their_tables(int formula, int level, bool met)
    {
        Player.GetProperty().setLevel(level);
        Assert.Equal(met, MessageManager.Instance.CheckChangeSceneByConditionId(formula));
    }

    /// <summary>The player must be told, stay where he is, and be able to go on playing.</summary>
    [Theory]
    [InlineData("unknown")]
    [InlineData("no grid")]
    [InlineData("damaged grid")]
    [InlineData("no ground")]
    [InlineData("damaged ground")]
    [InlineData("no tiles")]
    public void Nobody_is_taken_to_a_map_that_is_not_there(string fault)
    {
        world.Complaints.Expect("There is no map");
        world.Complaints.Allow("102");
        string grid = Path.Combine(world.Stage.Folder, "assets/resources/conf/mapgrid/102.trove"), ground = Land.TilesOf(world.Stage, 102);
        // "unknown" has no branch: the files stay whole, and a map number 7 is received instead.
        switch (fault)
        {
            case "no grid": File.Delete(grid); break;
            case "damaged grid": world.Stage.Add("Conf/MapGrid/102.xml", "<Map"); break;
            case "no ground": File.Delete(ground); break;
            case "damaged ground": File.WriteAllText(ground, "?"); break;
            // An archive without entries can be opened, unlike the "?" above, but yields no tile.
            case "no tiles": File.WriteAllBytes(ground, Land.Zip([])); break;
        }
        var place = Player.mirroPos;
        // Marks a change as under way, so that the last check can show that the refusal clears the
        // mark.
        SyncManager.GetInstance().ChangeScene(true);
        Receive(fault == "unknown" ? 7 : Forest);
        Assert.Contains(world.Texts, t => t.Contains(LanguageManager.GetText("map_missing")));
        Assert.True(Global.m_bInGame && MainLogic.sMainLogic!._bUpdateNetworkMessage);
        Assert.Equal((Meadow, place), (SceneManager.Instance.GetCurMapData()!.id, Player.mirroPos));
        Assert.Equal(("Game", false), (Scenes.Current, SyncManager.GetInstance().isChangingScene));
    }

    /// <summary>
    /// Builds the frame for a change of map and lets its message handle it directly, without the
    /// realm, whose role therefore stays where it was. The closing 5, 0, 5 put the player on cell
    /// 5,5.
    /// </summary>
    static void Receive(int map) => MessageTable.Find((ushort)eG2CType.G2C_RoleChangeScene)!.Make()!.ToObject(
        new FrameWriter(eG2CType.G2C_RoleChangeScene).I32(map).I32(map).I32(102).I32(5).I32(0).I32(5).ToFrame());
}
