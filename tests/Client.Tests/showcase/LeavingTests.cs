using System.Text.RegularExpressions;

namespace Client.Tests;

/// <summary>What each window leaves behind when its role goes: by logging out, or because the link fails.</summary>
public partial class LeavingTests
{
    /// <summary>Those before the world have no role.</summary>
    public static TheoryData<string> Names => [.. Sample.All.Where(sample => sample.Feature != "login").Select(sample => sample.Name)];

    /// <summary>Not the settings, which belong to the machine, nor a window whose goods, questions or blows are drawn by chance.</summary>
    public static TheoryData<string> OfTheRole => [.. ((IEnumerable<string>)Names).Except(
    [
        "settings/Settings", "shop/Dust", "arena/Challengers", "arena/Duelling", "arena/Question", "arena/Fight", "arena/Victory",
        "growth/Deciphered", "mail/RedPacketList", "team/Inviting", "towers/Gain", "towers/Result",
    ])];

    [Theory]
    [MemberData(nameof(OfTheRole))]
    public void The_next_role_reads_what_he_would_in_a_new_client(string name)
    {
        var sample = Sample.Find(name)!;
        string[] expected = [];
        sample.Run(new() { Rich = false }, game => expected = Read(game, sample));
        sample.Run(new() { Rich = true }, game =>
        {
            new Presser(sample, rich: true).PressThrough(game);
            sample.Play(game.MakeWayForNextRole(rich: false));
            string[] read = Read(game, sample);
            if (!read.SequenceEqual(expected))
                game.Complaints.Add($"He reads [{string.Join('|', read.Except(expected))}] in place of [{string.Join('|', expected.Except(read))}]");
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
            int gold = role.Owns(eGoldType.gold), diamonds = role.Owns(eGoldType.zuanshi);
            link.Break();
            game.Read("连接已断开").Insist(() => game.Press(Key.Enter), () => Playing.IsAtTitle && Playing.Find("ui_dialog") is null).Gone("ui_waitting");
            game.Relogin().Gone("ui_waitting");
            Assert.Equal((gold, diamonds), (role.Owns(eGoldType.gold), role.Owns(eGoldType.zuanshi)));
            Assert.Equal(gold, CharacterPlayer.character_asset!.gold);
        });
    }

    /// <summary>Not those whose way in gives more each time or is open twice a day, nor what ends with the realm, as teams do.</summary>
    public static TheoryData<string> Kept => [.. ((IEnumerable<string>)OfTheRole).Except(
    [
        "contests/BattleResult", "contests/FirstBlood", "dungeon/OwnTeam", "hud/MainScreen", "items/OfferOfGain",
        "marriage/AsApprentice", "marriage/Married", "marriage/Proposal", "team/Listed", "team/Members", "wars/Scores",
    ])];

    [Theory]
    [MemberData(nameof(Kept))]
    public void A_role_finds_everything_as_it_was_after_a_restart_of_the_realm(string name)
    {
        var sample = Sample.Find(name)!;
        sample.Run(new() { Rich = true }, game =>
        {
            new Presser(sample, rich: true).PressThrough(game);
            if (!OpensAgain(sample, game.Relogin())) return;
            string[] expected = Read(game, sample);
            sample.Play(game.Restart());
            string[] read = Read(game, sample);
            if (!read.Order().SequenceEqual(expected.Order()))
                game.Complaints.Add($"He reads [{string.Join('|', read)}] in place of [{string.Join('|', expected)}]");
        });
    }

    /// <summary>False if the way in cannot be taken twice, as when it uses something up.</summary>
    static bool OpensAgain(Sample sample, Playing game)
    {
        try
        {
            sample.Play(game);
            return Playing.Find(sample.Window) is not null;
        }
        catch (Trouble)
        {
            return false;
        }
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
