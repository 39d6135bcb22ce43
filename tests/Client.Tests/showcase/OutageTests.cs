/*
 * Drives a whole game through Playing while its link to the realm is cut or slow, and checks that
 * the player ends up where he was and that a repeated press has no second effect. HasNetwork makes
 * the cut. Tests that need a finer hold on the messages wrap the link through GameLink:
 * CountingLink acts on each arrival, and LateLink holds messages back until PlayFrame delivers
 * them. A test that sets PlayFrame must therefore both deliver the messages and step the host.
 */
using Realm;

namespace Client.Tests;

public class OutageTests
{
    /// <summary>The player presses nothing. The client must bring him back by itself, to the same place and into the same fight.</summary>
    [Theory]
    [InlineData("the city", 25)]
    [InlineData("a hunt", 5)]
    [InlineData("a hunt", 25)]
    [InlineData("a hunt", 100)]
    [InlineData("a dungeon", 25)]
    [InlineData("a dungeon", 100)]
    [InlineData("a change of map", 25)]
    [InlineData("a change of map", 100)]
    public void The_game_goes_on_where_it_was(string place, float seconds)
    {
        using var game = Playing.As(new(Level: 40, Rich: true));
        if (place == "a hunt") game.GoTo(PreparedRole.Meadow);
        if (place == "a dungeon")
        {
            // The battle is started only once the list of people holds three. The cut may come
            // only when the realm has him in a private instance and the client shows the world.
            game.Open("ui_duoren").Tap("quick_join").Tap("recruit").Await(() => DungeonManager.Instance.DungeonVo.PeopleList.Count == 3);
            game.Tap("start_battle").Await(() => game.OnRealm.Instance is PrivateInstance && Playing.IsInWorld).Wait(1);
        }
        // This is also the value that Global.AutoFight must have at the end: a hunt and a dungeon
        // go on fighting, while in the other places the client must not begin to.
        bool fights = place is "a hunt" or "a dungeon";
        if (fights) game.FightByItself();
        if (place == "a change of map")
        {
            // The journey is begun on the realm's side, and the cut follows as soon as the loading
            // screen exists, so the link is lost in the middle of the change.
            game.OnRealm.Travel(game.Server.Maps.EntranceOf(PreparedRole.Meadow)!);
            game.Await(() => LoadingProgress._instance.Exists);
        }
        // Both are taken before the cut: the instance to compare with at the end, the session to
        // notice a new login.
        var (map, session) = (game.OnRealm.Instance, game.OnRealm.Session);

        game.HasNetwork = false;
        game.Wait(seconds);
        game.HasNetwork = true;
        // After 25 or 100 seconds the realm must see another session, which means that the client
        // has logged in anew. The row of 5 seconds asks nothing about this, so the old session may
        // go on.
        if (seconds > 20) game.Await(() => game.OnRealm.Session != session, 6);
        game.Wait(1).Await(() => Playing.IsInWorld && MainLogic.sMainLogic!.IsUpToDate).Wait(1);
        // The instance itself is compared and not just the map's id, so a dungeon that was started
        // afresh would fail.
        game.Check(game.OnRealm.Instance == map && Playing.IsIn(map!.Map.Id) && Global.AutoFight == fights && Playing.Find("ui_dialog") is null);
    }

    /// <summary>Only the first few answers to the player's new login arrive.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(40)]
    public void A_link_may_fail_again_on_the_way_back(int frames)
    {
        // The callback of the link uses the game, so the variable has to exist before the
        // constructor has returned.
        Playing game = null!;
        // From 0 the count runs below zero during the first login, so nothing is cut until left
        // gets a positive number.
        int left = 0;
        using var playing = game = new(new()
        {
            GameLink = inner => new CountingLink(inner, () =>
            {
                if (--left == 0) game.HasNetwork = false;
            }),
        });
        game.Enter(new(Level: 20, Map: PreparedRole.Meadow)).Tap("Skill_Auto_Attack").Await(() => Global.AutoFight);
        game.HasNetwork = false;
        game.Wait(20);
        // Set before the network returns, so that the first message on the new link is counted.
        // With 2, the second message to arrive cuts the network again.
        left = frames;
        game.HasNetwork = true;
        // Waits for the cut that the count makes, then leaves the client without a network for 50
        // seconds more.
        game.Await(() => !game.HasNetwork).Wait(50);
        game.HasNetwork = true;
        game.Await(() => Playing.IsInWorld && Global.AutoFight).Check(Playing.Find("ui_dialog") is null);
    }

    /// <summary>The answers on the new connection must wait until the map has loaded, however long that takes.</summary>
    [Fact]
    public void A_link_that_is_found_while_a_map_loads_is_kept()
    {
        using var game = Playing.As(new(Level: 20));
        game.HasNetwork = false;
        game.Wait(25);
        // Plays the part of a map that takes 40 seconds to load. The flag must be down before the
        // network returns, or the answers would be handled at once.
        MainLogic.sMainLogic!._bUpdateNetworkMessage = false;
        game.HasNetwork = true;
        game.Wait(40);
        MainLogic.sMainLogic._bUpdateNetworkMessage = true;
        game.Wait(3).Await(() => Playing.IsInWorld).Check(Playing.Find("ui_dialog") is null);
    }

    /// <summary>On a slow link the player presses Enter at the list of roles once more, before the world has answered.</summary>
    [Fact]
    public void A_second_press_enters_the_world_once()
    {
        LateLink? late = null;
        int frames = 0;
        using var game = new Playing(new()
        {
            GameLink = inner => late = new(inner, 0.45),
            PlayFrame = (host, seconds) =>
            {
                // Is null in frames that run before the first link has been made.
                late?.Deliver();
                host.Step(seconds);
                // Counts only frames in which the world is still awaited, and enters again on each
                // twentieth of them. The check for at least 20 such frames proves that a second
                // press was really made.
                if (MainLogic.sMainLogic is { AwaitsWorld: true } && ++frames % 20 == 0) RoleListManager.Instance.Enter(RoleListManager.Instance.Roles[0]);
            },
        });
        game.Enter(new(Level: 20)).Relogin().Check(frames >= 20 && !game.Texts.Exists(text => text.Contains("操作失败")));
    }

    [Fact]
    public void A_second_Enter_buys_nothing_before_the_answer_has_come()
    {
        const uint stone = 5000201;
        LateLink? late = null;
        using var game = new Playing(new()
        {
            GameLink = inner => late = new(inner, 0.6),
            PlayFrame = (host, seconds) =>
            {
                late?.Deliver();
                host.Step(seconds);
            },
        });
        game.Enter(new(Level: 12, Diamonds: 500)).Check(!FeebManager.Instance.CheckIsHave(stone, 1)).Wait(1);
        // The second Enter comes 0.4 seconds after the first, within the link's delay of 0.6, so
        // the client does not know yet that the stone is bought. Owning exactly one shows that the
        // second press bought nothing.
        game.Press(Key.Enter).Wait(0.4f).Press(Key.Enter).Wait(2).Check(game.OnRealm.Role.Owns(stone) == 1);
    }

    /// <summary>The messages that a hunt causes all the time must not count as the answer to a button.</summary>
    [Fact]
    public void A_second_press_before_the_answer_asks_for_nothing_while_he_hunts()
    {
        const int times = 6;
        LateLink? late = null;
        RequestLog? log = null;
        using var game = new Playing(new()
        {
            GameLink = inner => log = new(late = new(inner, 1.2)),
            PlayFrame = (host, seconds) =>
            {
                late?.Deliver();
                host.Step(seconds);
            },
        });
        game.Enter(new(Level: 40, Gold: 9_000_000, Items: [(ForgingSteps.Iron, 900)], Map: PreparedRole.Meadow)).FightByItself();
        game.OpenTab(Table.Table1).Tap($"strengthen_{ForgingSteps.Blade}");
        // The 2 seconds are longer than the link's delay of 1.2, so each round starts with the
        // last answer received. The second tap follows with no wait. Of the twelve taps only six
        // may become requests.
        for (int i = 0; i < times; i++) game.Wait(2).Tap("btn_normal").Tap("btn_normal");
        game.Check(Global.AutoFight && log!.Requests.Count(one => one.Id == eC2GType.C2G_AskIntensifyEquip) == times);
    }

    /// <summary>A connection that reports each message when it arrives.</summary>
    sealed class CountingLink(Link inner, Action came) : Link
    {
        public override bool Open => inner.Open;
        public override void Send(byte[] bytes) => inner.Send(bytes);
        public override void Close() => inner.Close();
        public override void Listen(Received received, Action<LinkEnd> ended) => inner.Listen(bytes =>
        {
            received(bytes);
            // Comes after the message has been handed on, so the client still receives the one
            // that brings the count to zero.
            came();
        }, ended);
    }
}
