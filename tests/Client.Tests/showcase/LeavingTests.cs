using System.Text.RegularExpressions;

namespace Client.Tests;

/// <summary>What each window leaves behind when its role goes: by logging out, or because the link fails.</summary>
public partial class LeavingTests
{
    /// <summary>Those before the world have no role.</summary>
    public static TheoryData<string> Names => [.. Sample.All.Where(sample => sample.Feature != "login").Select(sample => sample.Name)];

    /// <summary>Not the settings, which belong to the machine, nor a window whose goods, questions or blows are drawn by chance.</summary>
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
            // Whoever leaves a fight that is over is given it.
            Realm.Drops.GiveAllOf(game.OnRealm, game.OnRealm.Instance!);
            int gold = role.Owns(eGoldType.gold), diamonds = role.Owns(eGoldType.zuanshi);
            link.Break();
            game.Read("连接已断开").Insist(() => game.Press(Key.Enter), () => Playing.IsAtTitle && Playing.Find("ui_dialog") is null).Gone("ui_waitting");
            game.Relogin().Gone("ui_waitting");
            Assert.Equal((gold, diamonds), (role.Owns(eGoldType.gold), role.Owns(eGoldType.zuanshi)));
            Assert.Equal(gold, CharacterPlayer.character_asset!.gold);
        });
    }

    /// <summary>Samples whose way in cannot be taken again by the same role, or does not show the same then.</summary>
    static readonly string[] onlyOnce =
    [
        // They use up what leads in.
        "appearance/Decorations", "appearance/Wardrobe", "events/BossWheel", "events/Chests", "guide/Cards", "items/Choice",
        "items/OpenSeveral", "items/Recycling", "items/Sale", "quest/HandOver", "shop/Gift", "towers/Entrance",
        // What they show happens once: a first look, a level, an answer, the purchase of a house.
        "clone/CallingBack", "events/Notice", "events/SevenDays", "growth/Gains", "growth/RisingPower", "guild/Cheering", "guild/List",
        "homestead/Crops", "homestead/Houses", "homestead/StylePreview", "hud/NewFeature", "items/OfferOfGain", "items/QuickUse",
        "marriage/AsApprentice", "marriage/Married", "marriage/Proposal", "marriage/Response", "mount/Unlocked",
        // He comes back into the fight that he has joined.
        "events/QuickJoin",
        // Their hour has passed.
        "contests/BattleResult", "contests/Combat", "contests/FirstBlood", "contests/ForGuild", "contests/Lounge", "contests/RaceResult",
        "contests/Result", "contests/Rules", "wars/Balance", "wars/Result", "wars/Scores",
        // Teams end with the realm.
        "dungeon/OwnTeam", "team/Listed", "team/Members",
    ];

    /// <summary>The first two have no texts. In the third, residents talk as chance will have it.</summary>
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
            // A log-in tells how long skills still rest, which a restart forgets.
            game.OnRealm.Role.Rests.Clear();
            // A restart gives back the try of a fight that it cuts short.
            game.OnRealm.Role.State<Realm.WayHome>().Paid = null;
            sample.Play(game.Relogin());
            string[] expected = Read(game, sample);
            sample.Play(game.Restart());
            Compare(expected, Read(game, sample), game);
        });
    }

    /// <summary>The restart comes before the way in, and another game without one shows what is right.</summary>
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

    /// <summary>Without the role's id, tips, which are drawn by chance, and times that count down, which depend on how long the
    /// way in has taken.</summary>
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
