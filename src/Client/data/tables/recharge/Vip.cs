using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The VIP levels. The ID is the level.</summary>
sealed class DataReadVIP() : TableReader<VipVo>(columns, VipManager.Instance.Vips)
{
    static readonly Columns<VipVo> columns = new()
    {
        { "ID", (row, text) => row.VipId = UInt(text) },
        { "price", (row, text) => row.Price = UInt(text) },
        { "VIP_libao", (row, text) => row.ItemId = Int(text) },
        { "VIP_model", (row, text) => row.ModelPath = text },
        { "VIP_modle_xyz", (row, text) => row.ModelPosition = Vector(text) },
        { "VIP_modle_rola", (row, text) => row.ModelRotation = Vector(text) },
        { "VIP_modle_scale", (row, text) => row.ModelScale = Vector(text) },
        { "VIP_zhandouli", (row, text) => row.VipPower = Int(text) },
        { "VIP_tu#", 1, 3, SetPicture },
        { "VIP_tu#_tips", 1, 3, (row, n, text) => row.VipPictures[n - 1].TipValue = text },
    };

    /// <summary>The privileges, and how their values are shown.</summary>
    static readonly Dictionary<string, SuffixType> privileges = new()
    {
        ["SD_jiasu"] = SuffixType.Second,
        ["TL_num"] = SuffixType.Count,
        ["JJC_num"] = SuffixType.Count,
        ["GBL_num"] = SuffixType.Count,
        ["Bag_num"] = SuffixType.Number,
        ["FH_num"] = SuffixType.Count,
        ["HPMP_num"] = SuffixType.Count,
        ["FriendNum"] = SuffixType.Number,
        ["FriendTiLi_song"] = SuffixType.Number,
        ["FriendTiLi_ling"] = SuffixType.Number,
        ["FriendFree_song"] = SuffixType.Boolean,
        ["FriendFree_ling"] = SuffixType.Boolean,
        ["FriendAgree_yes"] = SuffixType.Boolean,
        ["FriendAgree_no"] = SuffixType.Boolean,
        ["huanjing_num"] = SuffixType.Boolean,
        ["xuanshang_num"] = SuffixType.Count,
        ["xuanshang_kuaisu"] = SuffixType.Boolean,
        ["xuanshang_yijian"] = SuffixType.Boolean,
        ["MG_XDLmax"] = SuffixType.Count,
        ["MG_XDLbuy"] = SuffixType.Count,
        ["EMDK_TimesBuy"] = SuffixType.Count,
    };

    readonly VipManager levels = VipManager.Instance;

    /// <summary>Always an empty row: the levels are kept by the manager of the VIP levels, not here.</summary>
    public VIPDataItem getVIPData(int key) => new();

    public override void appendAttribute(int key, string name, string value) =>
        XmlHelper.CallTry(() => base.appendAttribute(key, name, value));

    protected override void Other(VipVo row, string name, string value)
    {
        if (privileges.TryGetValue(name, out var type)) row.Privileges[name] = new(type, value);
        else if (name == "VIP_shuxing") SetProperties(row, Texts(value));
        else if (name == "VIP_shuxing_zhi") SetAmounts(row, Texts(value));
        else base.Other(row, name, value);
    }

    void SetProperties(VipVo row, string[] pieces)
    {
        for (int i = 0; i < pieces.Length; i++)
        {
            int property = Int(pieces[i]);
            row.Attributes[i] = new((eFighintPropertyCate)property, 0);
            levels.AddAttribute(i, property);
        }
    }

    /// <summary>Reads the amounts of the attributes. The properties stand before their amounts in a row.</summary>
    void SetAmounts(VipVo row, string[] pieces)
    {
        for (int i = 0; i < pieces.Length; i++)
        {
            row.Attributes[i] = row.Attributes[i] with { Value = Int(pieces[i]) };
            levels.AddValue((int)row.VipId, i, row.Attributes[i].Value);
        }
    }

    /// <summary>Reads a picture: "type,picture". A text without a comma is no picture.</summary>
    static void SetPicture(VipVo row, int number, string text)
    {
        var picture = row.VipPictures[number - 1];
        string[] pieces = Texts(text);
        picture.TipType = pieces.Length == 1 ? VipPicType.None : (VipPicType)Int(pieces[0]);
        if (pieces.Length > 1) picture.TextureName = pieces[1];
    }
}

sealed class VipVo
{
    public uint VipId, Price;
    public int VipPower;
    public string ModelPath = "";
    public Vector3 ModelPosition, ModelRotation, ModelScale;
    /// <summary>The gift of the level.</summary>
    public int ItemId;
    /// <summary>What the gift holds; looked up when the window opens.</summary>
    public LootVo? LootItem;

    public VipState IsReceive;
    public readonly Dictionary<int, VipValue> VipPictures = new() { [0] = new(), [1] = new(), [2] = new() };
    public readonly Dictionary<int, AttributeValue> Attributes = [];
    /// <summary>The privileges by the names of their columns.</summary>
    public readonly Dictionary<string, Privilege> Privileges = [];
}

/// <summary>A picture that shows what a level brings.</summary>
sealed class VipValue
{
    public VipPicType TipType;
    public string TextureName = "", TipValue = "";
}

sealed class Privilege(SuffixType type, string value)
{
    public SuffixType Type = type;
    public string Value = value;

    public int GetInt() => Int(Value);
    public bool GetBoolean() => GetInt() != 0;
}

sealed class VIPDataItem
{
    public int id;
    public uint price, sd_jiasu, tl_num, jjc_num, gbl_num;
    public string vip_libao = "";
}

enum VipState : byte { None, Receiveed, CanReveive }

enum VipPicType : byte { None, Pic, Number }

/// <summary>What stands behind the value of a privilege.</summary>
enum SuffixType : byte { Percent, Boolean, Add, Day, Count, Second, Number }
