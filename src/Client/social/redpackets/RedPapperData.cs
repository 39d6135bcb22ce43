namespace Qinglan;

/// <summary>The red packets of one kind: those for the whole server, or those for the guild.</summary>
sealed class RedPapperData
{
    /// <summary>The ID of the newest packet in the list; 0 if the list is empty.</summary>
    public ulong _overdueId => List.FirstOrDefault()?.id ?? 0;

    public Dictionary<ulong, RedPapperVo> Items { get; } = [];
    /// <summary>The packets that the window shows, the newest first. They are only updated from <see cref="Items"/> by
    /// <see cref="SetList"/>.</summary>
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

    /// <summary>Updates a packet after the player has opened it.</summary>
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
