namespace Engine;

/// <summary>Work whose slow part runs on a worker and whose end belongs to the main thread. Whoever cannot wait
/// calls <see cref="FinishNow"/>: the slow part then runs on the spot, unless a worker has begun it already.</summary>
abstract class BackgroundJob
{
    readonly Lazy<Exception?> fault;
    bool finishing;

    protected BackgroundJob() => fault = new(Try);

    /// <summary>Set when a worker has been asked to take it.</summary>
    public bool Begun { get; set; }
    public bool Done { get; private set; }
    /// <summary>The slow part is over.</summary>
    public bool Prepared => fault.IsValueCreated;
    /// <summary>Asked when prepared: whether the rest can follow at once.</summary>
    public virtual bool Ready => true;
    public float Progress => Done ? 1 : Prepared ? 0.5f : 0;

    /// <summary>Whoever comes second waits for the first.</summary>
    public void RunSlowPart() => _ = fault.Value;

    /// <summary>Returns when it is prepared and ready. What no worker has begun yet runs on the spot.</summary>
    public virtual void Prepare() => RunSlowPart();

    public void FinishNow()
    {
        if (finishing) return;
        finishing = true;
        Finish(fault.Value);
        Done = true;
        TellFollowers();
    }

    protected abstract void Work();
    protected abstract void Finish(Exception? fault);
    protected abstract void TellFollowers();

    Exception? Try()
    {
        try
        {
            Work();
            return null;
        }
        catch (Exception e)
        {
            return e;
        }
    }
}
