namespace Qinglan;

// The player's own pet and clone. Their managers say when they come and go; they stay with him from map to map.
partial class CharacterPlayer
{
    const string CloneEgg = "Models/Prefab/Role/fenshen/fenshendan";
    const int PetAttack = 300002001, EggRow = 8210021, CloneSpeedRow = 8210022, FairyCallRow = 1021002;
    const float CloneSize = 0.8f, ShadowSize = 0.5f;

    public void CreatePet(uint nTemplateID, ulong petId, Vector3 pos, byte isOutFight)
    {
        if (nTemplateID == 0) return;
        spawnPet(AssetsManager.LoadTemplate(Tables.GetPetDataConfig().getPetData((int)nTemplateID).name), nTemplateID, petId, pos, isOutFight);
    }

    public void spawnPet(Node? model, uint nTemplateID, ulong petId, Vector3 pos, byte isOutFight)
    {
        DestroyPet();
        if (!model.Exists) return;
        var (kind, pets) = (Tables.GetPetDataConfig().getPetData((int)nTemplateID), PetManager.Instance);
        var pet = m_kPet = Adopt<CharacterPetNew>(model, kind.Anim_Path, pos);
        Arm(pet, model.Add<PetSkill>());
        pet.AEventData = AnimationEventDataManager.Instance.getAnimationEventData(CharacterType.CT_PET, (int)nTemplateID);
        var record = pet.pet_property;
        (record.instance_id, record.template_id, record.move_speed) = (petId, (int)nTemplateID, kind.move_speed);
        record.name = $"{character_property.GetName()}的\n{kind.desName}";
        record.setAttackRange(Tables.getSkillConfig().getSkillData(PetAttack).attack_range - 1);
        if (pets.GetPetDataByID(petId) is { } known)
        {
            record.level = (int)known.PetLv;
            pet.pet_ai.updateai(pet, pets.DictionaryPetData.IndexOf(known));
        }
        if (pets.CurrentPet is not null) pets.SetVitals(pet, pets.mypetHP, pets.mypetHP, pets.mypetMP, pets.mypetMP);
        Present(pet, HUD_CHARACTER_TYPE.HCT_PET);
    }

    public void DestroyPet()
    {
        Dismiss(m_kPet);
        m_kPet = null;
    }

    /// <summary>After its first rebirth the clone is an egg that only follows; after the second it fights.</summary>
    public void CreateFenShen(FenShenProperty? known, Vector3 pos)
    {
        if (known is null) return;
        DestroyFenShen();
        int rebirths = character_property.GetFenShenZhuanShengLv();
        if (rebirths > 1) CreateFenShenByCareer(known, pos);
        else if (rebirths == 1 && AssetsManager.LoadTemplate(CloneEgg) is { } egg)
        {
            int clips = (int)Tables.GetPublicDataConfig().getPublicData(EggRow).type2Data;
            Present(AdoptClone(egg, Tables.getInitRole().getInitRoleData(clips).anim_path, known, pos), HUD_CHARACTER_TYPE.HCT_FENSHEN);
        }
    }

    public void CreateFenShenByCareer(FenShenProperty known, Vector3 pos)
    {
        var clones = FenShenManager.Instance;
        if (AssetsManager.LoadTemplate(clones.GetFenShenModelPath(known.career, known.sex, (int)clones.fenShenYuanShenInfoFromService.uHuanHua))
            is not { } model)
        {
            Log.Error("create fenShenObj error.");
            return;
        }
        model.LocalScale = new(CloneSize);
        var folders = Tables.getInitRole().getInitRoleData((int)known.career * 10 + known.sex);
        var clone = AdoptClone(model, folders.anim_path, known, pos);
        var record = clone.fenshen_property;
        (record.sex, record.career, clone.animation_kongshou_path) = (known.sex, known.career, folders.anim_kongshou);
        int hp = fsv.FenShenShuXingValue[(int)eFighintPropertyCate.eFPC_MaxHP], mp = fsv.FenShenShuXingValue[(int)eFighintPropertyCate.eFPC_MaxMP];
        record.SetVitals(hp, hp, mp, mp);
        record.setAttackRange(Tables.getSkillConfig().getSkillData(FirstSkill(known.career)).attack_range);
        model.Add<CharacterAnimCallback>();
        Arm(clone, CareerSkill.AddTo(model, known.career));
        clone.AEventData = AnimationEventDataManager.Instance.getAnimationEventData(CharacterType.CT_FENSHEN, (int)known.career);
        clone.LoadOtherAnim();
        clone.fenShen_ai.updateai(clone, 0);
        Present(clone, HUD_CHARACTER_TYPE.HCT_FENSHEN);
    }

    public void DestroyFenShen()
    {
        Dismiss(m_kFenShen);
        m_kFenShen = null;
    }

    /// <summary>Neither the player nor his companions go on fighting somebody who has left.</summary>
    public void ForgetEnemy(Character gone)
    {
        if (FightPropert is { } own && own.m_kLockedEnemy == gone) own.SetLockedEnemy(null);
        foreach (var companion in (ReadOnlySpan<Character?>)[m_kPet, m_kFenShen])
            if (companion?.FightPropert is { } fight && fight.m_kLockedEnemy == gone) fight.m_kLockedEnemy = null;
    }

    /// <summary>A fairy that has fallen behind hears where he is.</summary>
    public override void setPosition(Vector3 pos)
    {
        base.setPosition(pos);
        if (_kFariy.Exists && Vector3.Distance(Position, _kFariy.Position) > Tables.GetPublicDataConfig().getPublicData(FairyCallRow).type7Data)
            _kFariy.addMasterPos(pos, false);
    }

    CharacterFenShen AdoptClone(Node model, string clips, FenShenProperty known, Vector3 pos)
    {
        var clone = m_kFenShen = Adopt<CharacterFenShen>(model, clips, pos);
        var record = clone.fenshen_property;
        (record.instance_id, record.name, record.level) = ((uint)clone.m_kMasterInstanceID, character_property.GetName() + "的分身", known.level);
        record.move_speed = Tables.GetPublicDataConfig().getPublicData(CloneSpeedRow).type1List is [var speed, ..] ? speed : MoveSpeed;
        record.uZhuanShengLv = (uint)character_property.GetFenShenZhuanShengLv();
        return clone;
    }

    /// <summary>All that a companion needs to follow.</summary>
    T Adopt<T>(Node model, string clips, Vector3 pos) where T : Companion
    {
        model.Persistent = true;
        model.GetOrAdd<ClipPlayer>();
        var companion = model.Add<T>();
        companion.SetMaster(this);
        (companion.m_kMasterInstanceID, companion.mirroPos, companion.animation_path) = (character_property.GetInstanceID(), pos, clips);
        companion.LoadCommonAnimation(clips, true);
        model.Add<KeepPosInCamera>().changePos(pos, true);
        model.Add<AIPathFinding>();
        model.Add<FightProperty>();
        companion.m_hud = model.Add<HUD>();
        companion.skillArea = model.Add<SkillArea>(area => area.owner = companion);
        return companion;
    }

    /// <summary>All that it needs to fight.</summary>
    static void Arm(Companion companion, Skill skill)
    {
        companion.Node.Add<CoolDownProperty>();
        companion.Node.GetOrAdd<Sound>();
        companion.skill = skill;
        skill.SetSkillOwner(companion);
    }

    void Present(Companion companion, HUD_CHARACTER_TYPE board)
    {
        var model = companion.Node;
        model.Add<RenderProperty>();
        if (model.FindOrNull("shadow") is null)
            CommonSourcesManager.GetInstance().addCommonEffect(CommonSourcesPathType.CommonSourcesPathType_Shadow, default, Quaternion.Identity,
                new(ShadowSize), model, name: "shadow");
        companion.setFaceDirImediatly(mirroPos - companion.mirroPos);
        companion.m_hud!.GenerateHeadUI(board, 0);
    }

    static void Dismiss(Companion? companion)
    {
        if (companion is null) return;
        if (companion.Exists) companion.RemoveAllBuffObject();
        TopLeftView.instance?.ShowBuffIconList(companion);
        companion.Node.Destroy();
    }
}
