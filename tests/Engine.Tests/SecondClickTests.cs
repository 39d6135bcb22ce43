/*
 * Checks which quick second clicks and key presses count, so that a player does not ask twice or
 * hit something that has just appeared. Handlers write the names of heard buttons into clicked,
 * and Clicked hands them over and empties the list, so each check sees only what is new. Click and
 * Enter press and then let time pass, because the rules depend on the pause between presses. Other
 * rules depend on whether a question has been answered, on names and texts of buttons, and on
 * other input in between.
 */
namespace EngineTests;

public sealed class SecondClickTests : IDisposable
{
    readonly Screen screen = new();
    readonly List<string> clicked = [];

    public void Dispose() => screen.Dispose();

    string[] Clicked()
    {
        string[] all = [.. clicked];
        clicked.Clear();
        return all;
    }

    Node Open()
    {
        // Two buttons share the place 200,0: "opened" starts hidden and appears when "open" is
        // clicked.
        var window = screen.Open("""
            top node
              count button 100x40 -200,0 "数"
              buy button 100x40 0,0 key=enter "买"
              open button 100x40 200,0 "开"
              -opened button 100x40 200,0 "选"
              close button 100x40 0,80 "关"
              mark toggle 100x40 0,-80 "记"
            """);
        foreach (var button in window.Children) button.Events.Click += node => clicked.Add(node.Name);
        // From this click on, the button waits for the answer named "price".
        window.Find("buy").Events.Click += _ => Input.Asks("price");
        window.Find("open").Events.Click += _ => window.Find("opened").Active = true;
        window.Find("close").Events.Click += node => node.Active = false;
        return window;
    }

    void Click(Node button, float later = 0.1f)
    {
        // Tap is expected to succeed even where the click is then ignored. Whether a click counted
        // shows only in clicked.
        Assert.True(screen.Stage.Host.Tap(button));
        screen.Stage.Host.Step(later);
    }

    /// <summary>Presses the Enter key, and then waits a moment.</summary>
    void Enter(Node window)
    {
        Input.Push(new(InputKind.Down, Key: Key.Enter));
        screen.Stage.Host.Step();
        // The key reaches the button through this call, made after the step that takes in the
        // press and before the release.
        ButtonKeys.Press(window, Key.Enter);
        Input.Push(new(InputKind.Up, Key: Key.Enter));
        screen.Stage.Host.Step(0.4f);
    }

    [Fact]
    public void A_second_click_neither_asks_again_nor_meets_what_the_first_has_opened()
    {
        var window = Open();
        // A button that neither asks nor opens anything hears each click, however quick.
        for (int i = 0; i < 3; i++) Click(window.Find("count"));
        Assert.Equal(["count", "count", "count"], Clicked());

        Click(window.Find("buy"));
        Input.Answered("price");
        // The answer has come, but only 0.1 seconds have passed, so this click is still taken for
        // a double click. The next one, 0.3 seconds later, counts.
        Click(window.Find("buy"), later: 0.3f);
        Assert.Equal(["buy"], Clicked());
        Click(window.Find("buy"));
        Assert.Equal(["buy"], Clicked());

        Click(window.Find("mark"), later: 0.2f);
        Click(window.Find("mark"), later: 0.2f);
        Click(window.Find("mark"));
        // If all clicks count, three leave the toggle on and the fourth turns it off. Quick clicks
        // on a toggle are not swallowed.
        Assert.True(window.Get<Toggle>("mark").On);
        Click(window.Find("mark"));
        Assert.False(window.Get<Toggle>("mark").On);
        Clicked();

        Click(window.Find("open"), later: 0.4f);
        // What has just appeared needs a longer pause: 0.4 seconds are too few, 0.6 are enough.
        Click(window.Find("opened"), later: 0.2f);
        Assert.Equal(["open"], Clicked());
        Click(window.Find("opened"));
        Assert.Equal(["opened"], Clicked());
    }

    /// <summary>
    /// The second press comes 0.4 seconds after the first has hidden the upper button. It counts if
    /// the lower one goes on with the same: equal names, or "close" and "Btn_Close". On a question
    /// a repeated "yes" must not count, while closing still does. Different names never count here.
    /// </summary>
    [Theory]
    [InlineData("take", "take", false, true)]
    [InlineData("close", "Btn_Close", true, true)]
    [InlineData("yes", "yes", true, false)]
    [InlineData("open", "close", false, false)]
    [InlineData("close", "buy", false, false)]
    public void A_slow_hand_meets_only_what_goes_on_with_the_same(string first, string next, bool isQuestion, bool hears)
    {
        var window = screen.Open($"""
            top node
              below node 100x40 0,0
                {next} button 100x40 0,0 key=enter "二"
              {first} button 100x40 0,0 key=enter "一"
            """);
        var (above, below) = (window.Find(first), window.Find($"below/{next}"));
        above.Events.Click += node => node.Active = false;
        below.Events.Click += _ => clicked.Add("below");
        // This component marks the window below as a question.
        if (isQuestion) below.Parent!.Add<RestsAtFirst>();
        foreach (bool byKey in (bool[])[false, true])
        {
            above.Active = true;
            // A second of rest keeps the round with the mouse from affecting the round with the
            // key.
            screen.Stage.Host.Step(1);
            Press(above);
            Press(below);
            Assert.Equal(hears, Clicked().Length == 1);

            void Press(Node button)
            {
                if (byKey) Enter(window);
                else Click(button, later: 0.4f);
            }
        }
    }

    /// <summary>The player has seen the things below all the time, for example the items beside open tips. So his click on them must count.</summary>
    [Fact]
    public void A_slow_hand_goes_on_below_what_has_gone_at_a_press()
    {
        var window = screen.Open("""
            top node
              item button 100x40 0,0 "一"
              around button 100x40 0,0 ""
            """);
        var around = window.Find("around");
        // The upper button goes at the press and not at the click, so the release already finds
        // "item" below.
        around.Events.Press += (node, _) => node.Active = false;
        window.Find("item").Events.Click += node => clicked.Add(node.Name);
        var place = Camera.InOrder[^1].ToScreen(around.WorldPosition).AsVector2();
        for (int i = 0; i < 2; i++)
        {
            Input.Push(new(InputKind.Down, place));
            screen.Stage.Host.Step();
            Input.Push(new(InputKind.Up, place));
            screen.Stage.Host.Step();
            screen.Stage.Host.Step(0.4f);
            screen.Stage.Host.Step();
        }
        // The first press only removes what lay above, and its release is no click on the item.
        // The second press is a whole click and counts.
        Assert.Equal(["item"], Clicked());
    }

    [Fact]
    public void A_slow_hand_does_not_take_back_what_a_button_has_just_done()
    {
        var send = screen.Open("""
            top node
              send button 100x40 0,0 "出战 3"
            """).Find("send");
        send.Events.Click += _ => clicked.Add("send");
        // The second click comes 0.4 seconds after the first. If only the number in the text has
        // changed, the button still does the same and both clicks count. With other words it does
        // something else, and the second click is dropped.
        foreach (var (words, clicks) in (ReadOnlySpan<(string, int)>)[("出战 2", 2), ("休息", 1)])
        {
            Click(send, later: 0.2f);
            send.All<Label>()[0].Text = words;
            screen.Stage.Host.Step(0.2f);
            Click(send, later: 1);
            Assert.Equal(clicks, Clicked().Length);
        }
    }

    [Fact]
    public void A_button_waits_for_its_answer_but_not_for_ever()
    {
        var buy = Open().Find("buy");
        Input.Push(new(InputKind.Down, Key: Key.W));
        Click(buy, later: 1);
        // A held key repeats itself, which must not count as a new press.
        Input.Push(new(InputKind.Down, Key: Key.W));
        Click(buy);
        Assert.Equal(["buy"], Clicked());
        // An answer to another question does not end the wait.
        Input.Answered("weather");
        Click(buy);
        Assert.Empty(Clicked());
        Input.Answered("price");
        Click(buy, later: 1);
        // One second after the last question, this click is still ignored. At 2.1 seconds the wait
        // is over and the next click counts without an answer.
        Click(buy, later: 1.1f);
        Click(buy);
        Assert.Equal(["buy", "buy"], Clicked());
        // The server did not answer a question about prices. So the button no longer waits for such an answer until one arrives.
        screen.Stage.Host.Step(0.4f);
        Click(buy, later: 0.4f);
        Assert.Equal(["buy"], Clicked());
        // Now that an answer has arrived, the button waits again: the first click below counts and
        // asks, and the second, 0.4 seconds later, is ignored.
        Input.Answered("price");
        Click(buy, later: 0.4f);
        Click(buy, later: 0.4f);
        Assert.Equal(["buy"], Clicked());
    }

    [Fact]
    public void A_second_click_does_not_meet_the_world_below_what_the_first_has_closed()
    {
        var close = Open().Find("close");
        var place = Camera.InOrder[^1].ToScreen(close.WorldPosition).AsVector2();
        Click(close);
        // The presses come about 0.1, 0.3 and 0.5 seconds after the window closed at this place.
        // Only the last is late enough to reach the world.
        bool[] heard = [Press(), Press(later: 0.2f), Press(later: 0.2f)];
        Assert.Equal([false, false, true], heard);

        bool Press(float later = 0)
        {
            screen.Stage.Host.Step(later);
            Input.Push(new(InputKind.Down, place));
            screen.Stage.Host.Step();
            Input.Push(new(InputKind.Up, place));
            // The release is pushed but not yet taken in, as that needs another step, so
            // Input.Down still tells of the press.
            return Input.Down(Key.Pointer);
        }
    }

    [Fact]
    public void A_slow_frame_does_not_make_two_clicks_of_one()
    {
        var window = Open();
        Click(window.Find("open"), later: 0);
        // This tap comes before the long frame. The frame's 1.5 seconds would be enough as a
        // pause, but they must not count for a tap made before them.
        Assert.True(Tapping.Tap(window.Find("opened")));
        screen.Stage.Host.Step(1.5f);
        Assert.Equal(["open"], Clicked());
    }

    /// <summary>If the player has typed or clicked something else meanwhile, a second Enter must count, for example for the next line of a
    /// chat.</summary>
    [Fact]
    public void Enter_does_not_ask_again_before_the_answer()
    {
        var window = Open();
        Enter(window);
        Enter(window);
        Assert.Equal(["buy"], Clicked());
        // Another key between two Enters lets the second count though no answer has come, and so
        // does the click on "count" below.
        Input.Push(new(InputKind.Down, Key: Key.G));
        Enter(window);
        Click(window.Find("count"));
        Enter(window);
        Assert.Equal(["buy", "count", "buy"], Clicked());
        // Three Enters have asked by now, so three answers are given.
        for (int i = 0; i < 3; i++) Input.Answered("price");
        Enter(window);
        Assert.Equal(["buy"], Clicked());
    }

    [Fact]
    public void Enter_counts_once_while_it_is_held_or_pressed_twice()
    {
        // The second press is a held key repeating itself. The third follows a release but comes
        // too soon, the fourth comes after 0.4 seconds and counts, and the fifth is too soon
        // again.
        bool[] heard = [Press(), Press(), Press(up: true), Press(up: true, later: 0.4f), Press(up: true)];
        Assert.Equal([true, false, false, true, false], heard);
        Input.Push(new(InputKind.Down, Key: Key.G));
        // Another key in between makes Enter count at once, even after only 0.1 seconds.
        Assert.True(Press(up: true));

        bool Press(bool up = false, float later = 0.1f)
        {
            if (up) Input.Push(new(InputKind.Up, Key: Key.Enter));
            screen.Stage.Host.Step(later);
            Input.Push(new(InputKind.Down, Key: Key.Enter));
            screen.Stage.Host.Step();
            return Input.Down(Key.Enter);
        }
    }
}
