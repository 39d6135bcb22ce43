namespace Engine;

/// <summary>Work whose slow part runs on a worker and whose end belongs to the main thread. A caller that cannot wait uses <see cref="FinishNow"/>:
/// the slow part then runs on the spot, unless a worker has begun it already.</summary>
abstract class BackgroundJob
{
    readonly Lazy<Exception?> fault;
    bool finishing;

    protected BackgroundJob() => fault = new(Try);

    /// <summary>Whether a worker has been asked to do the slow part.</summary>
    public bool Begun { get; set; }
    public bool Done { get; private set; }
    /// <summary>Whether the slow part is done.</summary>
    public bool Prepared => fault.IsValueCreated;
    /// <summary>Whether the rest can follow at once. This is asked only after the slow part.</summary>
    public virtual bool Ready => true;
    public float Progress => Done ? 1 : Prepared ? 0.5f : 0;

    /// <summary>Does the slow part. If another thread is doing it already, this call waits for that thread.</summary>
    public void RunSlowPart() => _ = fault.Value;

    /// <summary>Returns when the slow part is done and the rest can follow. If no worker has begun it yet, the slow part runs on the spot.</summary>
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
