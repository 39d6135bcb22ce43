namespace Qinglan;

/// <summary>
/// Runs a window or a part of one: finds its widgets, and hears of changes through its mediator, which stands at the gate
/// while the view is shown.
/// </summary>
class HelperView : Component
{
    ViewMediator? mediator;
    Action? redrawWealth, ends;

    protected static EDispatcher Dispatcher => EDispatcher.GetInstance();

    /// <summary>Makes the mediator; null for a view that hears of nothing.</summary>
    public virtual ViewMediator? Register() => null;

    /// <summary>The id that leaves the gate when the view is hidden.</summary>
    public virtual int RemoveMediator() => mediator!.mediatorId;

    /// <summary>The part at a path below the view. What is missing is logged once, and an inert part stands in for it.</summary>
    public Node F(string path) => Node.Find(path);
    public T F<T>(string path) where T : Component => Node.Get<T>(path);
    public T F<T>(string path, Node t) where T : Component => t.Get<T>(path);

    public override void OnEnable()
    {
        mediator = Register();
        if (mediator is not null) Gate.instance.registerMediator(mediator);
    }

    /// <summary>
    /// Begins what shall end by itself when the view is hidden. So a view listens to events:
    /// <c>WhileShown(() => Dispatcher.PlayerLevel += Show, () => Dispatcher.PlayerLevel -= Show)</c>.
    /// </summary>
    protected void WhileShown(Action begin, Action end)
    {
        ends += end;
        begin();
    }

    /// <summary>Calls <paramref name="redraw"/> now, and whenever the purse or the bag changes until the view is hidden.</summary>
    protected void FollowWealth(Action redraw)
    {
        if (redrawWealth is null)
        {
            WhileShown(() => Dispatcher.PlayerAsset += OnWealthChange, () => Dispatcher.PlayerAsset -= OnWealthChange);
            WhileShown(() => Dispatcher.BagItemChange += OnWealthChange, () => Dispatcher.BagItemChange -= OnWealthChange);
        }
        redrawWealth = redraw;
        redraw();
    }

    public override void OnDisable()
    {
        ends?.Invoke();
        redrawWealth = ends = null;
        if (mediator is null) return;
        Gate.instance.removeMediator(RemoveMediator());
        mediator = null;
    }

    void OnWealthChange() => redrawWealth?.Invoke();
}
