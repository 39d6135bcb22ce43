namespace Qinglan;

// The records behind the tips of equipment, and what their buttons do.
partial class TipsManager
{
    /// <summary>The piece in the tips that were opened last. It is a copy, or a piece that nobody owns.</summary>
    public EquipmentStruct? EquipInfo { get; set; }
    /// <summary>True if the piece in the tips comes from a link in the chat. The tips reset this once they have read it.</summary>
    public bool _hitOhterEquipInChat;

    /// <summary>Shows the piece of a link in the chat. A link that does not make sense opens nothing.</summary>
    /// <param name="value">From the second entry on, the properties from refining, each as "property/amount".</param>
    public void ShowOtherPlayerUrlInfo(ItemInfo iteminfo, uint itemId, uint intensifyLevel, int starLevel, string makeName, int skillid,
        int naijiu, int[] StarToMoon, string[] value, ushort sharpenAtt, byte fiveElements, byte uniqueAtt, ushort uniqueValue)
    {
        if (StarToMoon.Length > EquipmentStruct.Moons || RefinedOfLink(value) is not { } refined) return;
        var piece = EquipmentStruct.OfKind(itemId);
        piece.intensifyLevel = intensifyLevel;
        piece.starLevel = starLevel;
        piece.szMakeRoleName = makeName;
        piece.u32PassivitySkill = (uint)skillid;
        piece.u32Durability = (ushort)naijiu;
        piece.RefineAtrb = refined;
        piece.sharpenAtt = sharpenAtt;
        piece.fiveElement = fiveElements;
        piece.uniqueAtt = uniqueAtt;
        piece.uniqueValue = uniqueValue;
        foreach (var (i, moon) in StarToMoon.Index()) piece.starToMoon[i] = (ushort)moon;
        iteminfo.buildRoleName = makeName;
        EquipInfo = piece;
        _hitOhterEquipInChat = true;
        OpenFor(iteminfo);
    }

    /// <summary>Shows the piece that the inspected player wears on the item's part of the body.</summary>
    public void ShowOtherPlayerCommonInfo(ItemInfo iteminfo, Node? icon)
    {
        if (iteminfo.Id == 0) Log.Warn("模板id为0");
        if (iteminfo.Id == 0 || !OtherPlayerInfoManager.Instance.EquipData.ContainsKey(iteminfo.wearPos)) return;
        IconTrans = icon;
        _showOtherEquipTips = true;
        OpenFor(iteminfo);
    }

    /// <summary>Sets a base property of a piece, and replaces one of the same type.</summary>
    public static void AddProperty(ref EquipmentStruct e, eFighintPropertyCate key, int val)
    {
        if (key == eFighintPropertyCate.eFPC_None) return;
        int index = e.BaseAtrb.FindIndex(attribute => attribute.Type == key);
        if (index < 0) e.BaseAtrb.Add(new(key, val));
        else e.BaseAtrb[index] = new(key, val);
    }

    public static void AddPropertyExt(ref EquipmentStruct e, EquipmentTemplate src)
    {
        foreach (var attribute in src.BaseAtrb) AddProperty(ref e, attribute.Type, attribute.Value);
    }

    public void NetPutEquip() => PutOn(place => ItemManager.GetInstance().NetPutEquip((ushort)place));
    public void NetRequestFenShenTakeUpEquip() => PutOn(ItemManager.GetInstance().RequestFenShenTakeUpEquip);

    void PrepareEquipInfo(ItemInfo item) => EquipInfo = TipsPieces.Owned(item) ?? EquipmentStruct.OfKind(item.Id);

    void PutOn(Action<int> request)
    {
        if (Iteminfo is not { } item || !ItemManager.IsStillThere(item)) return;
        request(item.InstanceId);
        GuideInfoManager.Instance.CloseStrengthenEquipTips(item.Id, item.InstanceId);
    }

    void OpenFor(ItemInfo item)
    {
        Iteminfo = item;
        _showTipsDuibi = false;
        CloseEquipTipsUI();
        UIManager.Instance.openWindowUI(Window, item);
    }

    static List<AttributeValue>? RefinedOfLink(string[] entries)
    {
        var refined = new List<AttributeValue>();
        foreach (string entry in entries.Skip(1))
        {
            if (entry.Split('/') is not [var first, var second] || !int.TryParse(first, out int type) || !int.TryParse(second, out int amount))
                return null;
            if (type != 0) refined.Add(new((eFighintPropertyCate)type, amount));
        }
        return refined;
    }
}

sealed class WearAnswers : Entries<DialogAnswer>
{
    public override IEnumerable<DialogAnswer> All =>
    [
        new(eDialogSureType.eEquipChange, () => TipsManager.Instance.NetPutEquip()),
        new(eDialogSureType.eRequestFenShenTakeUpEquip, () => TipsManager.Instance.NetRequestFenShenTakeUpEquip()),
    ];
}
