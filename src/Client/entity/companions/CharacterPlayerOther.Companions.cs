namespace Qinglan;

// The pet and the clone of another player.
partial class CharacterPlayerOther
{
    const string Pets = "PetPrefabs", Clones = "FenShenPrefabs", Egg = "Models/Prefab/Role/fenshen/fenshendan";
    const int EggRow = 8210021, CloneSpeedRow = 8210022;
    const float CloneSize = 0.8f;

    public void CreatePet(Character masterowner, uint nTemplateID, ulong petId, Vector3 vpos, int level)
    {
        if (nTemplateID == 0) return;
        var kind = ConfigDataManager.GetInstance().GetPetDataConfig().getPetData((int)nTemplateID);
        if (kind.name.Length == 0)
        {
            Log.Error($"create pet error! modelName:{kind.name} _modelID:{nTemplateID}_petId:{petId}");
            return;
        }
        bool same = m_kPet.Exists && m_kPet.pet_property.template_id == nTemplateID;
        if (!same) DestroyPet();
        if ((same ? m_kPet!.Node : Take(Pets, kind.name)) is not { } model) return;
        var pet = Join<CharacterPetNewNet>(model, vpos);
        m_kPet = pet;
        var record = pet.pet_property;
        (record.instance_id, record.template_id, record.level, record.move_speed) = (petId, (int)nTemplateID, level, kind.move_speed);
        var known = character_other_property!.pdv;
        record.name = $"{character_other_property.GetName()}的\n{known.PetName}";
        CopyVitals(known.pet_property, record);
        Show(pet, HUD_CHARACTER_TYPE.HCT_PET, kind.Anim_Path, AnimationEventDataManager.Instance.getAnimationEventData(CharacterType.CT_PET, (int)nTemplateID));
    }

    public void DestroyPet()
    {
        if (m_kPet.Exists) GiveBack(Pets, m_kPet);
        m_kPet = null;
    }

    /// <summary>A clone is an egg at first, and looks like its master later.</summary>
    public void CreateFenShen(CharacterOtherProperty masterowner, int uZhuangShengLv, bool bFenShenFight, Vector3 vpos)
    {
        if (!bFenShenFight || uZhuangShengLv < 1) return;
        var known = masterowner.fsv.fenshen_property;
        var tables = ConfigDataManager.GetInstance();
        bool egg = uZhuangShengLv == 1;
        string path = egg ? Egg : ViewHelper.GetModelByCareer(known.career, known.sex);
        int clips = egg ? (int)tables.GetPublicDataConfig().getPublicData(EggRow).type2Data : (int)known.career * 10 + known.sex;
        DestroyFenShen();
        if (Take(Clones, path) is not { } model) return;
        model.LocalScale = new(CloneSize);
        var clone = Join<CharacterFenShenOther>(model, vpos);
        m_kFenShen = clone;
        var record = clone.fenshen_property;
        record.instance_id = (uint)masterowner.GetInstanceID();
        record.move_speed = tables.GetPublicDataConfig().getPublicData(CloneSpeedRow).type1List is [var speed, ..] ? speed : MoveSpeed;
        (record.level, record.sex, record.career, record.uZhuanShengLv) = (known.level, known.sex, known.career, known.uZhuanShengLv);
        record.name = masterowner.GetName() + "的\n分身";
        CopyVitals(known, record);
        Show(clone, HUD_CHARACTER_TYPE.HCT_FENSHEN, tables.getInitRole().getInitRoleData(clips).anim_path,
            AnimationEventDataManager.Instance.getAnimationEventData(CharacterType.CT_FENSHEN, (int)known.career));
    }

    public void DestroyFenShen()
    {
        if (m_kFenShen.Exists) GiveBack(Clones, m_kFenShen);
        m_kFenShen = null;
    }

    /// <summary>Null if there is no such model.</summary>
    static Node? Take(string name, string path)
    {
        var pool = Pool.Named(name) ?? new Pool(name, new Node(name, MainLogic.sMainLogic?.poolObj));
        if (!pool.Has(path))
        {
            if (BundleMemManager.Instance.getTemplateByName(path) is not { } template) return null;
            pool.Register(path, template, new(Keep: 2));
        }
        return pool.Take(path);
    }

    /// <summary>A model that was somebody else's begins anew.</summary>
    T Join<T>(Node model, Vector3 place) where T : Companion
    {
        if (model.GetOrNull<T>() is { } known) known.init();
        var companion = model.GetOrAdd<T>();
        companion.SetMaster(this);
        companion.m_kMasterInstanceID = GetProperty()!.GetInstanceID();
        companion.mirroPos = place;
        model.GetOrAdd<KeepPosInCamera>().changePos(place, true);
        companion.skill = model.GetOrAdd<PetSkill>();
        companion.skill.SetSkillOwner(companion);
        companion.m_hud = model.GetOrAdd<HUD>();
        return companion;
    }

    static void Show(Companion companion, HUD_CHARACTER_TYPE board, string clips, AnimationEventData? events)
    {
        companion.GetProperty()!.SetPropertyOwner(companion);
        companion.AEventData = events;
        companion.animation_path = clips;
        companion.Node.GetOrAdd<ClipPlayer>();
        companion.LoadCommonAnimation(clips, true);
        companion.m_hud!.GenerateHeadUI(board, 0);
        companion.Node.GetOrAdd<RenderProperty>().CalBounds();
    }

    static void GiveBack(string pool, Companion companion)
    {
        companion.m_hud?.RemoveHeadUI();
        if (Pool.Named(pool) is { } home) home.Return(companion.Node);
        else companion.Node.Destroy();
    }

    static void CopyVitals(CharacterBaseProperty from, CharacterBaseProperty to)
    {
        to.setHPMax(from.getHPMax());
        to.setHP(from.getHP());
        to.setMPMax(from.getMPMax());
        to.setMP(from.getMP());
    }
}
