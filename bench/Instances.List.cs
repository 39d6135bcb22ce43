/*
 * Builds the contests that Print plays, and holds the helpers by which they begin and by which the
 * player acts in them. All reads ids and levels from a game opened for that alone, and returns
 * records whose delegates run later, in the separate game that Play opens for each contest and
 * level. There With prepares the player, Enter begins the fight once for each of the contest's
 * Times, and the loop of FightOut consults EndingOf and calls Go. Several helpers only send a
 * request or start a walk, and rely on Fight or FightOut to wait for what follows.
 */
using Realm;
using Showcase;

namespace Bench;

static partial class Instances
{
    /// <summary>
    /// The last five characters must remain the time of day, as GoToTheOtherTree cuts them off with
    /// Evening[^5..] and joins "19:35" to the date of the next day.
    /// </summary>
    const string Evening = "2026-01-05 19:35";
    /// <summary>
    /// Print calls a contest unfair if Sides * won &lt; Times. With two sides the player therefore
    /// has to win 3 of 6 tree battles, 2 of 4 gate fights and 5 of 10 duels.
    /// </summary>
    const int TreeBattles = 6, GateFights = 4;
    const int Captain = 10000001, Abbot = 10000013, Hermit = 10000032, TaleMaps = 6, Duels = 10, TowerGates = 10, AtFlag = 6;
    const uint Warrant = 34000002, GoblinCave = 300100010;

    static IEnumerable<Contest> All()
    {
        // The collection expression below runs through its spreads at once, so the list is
        // complete and this game is disposed before Print plays the first contest.
        using var look = new Playing(new() { Lenient = true });
        var server = look.Enter(new(Level: 40)).Server;
        int LevelOf(uint map) => server.Maps[map]!.Level;
        var dungeons = server.Rows<DungeonRow>().OrderBy(row => row.Id).ToList();
        // With captures this whole array and notes a pass for each gate in it, including the one
        // about to be fought and those after it.
        uint[] gates = [.. dungeons.Where(row => row.WhichChapter > 0).Select(row => row.Id)];
        return
        [
            .. gates.Select(id => new Contest($"gate {id}", LevelOf(id), game => Gates.Enter(game.OnRealm, id))
            {
                With = player => Array.ForEach(gates, gate => Gates.NotePass(player, gate, 1, 300)),
                Times = GateFights,
            }),
            .. dungeons.Where(row => row.Kind == TaleMaps).Select(row =>
                new Contest($"tale {row.Id}", LevelOf(row.Id), game => PlotRun.Begin(game.StandBy(PlotRun.Storyteller), row.Id, 0))),
            .. DungeonManager.Instance.DungeonList.ConvertAll(map => (uint)map.id).Select(id =>
                new Contest($"team {id}", LevelOf(id), game => TeamDungeons.Start(game.OnRealm, id, 0)) { Mates = 2 }),
            new("rift", LevelOf(TimeSpace.MapId), game =>
            {
                // The player has to be brought to the abbot before the request goes out. Nothing
                // is awaited here, as Fight waits until he is in a private instance.
                game.StandBy(Abbot);
                new ReqEnterTimeSpace(TimeSpace.MapId).Send();
            }) { Mates = 2 },
            new("cave trial", LevelOf(CaveTrial.MapId), game => CaveTrial.Begin(game.StandBy(Hermit), 0, 0)),
            new("cave as a team", LevelOf(CaveTrial.MapId), game => CaveTrial.BeginAsTeam(game.OnRealm, 0, 0)) { Mates = 2 },
            .. server.Rows<BountyRow>().Select(row => new Contest($"bounty {row.Id}", row.Value, game =>
            {
                game.StandBy(Captain);
                new GCAskZhuiJi(0, row.Id).Send();
            }) { With = player => player.Give(new(Warrant, 9), Money.Gold(9999)) }),
            new("wolves", 12, game => ActivityFight.FightWolves(game.OnRealm, 0, 0)) { Date = "2026-01-05 19:05" },
            new("magic box", 30, game => ActivityFight.ChallengePandora(game.OnRealm, 1, 0)) { Date = "2026-01-05 19:05" },
            new("goblins", LevelOf(GoblinCave), _ => MessageManager.Instance.SendAskEnterGoldenGoblin()) { HasVictory = false },
            // The twentieth floor of the dreamland is reached after a week at the earliest, when nobody is a beginner any more.
            .. new[] { 8, 20, 30, 45, 70 }.SelectMany(level => (level < 20 ? new[] { 0, 9 } : [0, 9, 19]).Select(floors =>
                new Contest($"dreamland {floors + 1}", level, game => PetDreamland.Begin(game.OnRealm, 0, 0))
                    { With = player => player.Pets.DreamlandFloors = floors })),
            .. new[] { 20, 35, 50, 65, 80, 95 }.Select(level => new Contest("tower", level, _ => new GCAskEnterTowerInstance(0).Send())
            {
                With = player => player.Role.State<TowerState>().Reached = GateBelow(player, TowerGates),
                Longest = 2000,
                HasVictory = false,
            }),
            .. new[] { 30, 50, 75, 95 }.Select(level => new Contest("soul tower", level, game => SoulTower.Begin(game.StandBy(10000132), 0, 0))
                { Date = "2026-01-05 10:00", Go = TryPortal }),
            .. new[] { 30, 45, 60, 75, 90 }.Select(level => new Contest("hero trial", level, _ => NetBase.GetInstance().Require904())
            {
                With = player => player.Role.State<TrialProgress>().Cleared = player.Server.Rows<TrialStage>()
                    .Count(stage => player.Server.Row<MonsterRow>(stage.Monster)!.Level < player.Level),
                EndingOf = fight => fight.SecondsPlayed < 3 || fight.Monsters.Any() ? null
                    : fight.Players.Any(player => player.Alive) ? Ending.Won : Ending.Lost,
            }),
            .. new[] { 20, 40, 60, 80 }.SelectMany(level => new Contest[]
            {
                new("duel with an equal", level, game => Challenge(game, Equal(game))) { Times = Duels },
                new("duel with residents", level, game => Challenge(game, Residents(game, 1)[0].Role)) { Times = Duels },
            }),
            .. new[] { 30, 60, 90 }.SelectMany(level => new Contest[]
            {
                new("tournament", level, game => BeginBout(game, TournamentMode.Teams)) { Times = Duels },
                new("race", level, game => BeginBout(game, TournamentMode.Race)) { Times = Duels },
                new("field of glory", level, BeginGlory) { Times = 3 * GloryRules.Teams, Sides = GloryRules.Teams },
            }),
            .. new[] { server.Row<ActivityRow>(LifeTreeRules.Activity)!.Level, 30, 60, 90 }.Select(level =>
                new Contest("life trees", level, GoToTheOtherTree) { Date = Evening, Times = TreeBattles }),
            .. new[] { 40, 60, 80 }.Select(level => new Contest("guild war", level, game => GuildWarField.Join(game.OnRealm, 0, 0))
                { Date = "2026-01-06 20:29", With = PreparedGuild.Lead, Longest = 2000, Go = FightAtTheFlag }),
            .. new[] { 40, 60, 80 }.Select(level => new Contest("siege", level, game => SiegeField.Join(game.OnRealm, SiegeField.Outside))
                { Date = "2026-01-10 20:00", With = SignUp, Longest = 2000, Go = FightForTheCapital }),
            .. server.Rows<WorldBossRow>().Select(row => new Contest($"world boss {row.Id}", LevelOf(server.Row<EventRow>(row.Id)!.Map),
                game => WorldBosses.Join(game.OnRealm, row))
                {
                    // The clock starts at 12:01 for row 1, at 16:01 for row 2 and at 20:31 for any
                    // other row, so a boss added to the table gets the evening time.
                    Date = $"2026-01-05 {(row.Id == 1 ? "12:01" : row.Id == 2 ? "16:01" : "20:31")}",
                    Longest = 1750,
                    HasVictory = false,
                }),
            .. new[] { 20, 40, 70, 95 }.SelectMany<int, Contest>(level =>
            [
                new("guild's demon", level, game =>
                {
                    // The wait lets the visit take effect, since the next line looks for a place
                    // in the instance where the player is by then, and needs one to be there.
                    GuildLand.Visit(game.OnRealm, GuildLand.MapId);
                    game.Wait(3).OnRealm.Travel(game.OnRealm.Instance!.PlaceNear(12, 20));
                }) { With = PreparedGuild.Join, EndingOf = EndOfGuildFight },
                new("guild's elf", Math.Max(level, server.Row<GuildActivityRow>(GuildActivities.Elf)!.Level),
                    game => GuildActivities.ProtectElf(game.OnRealm, 0, 0)) { With = PreparedGuild.Join },
                .. new uint[] { 0, 1, 2 }.Select(place =>
                    new Contest($"expedition {place}", level, game => GuildActivities.EnterExpedition(game.OnRealm, place, 0))
                    {
                        With = player =>
                        {
                            // Joining comes first, as the next line relies on player.Guild being
                            // set.
                            PreparedGuild.Join(player);
                            player.Guild!.Expeditions.UnionWith([1, 2, 3]);
                        },
                    }),
                new("guild's beast", Math.Max(level, 25), _ => new AskFightGuildBoss().Send())
                {
                    With = player =>
                    {
                        // The guild must exist before its beast can be marked as summoned, and
                        // both happen before Enter asks for the fight.
                        PreparedGuild.Join(player);
                        player.Guild!.Beast.Summon = BeastState.Summoned;
                    },
                    EndingOf = EndOfGuildFight,
                },
            ]),
        ];
    }

    /// <summary>
    /// Sends the player to the cell from which one talks to this NPC, taken from the NPC's row,
    /// which must exist. Returns his realm side, so that the call can stand as an argument of the
    /// methods that begin a fight.
    /// </summary>
    static Player StandBy(this Playing game, int npc)
    {
        var row = game.Server.Row<NpcRow>(npc)!;
        return game.GoTo(row.MapId, (row.TalkCell.X, row.TalkCell.Z)).OnRealm;
    }

    /// <summary>
    /// Goes down from the gate for the player's level, each time to the highest id below the
    /// present one, so gaps between ids do no harm. If the ids were 1 to 30, ten steps would lead
    /// from 25 to 15, while from 4 the loop would stop at 1, where no lower row is left.
    /// </summary>
    static int GateBelow(Player player, int gates)
    {
        int gate = DemonTower.GateFor(player.Server, player.Level)!.Id;
        while (gates-- > 0 && player.Server.Rows<TowerRow>().Where(row => row.Id < gate).MaxBy(row => row.Id) is { } lower) gate = lower.Id;
        return gate;
    }

    /// <summary>Sends the player to the portal that leads on or, while that is unknown, to any portal. No portal works during an automatic fight, so
    /// that is ended first.</summary>
    static void TryPortal(Playing game)
    {
        // Does nothing outside the soul tower, after its end, or on the top floor.
        if (game.OnRealm.Instance is not SoulTower { Ending: null } tower || tower.Floor == SoulTower.TopFloor) return;
        if (Global.AutoFight) game.Tap("Skill_Auto_Attack");
        // Next gives 0 to Ways - 1, so the added 1 makes a way from 1 to Ways, the same range as a
        // known one. Way 1 is the NPC FirstPortal itself, hence the - 1 in the next line.
        int way = MainManager.Instance.tagoritem is >= 1 and <= SoulTower.Ways and var known ? (int)known : Dice.Shared.Next(SoulTower.Ways) + 1;
        var (cell, floor) = (game.Server.Row<NpcRow>(SoulTower.FirstPortal + way - 1)!.Cell, tower.Floor);
        game.Me.GetAI().SendStateMessage(CharacterAI.CHARACTER_STATE.CS_PURSUE, PathGrid.Center(cell.X, cell.Z));
        // Waits at most 20 * 0.5 = 10 seconds, and less once the floor changes. FightOut does not
        // add this time to what it has spent. If the floor stays the same and no monster is there,
        // its next turn calls this again, perhaps with another random portal.
        for (int i = 0; i < 20 && tower.Floor == floor; i++) game.Wait(Glance);
    }

    static void FightAtTheFlag(Playing game)
    {
        // Only the column counts here: with AtFlag = 6 the player has arrived anywhere from X = 37
        // to 49, whatever his Z.
        const int column = 43;
        FightAt(game, Math.Abs(game.OnRealm.X - column) <= AtFlag, "Sprite_zhanqi");
    }

    static void SignUp(Player player)
    {
        // Leading a guild comes first, as the guild is then read from the player's looks. A guild
        // that the siege already lists is not added to the bidders.
        PreparedGuild.Lead(player);
        var (siege, guild) = (player.Server.Cities.State.Siege!, player.Role.Looks.Guild);
        if (!siege.Guilds.Contains(guild)) siege.Bidders.Add(guild);
    }

    /// <summary>Leads the player to the main flag of the capital, and lets him fight there.</summary>
    static void FightForTheCapital(Playing game)
    {
        var (player, column, row) = (game.OnRealm, 25, 29);
        // A siege has two maps, so being near cell (25, 29) counts only in the palace. FightOut
        // calls this in a siege even while monsters are left, as the way to the flag matters more
        // than an empty field.
        FightAt(game, player.Instance?.Map.Id == SiegeField.Palace && Terrain.Distance(player, column, row) <= AtFlag, "occupy/city");
    }

    /// <param name="way">The button that leads the player to the place of the fight, also after each revival.</param>
    static void FightAt(Playing game, bool isThere, string way)
    {
        // Leaves alone a player who is dead, who already fights at the place, or who is already
        // walking towards it. Tapping again in the second case would switch the automatic fight
        // off.
        if (!game.OnRealm.Alive || (isThere ? Global.AutoFight : CharacterAI.IsInState(game.Me, CharacterAI.CHARACTER_STATE.CS_PURSUE))) return;
        // The same button switches the automatic fight on and off. A player who fights away from
        // the place thus gets it switched off in this call, and only a later call taps the way;
        // once he has arrived, the button switches the fight on.
        if (Playing.Find(isThere || Global.AutoFight ? "Skill_Auto_Attack" : way) is { } button && Playing.CanTap(button)) game.Tap(button);
    }

    static void GoToTheOtherTree(Playing game)
    {
        // The activity admits a player only a few times a day. After that, go on to the next evening.
        if (Activities.Refusal(game.OnRealm, LifeTreeRules.Activity) is not null)
            game.SkipTo($"{game.Server.Clock.AddDays(1):yyyy-MM-dd} {Evening[^5..]}");
        new GCLifeTreeMatchTeamReq().Send();
        var player = game.Await(() => game.OnRealm.Instance is LifeTreeBattle { IsFighting: true }, 60).OnRealm;
        // The player's own tree is among the monsters too, so the faction tells them apart. If
        // there is no other tree, First throws InvalidOperationException, which Play reports as a
        // line with no victories.
        var tree = player.Instance!.Monsters.First(tree => tree.Spot.Faction != player.Faction);
        game.Me.GetAI().SendStateMessage(CharacterAI.CHARACTER_STATE.CS_PURSUE, PathGrid.Center(tree.X, tree.Z - 2));
        // By now he has walked for five seconds to a point 2 short of the tree in Z. The tap picks
        // the tree as his target, and FightOut then presses the attack button that ButtonOf names
        // for this battle.
        game.Wait(5).TapFigure(MonsterManager.Instance.GetMonster((int)tree.Key)!.Node);
    }

    /// <summary>
    /// An empty land in the first 8 seconds does not count as a victory, as the monsters may not be
    /// there yet: none at second 5 gives null, none at second 9 gives Won. It never gives Lost; a
    /// fight that drags on runs until Longest, and its empty ending is not counted as won.
    /// </summary>
    static Ending? EndOfGuildFight(PrivateInstance land) => land.SecondsPlayed < 8 || land.Monsters.Any() ? null : Ending.Won;

    /// <summary>
    /// The first duel of a game lets a second player of the same level join under this name, and
    /// the later ones find him by it.
    /// </summary>
    static Realm.Role Equal(Playing game) =>
        game.Server.Roles.Find("乙") ?? game.Join(OrdinaryPlayer.Of(game.OnRealm.Level, name: "乙", career: 1)).OnRealm.Role;

    static void Challenge(Playing game, Realm.Role opponent) => new Duel(game.Server, game.OnRealm, opponent).Enter(game.OnRealm);

    /// <summary>
    /// Picks three times as many as needed and takes a random part of them, so that opponents vary
    /// between fights. A player below LeastLevel gets nobody below his own level, and one above it
    /// may meet anybody from LeastLevel up.
    /// </summary>
    static List<Player> Residents(Playing game, int count)
    {
        int level = game.OnRealm.Level;
        var found = game.Server.Residents.Pick(count * 3, level, role => role.Level >= Math.Min(level, PkRules.LeastLevel));
        return [.. found.OrderBy(_ => Dice.Shared.Next(1000)).Take(count)];
    }

    static void BeginBout(Playing game, TournamentMode mode)
    {
        int size = Tournament.SideSize(mode);
        // The player fills one of the 2 * size places. With a size of 3, five residents are
        // fetched: two join him, and the other three form the second side.
        var others = Residents(game, 2 * size - 1);
        new Bout(game.Server, game.Server.Service<Tournaments>()[mode], mode, [[game.OnRealm, .. others.Take(size - 1)], [.. others.Skip(size - 1)]]).Begin();
    }

    /// <summary>
    /// Its contest has Times = 3 * Teams and Sides = Teams, so Print's test asks for three
    /// victories however many teams there are.
    /// </summary>
    static void BeginGlory(Playing game)
    {
        // The field of glory opens on three evenings a week, for half an hour, so go on to the next of them.
        while (ContestHours.Refusal(game.OnRealm, GloryRules.Activity) is not null)
            game.SkipTo($"{game.Server.Clock.AddDays(1):yyyy-MM-dd} 20:01");
        new ReqJoinMatch().Send();
        // The confirmation answers the window that the match opens, so it must not be sent before
        // that appears.
        game.Await(() => Playing.Find(GloryWaitView.Window) is not null, 20);
        new ReqMatchConfirm().Send();
    }
}
