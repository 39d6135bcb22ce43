using Realm;

namespace Showcase;

/// <summary>Fights against the clock, in which the player does nothing until it has run out.</summary>
static class ClockShowcase
{
    public const int Captain = 10000001, Hermit = 10000032, SoulGuide = 10000132;
    const uint Warrant = 34000002;
    /// <summary>Seconds by which a clock on the screen may differ from the realm's.</summary>
    const int Slack = 4;

    /// <summary>The words that tell the end, and the way in.</summary>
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

    [Chapter]
    static void EveryClockRunsOut(Playing game)
    {
        game.Enter(OrdinaryPlayer.Of(40, "2026-01-05 19:05", with: player =>
        {
            PreparedGuild.Join(player);
            player.Guild!.Expeditions.UnionWith([1, 2, 3]);
            player.Give(new(Warrant, 9), Money.Gold(9999));
        }));
        foreach (var (end, enter) in fights)
        {
            enter(game);
            var fight = (PrivateInstance)game.Await(() => game.OnRealm.Instance is PrivateInstance).OnRealm.Instance!;
            game.Await(() => Playing.IsIn(fight.Map.Id)).Wait(2);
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
            fight.Close();
            game.Await(() => Playing.IsIn(game.OnRealm.Role.Place.Map) && !LoadingProgress._instance.Exists).Press(Key.Escape);
            game.Check(!ShowsTimeOf(fight), $"{name} leaves no clock behind");
        }
    }

    /// <summary>The easier ones fall before anything can happen.</summary>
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
