namespace Qinglan;

/// <summary>Ticks once a second for each <see cref="CdTimer"/> that runs.</summary>
sealed class CdTimerManager : Component
{
    public delegate void OnTimerHandle();

    static CdTimerManager? _instance;

    public event OnTimerHandle? onTimer;

    /// <summary>The one instance, created for the first countdown.</summary>
    public static CdTimerManager instance =>
        _instance.Exists ? _instance : _instance = new Node(nameof(CdTimerManager)) { Persistent = true }.Add<CdTimerManager>();

    public override void Start() => Every(0, 1, OnTimer);

    public void OnTimer() => onTimer?.Invoke();
}
