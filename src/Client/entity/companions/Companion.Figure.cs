namespace Qinglan;

// What makes a figure the companion of a player, his own or another's.
abstract partial class Companion
{
    const float ShadowSize = 0.5f;

    public static bool IsOwnClone(Character one) => one is CharacterFenShen and not CharacterFenShenOther;

    /// <summary>A figure that was somebody else's begins anew.</summary>
    /// <param name="clips">The folder of its clips.</param>
    public static T Of<T>(Node figure, Character master, string clips, Vector3 place) where T : Companion
    {
        figure.GetOrAdd<ClipPlayer>();
        figure.GetOrAdd<PlayerAction>();
        figure.GetOrNull<T>()?.init();
        var companion = figure.GetOrAdd<T>();
        companion.SetMaster(master);
        figure.GetOrAdd<Sound>().InWorld = !IsOwnClone(companion);
        (companion.m_kMasterInstanceID, companion.mirroPos) = (master.GetProperty()!.GetInstanceID(), place);
        // Whatever it holds is part of its figure, so it never moves bare-handed.
        companion.animation_path = companion.animation_kongshou_path = clips;
        companion.LoadCommonAnimation(clips, true);
        figure.GetOrAdd<KeepPosInCamera>().changePos(place, true);
        companion.m_hud = figure.GetOrAdd<HUD>();
        companion.m_hud.SetNameShow(true);
        if (master is CharacterPlayer || Global.InMapType(MapCate.Arena))
        {
            figure.GetOrAdd<AIPathFinding>();
            figure.GetOrAdd<CoolDownProperty>();
        }
        return companion;
    }

    /// <summary>Once its record is filled.</summary>
    protected void Show(HUD_CHARACTER_TYPE board, Skill? skills, int model)
    {
        skill = skills;
        skills?.SetSkillOwner(this);
        AEventData = AnimationEventDataManager.Instance.getAnimationEventData(character_type, model);
        if (Node.FindOrNull("shadow") is null)
            CommonSourcesManager.GetInstance().addCommonEffect(CommonSourcesPathType.CommonSourcesPathType_Shadow, default, Quaternion.Identity,
                new(ShadowSize), Node, name: "shadow");
        Node.GetOrAdd<RenderProperty>().CalBounds();
        setFaceDirImediatly(m_kMaster!.mirroPos - mirroPos);
        m_hud!.GenerateHeadUI(board, 0);
    }
}

partial class CharacterPetNew
{
    /// <param name="name">Its own, which stands below its master's.</param>
    public void Become(PetDataItem kind, ulong id, string name, int level)
    {
        var record = pet_property;
        (record.instance_id, record.template_id, record.level, record.move_speed) = (id, kind.id, level, kind.move_speed);
        record.name = $"{m_kMaster!.GetProperty()!.GetName()}的\n{name}";
        record.setAttackRange(Tables.getSkillConfig().getSkillData(BasicAttacks.OfPets).attack_range - 1);
        Node.GetOrAdd<PetAnimCallback>();
        Show(HUD_CHARACTER_TYPE.HCT_PET, Node.GetOrAdd<PetSkill>(), kind.id);
    }
}

partial class CharacterFenShen
{
    /// <summary>After its first rebirth a clone is an egg that only follows; after the second it has a shape, and fights.</summary>
    public const int EggRebirths = 1;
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
        record.move_speed = Tables.GetPublicDataConfig().getPublicData(SpeedRow).type1List.FirstOrDefault(1);
        record.SetVitals(known.getHP(), known.getHPMax(), known.getMP(), known.getMPMax());
        Show(HUD_CHARACTER_TYPE.HCT_FENSHEN, rebirths == EggRebirths ? null : Arm(known), (int)known.career);
    }

    Skill Arm(FenShenProperty known)
    {
        LoadOtherAnim();
        Node.GetOrAdd<CharacterAnimCallback>();
        var skills = Node.GetOrNull<CareerSkill>() ?? CareerSkill.AddTo(Node, known.career);
        fenshen_property.setAttackRange(skills.GetCommon1().m_kData.attack_range);
        return skills;
    }
}
