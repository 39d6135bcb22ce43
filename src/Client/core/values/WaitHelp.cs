namespace Qinglan;

/// <summary>Keeps one wait object for each duration. All routines can share it, as it does not store how much time has passed.</summary>
sealed class WaitHelp : Singleton<WaitHelp>
{
    public readonly Dictionary<float, Wait> WaitPool = new(20);

    public Wait Wait(float seconds) =>
        WaitPool.TryGetValue(seconds, out var wait) ? wait : WaitPool[seconds] = Engine.Wait.Seconds(seconds);

    public override void clearData() { }
}
