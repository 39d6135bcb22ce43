namespace Qinglan;

/// <summary>What the device and the channel that sells the game can do: accounts, payment, permissions. A desktop has none of this, so the methods do
/// nothing there.</summary>
class Channel
{
    public static Channel Current { get; set; } = new();

    /// <summary>The number of the channel; 0 if there is none.</summary>
    public virtual int Type => 0;
    public virtual bool HasExitDialog => false;
    public virtual void Init() { }
    public virtual void Exit() { }
    public virtual void ExitGame() { }

    public virtual void OpenLogin() { }
    public virtual void Logout() { }
    public virtual void SwitchAccount() { }

    /// <summary>Asks the system for a permission that the game needs.</summary>
    public virtual void RequestPermission(string name, int code) { }

    public virtual void SetServer(string id, string name) { }
    public virtual void SetRole(string name, string level) { }

    /// <summary>Tells the channel that the player has entered the game with this role.</summary>
    public virtual void EnterGame(ServerVo? server, string role) { }
    public virtual void UpdateRole(ChannelRole role) { }
    public virtual void RoleCreated(ChannelRole role) { }

    /// <summary>Buys something for real money. False if nothing can be bought here.</summary>
    public virtual bool Pay(ChannelOrder order, ChannelRole role) => false;
}

/// <summary>What channels want to know of a role.</summary>
sealed record ChannelRole(string Name, int Level, int Id, int Career, int Sex, string Guild);

sealed record ChannelOrder(int ProductId, string Name, int Price, string OrderId, string ResultAddress);
