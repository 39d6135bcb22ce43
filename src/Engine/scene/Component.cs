using System.Collections;

namespace Engine;

/// <summary>Looks or behaviour of a node. Of the virtual methods below, such as Update, the engine calls only those that a class overrides.</summary>
public abstract class Component : EngineObject
{
    bool enabled = true, awake;

    public Node Node { get; internal set; } = null!;
    public override string Name { get => Node.Name; set => Node.Name = value; }

    /// <summary>The active flag of the component's node.</summary>
    public bool Active { get => Node.Active; set => Node.Active = value; }

    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value || Gone) return;
            enabled = value;
            Follow();
        }
    }

    public virtual void Wake() { }
    public virtual void OnEnable() { }
    public virtual void Start() { }
    public virtual void Update() { }
    public virtual void LateUpdate() { }
    public virtual void FixedUpdate() { }
    public virtual void OnDisable() { }
    public virtual void OnDestroy() { }
    public virtual void OnClick() { }
    public virtual void OnPress(bool down) { }
    public virtual void OnDrag(Vector2 delta) { }
    public virtual void OnEnter(HitArea other) { }
    public virtual void OnStay(HitArea other) { }
    public virtual void OnLeave(HitArea other) { }

    /// <summary>Runs the steps to their first yield now, the rest over the following frames.</summary>
    public Routine Run(IEnumerator steps) => Routine.Run(this, steps);
    public void StopRoutines() => Routines.StopAll(this);

    public void After(float seconds, Action call) => TimedCalls.Add(this, seconds, 0, call);
    public void Every(float first, float period, Action call) => TimedCalls.Add(this, first, period, call);
    public void Cancel(Action call) => TimedCalls.Cancel(this, call);

    /// <summary>True between OnEnable and OnDisable.</summary>
    internal bool Running { get; private set; }
    internal bool Started { get; set; }
    /// <summary>Grows with each OnEnable, so that a <see cref="Roster"/> knows which of its entries are out of date.</summary>
    internal int Term { get; private set; }
    /// <summary>The component's place in the order in which all components woke.</summary>
    internal int Waking { get; private set; }
    internal Moments Moments => field ??= Moments.Of(GetType());
    /// <summary>Fields set by the layout, as written there; clones get them again.</summary>
    internal (string Field, string Value)[] LayoutValues { get; set; } = [];

    /// <summary>Engine components copy what a clone shall share; <paramref name="map"/> finds the clone's own nodes.</summary>
    internal virtual void CopyFrom(Component source, CloneMap map) { }

    /// <summary>Makes a new component of the same class, for a clone's node.</summary>
    internal Component Twin()
    {
        var twin = (Component)Activator.CreateInstance(GetType(), nonPublic: true)!;
        twin.LayoutValues = LayoutValues;
        return twin;
    }

    /// <summary>Wakes, enables or disables the component as its node and its own flag say.</summary>
    internal void Follow()
    {
        if (!awake && Node.ActiveInTree)
        {
            awake = true;
            Waking = World.NextWaking();
            Guarded(Moment.Wake);
        }
        bool on = awake && enabled && Node.ActiveInTree && !Gone;
        if (on == Running) return;
        Running = on;
        if (on)
        {
            Term++;
            World.Join(this);
        }
        Guarded(on ? Moment.OnEnable : Moment.OnDisable);
    }

    /// <summary>The last step of destroying, after the component was disabled.</summary>
    internal void Bury()
    {
        if (awake) Guarded(Moment.OnDestroy);
        Routines.StopAll(this);
        TimedCalls.CancelAll(this);
        Gone = true;
    }

    internal void MarkMissing(Node standIn)
    {
        Node = standIn;
        Gone = true;
    }

    private protected override void Dismantle()
    {
        enabled = false;
        Follow();
        Bury();
        Node.Forget(this);
    }

    void Guarded(Moment moment)
    {
        try
        {
            switch (moment)
            {
                case Moment.Wake: Wake(); break;
                case Moment.OnEnable: OnEnable(); break;
                case Moment.OnDisable: OnDisable(); break;
                default: OnDestroy(); break;
            }
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
    }

    enum Moment { Wake, OnEnable, OnDisable, OnDestroy }
}
