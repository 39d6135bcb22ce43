/*
 * Checks how a player changes between lines, steps on things that act on him, walks by the map,
 * and sees people and traps come and go. The chapters drive the client with taps and compare it
 * with the server's side of the same player, game.OnRealm, through which they also send messages
 * or change the world directly. WalkInto brings the player to an NPC and starts his walk into it.
 * EnterEmptyCave gives other chapters a private place, and returns it so that they can spawn
 * monsters there.
 */
using Realm;

namespace Showcase;

/// <summary>The lines of a map, its passages, and things on it that act on a player who walks into them.</summary>
static class WorldChapters
{
    const uint Arena = 300300010, Snare = 10000092, Transporter = 10000093, Bonfire = 10001115, Spirit = 10000091;

    /// <summary>
    /// Built anew at each reading from the players that the client shows now. The ids can be
    /// compared with the Id of a player who has joined.
    /// </summary>
    static HashSet<int> OthersInSight => [.. PlayerManager.Instance.player_other_list.Select(other => other.GetProperty()!.GetInstanceID())];

    [Sample(ChannelManager.Window)]
    static void Lines(Playing game) => game.Enter(new(Level: 20)).Tap("ui_main_new/Channel_Function").See(ChannelManager.Window);

    [Chapter]
    static void ChangingTheLine(Playing game)
    {
        game.Enter(new(Level: 20));
        int friend = (int)game.Join(new(Name: "乙")).Id;
        game.Await(() => OthersInSight.Contains(friend)).Open(ChannelManager.Window).Picture("sees three lines");
        game.Tap("grid/0/left").Gone(ChannelManager.Window);

        // The player is asked before he enters a full line, and stays where he is until he has answered. If that line closes before his answer, he is
        // not taken to another one.
        game.Open(ChannelManager.Window);
        // Only the client's entry is changed, which is enough to make it ask. Index 1 is the
        // second line, as the list counts from 0.
        ChannelManager.Instance.Lines[1].CurPeople = 999;
        game.Tap("grid/0/right").Read("爆满").Check(OthersInSight.Contains(friend));
        game.OnRealm.Send(new FrameWriter(eG2CType.GSNotifyGameLineSwitch).U32(2).U8(0));
        game.Wait(0.5f).Confirm().Wait(1).Check(game.OnRealm.Instance!.Line == 1 && OthersInSight.Contains(friend));

        game.Open(ChannelManager.Window).Tap("grid/2/left").Await(() => ChannelManager.Instance.CurLine.Id == 3);
        game.Picture("is among others on the third line", settle: 2).Read("线路3").Check(!OthersInSight.Contains(friend));
        game.Relogin().Await(() => ChannelManager.Instance.CurLine.Id == 3);
        game.Relogin(meanwhile: () => game.Server.Step(LineLeft.Seconds + 1)).Await(() => ChannelManager.Instance.CurLine.Id == 1);
    }

    [Chapter]
    static void SteppingOnThings(Playing game)
    {
        game.Enter(new(Level: 30)).GoTo(Arena, (44, 26)).Read("青岚城").Picture("reads the board of a transfer point");
        game.TapGround(PathGrid.Center(41, 28)).Await(() => Playing.IsIn(PreparedRole.City));

        WalkInto(game, Transporter, "stands before a transporter").Await(() => Playing.IsIn(PreparedRole.City));
        WalkInto(game, Snare, "stands before a snare").Await(() => game.Texts.Exists(text => text.Contains("绊索")));
        // The snare must really have hurt him, not only shown its text.
        game.Check(game.OnRealm.Hp < game.OnRealm.Value(eFighintPropertyCate.eFPC_MaxHP));

        const uint award = LuaAction.ACTION_REQ_GUILDBONFIRE_AWARD;
        WalkInto(game, Bonfire, "stands before the bonfire");
        // WalkInto has waited for the NPC's model, so the scene object and its detector can be
        // taken here.
        var fire = NPCManager.Instance.getNPCByID(Bonfire)!;
        var zone = fire._sceneNPC!.All<NPCColliderDetect>().Single();
        // A figure that walks by may catch the tap, so the tap is repeated.
        game.Insist(() => game.TapGround(fire.npcPos), () => zone.isIn, every: 3).Wait(25).Check(zone.GetCompleteAwardId() == 0);
        // After 25 seconds there was no award yet. Now the id in the zone and the icon must both
        // appear.
        game.Await(() => zone.GetCompleteAwardId() == award).See("activeIcon/task");
        ulong before = game.OnRealm.Role.Exp;
        game.Picture("has stayed at the bonfire").Tap("activeIcon/task").Await(() => game.OnRealm.Role.Exp > before).Gone("activeIcon/task");
        game.Await(() => zone.GetCompleteAwardId() == award, 15).See("activeIcon/task");
        // Set on the server before the tap, as if he had warmed himself enough today. The zone
        // then still completes its time, but the icon stays away until the clock has passed
        // midnight.
        game.OnRealm.Counters.Add(DayFlag.WarmedEnough);
        game.Tap("activeIcon/task").Gone("activeIcon/task");
        game.Await(() => zone.GetCompleteAwardId() == award, 15).Gone("activeIcon/task").SkipTo("2026-01-06 00:01").See("activeIcon/task");
        // Leaving the zone takes the icon away although its award has not been fetched.
        game.TapGround(PathGrid.Center(26, 21)).Gone("activeIcon/task");
    }

    [Chapter]
    static void WalkingByTheMap(Playing game)
    {
        // The player has set out for another place while the map was closed. The map must show the way to that place, and not the old one.
        var elsewhere = PathGrid.Center(20, 20);
        game.Enter(new(Level: 20)).Open("ui_map").Tap("npcList/Grid/0/btnNpc").Await(() => MiniMap.m_kFoundPointContainer.Count > 0).Press(Key.Escape);
        game.Me.LetMeMoveThePos(elsewhere);
        game.Wait(0.2f).Press(Key.M).Picture("goes elsewhere", 0.3f);
        // The first point of the container is the goal's end of the way, so it is compared with
        // the goal and not with the player's place.
        game.Check(System.Numerics.Vector3.Distance(MiniMap.m_kFoundPointContainer[0], elsewhere) < 1.5f);
        // Two taps follow each other at once, so the way to row 0 may still be in the making when
        // row 6 is chosen.
        game.Tap("npcList/Grid/0/btnNpc").Tap("npcList/Grid/6/btnNpc");
        var goal = MapManager.Instance.NPCS[6].pathLocatePos;
        // The map shows the way to the last tapped NPC, not the way to the one before, nor the way of the player's pet.
        game.Await(() => MiniMap.m_kFoundPointContainer.Count > 0);
        game.Check(System.Numerics.Vector3.Distance(MiniMap.m_kFoundPointContainer[0], goal) < 1.5f).Picture("follows the dots to somebody", 0.5f);
        game.Await(() => System.Numerics.Vector3.Distance(game.Me.mirroPos, goal) < 1, 30);
        // The map may have closed by the time he arrives, and the next taps need it. Escape comes
        // first to clear the screen.
        if (Playing.Find("ui_map") is null) game.Press(Key.Escape).Open("ui_map");
        game.Tap("ui_map/tab1").Tap($"btn_{PreparedRole.Forest}").Await(() => Playing.IsIn(PreparedRole.Forest));
        game.Await(() => SceneSpecialAudioManager.Instance._audioObjects.Exists(zone => zone.GetOrNull<Sound>() is { Loop: true }));
    }

    [Chapter]
    static void TurningFromAHuntByTheMap(Playing game)
    {
        game.Enter(new(Level: 20, Map: PreparedRole.Meadow)).Open("ui_map");
        // Set by hand to put the player in the middle of a hunt. The tap on the map must end it,
        // so that he does not start fighting on arrival.
        TaskManager.Instance.isKillEnimyTask = true;
        var goal = MapManager.Instance.NPCS[0].npcPos;
        game.Tap("npcList/Grid/0/btnNpc").Await(() => System.Numerics.Vector3.Distance(game.Me.mirroPos, goal) < 1.5f, 60);
        // The second of waiting gives an automatic fight the time to begin, if one is going to.
        game.Wait(1).Check(!Global.AutoFight);
    }

    [Chapter]
    static void TurningFromAWalkByTheWorldMap(Playing game)
    {
        game.Enter(TaskSamples.At(10002, 12, PreparedRole.Forest)).TapRow(10002).Await(() => Playing.IsIn(PreparedRole.Meadow));
        game.Open("ui_map").Tap("ui_map/tab1").Tap($"btn_{PreparedRole.City}").Await(() => Playing.IsIn(PreparedRole.City)).Wait(1);
        // Had either flag survived the tap on the world map, the old task could lead him on from
        // the city.
        game.Check(TaskManager.Instance is { IsTaskFollow: false, isKillEnimyTask: false });
        // The map showed the meadow before, whose monsters are not in the city.
        game.Open("ui_map").Tap("checkboxs/2").See("npcList/empty");
    }

    [Chapter]
    static void PeopleWhomTheRealmPlaces(Playing game)
    {
        // The person's number must be the same in the message of arrival and in that of leaving.
        const uint number = 7000;
        game.Enter(new(Level: 20, Map: PreparedRole.Meadow));
        var (realm, here) = (game.OnRealm, game.OnRealm.Instance!);
        // The spirit stands 3 cells to one side of the player and the person 3 cells to the other,
        // so both fit in one picture.
        var spirit = new Realm.PlacedNpc(Spirit, realm.X + 3, realm.Z) { Engaged = true };
        // Tolerates an NPC that is unknown or whose model is not there yet, so it can be awaited
        // from the start.
        bool IsShown() => NPCManager.Instance.DynamicNPCList.GetValueOrDefault(spirit.Id)?._sceneNPC is { Exists: true, Active: true };
        int Models() => PlayerManager.Instance.player_other_list.Count(other => other.isRoleModel);

        here.Add(spirit);
        // The same arrival is reported twice, and Models() must still be 1: a repeated message
        // must not make a second figure.
        for (int twice = 0; twice < 2; twice++)
            realm.Send(new FrameWriter(eG2CType.GS_GSNotifyNpcEnterSight).U32(number).U32(0).I32(realm.X - 3).I32(realm.Z).I32(5).U8(0).U8(1)
                .U32(number).Text("无名剑客", 20).U32(30).I32(2).U8(1).Zeros(36).U16((ushort)realm.Role.Hair).U16((ushort)realm.Role.Face).Zeros(12));
        game.Await(IsShown).Picture("sees two who have appeared").Check(Models() == 1);

        here.Remove(spirit);
        realm.Send(new FrameWriter(eG2CType.GS_GSNotifyNpcLeaveSight).U16(1).U32(number));
        game.Await(() => !IsShown() && Models() == 0);
        // The same NPC is added once more, to show that it can return after it has left.
        here.Add(spirit);
        game.Await(IsShown);
    }

    [Chapter]
    static void LayingATrap(Playing game)
    {
        const int lightningRing = 203005001;
        game.Enter(new(Level: 20, Career: 3, With: player => player.Role.State<Realm.SkillState>().Skills.Add(lightningRing)));
        var cave = EnterEmptyCave(game);
        // A function and not a variable, so that each check searches the stage anew.
        JiGuan[] Traps() => LevelStage.Current.Node.All<JiGuan>();

        // A cast lays only one trap, even if its start is reported twice before the trap's model has been loaded.
        var cast = new SkillAppear(lightningRing);
        cast.setOwner(game.Me);
        cast.init();
        for (int twice = 0; twice < 2; twice++)
            BattleJiGuan.Instance.OnJiGuanTrigger(JiGuanItem.EJiGuanType.JGT_SKILL_BEGIN, cast.m_kSkillInfo.nJiGuanID, default, cast);
        // No trap directly after the two reports proves that both came before the model was
        // loaded. Exactly one may appear then.
        game.Check(Traps().Length == 0).Await(() => Traps().Length > 0).Check(Traps().Length == 1);
        // Removed by hand, so that the count of 1 below can only mean the trap of the real cast.
        Traps()[0].Node.Destroy();

        // The place of the cast is kept, because he then walks 3 cells away from it. The bat
        // appears 3 cells on the other side, so that place lies between them.
        var (x, z) = (game.OnRealm.X, game.OnRealm.Z);
        game.Me.GetAI().SendStateMessage(CharacterAI.CHARACTER_STATE.CS_SKILL, lightningRing);
        game.Await(() => Traps().Length == 1).Wait(2).TapGround(PathGrid.Center(x, z - 3)).Picture("has left a trap");

        var bat = cave.Spawn(Realm.Spots.At(game.Server, 3001, x, z + 3) with { Hp = 100000 });
        // The trap must both wound the bat and vanish. With 100000 health the bat outlives it, and
        // its loss can be read.
        game.Await(() => bat.Hp < 100000 && Traps().Length == 0, 4);
    }

    /// <summary>
    /// Moves the player on the server and waits until the client has followed. Automatic play is
    /// left only after the arrival. Callers may use the returned instance to spawn monsters around
    /// him.
    /// </summary>
    public static Realm.PrivateInstance EnterEmptyCave(Playing game)
    {
        var cave = new Realm.PrivateInstance(game.Server, game.Server.Maps[Realm.CaveTrial.MapId]!);
        cave.Enter(game.OnRealm);
        game.Await(() => Playing.IsIn(cave.Map.Id)).Wait(1);
        AutoPlay.Leave();
        return cave;
    }

    /// <summary>The realm puts the player some cells beside an NPC, and he taps the NPC's cell to walk into it.</summary>
    static Playing WalkInto(Playing game, uint id, string picture)
    {
        var npc = NPCManager.Instance.getNPCByID(id)!;
        var grid = game.Server.Maps[npc.mapID]!.Grid;
        // Tries the cells at these distances in turn and takes the first walkable one: for an NPC
        // at x = 30 that is 34, else 26, then 35, 25, 33 and 27. If none is walkable, First
        // throws.
        int x = npc.GridX + ((int[])[4, -4, 5, -5, 3, -3]).First(aside => grid.Walkable(npc.GridX + aside, npc.GridZ));
        // Returns right after the tap, while the player is still walking, so callers must await
        // the effect.
        return game.GoTo(npc.mapID, (x, npc.GridZ)).Await(() => npc._sceneNPC.Exists).Picture(picture).TapGround(npc.npcPos);
    }
}
