namespace Qinglan;

/// <summary>A component of each node in a <see cref="PoolItem"/>, which knows whether the node is lent.</summary>
sealed class PoolItemTime : Component
{
    double aliveTime;

    /// <summary>For scripts: seconds after which a lent node is taken back automatically; 0 for never.</summary>
    public float deadTime;
    /// <summary>For scripts: the node that this node follows.</summary>
    public Node? m_kBindTran;
    public PoolItem? parPool;

    /// <summary>True if the node is free.</summary>
    public bool destoryStatus { get; private set; }

    /// <summary>Lends the node.</summary>
    public new Node Active() => SetFree(free: false);

    /// <summary>Takes the node back. It is not destroyed, but waits until it is lent again.</summary>
    public new void Destroy() => SetFree(free: true);

    public bool IsBeyondAliveTime() => IsOutFor(PoolKeeperEX.Alive_Time);

    public void setBind(Node? followed) => m_kBindTran = followed;

    public override void Update()
    {
        if (deadTime > 0 && IsOutFor(deadTime)) Destroy();
        if (!m_kBindTran.Exists) return;
        (Node.WorldPosition, Node.WorldRotation) = (m_kBindTran.WorldPosition, m_kBindTran.WorldRotation);
    }

    public override void OnDestroy() => parPool?.Forget(this);

    bool IsOutFor(float seconds)
    {
        if (destoryStatus || Time.Now - aliveTime < seconds) return false;
        Log.Info(Name + " 已超时!!!!!!");
        return true;
    }

    Node SetFree(bool free)
    {
        destoryStatus = free;
        aliveTime = Time.Now;
        Node.Active = !free;
        return Node;
    }
}
