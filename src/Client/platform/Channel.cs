namespace Qinglan;

/// <summary>What the channel that sells the game brings along. On a desktop there is none, and nothing of this happens.</summary>
class Channel
{
    public static Channel Current { get; set; } = new();

    /// <summary>0 for none.</summary>
    public virtual int Type => 0;
    public virtual bool HasExitDialog => false;
    public virtual void Init() { }
    public virtual void Exit() { }
    public virtual void ExitGame() { }

    /// <summary>Asks the system for a right that the game needs.</summary>
    public virtual void RequestPermission(string name, int code) { }
    public virtual void RequestPermissions() { }

    /// <summary>The player plays with this role.</summary>
    public virtual void EnterGame(ServerVo? server, string role) { }
}
