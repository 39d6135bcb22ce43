/*
 * Checks how a window passes its life cycle, clicks, tab changes and notifications on to what is
 * registered with it. The nested classes record what reaches them: Page is a bare window, Tab logs
 * its life cycle calls, and Listener notes what its mediator hears. Each test opens its own
 * ClientStage first and then drives nodes directly or by taps on the host.
 */
namespace Client.Tests;

/// <summary>Tests what all windows inherit from their base class.</summary>
public class UIBaseTests
{
    [Fact]
    public void Parts_live_with_their_window()
    {
        using var stage = new ClientStage();
        var window = new Node("window").Add<Page>();
        var page = window.RegistUIBase<Tab>(new Node("page", window.Node), "args")!;

        // Registering a node a second time returns the page it already has, which is why "load
        // args" stands only once in the calls below.
        Assert.Same(page, window.RegistUIBase<Tab>(page.Node));
        Assert.Same(window, page.GetParentUI<Page>());
        window.OnOpneUI("now");
        window.OnCloseUI();
        Assert.Equal(["load args", "open now", "close"], page.Calls);

        window.OnFreeUI();
        window.OnOpneUI("later");
        // The four calls are load, open, close and free. A freed window no longer passes on the
        // opening, so "later" is not logged.
        Assert.Equal(4, page.Calls.Count);
        Assert.Null(window.RegistUIBase<Tab>(null));
        Assert.Single(stage.Complaints);
    }

    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 1)]
    public void A_click_inside_another_one_is_dropped_if_the_window_says_so(bool allowed, int clicks)
    {
        using var stage = new ClientStage();
        var window = new Node("window").Add<Page>();
        window.allowMultiTouch = allowed;
        var (outer, inner) = (new Node("outer"), new Node("inner"));
        int count = 0;
        window.RegistUIButton(inner, _ => count++);
        window.RegistUIButton(outer, _ =>
        {
            // The inner click comes while the outer handler still runs. It counts only if
            // multi-touch is allowed, giving 2 instead of 1.
            count++;
            inner.Events.Click!(inner);
        });
        outer.Events.Click!(outer);
        Assert.Equal(clicks, count);
        // Once the outer handler has returned, a click on the same inner button counts again in
        // both cases.
        inner.Events.Click!(inner);
        Assert.Equal(clicks + 1, count);
    }

    [Fact]
    public void A_tab_acts_only_when_it_was_off()
    {
        using var stage = new ClientStage();
        stage.OpenRoot().openWindowUI("ui_bag", null);
        var bag = UIManager.Instance.getUIFromMemory("ui_bag")!;
        var tabs = bag.All<Toggle>();
        var chosen = new List<string>();
        var window = bag.Add<Page>();
        foreach (var tab in tabs) window.RegistUIToggle(tab, clicked => chosen.Add(clicked.Name));

        // Tab 0 is on at the start, so the taps 0, 1, 1, 0 change something only at the second and
        // the fourth.
        foreach (int i in new[] { 0, 1, 1, 0 })
        {
            Assert.True(stage.Host.Tap(tabs[i].Node));
            stage.Host.Step();
        }
        Assert.Equal([tabs[1].Node.Name, tabs[0].Node.Name], chosen);
        _ = stage.Complaints;
    }

    [Fact]
    public void A_hidden_view_hears_nothing()
    {
        using var stage = new ClientStage();
        var view = new Node("view").Add<Listener>();
        var gate = Gate.instance;
        gate.sendNotification(1, "a");
        view.Active = false;
        gate.sendNotification(1, "b");
        view.Active = true;
        gate.sendNotification(1, "c");
        view.Node.Destroy();
        // What is sent while the view is inactive is lost, not delivered later, so "b" is missing
        // after the view wakes.
        Assert.Equal(["a", "c"], view.Heard);
        Assert.False(gate.hasMediator(7));
    }

    sealed class Page : UIBase;

    sealed class Tab : UIBase
    {
        public readonly List<string> Calls = [];

        public override void OnLoadUI(bool closeTouchStick, object? args) => Calls.Add($"load {args}");
        public override void OnOpneUI(object? args) => Calls.Add($"open {args}");
        public override void OnCloseUI() => Calls.Add("close");
        public override void OnFreeUI() => Calls.Add("free");
    }

    sealed class Listener : HelperView
    {
        public readonly List<object?> Heard = [];
        public override ViewMediator Register() => new Ear(this);

        /// <summary>
        /// Registers under the number 7, which the test looks up after the node is destroyed, and
        /// handles only notification 1.
        /// </summary>
        sealed class Ear(Listener view) : ViewMediator<Listener>(view, 7)
        {
            protected override Dictionary<int, Action<object?>> Handlers => new() { [1] = View.Heard.Add };
        }
    }
}
