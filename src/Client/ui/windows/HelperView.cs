namespace Qinglan;

/// <summary>Runs a window or a part of one: finds its widgets, and gets notifications through its mediator, which is registered while the view is
/// shown.</summary>
class HelperView : Component
{
    ViewMediator? mediator;
    Action? ends, onWealth, onGrowth, onLevel, onDay, onBuffs;

    protected static EDispatcher Dispatcher => EDispatcher.GetInstance();

    /// <summary>Creates the mediator; null for a view that needs no notifications.</summary>
    public virtual ViewMediator? Register() => null;

    /// <summary>The id of the mediator that is removed when the view is hidden.</summary>
    public virtual int RemoveMediator() => mediator!.mediatorId;

    /// <summary>The node at a path below the view. If it is missing, this is logged once, and the result is a node that does nothing.</summary>
    public Node F(string path) => Node.Find(path);
    public T F<T>(string path) where T : Component => Node.Get<T>(path);
    public T F<T>(string path, Node t) where T : Component => t.Get<T>(path);

    public override void OnEnable()
    {
        mediator = Register();
        if (mediator is not null) Gate.instance.registerMediator(mediator);
    }

    /// <summary>
    /// Begins something that has to end when the view is hidden, and then ends it. This is how a view listens to an event:
    /// <c>WhileShown(() => Dispatcher.PlayerLevel += Show, () => Dispatcher.PlayerLevel -= Show)</c>.
    /// </summary>
    protected void WhileShown(Action begin, Action end)
    {
        ends += end;
        begin();
    }

    /// <summary>Calls <paramref name="redraw"/> now, and whenever the purse or the bag changes until the view is hidden. While the player hunts
    /// monsters, this happens every other second. So a redraw must not scroll a list, nor forget what the player has chosen.</summary>
    protected void FollowWealth(Action redraw)
    {
        if (onWealth is null)
        {
            WhileShown(() => Dispatcher.PlayerAsset += OnWealthChange, () => Dispatcher.PlayerAsset -= OnWealthChange);
            WhileShown(() => Dispatcher.BagItemChange += OnWealthChange, () => Dispatcher.BagItemChange -= OnWealthChange);
        }
        Follow(ref onWealth, redraw);
    }

    /// <summary>Redraws at each change of the role's level, experience and power.</summary>
    protected void FollowGrowth(Action redraw)
    {
        if (onGrowth is null)
        {
            WhileShown(() => Dispatcher.PlayerLevel += OnGrowth, () => Dispatcher.PlayerLevel -= OnGrowth);
            WhileShown(() => Dispatcher.PlayerExp += OnGrowth, () => Dispatcher.PlayerExp -= OnGrowth);
            WhileShown(() => Dispatcher.PlayerPower += OnGrowth, () => Dispatcher.PlayerPower -= OnGrowth);
        }
        Follow(ref onGrowth, redraw);
    }

    /// <summary>Redraws only at a new level or VIP level. Made for views that build a list or ask the server when they redraw.</summary>
    protected void FollowLevel(Action redraw)
    {
        if (onLevel is null) WhileShown(() => Dispatcher.PlayerLevel += OnLevel, () => Dispatcher.PlayerLevel -= OnLevel);
        Follow(ref onLevel, redraw);
    }

    /// <summary>Redraws whenever the server sends the counts of the day, for example at midnight, when they begin anew.</summary>
    protected void FollowDay(Action redraw)
    {
        if (onDay is null) WhileShown(() => Dispatcher.eventNewDayCome += OnDay, () => Dispatcher.eventNewDayCome -= OnDay);
        Follow(ref onDay, redraw);
    }

    /// <summary>Redraws at each change of buffs, those of the player and those of others in sight.</summary>
    protected void FollowBuffs(Action redraw)
    {
        if (onBuffs is null) WhileShown(() => Dispatcher.BuffDisappear += OnBuffs, () => Dispatcher.BuffDisappear -= OnBuffs);
        Follow(ref onBuffs, redraw);
    }

    public override void OnDisable()
    {
        ends?.Invoke();
        ends = onWealth = onGrowth = onLevel = onDay = onBuffs = null;
        if (mediator is null) return;
        Gate.instance.removeMediator(RemoveMediator());
        mediator = null;
    }

    /// <summary>Adds a redraw and calls it. If a view adds the same redraw twice while it is shown, each change still calls it only once.</summary>
    static void Follow(ref Action? all, Action redraw)
    {
        all -= redraw;
        all += redraw;
        redraw();
    }

    void OnWealthChange() => onWealth?.Invoke();
    void OnGrowth() => onGrowth?.Invoke();
    void OnLevel() => onLevel?.Invoke();
    void OnDay() => onDay?.Invoke();
    void OnBuffs(BUFF_TYPE type) => onBuffs?.Invoke();
}
