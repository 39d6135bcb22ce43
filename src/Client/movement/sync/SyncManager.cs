namespace Qinglan;

/// <summary>Keeps the player where the server has him, to be written.</summary>
sealed partial class SyncManager
{
    public static SyncManager GetInstance() => One<SyncManager>.Instance;

    /// <summary>The player may move on.</summary>
    public bool isRunable = true;

    /// <summary>A new connection answers nothing that an older one was asked.</summary>
    public void Forget() => isRunable = true;

    /// <summary>The map changes, or the player has arrived in the new one.</summary>
    public void ChangeScene(bool changes) { }

    /// <summary>The server has put the player somewhere: the steps that it has not answered do not count.</summary>
    public void resetPlayerPos() { }
}
