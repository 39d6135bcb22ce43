namespace Qinglan;

enum eItemPropertySource { self1 = 1, self2, intensify1, intensify2, badge, gem, Refine }

record struct sEquipProperty(int value, eItemPropertySource source);

/// <summary>A piece of equipment with all that it has grown. The store, the bag and the windows share one object; tips work on
/// a copy.</summary>
sealed class EquipmentStruct
{
    public const int RefineSlots = EquipmentRules.RefinementSlots, Moons = EquipmentRules.MoonSlots;

    /// <summary>Its place: in the bag, on the role or on the clone. 0 for a piece that is not the player's.</summary>
    public ushort instanceId;
    /// <summary>0 says that the place is empty.</summary>
    public uint templateId;
    public ushort itemNum;
    public bool bBind, bEquipBody;
    public uint endTime;
    public eEquipPart equipPart;
    public ePetEquipPart petEquipPart;
    /// <summary>In hundredths.</summary>
    public ushort u32Durability, u32DurabilityMax;
    public string? szMakeRoleName;

    public uint intensifyLevel;
    public int starLevel;
    /// <summary>The percent that each moon adds to what the stars give.</summary>
    public ushort[] starToMoon = new ushort[Moons];
    public uint u32PassivitySkill;
    /// <summary>What refining has given, and what it has rolled but not yet kept.</summary>
    public List<AttributeValue> RefineAtrb = [], RefineAtrbNext = [];
    /// <summary>What refining has given, as lists of strangers, markets and sales tell it.</summary>
    public byte[] shuxingtype = new byte[RefineSlots];
    public ushort[] shuxingvalue = new ushort[RefineSlots];
    /// <summary>In thousandths.</summary>
    public ushort sharpenAtt;
    public byte fiveElement, uniqueAtt;
    public ushort uniqueValue;

    // Filled from the tables; the nullable ones when its power is counted.
    public int score;
    public List<AttributeValue> BaseAtrb = [], StrengThenAtrb = [], BadgeAtrb = [];
    public List<AttributeValue>? StrengEquipAtrb, astarEquipAtrb;

    // Only scripts fill these.
    public int starExp;
    public byte bind;
    public List<AttributeValue>? StarThenAtrb;
    public Dictionary<eFighintPropertyCate, Dictionary<eItemPropertySource, sEquipProperty>> addProperty = [];

    public ItemTemplate Item => ItemManager.GetInstance().GetTemplateByTempId(templateId);
    public EquipmentTemplate Row => EquipmentManager.GetInstance().GetTemplateByTempId(templateId);
    public bool IsForPets => Item.itemType == eItemType.ePetEquip;
    /// <summary>The place had a weaker piece of its kind before: as a rule this one, which the player has improved since.</summary>
    public bool HasImproved { get; set; }
    public bool IsWornOut => Row.Endure != 0 && u32Durability == 0;
    /// <summary>The percent that all its moons add.</summary>
    public int MoonSum => starToMoon.Sum(moon => moon);

    /// <summary>What refining has given, in whichever form it came.</summary>
    public List<AttributeValue> Refined => RefineAtrb.Count > 0 ? RefineAtrb : AttributeValue.Pairs(shuxingtype, shuxingvalue);

    /// <summary>A new piece of this kind that nobody owns: a prize, an offer of a shop.</summary>
    public static EquipmentStruct OfKind(uint templateId)
    {
        var piece = new EquipmentStruct { templateId = templateId };
        var row = piece.IsForPets ? ConfigDataManager.GetInstance().getPetEquipTemplate().getTemplateData((int)templateId) : piece.Row;
        var growth = StrengThenManager.Instance;
        piece.equipPart = row.part;
        piece.petEquipPart = row.petEquipPart;
        piece.u32Durability = (ushort)(row.Endure * EquipmentRules.DurabilityUnit);
        piece.BaseAtrb = [.. row.BaseAtrb];
        piece.score = growth.GetEquipBasePower(piece) / EquipmentRules.PowerUnit;
        return piece;
    }

    /// <summary>The record as the bag and the warehouse get it.</summary>
    public static EquipmentStruct Read(ref FrameReader r)
    {
        var piece = new EquipmentStruct
        {
            instanceId = r.U16(),
            templateId = r.U32(),
            itemNum = r.U16(),
            bBind = r.Bool(),
            endTime = r.U32(),
            intensifyLevel = r.U16(),
            starLevel = r.U16(),
            bEquipBody = r.Bool(),
            equipPart = (eEquipPart)r.I32(),
            RefineAtrb = ReadRefined(ref r),
            RefineAtrbNext = ReadRefined(ref r),
        };
        byte[] locks = r.Bytes(RefineSlots);
        Lock(piece.RefineAtrb, locks);
        Lock(piece.RefineAtrbNext, locks);
        piece.u32PassivitySkill = r.U32();
        piece.u32Durability = r.U16();
        piece.u32DurabilityMax = r.U16();
        piece.szMakeRoleName = r.Text(Global.NameLength);
        for (int i = 0; i < Moons; i++) piece.starToMoon[i] = r.U16();
        piece.sharpenAtt = r.U16();
        piece.fiveElement = r.U8();
        piece.uniqueAtt = r.U8();
        piece.uniqueValue = r.U16();
        return piece;
    }

    public void InitAttribute() => BaseAtrb = [.. Row.BaseAtrb];

    /// <summary>It has what can be moved to another piece before it goes.</summary>
    public bool HasLevels => intensifyLevel != 0 || starLevel > 0 || sharpenAtt != 0;

    /// <summary>The player has spent materials on it that a sale would lose.</summary>
    public bool HasGrown => HasLevels || u32PassivitySkill != 0 || RefineAtrbNext.Count > 0 || RefineAtrb.Exists(RefineEquipManager.IsRolled);

    /// <summary>The other is this piece, or one that is just as good. Wear makes no difference.</summary>
    public bool IsLike(EquipmentStruct? other) => other is not null
        && (templateId, bBind, intensifyLevel, starLevel, u32PassivitySkill, szMakeRoleName)
            == (other.templateId, other.bBind, other.intensifyLevel, other.starLevel, other.u32PassivitySkill, other.szMakeRoleName)
        && (sharpenAtt, fiveElement, uniqueAtt, uniqueValue) == (other.sharpenAtt, other.fiveElement, other.uniqueAtt, other.uniqueValue)
        && starToMoon.SequenceEqual(other.starToMoon)
        && RefineAtrb.Select(row => (row.Type, row.Value)).SequenceEqual(other.RefineAtrb.Select(row => (row.Type, row.Value)));

    public bool IsStrong() => intensifyLevel != 0 || starLevel > 0 || RefineAtrb.Count > 0;

    /// <summary>What the piece is and has grown, with lists of its own; not its count, its end, or whether it is worn.</summary>
    public EquipmentStruct Clone() => new()
    {
        instanceId = instanceId,
        templateId = templateId,
        bBind = bBind,
        equipPart = equipPart,
        petEquipPart = petEquipPart,
        u32Durability = u32Durability,
        szMakeRoleName = szMakeRoleName,
        intensifyLevel = intensifyLevel,
        starLevel = starLevel,
        starExp = starExp,
        starToMoon = [.. starToMoon],
        u32PassivitySkill = u32PassivitySkill,
        RefineAtrb = [.. RefineAtrb],
        RefineAtrbNext = [.. RefineAtrbNext],
        sharpenAtt = sharpenAtt,
        fiveElement = fiveElement,
        uniqueAtt = uniqueAtt,
        uniqueValue = uniqueValue,
        score = score,
        BaseAtrb = [.. BaseAtrb],
        StrengThenAtrb = [.. StrengThenAtrb],
        BadgeAtrb = [.. BadgeAtrb],
    };

    static List<AttributeValue> ReadRefined(ref FrameReader r)
    {
        var slots = r.List(RefineSlots, (ref r) => new AttributeValue((eFighintPropertyCate)r.U8(), r.U16()));
        slots.RemoveAll(slot => slot.Type == eFighintPropertyCate.eFPC_None);
        return slots;
    }

    /// <summary>The locks count the filled slots only.</summary>
    static void Lock(List<AttributeValue> slots, byte[] locks)
    {
        for (int i = 0; i < Math.Min(slots.Count, locks.Length); i++) slots[i] = slots[i] with { IsLock = locks[i] };
    }
}
