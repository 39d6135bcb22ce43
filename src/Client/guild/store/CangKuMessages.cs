namespace Qinglan;

/// <summary>Donates items from the player's bag to the guild's warehouse.</summary>
sealed class C2S_432(ItemStruct stack, int num) : ClientRequest(eC2GType.c2s_432)
{
    protected override void Write(FrameWriter w) => w.U16(stack.instanceId).U16((ushort)num).U32(S2C_441.VersionShown);
}

/// <summary>Takes items out of the guild's warehouse. The player pays with points.</summary>
sealed class C2S_433(ItemStruct entry, int num) : ClientRequest(eC2GType.c2s_433)
{
    protected override void Write(FrameWriter w) => w.U16(entry.instanceId).U16((ushort)num).U32(S2C_441.VersionShown);
}

/// <summary>Deletes one entry of the warehouse, or all equipment up to a level and a quality.</summary>
sealed class C2S_434(bool single, int level, int quality, int instanceId) : ClientRequest(eC2GType.c2s_434)
{
    protected override void Write(FrameWriter w) => w.I32(single ? 1 : 0).I32(level).U8((byte)quality).I32(instanceId);
}

/// <summary>Asks for the contents of the guild's warehouse.</summary>
sealed class C2S_437() : ClientRequest(eC2GType.c2s_437)
{
    protected override void Write(FrameWriter w) => w.U32(S2C_441.VersionShown);
}

/// <summary>A stack of items in the warehouse, with the growth of its equipment. The item's <c>instanceId</c> is the position of the stack.</summary>
sealed class StockEntry : ListedEquipment
{
    public ItemStruct Item { get; init; } = new();

    public static StockEntry Read(ref FrameReader r)
    {
        var entry = new StockEntry { Item = new() { instanceId = r.U16(), tempId = r.U32(), num = r.U16(), bind = r.U8(), endTime = r.U32() } };
        entry.ReadGrowth(ref r);
        entry.Item.szMakeRoleName = entry.szMakeRoleName;
        return entry;
    }
}

/// <summary>Brings the whole stock of the warehouse, or changes of it. The client keeps this one object, which holds the stock.</summary>
[ServerMessage(eG2CType.s2c_441, Kept = true)]
sealed class S2C_441 : ServerMessage
{
    const byte Changes = 0, WholeList = 1;

    enum Change : byte { Insert, Remove, SetCount }

    byte mode;
    uint version;
    List<(Change Change, StockEntry Entry)> changes = [];

    public List<ItemStruct> ConfItemStruct { get; private set; } = [];
    public List<StockEntry> CangKuItemStruct { get; } = [];
    public uint u32Version { get; private set; }
    /// <summary>The version of the stock that the player sees; 0 if he has not seen any.</summary>
    public static uint VersionShown => MessageManager.Instance.message.p441?.u32Version ?? 0;

    public void WhenExitGuild()
    {
        CangKuItemStruct.Clear();
        u32Version = 0;
    }

    protected override void Read(ref FrameReader r)
    {
        (mode, version) = (r.U8(), r.U32());
        changes = r.List(r.I32(), (ref r) => (mode == Changes ? (Change)r.U8() : Change.Insert, StockEntry.Read(ref r)));
    }

    protected override void Apply()
    {
        u32Version = version;
        if (mode == WholeList)
        {
            CangKuItemStruct.Clear();
            ConfItemStruct = [.. (ViewHelper.FindPublicById(GuildRules.StandingStockSetting)?.type1List ?? []).Select((item, index) =>
                new ItemStruct { tempId = (uint)item, instanceId = (ushort)(GuildRules.FirstStanding + index), num = GuildRules.FirstStanding })];
        }
        if (mode is Changes or WholeList) changes.ForEach(one => Patch(one.Change, one.Entry));
        foreach (var (position, entry) in CangKuItemStruct.Index()) entry.Item.instanceId = (ushort)position;
        CangKuView.Instance?.JuanXianItem();
    }

    void Patch(Change change, StockEntry entry)
    {
        var (stock, position) = (CangKuItemStruct, entry.Item.instanceId);
        if (change == Change.Insert) stock.Insert(Math.Min(position, stock.Count), entry);
        else if (position >= stock.Count) return;
        else if (change == Change.Remove) stock.RemoveAt(position);
        else if (change == Change.SetCount) stock[position].Item.num = entry.Item.num;
    }
}

/// <summary>A record of the warehouse: who has put in or taken out which item.</summary>
sealed record JiLu(byte u8Type, uint u32ItemID, ushort u16ItemNum, uint u32Time, string name)
{
    static readonly string[] deeds = ["捐献了", "兑换了", "完成帮派任务，奖励", "清理了"];

    public string Text => u8Type < deeds.Length
        ? $"{Global.GetCreatTime(u32Time):MM-dd HH:mm} [33ff55]{name}[-]{deeds[u8Type]}{ItemTemplate.Of(u32ItemID).name}" : "";
}

/// <summary>Brings new records of the warehouse. The client keeps this one object, which collects all records.</summary>
[ServerMessage(eG2CType.s2c_442, Kept = true)]
sealed class S2C_442 : ServerMessage
{
    List<JiLu> news = [];

    public List<JiLu> m_JiLuList { get; } = [];

    public void WhenExitGuild() => m_JiLuList.Clear();

    protected override void Read(ref FrameReader r) =>
        news = r.List(r.U8(), static (ref r) => new JiLu(r.U8(), r.U32(), r.U16(), r.U32(), r.Text(Global.NameLength)));

    protected override void Apply()
    {
        m_JiLuList.AddRange(news);
        CangKuView.Instance?.ShowJiLu();
    }
}

/// <summary>Confirms a donation to the warehouse, or an exchange of points for an item.</summary>
[ServerMessage(eG2CType.s2c_444)]
sealed class S2C_444 : ServerMessage
{
    byte result;
    uint points;

    protected override void Read(ref FrameReader r) => (result, points) = (r.U8(), r.U32());

    protected override void Apply()
    {
        if (result <= 1) ViewHelper.DisplayMessageLanguage(result == 0 ? "DonateSuc" : "ConvertSuc", points);
    }
}
