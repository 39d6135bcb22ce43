namespace Engine;

/// <summary>Something that is being loaded in the background.</summary>
public sealed class Loading<T> : Wait where T : EngineObject
{
    readonly List<(Action<T?> Call, EngineObject? Owner)> followers = [];
    readonly BackgroundJob? job;

    internal Loading(BackgroundJob job) => this.job = job;
    internal Loading(T? result) => Finish(result);

    public bool Done { get; private set; }
    public float Progress => Done ? 1 : job?.Progress ?? 0;
    /// <summary>What was loaded. Null until loading is done, and if it has failed.</summary>
    public T? Result { get; private set; }

    /// <summary>Makes this call when loading is done, or at once if it is done already, but never after the owner is gone.</summary>
    public void Then(Action<T?> call, EngineObject? owner = null)
    {
        if (!Done) followers.Add((call, owner));
        else if (owner is null || owner.Exists) call(Result);
    }

    internal override bool Over(double now, double realNow) => Done;

    internal void Finish(T? result)
    {
        (Result, Done) = (result, true);
        foreach (var (call, owner) in followers)
            if (owner is null || owner.Exists) Guard.Call(call, result);
        followers.Clear();
    }
}
