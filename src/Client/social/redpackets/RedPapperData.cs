namespace Qinglan;

/// <summary>The red packets of the world, or those of the guild.</summary>
sealed class RedPapperData
{
    /// <summary>The newest packet of the list; 0 if it is empty.</summary>
    public ulong _overdueId => List.FirstOrDefault()?.id ?? 0;

    public Dictionary<ulong, RedPapperVo> Items { get; } = [];
    /// <summary>What is shown, the newest first. It follows <see cref="Items"/> only at <see cref="SetList"/>.</summary>
    public List<RedPapperVo> List { get; } = [];

    public void Add(RedPapperVo packet) => Items[packet.id] = packet;

    public void Delete(ulong id)
    {
        if (!Items.Remove(id)) return;
        SetList([]);
        Gate.Send(MsgConstant.MSG_DISPLAY_RED_PAPPER_LIST);
    }

    public void SetList(IEnumerable<ulong>? received)
    {
        foreach (ulong id in received ?? []) Items.GetValueOrDefault(id)?.receive = true;
        List.Clear();
        List.AddRange(Items.Values.OrderByDescending(packet => packet.id));
    }

    public void RemoveItemByOverdueId(ulong overdueId)
    {
        foreach (ulong id in Items.Keys.Where(id => id < overdueId).ToList()) Items.Remove(id);
    }

    /// <summary>After a grab.</summary>
    public void RefreshRedPapperItem(ulong id, int state)
    {
        if (!Items.TryGetValue(id, out var held)) return;
        bool took = state != RedPapperVo.Closed;
        held.state = took ? state : RedPapperVo.Empty;
        held.receive |= took;
        int index = List.FindIndex(packet => packet.id == id);
        if (index < 0) return;
        List[index].state = state;
        List[index].receive |= took;
        Gate.instance.sendNotification(MsgConstant.MSG_RED_PAPPER_REFRESH_ITEM, List[index], $"{index}");
    }

    public void Clear()
    {
        Items.Clear();
        List.Clear();
    }
}
