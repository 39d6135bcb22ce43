namespace Qinglan;

/// <summary>Stands on each node of a <see cref="PoolItem"/> and knows whether someone has it.</summary>
sealed class PoolItemTime : Component
{
    double aliveTime;

    /// <summary>Seconds after which a node comes back by itself; 0 for never.</summary>
    public float deadTime;
    /// <summary>The node follows this one.</summary>
    public Node? m_kBindTran;
    public PoolItem? parPool;

    /// <summary>Nobody has the node.</summary>
    public bool destoryStatus { get; private set; }

    /// <summary>Hands the node out.</summary>
    public new Node Active() => SetFree(free: false);

    /// <summary>Takes the node back. It stays and waits for the next who needs it.</summary>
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
