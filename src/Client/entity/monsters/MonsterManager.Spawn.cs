namespace Qinglan;

// Monsters come by three roads: from the levels that this client leads, from battles for several, and from the shared world.
partial class MonsterManager
{
    const string PlainAttackEvents = "3000010";

    /// <param name="instanceId">0 for any.</param>
    public void spawnMonster(Vector3 pos, Quaternion rot, int templateId, int curHp, int instanceId, EDispatcher.ModeCreate? mg)
    {
        if (Make<CharacterMonster>(templateId, instanceId) is not { } monster) return;
        Fill(monster, templateId, instanceId == 0 ? current_monster_id++ : instanceId, curHp, curHp);
        monster.setFaceDir(Vector3.Transform(Vector3.UnitZ, rot));
        Enter(monster, pos);
        monster.Node.Add<CoolDownProperty>();
        monster.Node.Add<AIPathFinding>();
        monster.ShowHalo();
        monster.skill!.setHurtProtecting(true);
        monster.monster_ai.init(monster, false);
        OnCreateMonster(monster);
        mg?.Invoke(monster.Node);
    }

    public void spawnMonsterNet(Vector3 pos, Vector3 dir, int templateId, int instanceId, int curHp, EDispatcher.ModeCreate? mg)
    {
        if (Make<CharacterMonsterNet>(templateId, instanceId) is not { } monster) return;
        Fill(monster, templateId, instanceId, curHp, MostHealth((uint)instanceId, curHp, curHp));
        monster.setFaceDir(dir);
        Enter(monster, pos);
        mg?.Invoke(monster.Node);
    }

    /// <summary>The model comes now or later, or never if the monster goes meanwhile.</summary>
    /// <param name="place">On the map.</param>
    public void spawnMonsterNetElse(GSNotifyObjectAppear appear, Vector3 place, EDispatcher.ModeCreate? mg) =>
        MonsterModelLoader.Create(appear, model =>
        {
            var monster = spawnMonsterNetElse(model, appear, place);
            mg?.Invoke(monster.Node);
        });

    CharacterMonsterNetElse spawnMonsterNetElse(Node model, GSNotifyObjectAppear appear, Vector3 place)
    {
        var row = ConfigDataManager.GetInstance().getMonsterConfig().getMonsterData((int)appear.m_un32TempID)!;
        var monster = Equip<CharacterMonsterNetElse>(model, row);
        Fill(monster, row.id, (int)appear.m_un32ObjID, appear.m_curHP, MostHealth(appear.m_un32ObjID, appear.m_curHP, row.hp));
        var record = monster.monster_property;
        (record.faction, record.FairyTeamId, record.MasterRoleId) = (appear.m_u8Faction, (int)appear.m_un32TeamID, appear.m_un32MasterID);
        monster.isRoleMonster = appear.isRoleMonster;
        if (appear.isRoleMonster) Dress(monster, appear);
        else monster.LoadCommonAnimation(row.Anim_Path, true);
        Enter(monster, place);
        float turn = appear.m_fDirY * MathF.PI / 180;
        monster.setFaceDirImediatly(new(MathF.Sin(turn), 0, MathF.Cos(turn)));
        foreach (var buff in appear.m_buff) monster.AddBuff(buff.id, buff.startTime, buff.power, buff.lastTime);
        return monster;
    }

    static void Dress(CharacterMonsterNetElse monster, GSNotifyObjectAppear appear)
    {
        monster.monster_property.Dress(appear);
        var body = monster.Node.GetOrAdd<HitCapsule>();
        (body.Center, body.Radius, body.Height) = (new(0, 0.3f, 0), 0.15f, 0.8f);
        var folders = ConfigDataManager.GetInstance().getInitRole().getInitRoleData(appear.m_u8Career * 10 + appear.m_u8Gender);
        (monster.animation_path, monster.animation_kongshou_path) = (folders.anim_path, folders.anim_kongshou);
        monster.AEventData = AnimationEventDataManager.Instance.getAnimationEventData(CharacterType.CT_PLAYER, appear.m_u8Career);
        monster.applyProperty();
        monster.LoadCommonAnimation(appear.m_u32WeaponTypeID != 0 ? folders.anim_path : folders.anim_kongshou, true);
    }

    /// <summary>Null if there is no such monster, or if it is there already.</summary>
    T? Make<T>(int templateId, int instanceId) where T : CharacterMonster
    {
        if (ConfigDataManager.GetInstance().getMonsterConfig().getMonsterData(templateId) is not { } row)
        {
            Loger.LogError(templateId + " is not exist!");
            return null;
        }
        if (instanceId != 0 && isMonsterExist(instanceId))
        {
            Loger.LogError($"spawnMonster create same monster:{instanceId}.....{templateId}");
            return null;
        }
        if (BundleMemManager.Instance.getTemplateByName(row.name, EBundleType.eBundleMonster) is not { } template)
        {
            Loger.LogError("not found in monster manager " + row.name);
            Loger.LogError(row.name + " is not exist!");
            return null;
        }
        var monster = Equip<T>(BundleMemManager.Instance.instantiateObj(template, bDestroy: true), row);
        monster.LoadCommonAnimation(row.Anim_Path, true);
        return monster;
    }

    /// <summary>A model that was another monster's begins anew.</summary>
    static T Equip<T>(Node model, MonsterDataItem row) where T : CharacterMonster
    {
        model.LocalScale = row.modelSize == default ? Vector3.One : row.modelSize;
        if (model.GetOrNull<HitArea>() is { } body) (body.Trigger, body.LetsTouchesThrough) = (true, false);
        model.GetOrAdd<ClipPlayer>();
        if (model.GetOrNull<T>() is { } known) known.init();
        var monster = model.GetOrAdd<T>();
        monster.skill = model.GetOrAdd<MonsterSkill>();
        monster.skill.SetSkillOwner(monster);
        monster.skill.setHurtProtecting(false);
        monster.skill.setHurtHide(false);
        monster.AEventData = AnimationEventDataManager.Instance.getAnimationEventData(CharacterType.CT_MONSTER, row.modelId);
        monster.m_hud = model.GetOrAdd<HUD>();
        monster.m_hud.SetNameHeight(row.modeHeight);
        model.GetOrAdd<CharacterAnimCallback>();
        // Only for those who shoot: both callbacks would play the sounds of the others' events.
        if (monster.AEventData?.IsContainsName(PlainAttackEvents) == true) model.GetOrAdd<MonsterAnimCallback>();
        model.GetOrAdd<Sound>().InWorld = true;
        model.GetOrAdd<KeepPosInCamera>();
        model.GetOrAdd<MonsterAction>();
        FootShade.Add(model, row.ShaderSize);
        return monster;
    }

    /// <summary>The monsters of many fights are stronger or weaker than their kind, and a hurt one appears with what is left of it.
    /// So the most that was ever told is all that one has, also for who falls and comes back.</summary>
    int MostHealth(uint id, int now, int usual)
    {
        int most = Math.Max(now, greatestHealth.GetValueOrDefault(id, usual));
        if (most > 0) greatestHealth[id] = most;
        return most;
    }

    static void Fill(CharacterMonster monster, int templateId, int instanceId, int hp, int maxHp)
    {
        var row = ConfigDataManager.GetInstance().getMonsterConfig().getMonsterData(templateId)!;
        var record = monster.monster_property;
        record.Describe(row);
        record.instance_id = instanceId;
        // Below 0 stands for all that its kind has.
        record.setHPMax(maxHp < 0 ? row.hp : maxHp);
        record.setHP(hp < 0 ? row.hp : hp);
        record.fightProperty.SetBaseValue(eFighintPropertyCate.eFPC_Precise, row.FPC_Precise);
        record.fightProperty.SetBaseValue(eFighintPropertyCate.eFPC_Dodge, row.FPC_Dodge);
        monster.ShowRank();
    }

    void Enter(CharacterMonster monster, Vector3 place)
    {
        monster.mirroPos = place;
        monster.Node.Get<KeepPosInCamera>().changePos(place, true);
        m_kMonsterList.Add(monster);
        if (monster is CharacterMonsterNetElse) Wall(monster, true);
        monster.Node.GetOrAdd<RenderProperty>().CalBounds();
        EDispatcher.GetInstance().OnMiniMapNoticeAdd(MiniMapNoticeType.eType_Monster, monster.monster_property.instance_id);
    }
}
