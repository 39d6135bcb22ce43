/*
 * Tests the harness itself: that faults in the client or the realm fail a test, and that prepared
 * roles, logins, restarts, second players and the clock behave as asked. The fault cases come from
 * one table of actions, each run in a fresh game that must end in a Trouble with a telling
 * message.
 */
namespace Client.Tests;

public class HarnessTests
{
    const uint Pill = 2100002;

    /// <summary>
    /// Each key is both the name of the test case and a text that the message of the resulting
    /// Trouble must contain.
    /// </summary>
    static readonly Dictionary<string, Action<Playing>> faults = new()
    {
        ["in the client"] = _ => Log.Error("in the client"),
        ["no_such_widget"] = game => game.See("ui_main_new").Find("no_such_widget"),
        ["in the realm"] = game => game.Server.Post(() => throw new InvalidOperationException("in the realm")),
        ["nobody answers"] = _ => new EmptyMsgStruct((eC2GType)60_000).Send(),
        ["never comes"] = game => game.Expect("never comes"),
        ["after a tap on ui_main_new/package"] = game =>
        {
            game.Tap("ui_main_new/package");
            // The error is logged between the tap and the key press, so the message must name the
            // tap as the step before it.
            Log.Error("The step is named");
            game.Press(Key.Escape);
        },
        ["Playing.Shows"] = game =>
        {
            // Of all cameras, only one of the world shows this layer.
            var label = game.See("ui_main_new/package").Get<Label>("Label");
            (label.Text, label.Node.Layer) = ("words that no camera draws", Layers.Of("Player"));
            // The label has the text, but no camera draws it, so the check must fail and quote its
            // own condition.
            game.Check(Playing.Shows(label.Text));
        },
        ["{0}"] = game => game.See("ui_main_new/package").Get<Label>("Label").Text = "{0}",
    };

    public static TheoryData<string> Faults => [.. faults.Keys];

    [Theory]
    [MemberData(nameof(Faults))]
    public void A_fault_fails_the_test(string fault) => Assert.Contains(fault, Assert.Throws<Trouble>(() =>
    {
        using var game = Playing.As(new());
        faults[fault](game);
        // Some faults are only logged or posted to the realm. The picture and the disposal of the
        // game, both inside the lambda, give them time to surface as a Trouble.
        game.Picture("after it", settle: 0.2f);
    }).Message);

    [Fact]
    public void An_expected_complaint_is_none_and_what_never_comes_throws()
    {
        // A part of the complaint is enough to expect it.
        using var game = Playing.As(new()).Expect("on purpose");
        Log.Error("this is on purpose");
        Assert.Contains("game.OnRealm.Level > 1", Assert.Throws<Trouble>(() => game.Await(() => game.OnRealm.Level > 1, 1)).Message);
    }

    [Fact]
    public void A_prepared_role_is_what_was_asked_for_also_after_a_login_and_a_restart()
    {
        using var game = Playing.As(new(Level: 40, Items: [(Pill, 5)], Gold: 10_000, Career: 2, Date: "2027-01-02 19:55"));
        // The first entry does nothing, so the role is checked as prepared, then after a login,
        // then after a restart.
        foreach (var again in (Func<Playing>[])[() => game, game.Relogin, () => game.Restart()])
        {
            again();
            Assert.Equal((40, 10_000), (CharacterPlayer.character_property.getLevel(), (int)CharacterPlayer.character_asset!.gold));
            Assert.Contains(ItemManager.GetInstance().items.Values, item => item.tempId == Pill && item.num == 5);
            Assert.Equal(new DateTime(2027, 1, 2), game.Server.Clock.Date);
        }
    }

    [Fact]
    public void A_second_player_is_seen_and_people_are_found_in_other_maps()
    {
        using var game = Playing.As(new(Level: 100, Rich: true));
        game.Join(new(Name: "邻家客"));
        game.Read("邻家客").TalkTo("阿篱").Answer("告辞").Gone("ui_task_dialog").TapFunction("system").See("ui_setting");
    }

    [Fact]
    public void The_client_follows_a_skip_of_the_clock_and_a_long_press_is_no_tap()
    {
        // The client's clock may be up to two seconds ahead of the realm's or behind it.
        using var game = Playing.As(new(Level: 10)).SkipTo("2026-03-01 12:00");
        Assert.InRange((long)Global.getServetTime() - game.Server.UnixTime, -2, 2);
        game.Hold("ui_shortcut/BtnMedicineItem_HP", 1.5f).Check(ShortcutView._shortCutView!.ShowsMedicines);
    }
}
