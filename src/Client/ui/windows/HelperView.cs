namespace Qinglan;

/// <summary>
/// Runs a window or a part of one: finds its widgets, and hears of changes through its mediator, which stands at the gate
/// while the view is shown.
/// </summary>
class HelperView : Component
{
    ViewMediator? mediator;
    Action? redrawWealth;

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

    /// <summary>Calls <paramref name="redraw"/> now, and whenever the purse or the bag changes until the view is hidden.</summary>
    protected void FollowWealth(Action redraw)
    {
        StopFollowingWealth();
        redrawWealth = redraw;
        EDispatcher.GetInstance().PlayerAsset += OnWealthChange;
        EDispatcher.GetInstance().BagItemChange += OnWealthChange;
        redraw();
    }

    public override void OnDisable()
    {
        StopFollowingWealth();
        if (mediator is null) return;
        Gate.instance.removeMediator(RemoveMediator());
        mediator = null;
    }

    void OnWealthChange() => redrawWealth?.Invoke();

    void StopFollowingWealth()
    {
        if (redrawWealth is null) return;
        redrawWealth = null;
        EDispatcher.GetInstance().PlayerAsset -= OnWealthChange;
        EDispatcher.GetInstance().BagItemChange -= OnWealthChange;
    }
}
