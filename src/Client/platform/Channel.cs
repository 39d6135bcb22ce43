namespace Qinglan;

/// <summary>What the channel that sells the game and the device bring along: accounts, payment, rights. On a desktop there is
/// none of it, and nothing happens.</summary>
class Channel
{
    public static Channel Current { get; set; } = new();

    /// <summary>0 for none.</summary>
    public virtual int Type => 0;
    public virtual bool HasExitDialog => false;
    public virtual void Init() { }
    public virtual void Exit() { }
    public virtual void ExitGame() { }

    public virtual void OpenLogin() { }
    public virtual void Logout() { }
    public virtual void SwitchAccount() { }

    /// <summary>Asks the system for a right that the game needs.</summary>
    public virtual void RequestPermission(string name, int code) { }

    public virtual void SetServer(string id, string name) { }
    public virtual void SetRole(string name, string level) { }

    /// <summary>The player plays with this role.</summary>
    public virtual void EnterGame(ServerVo? server, string role) { }
    public virtual void UpdateRole(ChannelRole role) { }
    public virtual void RoleCreated(ChannelRole role) { }

    /// <summary>False if nothing can be bought here.</summary>
    public virtual bool Pay(ChannelOrder order, ChannelRole role) => false;
}

/// <summary>What channels want to know of a role.</summary>
sealed record ChannelRole(string Name, int Level, int Id, int Career, int Sex, string Guild);

sealed record ChannelOrder(int ProductId, string Name, int Price, string OrderId, string ResultAddress);
