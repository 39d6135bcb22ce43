namespace Qinglan;

// How monsters are created: for levels that this client leads and for battles for several, which only scripts add, and for the shared world.
partial class MonsterManager
{
    const string PlainAttackEvents = "3000010";

    /// <param name="instanceId">The monster's number; 0 for the next free one.</param>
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

    /// <summary>Shows a monster of the shared world when its model has loaded, or never if the monster leaves meanwhile.</summary>
    /// <param name="place">The monster's place on the map.</param>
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

    /// <summary>Creates a monster. Null if there is no such kind, or if the monster is already there.</summary>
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

    /// <summary>Prepares a model for a monster. A model that has belonged to another monster begins anew.</summary>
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
        // Only monsters that shoot need this component. For all others their sounds would be played twice.
        if (monster.AEventData?.IsContainsName(PlainAttackEvents) == true) model.GetOrAdd<MonsterAnimCallback>();
        model.GetOrAdd<Sound>().InWorld = true;
        model.GetOrAdd<KeepPosInCamera>();
        model.GetOrAdd<MonsterAction>();
        FootShade.Add(model, row.ShaderSize);
        return monster;
    }

    /// <summary>
    /// The whole health of a monster: the highest value reported for it, but at least the usual one of its kind if none was reported before. In many
    /// fights monsters are stronger or weaker than their kind, and a hurt monster appears with the health that it has left. The value also counts
    /// when a monster has died and comes back.
    /// </summary>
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
        // A value below 0 stands for the usual health of the monster's kind.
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
        if (monster.monster_property.template_id == GuildRules.Demon) GuildManager.MeetDemon(monster);
    }
}
