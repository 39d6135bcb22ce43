namespace Qinglan;

enum eItemPropertySource { self1 = 1, self2, intensify1, intensify2, badge, gem, Refine }

record struct sEquipProperty(int value, eItemPropertySource source);

/// <summary>A piece of equipment with all its growth. The store, the bag and the windows share one object; tips work on a copy.</summary>
sealed class EquipmentStruct
{
    public const int RefineSlots = EquipmentRules.RefinementSlots, Moons = EquipmentRules.MoonSlots;

    /// <summary>The piece's place in the bag, on its wearer, or on a page of the warehouse, whose slots count from 0. Also 0 for prizes, for offers
    /// of the market, and for links in the chat.</summary>
    public ushort instanceId;
    /// <summary>The kind of equipment; 0 if the place is empty.</summary>
    public uint templateId;
    public ushort itemNum;
    public bool bBind, bEquipBody;
    public uint endTime;
    public eEquipPart equipPart;
    public ePetEquipPart petEquipPart;
    /// <summary>The present and the highest durability, in hundredths.</summary>
    public ushort u32Durability, u32DurabilityMax;
    public string? szMakeRoleName;

    public uint intensifyLevel;
    public int starLevel;
    /// <summary>For each moon, the percentage that it adds to the properties from the stars.</summary>
    public ushort[] starToMoon = new ushort[Moons];
    public uint u32PassivitySkill;
    /// <summary>The properties that refining has given, and those of a result that the player has not saved yet.</summary>
    public List<AttributeValue> RefineAtrb = [], RefineAtrbNext = [];
    /// <summary>The types and amounts of the properties from refining, as sent for other players' pieces, market offers, sold items and the guild's
    /// warehouse.</summary>
    public byte[] shuxingtype = new byte[RefineSlots];
    public ushort[] shuxingvalue = new ushort[RefineSlots];
    /// <summary>How much sharpening raises the piece, in thousandths.</summary>
    public ushort sharpenAtt;
    public byte fiveElement, uniqueAtt;
    public ushort uniqueValue;

    // The tables fill these fields, except BadgeAtrb, which only scripts fill. The nullable ones are filled when the piece's power is counted.
    public int score;
    public List<AttributeValue> BaseAtrb = [], StrengThenAtrb = [], BadgeAtrb = [];
    public List<AttributeValue>? StrengEquipAtrb, astarEquipAtrb;

    // Only scripts fill these, apart from bind, which pets' pieces have too.
    public int starExp;
    public byte bind;
    public List<AttributeValue>? StarThenAtrb;
    public Dictionary<eFighintPropertyCate, Dictionary<eItemPropertySource, sEquipProperty>> addProperty = [];

    public ItemTemplate Item => ItemManager.GetInstance().GetTemplateByTempId(templateId);
    public EquipmentTemplate Row => EquipmentManager.GetInstance().GetTemplateByTempId(templateId);
    public bool IsForPets => Item.itemType == eItemType.ePetEquip;
    /// <summary>True if the place held a weaker piece of the same kind before. As a rule it was this piece, which the player has since
    /// improved.</summary>
    public bool HasImproved { get; set; }
    public bool IsWornOut => Row.Endure != 0 && u32Durability == 0;
    /// <summary>The percentage that all moons of the piece add together.</summary>
    public int MoonSum => starToMoon.Sum(moon => moon);

    /// <summary>The properties that refining has given, in whichever form the server has sent them.</summary>
    public List<AttributeValue> Refined => RefineAtrb.Count > 0 ? RefineAtrb : AttributeValue.Pairs(shuxingtype, shuxingvalue);

    /// <summary>A new piece of this kind that nobody owns, such as a prize or an offer of a shop.</summary>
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

    /// <summary>Reads a piece's record in the format for the bag and the warehouse.</summary>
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

    /// <summary>True if the piece has growth that can be moved to another piece before this one is given away.</summary>
    public bool HasLevels => intensifyLevel != 0 || starLevel > 0 || sharpenAtt != 0;

    /// <summary>True if the player has spent materials on the piece that he would lose by selling it.</summary>
    public bool HasGrown => HasLevels || u32PassivitySkill != 0 || RefineAtrbNext.Count > 0 || RefineAtrb.Exists(RefineEquipManager.IsRolled);

    /// <summary>True if the other record is this piece, or one just as good. Durability makes no difference.</summary>
    public bool IsLike(EquipmentStruct? other) => other is not null
        && (templateId, bBind, intensifyLevel, starLevel, u32PassivitySkill, szMakeRoleName)
            == (other.templateId, other.bBind, other.intensifyLevel, other.starLevel, other.u32PassivitySkill, other.szMakeRoleName)
        && (sharpenAtt, fiveElement, uniqueAtt, uniqueValue) == (other.sharpenAtt, other.fiveElement, other.uniqueAtt, other.uniqueValue)
        && starToMoon.SequenceEqual(other.starToMoon)
        && RefineAtrb.Select(row => (row.Type, row.Value)).SequenceEqual(other.RefineAtrb.Select(row => (row.Type, row.Value)));

    public bool IsStrong() => intensifyLevel != 0 || starLevel > 0 || RefineAtrb.Count > 0;

    /// <summary>Copies the piece's kind, place, maker and growth, with lists of its own. The copy lacks all fields that are not set here, such as the
    /// count, the expiry, whether the piece is worn, and properties from refining that stand only in <see cref="shuxingtype"/>.</summary>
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

    /// <summary>Marks the locked properties. The list of locks counts only the filled slots.</summary>
    static void Lock(List<AttributeValue> slots, byte[] locks)
    {
        for (int i = 0; i < Math.Min(slots.Count, locks.Length); i++) slots[i] = slots[i] with { IsLock = locks[i] };
    }
}
