using Realm;

namespace Showcase;

/// <summary>A player who loses his connection in a fight, or closes the game, finds the fight as he has left it.</summary>
static class KeptPlaces
{
    const string Monday = "2026-01-05 ", Tuesday = "2026-01-06 ", Saturday = "2026-01-10 ";
    const uint Gate = 200100010, Tale = 200600010, Warrant = 34000002;

    /// <summary>How the player enters each fight, in the order of the dates at which the fights are open.</summary>
    static readonly (string Date, Action<Playing> Enter)[] places =
    [
        (Monday + "10:00", static game =>
            new TowerRun(game.OnRealm, game.Server.Maps[MapIds.DemonTower]!, game.Server.Row<TowerRow>(TowerRules.FirstGate)!).Enter(game.OnRealm)),
        (Monday + "10:00", static game => SoulTower.Begin(game.StandBy(ClockShowcase.SoulGuide), 0, 0)),
        (Monday + "10:00", static _ => MessageManager.Instance.SendAskEnterGoldenGoblin()),
        (Monday + "10:00", static game => Gates.Enter(game.OnRealm, Gate)),
        (Monday + "10:00", static game => new PlotRun(game.Server, game.Server.Maps[Tale]!).Enter(game.OnRealm)),
        (Monday + "10:00", static game => PetDreamland.Begin(game.OnRealm, 0, 0)),
        (Monday + "10:00", static game => GuildActivities.EnterExpedition(game.OnRealm, 0, 0)),
        (Monday + "10:00", ClockShowcase.ChaseHardestBounty),
        (Monday + "10:00", static game => Realm.CaveTrial.Begin(game.StandBy(ClockShowcase.Hermit), 0, 0)),
        (Monday + "10:00", static game => new TrialGround(game.OnRealm, game.Server.Row<TrialStage>(40)!).Enter(game.OnRealm)),
        (Monday + "10:00", static game =>
            GuildLand.Of(game.Server, game.OnRealm.Guild!).LeadToBeast(game.OnRealm, game.Server.Row<GuildBeastRow>(1)!.Monster, special: false, _ => { })),
        (Monday + "12:05", static game => WorldBosses.Join(game.OnRealm, game.Server.Rows<WorldBossRow>().First())),
        (Monday + "19:05", static game => ActivityFight.FightWolves(game.OnRealm, 0, 0)),
        (Monday + "19:35", static game => game.Server.Service<LifeTreeQueue>().Join(game.OnRealm)),
        (Monday + "20:05", static game =>
        {
            game.Server.Service<GloryField>().Join(game.OnRealm);
            game.Await(() => game.Server.Asks.Answer(game.OnRealm, "glory", yes: true), 20);
        }),
        (Saturday + "20:12", static game => SiegeField.Join(game.OnRealm, SiegeField.Outside)),
    ];

    [Chapter]
    static void ComingBackIntoEveryFight(Playing game)
    {
        game.Enter(OrdinaryPlayer.Of(60, places[0].Date, with: static player =>
        {
            PreparedGuild.Join(player);
            player.Guild!.Expeditions.UnionWith([1, 2, 3]);
            player.Server.Cities.State.Siege!.Bidders.Add(player.Guild!.Id);
            player.Give(new(Warrant, 9), Money.Gold(9999));
            // The bag needs room for the loot of all these fights: what does not fit would come by mail.
            player.Role.Bag.Size = Rules.BagRules.MostPlaces;
        }));
        foreach (var (date, enter) in places)
        {
            if (game.Server.Clock < DateTime.Parse(date)) game.SkipTo(date);
            enter(game.Wait(1));
            var place = (PrivateInstance)game.Await(() => game.OnRealm.Instance is PrivateInstance, 20).OnRealm.Instance!;
            string name = $"{place.GetType().Name} {place.Map.Id}";
            AwaitReturn().Await(() => place is Match || Global.AutoFight, 3, $"his automatic fight in {name}").Wait(5).Picture($"fights in {name}", 0);
            // The monsters sleep, since some of these fights are lost if the player is killed while he is disconnected.
            foreach (var monster in place.Monsters) monster.Sleep(double.PositiveInfinity);
            NetBase.GetInstance().ReConnect();
            game.Await(() => !Playing.IsInWorld);
            AwaitReturn().Wait(3).Picture($"has found his link again in {name}", 0);
            game.Relogin();
            AwaitReturn().Wait(3).Picture($"is back in {name}", 0);

            // After his return, the blows of the player still count in the fight.
            for (int i = 0; i < 8 && place.Ending is null; i++)
            {
                game.OnRealm.RestoreFully();
                ActivityShowcase.StrikeAll(game);
                game.Wait(1);
            }
            game.Picture($"has fought in {name}", 0);
            place.Close();
            game.Await(() => game.OnRealm.Instance is not PrivateInstance && Playing.IsInWorld).Wait(1).CloseWindows();

            Playing AwaitReturn() => game.Await(() => game.OnRealm.Instance == place && Playing.IsIn(place.Map.Id), 30, name);
        }
    }

    /// <summary>The player gets the loot that he has left in a fight exactly once, or not at all if he gets back what the fight has cost.</summary>
    [Chapter]
    static void LeavingLootBehind(Playing game)
    {
        const int tooLong = 125;
        Action<Playing> gate = static game => Gates.Enter(game.OnRealm, Gate);
        Action<Playing> cave = static game => Realm.CaveTrial.Begin(game.StandBy(ClockShowcase.Hermit), 0, 0);
        Action<Playing> dream = static game => PetDreamland.Begin(game.OnRealm, 0, 0);
        Action<Playing> tower = static game => SoulTower.Begin(game.StandBy(ClockShowcase.SoulGuide), 0, 0);
        (string How, Action<Playing> Enter, Action Leave, int InBag, int ByMail)[] ways =
        [
            ("leaves", gate, () => game.OnRealm.LeavePrivateInstance(), 1, 0),
            ("leaves after a long fight", tower, FightForLong, 1, 0),
            ("leaves after a long hunt", ClockShowcase.ChaseHardestBounty, FightForLong, 1, 0),
            ("stays away too long", gate, () => game.Relogin(() => game.Wait(tooLong)), 0, 1),
            ("closes the game, and has his energy back", gate, () => game.Restart(), 0, 0),
            ("closes the game in a fight that costs nothing", cave, () => game.Restart(), 0, 1),
            ("closes the game until his turn is one of yesterday", dream, () => game.Restart(Tuesday + "10:00"), 0, 1),
        ];
        game.Enter(OrdinaryPlayer.Of(60, Monday + "10:00", with: static player => player.Give(new(Warrant, 9), Money.Gold(9999))));
        foreach (var (how, enter, leave, inBag, byMail) in ways)
        {
            var (bag, mail) = Peaches();
            enter(game);
            game.Await(() => game.OnRealm.Instance is PrivateInstance && Playing.IsIn(game.OnRealm.Role.Place.Map));
            Drops.Put(game.OnRealm.Instance!, game.OnRealm, ItemSteps.Peach, 1, game.OnRealm.X, game.OnRealm.Z);
            leave();
            game.Await(() => game.OnRealm.Instance is not PrivateInstance && Playing.IsInWorld).Wait(1).Picture($"he {how}", 0);
            game.Check(Peaches() == (bag + inBag, mail + byMail), $"he {how}: {Peaches()} after {(bag, mail)}");
        }

        // His client stands still meanwhile, or it would pick everything up.
        void FightForLong()
        {
            game.Check(game.OnRealm.Instance!.Monsters.Any()).Server.Step(tooLong);
            game.OnRealm.LeavePrivateInstance();
        }

        (int, int) Peaches() => (game.OnRealm.Role.Owns(ItemSteps.Peach),
            game.OnRealm.Role.State<Mailbox>().Mails.SelectMany(static mail => mail.Attachments).Count(static one => one.Item == ItemSteps.Peach));
    }

    /// <summary>Ways into fights that cost something once the day's free entries are used up.</summary>
    static readonly Action<Playing>[] paidWays =
    [
        static _ => new GCAskEnterTowerInstance(0).Send(),
        static game => SoulTower.Begin(game.StandBy(ClockShowcase.SoulGuide), 0, 0),
        static game => Gates.Enter(game.OnRealm, Gate),
        static game => PetDreamland.Begin(game.OnRealm, 0, 0),
        static game => ActivityFight.ChallengePandora(game.OnRealm, 1, 0),
        ClockShowcase.ChaseHardestBounty,
    ];

    /// <summary>The realm stops together with the game and can't keep a fight, so the player gets back what the fight has cost.</summary>
    [Chapter]
    static void ClosingTheGameInAFight(Playing game)
    {
        game.Enter(OrdinaryPlayer.Of(60, Monday + "10:00", with: static player =>
        {
            player.Give(new(Warrant, 9), Money.Gold(9999), Money.Diamonds(999));
            for (int i = 0; i < 3; i++) player.Finish(Deed.Activity, TowerRules.Activity);
            player.Finish(Deed.Activity, ActivityRules.Pandora);
        }));
        foreach (var enter in paidWays)
        {
            var (before, counts) = (Purse(), Counts());
            enter(game);
            var place = (PrivateInstance)game.Await(() => game.OnRealm.Instance is PrivateInstance && Playing.IsInWorld).OnRealm.Instance!;
            game.Check(Purse() != before || Counts() != counts, $"{place.GetType().Name} has its price");
            game.Restart().Read("已退还").Picture($"has back what {place.GetType().Name} has cost", 0);
            game.Check(Purse() == before, $"{Purse()} is {before}").Check(Counts() == counts, $"{Counts()} is {counts}");
        }

        // The player gets the chest of a gate that he has cleared, even if he has not opened it yet. So he does not get back his entry.
        new GCAskEnterTowerInstance(0).Send();
        game.Await(() => game.OnRealm.Instance is TowerRun && Playing.IsInWorld).FellAll();
        var (entered, stones) = (Counts(), game.OnRealm.Role.Owns(ItemSteps.Iron));
        game.Check(game.OnRealm.Role.State<TowerState>().Reached == TowerRules.FirstGate).Restart().Wait(1);
        game.Check(Counts() == entered, $"{Counts()} is {entered}").Check(game.OnRealm.Role.Owns(ItemSteps.Iron) > stones);

        // The player also keeps the gold that he has won in the goblins' cave.
        MessageManager.Instance.SendAskEnterGoldenGoblin();
        int gold = game.Await(() => game.OnRealm.Instance is GoblinHunt).OnRealm.Role.Owns(eGoldType.gold);
        game.Await(() => Playing.IsInWorld).Wait(2);
        ActivityShowcase.StrikeAll(game);
        game.Wait(1).Restart().Check(game.OnRealm.Role.Owns(eGoldType.gold) > gold);

        string Purse() => string.Join(' ', game.OnRealm.Role.Purse.Amounts.Append(new(eGoldType.none, game.OnRealm.Role.Owns(Warrant))))
            + $" {game.OnRealm.Role.State<DiamondLedger>().Total.Spent} spent";
        string Counts() => string.Join(' ', (from count in game.OnRealm.Role.State<CounterState>().Counts
                                             where count.Value is { Period: Period.Day, Value: > 0 } && !count.Key.StartsWith("welfare")
                                             orderby count.Key
                                             select $"{count.Key}={count.Value.Value}")
            .Append($"not to be retrieved={game.OnRealm.Role.State<RetrievalState>().Done.Values.Sum()}"));
    }
}
