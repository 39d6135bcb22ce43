using Realm;

namespace Showcase;

/// <summary>Fights with a time limit, in which the player does nothing until the time has run out.</summary>
static class ClockShowcase
{
    public const int Captain = 10000001, Hermit = 10000032, SoulGuide = 10000132;
    const uint Warrant = 34000002;
    /// <summary>Seconds by which a clock on the screen may differ from the realm's.</summary>
    const int Slack = 4;

    /// <summary>For each fight: the words on the screen when its time has run out, and how the player enters it.</summary>
    static readonly (string End, Action<Playing> Enter)[] fights =
    [
        ("幻境挑战失败", game => PetDreamland.Begin(game.OnRealm, 0, 0)),
        ("时间已到", game => Realm.CaveTrial.Begin(game.StandBy(Hermit), 0, 0)),
        ("时间已到", game => ActivityFight.FightWolves(game.OnRealm, 0, 0)),
        ("时间已到", game => ActivityFight.ChallengePandora(game.OnRealm, 1, 0)),
        ("时间已到", game => GuildActivities.EnterExpedition(game.OnRealm, 0, 0)),
        ("时间已到", game => SoulTower.Begin(game.StandBy(SoulGuide), 0, 0)),
        ("时间已到", ChaseHardestBounty),
        ("满载而归", _ => MessageManager.Instance.SendAskEnterGoldenGoblin()),
    ];

    static readonly PreparedRole fighter = OrdinaryPlayer.Of(40, "2026-01-05 19:05", with: player =>
    {
        PreparedGuild.Join(player);
        player.Guild!.Expeditions.UnionWith([1, 2, 3]);
        player.Give(new(Warrant, 9), Money.Gold(9999));
    });

    [Chapter]
    static void EveryClockRunsOut(Playing game)
    {
        game.Enter(fighter);
        foreach (var (end, enter) in fights)
        {
            var fight = game.Begin(enter);
            string name = $"{fight.GetType().Name} {fight.Map.Id}";
            game.Check(ShowsTimeOf(fight), $"{name} shows its clock, at {fight.SecondsLeft:0} seconds");
            while (fight.Ending is null)
            {
                foreach (var monster in fight.Monsters) monster.Sleep(double.PositiveInfinity);
                game.OnRealm.RestoreFully();
                game.Server.Step(Slack);
                game.Wait(0.05f);
            }
            game.Check(fight.Ending == Ending.TimeUp, $"{name} runs out of time").Await(() => Playing.Shows(end), what: $"the end of {name}");
            game.Picture($"reads that the time is up ({fight.Map.Id})", settle: 0.2f);
            game.Leave(fight).Check(!ShowsTimeOf(fight), $"{name} leaves no clock behind");
        }
    }

    /// <summary>After a fight that ends early, the clock shows how long the player can still stay, and not the rest of the time limit.</summary>
    [Chapter]
    static void FightsThatEndEarly(Playing game)
    {
        game.Enter(fighter).Server.Service<Robbery>().Begin();
        foreach (var enter in fights.Select(fight => fight.Enter).Append(game => GuildActivities.ProtectElf(game.OnRealm, 0, 0))
            .Append(game => Robbery.Enter(game.StandBy(MarriageRules.Officiant), MarriageRules.RobberyMap)))
        {
            var fight = game.Begin(enter);
            fight.Finish(Ending.Lost);
            game.Await(() => Playing.Shows("剩余时间 00:") || Playing.Shows("秒后离开"), 3, $"the seconds after {fight.GetType().Name} {fight.Map.Id}");
            game.Leave(fight);
        }
    }

    static PrivateInstance Begin(this Playing game, Action<Playing> enter)
    {
        enter(game);
        var fight = (PrivateInstance)game.Await(() => game.OnRealm.Instance is PrivateInstance).OnRealm.Instance!;
        game.Await(() => Playing.IsIn(fight.Map.Id)).Wait(2);
        return fight;
    }

    static Playing Leave(this Playing game, PrivateInstance fight)
    {
        fight.Close();
        return game.Await(() => Playing.IsIn(game.OnRealm.Role.Place.Map) && !LoadingProgress._instance.Exists).Press(Key.Escape);
    }

    /// <summary>Starts the hardest bounty that the player's level allows: weaker outlaws would die too soon for these chapters.</summary>
    public static void ChaseHardestBounty(Playing game) =>
        new GCAskZhuiJi(0, game.StandBy(Captain).Server.Rows<BountyRow>().Last(row => row.Value <= game.OnRealm.Level).Id).Send();

    public static Player StandBy(this Playing game, int npc)
    {
        var row = game.Server.Row<NpcRow>(npc)!;
        return game.GoTo(row.MapId, (row.TalkCell.X, row.TalkCell.Z)).OnRealm;
    }

    static bool ShowsTimeOf(PrivateInstance fight) => Enumerable.Range((int)fight.SecondsLeft - Slack, 2 * Slack + 1)
        .Any(left => left > 0 && Playing.Shows($"{left / 60:00}:{left % 60:00}"));
}
