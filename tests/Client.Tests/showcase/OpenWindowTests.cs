using System.Text.RegularExpressions;

namespace Client.Tests;

/// <summary>The game goes on behind an open window: the automatic fight earns and is wounded, and midnight comes.</summary>
public partial class OpenWindowTests
{
    public static TheoryData<string> Names => LeavingTests.TakenAgain;

    [Theory]
    [MemberData(nameof(Names))]
    public void An_open_window_shows_what_a_fresh_one_does(string name)
    {
        var sample = Sample.Find(name)!;
        sample.Run(new() { Rich = true }, game =>
        {
            var before = Read(game, sample);
            LiveOn(game);
            if (Playing.Find(sample.Window) is null) return;
            var open = Read(game, sample);
            sample.Play(game.Relogin());
            var fresh = Read(game, sample);
            sample.Play(game.Relogin());
            fresh.IntersectWith(Read(game, sample));
            // What was chosen by chance differs between the fresh ones, and what has nothing to do with the changes was there before.
            string[] missing = [.. fresh.Except(open).Except(before).Order()];
            if (missing.Length > 0)
                game.Complaints.Add($"It does not show [{string.Join('|', missing)}], but still [{string.Join('|', open.Intersect(before).Except(fresh).Order())}]");
        });
    }

    /// <summary>He gains money, items and a level, is wounded, and a new day begins.</summary>
    static void LiveOn(Playing game)
    {
        var player = game.OnRealm;
        player.Give([.. player.Role.Bag.Stacks.Values.Select(stack => stack.Item).Distinct().Select(item => new Realm.Goods(item, 1))]);
        foreach (var currency in Enum.GetValues<eGoldType>())
            if (currency is not eGoldType.exp && Realm.Item.Of(player.Server, Realm.Money.Of(currency, 1).Item) is { } coin) player.Give(new Realm.Goods(coin.Id, 321));
        game.RiseTo(player.Level + 1);
        player.GainExperience(1234);
        player.Suffer(player.Hp / 3, player);
        player.Send(Realm.RoleMessages.Vitals(player));
        game.Skip(game.Server.Clock.Date.AddDays(1).AddMinutes(1) - game.Server.Clock);
    }

    static HashSet<string> Read(Playing game, Sample sample)
    {
        game.See(sample.Window);
        game.Wait(1);
        return [.. LookCheck.Seen().Where(text => text.StartsWith(sample.Window + "/")).Select(text => Seconds().Replace(text, ""))];
    }

    [GeneratedRegex(@"(?<=\d):\d\d\b|\d+秒|\d+天\d+小时|\d+小时\d+分")]
    private static partial Regex Seconds();
}
