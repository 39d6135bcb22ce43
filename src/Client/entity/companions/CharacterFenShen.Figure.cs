/*
 * Chooses a clone's model and clips by its rebirths, and fills its record from the player's stored
 * data. LookOf comes first, as MakeClone loads the model by it; Become needs the record that init
 * creates. Past the egg, clips come from row career * 10 + sex: career 2 and sex 1 give 21.
 */
namespace Qinglan;

partial class CharacterFenShen
{
    /// <summary>After its first rebirth a clone is an egg that only follows; after the second it has a shape, and fights.</summary>
    public const int EggRebirths = 1;
    /// <summary>
    /// MakeClone applies this scale only past the egg.
    /// </summary>
    public const float Size = 0.8f;
    const string Egg = "Models/Prefab/Role/fenshen/fenshendan";
    const int EggRow = 8210021, SpeedRow = 8210022;

    /// <summary>The figure of a clone and the folder of its clips.</summary>
    public static (string Figure, string Clips) LookOf(FenShenProperty known, int rebirths, uint look) => rebirths == EggRebirths
        ? (Egg, Tables.getInitRole().getInitRoleData((int)Tables.GetPublicDataConfig().getPublicData(EggRow).type2Data).anim_path)
        : (FenShenManager.Instance.GetFenShenModelPath(known.career, known.sex, (int)look),
            Tables.getInitRole().getInitRoleData((int)known.career * 10 + known.sex).anim_path);

    public void Become(FenShenProperty known, int rebirths, string name)
    {
        var record = fenshen_property;
        (record.instance_id, record.name, record.uZhuanShengLv) = ((uint)m_kMasterInstanceID, name, (uint)rebirths);
        (record.level, record.sex, record.career) = (known.level, known.sex, known.career);
        // The first number of the row, or 1 if its list is empty.
        record.move_speed = Tables.GetPublicDataConfig().getPublicData(SpeedRow).type1List.FirstOrDefault(1);
        record.SetVitals(known.getHP(), known.getHPMax(), known.getMP(), known.getMPMax());
        Show(HUD_CHARACTER_TYPE.HCT_FENSHEN, rebirths == EggRebirths ? null : Arm(known), (int)known.career);
    }

    /// <summary>
    /// Reuses a CareerSkill that the node already has. The skills must exist before their basic
    /// attack can give the range.
    /// </summary>
    Skill Arm(FenShenProperty known)
    {
        LoadOtherAnim();
        Node.GetOrAdd<CharacterAnimCallback>();
        var skills = Node.GetOrNull<CareerSkill>() ?? CareerSkill.AddTo(Node, known.career);
        fenshen_property.setAttackRange(skills.GetCommon1().m_kData.attack_range);
        return skills;
    }
}
