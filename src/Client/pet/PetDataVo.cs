namespace Qinglan;

/// <summary>One of the player's pets, or the pet that is out with another player.</summary>
[Unbuilt]
sealed class PetDataVo
{
    // What lies between the parts of its record that are read here: growth and points; strengthening and equipment.
    const int NameWidth = 20, GrowthBytes = 63, Skills = 8, SkillValueBytes = 16, EquipmentBytes = 131;

    /// <summary>Its kind, or the one whose looks it has taken.</summary>
    public int Id;
    public string PetName = "";
    public int PetLv;
    public bool BOutFight;
    public int m_PetAppearPosX, m_PetAppearPosZ;
    public readonly PetProperty pet_property = new();
    public readonly List<SkillVo> SkillIdList = [];
    [Unbuilt] public readonly Dictionary<ePetEquipPart, EquipmentStruct> petEquipments = [];

    public PetDataItem SG_petItem => ConfigDataManager.GetInstance().GetPetDataConfig().getPetData(Id);

    public static PetDataVo Read(ref FrameReader r)
    {
        var pet = new PetDataVo();
        (pet.pet_property.instance_id, pet.Id) = (r.U64(), r.I32());
        r.Skip(NameWidth);
        (pet.pet_property.exp, pet.PetLv) = (r.I64(), r.U16());
        r.Skip(3 /* evolutions, fusions and mutation */);
        if (r.I32() is var look and not 0) pet.Id = look;
        r.Skip(GrowthBytes);
        pet.SkillIdList.AddRange(r.List(Skills, ReadSkill));
        r.Skip(EquipmentBytes);
        return pet;
    }

    static SkillVo ReadSkill(ref FrameReader r)
    {
        var skill = new SkillVo { tpl_id = r.I32() };
        r.Skip(5 /* level and value */);
        skill.IsActive = r.U8() == 1;
        r.Skip(SkillValueBytes);
        return skill;
    }
}
