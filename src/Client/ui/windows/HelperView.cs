namespace Qinglan;

/// <summary>
/// Runs a window or a part of one: finds its widgets, and hears of changes through its mediator, which stands at the gate
/// while the view is shown.
/// </summary>
class HelperView : Component
{
    ViewMediator? mediator;
    Action? ends, onWealth, onGrowth, onLevel, onDay, onBuffs;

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

    /// <summary>Calls <paramref name="redraw"/> now, and whenever the purse or the bag changes until the view is hidden. In a hunt
    /// that is every other second: it keeps the place of lists, and what the player has chosen.</summary>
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

    /// <summary>Redraws at a new level alone, where a redraw lists anew or asks the server.</summary>
    protected void FollowLevel(Action redraw)
    {
        if (onLevel is null) WhileShown(() => Dispatcher.PlayerLevel += OnLevel, () => Dispatcher.PlayerLevel -= OnLevel);
        Follow(ref onLevel, redraw);
    }

    /// <summary>Redraws at midnight, when the counts of the day begin anew.</summary>
    protected void FollowDay(Action redraw)
    {
        if (onDay is null) WhileShown(() => Dispatcher.eventNewDayCome += OnDay, () => Dispatcher.eventNewDayCome -= OnDay);
        Follow(ref onDay, redraw);
    }

    /// <summary>Redraws at each change of buffs, his own and those of others in sight.</summary>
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

    /// <summary>Whoever follows twice, as at each opening of a window that is kept, is called once.</summary>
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
