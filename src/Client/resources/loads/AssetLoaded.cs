namespace Qinglan;

/// <summary>An asset that is kept in memory, and the copies of it that are out.</summary>
sealed class AssetLoaded(Asset template)
{
    readonly List<Node> insList = [];
    double preTime;
    AssetCacheType act;

    public Asset Template { get; } = template;

    /// <summary>Whoever wants it longest decides.</summary>
    public void Use(AssetCacheType kind)
    {
        preTime = Time.RealNow;
        if (act == AssetCacheType.ACT_TIME) act = kind;
    }

    public void Instances(Node copy)
    {
        preTime = Time.RealNow;
        insList.AddLiving(copy);
    }

    public void RemoveRef(Node copy) => insList.Remove(copy);

    /// <summary>Nobody needs it any more.</summary>
    public bool IsTime()
    {
        if (!Template.Exists) return true;
        if (act != AssetCacheType.ACT_TIME || (Time.RealNow - preTime) * 1000 <= Global.COMMON_DELAY_TIME) return false;
        insList.RemoveAll(static n => !n.Exists);
        return insList.Count == 0;
    }
}

static class NodeLists
{
    /// <summary>Before the list would grow, those that are gone make room: it never holds many of them.</summary>
    public static void AddLiving(this List<Node> list, Node node)
    {
        if (list.Count == list.Capacity) list.RemoveAll(static n => !n.Exists);
        list.Add(node);
    }
}
