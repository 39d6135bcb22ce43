namespace Qinglan;

/// <summary>One wait for each duration, shared by all routines: a wait holds no progress of its own.</summary>
sealed class WaitHelp : Singleton<WaitHelp>
{
    public readonly Dictionary<float, Wait> WaitPool = new(20);

    public Wait Wait(float seconds) =>
        WaitPool.TryGetValue(seconds, out var wait) ? wait : WaitPool[seconds] = Engine.Wait.Seconds(seconds);

    public override void clearData() { }
}
