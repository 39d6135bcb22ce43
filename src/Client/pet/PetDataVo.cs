namespace Qinglan;

enum ePetScoreLv { eScore_C, eScore_B, eScore_A, eScore_S, eScore_SS }

/// <summary>A pet: one of the player's, one that he inspects, or one that is out with another player.</summary>
sealed class PetDataVo
{
    /// <summary>The length of a record without the id with which it begins.</summary>
    public const int BytesAfterId = 443;

    const int NameWidth = 20, PointEntries = 9, BonusCodes = 15;
    static readonly int[] aptitudesOnWire = [0, 3, 2, 5, 1, 4, 6, 8, 7];

    /// <summary>The pet's kind, or the kind whose looks it has taken on.</summary>
    public int Id;
    public int LookFaceID, IsBianYi;
    public string PetName = "";
    public int PetLv, EvTimes, CrasisLv, FeatherNum, SlotNum;
    public bool BOutFight;
    public float GrowUp;
    /// <summary>For scripts: the pet's level and experience after the last feeding with forage.</summary>
    public int plevel, pexp;
    public int m_PetAppearPosX, m_PetAppearPosZ;
    public readonly PetProperty pet_property = new();

    /// <summary>The pet's aptitudes, by <see cref="eFighintAptitude"/>.</summary>
    public readonly int[] aptitudeData = new int[PetRules.Aptitudes];
    public int[] pet_Point = new int[PointEntries];
    public int[] strengthenLevel = new int[PetRules.StrengthenKinds], strengthenPercent = new int[PetRules.StrengthenKinds];
    /// <summary>One skill for each slot. The skill of an empty slot has the ID 0.</summary>
    public readonly List<SkillVo> SkillIdList = [];
    /// <summary>By slot: the codes of the two bonuses that the slot's skill gives.</summary>
    public readonly int[] pType = new int[BonusCodes], CZType = new int[BonusCodes];
    /// <summary>By code: the amounts of the skills' bonuses.</summary>
    public readonly int[] pTypeValue = new int[BonusCodes], CZValue = new int[BonusCodes];
    /// <summary>The equipment that the pet wears. Parts without a piece have no entry.</summary>
    public readonly Dictionary<ePetEquipPart, EquipmentStruct> petEquipments = [];

    /// <summary>The pet's points that are still to be spent.</summary>
    public int PointN
    {
        get;
        set
        {
            field = value;
            EDispatcher.GetInstance().OnPetPointNotify();
        }
    }

    public ulong InstanceId => pet_property.instance_id;
    public PetDataItem SG_petItem => ConfigDataManager.GetInstance().GetPetDataConfig().getPetData(Id);
    public ePetType PetType => SG_petItem.type;
    public string PetIcon => SG_petItem.pszDisplayIcon;
    public int Sort => SG_petItem.Sort;

    public int PetScore => PetManager.AccountPetScore(this);
    public ePetScoreLv PetScoreLv => PetManager.GetPetScoreLv(SG_petItem, PetScore);
    /// <summary>True if the pet is rare. A kind that can never be sold has no rare pets.</summary>
    public bool IsRare => SG_petItem.nConsale_Score is > 0 and var least && PetScore >= least;
    /// <summary>Scripts also know the score by these names.</summary>
    public int PetScoreLv1 => PetScore;
    public int ZhenPinScoreLv => PetScore;
    public int StrengthenSum => strengthenLevel.Sum();
    public int SkillPower => SkillIdList.Sum(skill => skill.Skill_Power);
    public int LevelCap => SG_petItem.UplevelLimit[Math.Min(EvTimes, PetRules.MostEvolutions)];

    /// <summary>What the pet's passive skills add by their table rows, for each attribute.</summary>
    public Dictionary<int, int> skillAtribute => SkillIdList
        .Where(skill => skill is { Type: eSkillType.eSkillType_Passivity, AddStateType: 2, Add_AttrubuteValue: not null })
        .Select(skill => skill.Add_AttrubuteValue!).AggregateBy(bonus => bonus.Id, 0, (sum, bonus) => sum + bonus.Value).ToDictionary();

    /// <summary>Reads a pet's record as bytes. A message keeps it so until it is applied, because <see cref="Of"/> needs the tables and raises an
    /// event.</summary>
    public static byte[] ReadRecord(ref FrameReader r) => r.Bytes(sizeof(ulong) + BytesAfterId);

    public static PetDataVo Of(byte[] record)
    {
        var r = new FrameReader(record);
        var pet = new PetDataVo();
        pet.pet_property.instance_id = r.U64();
        pet.ReadRest(ref r);
        return pet;
    }

    /// <summary>Updates this object from a new record of the same pet, so that selections stay valid. Whether the pet is out does not
    /// change.</summary>
    public void Renew(byte[] recordAfterId)
    {
        var r = new FrameReader(recordAfterId);
        bool isOut = BOutFight;
        ReadRest(ref r);
        BOutFight = isOut;
    }

    public void SetSkill(int slot, PetSkillEntry entry)
    {
        SkillIdList[slot] = entry.ToSkill();
        (pType[slot], CZType[slot]) = (entry.Code, entry.GrowthCode);
        (pTypeValue[entry.Code], CZValue[entry.GrowthCode]) = (entry.Amount, entry.GrowthAmount);
    }

    /// <summary>Deletes the skill in a slot. The last skill takes its place, so that the skills stay at the front.</summary>
    public void DeleteSkill(int slot)
    {
        int last = Math.Max(slot, SkillIdList.FindLastIndex(skill => skill.tpl_id > 0));
        (SkillIdList[slot], pType[slot], CZType[slot]) = (SkillIdList[last], pType[last], CZType[last]);
        (SkillIdList[last], pType[last], CZType[last]) = (new(), 0, 0);
    }

    void ReadRest(ref FrameReader r)
    {
        Id = r.I32();
        string name = r.Text(NameWidth);
        pet_property.exp = r.I64();
        PetLv = r.U16();
        EvTimes = r.U8();
        CrasisLv = r.U8();
        IsBianYi = r.U8();
        LookFaceID = r.I32();
        GrowUp = r.F32();
        if (LookFaceID != 0) Id = LookFaceID;
        // The server only sends a name for a pet that was renamed.
        PetName = name != "" ? name : SG_petItem.desName;
        pet_property.move_speed = SG_petItem.move_speed;
        foreach (int kind in aptitudesOnWire) aptitudeData[kind] = r.U16();
        (PointN, pet_Point, SlotNum) = (r.I32(), ReadPoints(ref r), r.U8());
        ReadSkills(ref r);
        (strengthenLevel, strengthenPercent) = (ReadStrengthening(ref r), ReadStrengthening(ref r));
        (BOutFight, FeatherNum) = (r.Bool(), r.U8());
        petEquipments.Clear();
        for (int part = 0; part < PetRules.EquipmentEntries; part++)
        {
            var piece = NetPetEquipmentStruct.Read(ref r).CloneToEquipmentStruct();
            if (piece.templateId != 0) petEquipments[piece.petEquipPart = (ePetEquipPart)part] = piece;
        }
    }

    void ReadSkills(ref FrameReader r)
    {
        SkillIdList.Clear();
        Array.Clear(pTypeValue);
        for (int slot = 0; slot < PetRules.SkillSlots; slot++)
        {
            var entry = PetSkillEntry.Read(ref r);
            SkillIdList.Add(new());
            SetSkill(slot, entry with { Amount = pTypeValue[entry.Code] + entry.Amount });
        }
    }

    public static int[] ReadPoints(ref FrameReader r) => [r.I32(), r.I32(), r.I32(), r.I32(), r.I32(), r.I32(), r.I32(), r.I32(), r.I32()];
    public static int[] ReadStrengthening(ref FrameReader r) => [r.U16(), r.U16(), r.U16(), r.U16(), r.U16(), r.U16()];
}

/// <summary>A slot of a pet's skills as the server sends it. An unknown bonus code counts as none.</summary>
sealed record PetSkillEntry(int Id, byte Level, int GrowthAmount, byte State, int Code, int Amount)
{
    const int HighestCode = 14;

    public int GrowthCode => Known(State & 0x0F);

    public static PetSkillEntry Read(ref FrameReader r)
    {
        var entry = new PetSkillEntry(r.I32(), r.U8(), r.I32(), r.U8(), Known(r.I32()), r.I32());
        r.Skip(2 * sizeof(int));
        return entry;
    }

    public SkillVo ToSkill()
    {
        var skill = SkillTalentManager.Instance.GetSkillVo(Id)?.Copy() ?? new();
        (skill.tpl_id, skill.skilllevel, skill.lastReleaseTime, skill.IsActive) = (Id, Level, GrowthAmount, State == 1);
        return skill;
    }

    static int Known(int code) => code is >= 0 and <= HighestCode ? code : 0;
}
