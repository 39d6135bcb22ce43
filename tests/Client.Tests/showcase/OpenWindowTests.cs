using System.Text.RegularExpressions;

namespace Client.Tests;

/// <summary>Tests that an open window stays up to date while the game goes on: the automatic fight earns money and wounds the player, and a new day
/// begins.</summary>
public partial class OpenWindowTests
{
    const int HighestLevel = 100, SmallestPayment = 7;

    static readonly string[] notCompared =
    [
        // These windows show what other players do: who is on the list, what is for sale, who has written. An open window is not told of that.
        "arena/Rankings", "chat/Window", "friends/FriendList", "guild/Main", "marriage/AsMaster", "shop/Friends", "shop/Window",
        // Expired items leave the bag only at the next login.
        "items/Bag", "items/CompactBag",
        // These windows show a count, a line or a bounty that the player has chosen himself.
        "guide/Catalogue", "items/TipsBesideDepot", "items/UseSeveral", "scene/Lines",
        // The stars in this window are random each time it opens.
        "events/StarPuzzle",
        // This window lists what can be refined only when its page opens.
        "forging/Forge",
        // The activities of these windows are over on the next day.
        "arena/Death", "contests/Entry", "contests/Matched", "events/QuickJoin", "ui/LongQuestion",
        // The way into this window is gone after the first payment.
        "recharge/Advertisement",
        // These windows close when the player gains a level, as that revives him.
        "combat/Defeat", "combat/DefeatAtAGate", "combat/DefeatInTheCity",
    ];

    public static TheoryData<string> Names => [.. ((IEnumerable<object[]>)LeavingTests.TakenAgain).Select(row => (string)row[0]).Without(notCompared)];

    [Theory]
    [MemberData(nameof(Names))]
    public void An_open_window_shows_what_a_fresh_one_does(string name)
    {
        var sample = Sample.Find(name)!;
        sample.Run(new() { Rich = true, AfterEntry = UsedUpDay.Begin }, game =>
        {
            List<string> tabs = [];
            HashSet<string> seen = [];
            game.See(sample.Window);
            do
            {
                var before = Read(game, sample);
                LiveOn(game);
                // Some levels open a new feature, and its announcement closes all windows.
                for (int tries = 3; Playing.Find(sample.Window) is null; LiveOn(game))
                {
                    if (tries-- == 0) throw new Trouble("The window does not stay open");
                    Again();
                    before = Read(game, sample);
                }
                var open = Read(game, sample);
                Again();
                var fresh = Read(game, sample);
                Again();
                fresh.IntersectWith(Read(game, sample));
                string[] missing = [.. fresh.Except(open).Except(before).Order()];
                if (missing.Length > 0)
                    game.Complaints.Add($"{tabs.LastOrDefault()} does not show [{string.Join('|', missing)}], "
                        + $"but still [{string.Join('|', open.Intersect(before).Except(fresh).Order())}]");
                if (sample.OpenNextTab(game, seen) is not { } tab) return;
                tabs.Add(tab);
            } while (true);

            void Again()
            {
                sample.Play(game.Relogin());
                game.See(sample.Window);
                foreach (string tab in tabs) game.Tap(tab);
            }
        });
    }

    /// <summary>Lets the player gain money, items, a level and a VIP level, pay, be wounded and angry, and see a new day begin.</summary>
    internal static void LiveOn(Playing game)
    {
        var player = game.OnRealm;
        player.Give([.. player.Role.Bag.Stacks.Values.Select(stack => stack.Item).Distinct().Select(item => new Realm.Goods(item, 1))]);
        foreach (var currency in Enum.GetValues<eGoldType>())
            if (currency is not eGoldType.exp && Realm.Item.Of(player.Server, Realm.Money.Of(currency, 1).Item) is { } coin)
                player.Give(new Realm.Goods(coin.Id, 321));
        Realm.VipLevels.Raise(player, Math.Min(VipManager.Instance.VipLevel + 3, VipManager.MAX_VIP_LEVEL));
        Realm.Products.Deliver(player, player.Server.Row<Realm.ProductRow>(SmallestPayment)!);
        game.RiseTo(Math.Min(player.Level + 1, HighestLevel));
        player.GainExperience(1234);
        player.AddAnger(10);
        player.Suffer(player.Hp / 3, player);
        player.Send(Realm.RoleMessages.Vitals(player));
        game.Skip(game.Server.Clock.Date.AddDays(1).AddSeconds(-2) - game.Server.Clock);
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
