using System.Text.RegularExpressions;

namespace Client.Tests;

/// <summary>Tests what each window leaves behind when its role leaves the world, by a log-out or because the connection fails.</summary>
public partial class LeavingTests
{
    /// <summary>The samples of the login are left out, as no role has entered the world there.</summary>
    public static TheoryData<string> Names => [.. Sample.All.Where(sample => sample.Feature != "login").Select(sample => sample.Name)];

    /// <summary>Leaves out the settings, which belong to the machine, and windows with random goods, questions or blows.</summary>
    public static TheoryData<string> OfTheRole => [.. ((IEnumerable<string>)Names).Without(
    [
        "settings/Settings", "shop/Dust", "arena/Challengers", "arena/Duelling", "arena/Question", "arena/Fight", "arena/Victory",
        "growth/Deciphered", "mail/RedPacketList", "team/Inviting", "towers/Gain", "towers/Result",
    ])];

    [Theory]
    [MemberData(nameof(OfTheRole))]
    public void The_next_role_reads_what_he_would_in_a_new_client(string name)
    {
        var sample = Sample.Find(name)!;
        string[] expected = [], listeners = [];
        sample.Run(new() { Rich = false }, game => (expected, listeners) = (Read(game, sample), Listeners.All()));
        sample.Run(new() { Rich = true }, game =>
        {
            new Presser(sample, rich: true).PressThrough(game);
            sample.Play(game.MakeWayForNextRole(rich: false));
            string[] read = Read(game, sample);
            if (!read.SequenceEqual(expected))
                game.Complaints.Add($"He reads [{string.Join('|', read.Except(expected))}] in place of [{string.Join('|', expected.Except(read))}]");
            foreach (string listener in Listeners.All().Except(listeners)) game.Complaints.Add($"A closed window still listens: {listener}");
        });
    }

    [Theory]
    [MemberData(nameof(Names))]
    public void A_link_that_fails_before_the_answer_leads_to_the_title_and_loses_nothing(string name)
    {
        var sample = Sample.Find(name)!;
        FailingLink link = null!;
        sample.Run(new() { Rich = true, GameLink = inner => link = new(inner) }, game =>
        {
            new Presser(sample, rich: true).PressThrough(game, link);
            if (!link.HasFailed) return;
            var role = game.OnRealm.Role;
            // A player who leaves a finished fight gets what still lies on the ground. It is given to him here, so that his money does not change
            // later.
            Realm.Drops.GiveAllOf(game.OnRealm, game.OnRealm.Instance!);
            int gold = role.Owns(eGoldType.gold), diamonds = role.Owns(eGoldType.zuanshi);
            link.Break();
            game.Read("连接已断开").Insist(() => game.Press(Key.Enter), () => Playing.IsAtTitle && Playing.Find("ui_dialog") is null).Gone("ui_waitting");
            game.Relogin().Gone("ui_waitting");
            Assert.Equal((gold, diamonds), (role.Owns(eGoldType.gold), role.Owns(eGoldType.zuanshi)));
            Assert.Equal(gold, CharacterPlayer.character_asset!.gold);
        });
    }

    /// <summary>Samples that the same role can't open a second time, or that would look different then.</summary>
    static readonly string[] onlyOnce =
    [
        // These samples use up the item or the chance that opens them.
        "appearance/Decorations", "appearance/Wardrobe", "events/BossWheel", "events/Chests", "guide/Cards", "items/Choice",
        "items/OpenSeveral", "items/Recycling", "items/Sale", "quest/HandOver", "shop/Gift", "towers/Entrance",
        // These samples show something that happens only once: a first look, a level, an answer, or the purchase of a house.
        "clone/CallingBack", "events/Notice", "events/SevenDays", "growth/Gains", "growth/RisingPower", "guild/Cheering", "guild/List",
        "homestead/Crops", "homestead/Houses", "homestead/StylePreview", "hud/NewFeature", "items/OfferOfGain", "items/QuickUse",
        "marriage/AsApprentice", "marriage/Married", "marriage/Proposal", "marriage/Response", "mount/Unlocked",
        // The player returns into the fight that he has joined by this sample.
        "events/QuickJoin",
        // The activities of these samples are over by then.
        "contests/BattleResult", "contests/Combat", "contests/FirstBlood", "contests/ForGuild", "contests/Lounge", "contests/RaceResult",
        "contests/Result", "contests/Rules", "wars/Balance", "wars/Result", "wars/Scores",
        // These samples need a team, and teams end when the realm is restarted.
        "dungeon/OwnTeam", "team/Listed", "team/Members",
    ];

    /// <summary>Samples whose texts are not compared. The first two have none, and in the third one residents talk at random.</summary>
    static readonly string[] notCompared = ["combat/Overlay", "ui/Waiting", "hud/MainScreen"];

    public static TheoryData<string> TakenAgain => [.. ((IEnumerable<string>)OfTheRole).Without(onlyOnce).Without(notCompared)];
    public static TheoryData<string> TakenOnce => [.. onlyOnce];

    [Theory]
    [MemberData(nameof(TakenAgain))]
    public void A_role_finds_everything_as_it_was_after_a_restart_of_the_realm(string name)
    {
        var sample = Sample.Find(name)!;
        sample.Run(new() { Rich = true }, game =>
        {
            new Presser(sample, rich: true).PressThrough(game);
            // A login tells how long skills are still cooling down, but a restart of the realm forgets it.
            game.OnRealm.Role.Rests.Clear();
            // The cooldown of a potion would have ended when the player reads the second time.
            game.OnRealm.Role.State<Realm.MedicineState>().MedicineRests.Clear();
            // If a restart of the realm interrupts a fight, the player gets his try back.
            game.OnRealm.Role.State<Realm.WayHome>().Paid = null;
            sample.Play(game.Relogin());
            string[] expected = Read(game, sample);
            sample.Play(game.Restart());
            Compare(expected, Read(game, sample), game);
        });
    }

    /// <summary>The realm is restarted before the window is opened. A second game without a restart shows the right texts.</summary>
    [Theory]
    [MemberData(nameof(TakenOnce))]
    public void A_restart_of_the_realm_changes_nothing_in_what_a_role_can_do_once(string name)
    {
        var sample = Sample.Find(name)!;
        string[] expected = [];
        sample.Run(new() { Rich = true, AfterEntry = game => game.Relogin() }, game => expected = Read(game, sample));
        sample.Run(new() { Rich = true, AfterEntry = game => game.Restart() }, game => Compare(expected, Read(game, sample), game));
    }

    static void Compare(string[] expected, string[] read, Playing game)
    {
        if (expected.Length == 0) game.Complaints.Add("There is nothing to compare");
        if (!read.Order().SequenceEqual(expected.Order()))
            game.Complaints.Add($"He reads [{string.Join('|', read)}] in place of [{string.Join('|', expected)}]");
    }

    /// <summary>Reads the texts of the window. Left out are the ID of the role, random tips, and countdowns, which depend on how long it took to open
    /// the window.</summary>
    static string[] Read(Playing game, Sample sample)
    {
        game.See(sample.Window);
        game.Wait(1);
        if (Playing.Find(sample.Window) is not { } window) return [];
        var tips = ConfigDataManager.GetInstance().getLoadingTipsConfig();
        var drawn = Enumerable.Range(1, tips.getTipSize()).Select(id => tips.getTipData(id).tip).ToHashSet();
        return [.. LookCheck.TextsOf(window).Where(text => !drawn.Contains(text))
            .Select(text => Seconds().Replace(text.Replace($"{game.OnRealm.Role.Id}", ""), ""))];
    }

    [GeneratedRegex(@"(?<=\d):\d\d\b|\d+秒|\d+天\d+小时|\d+小时\d+分")]
    private static partial Regex Seconds();
}
