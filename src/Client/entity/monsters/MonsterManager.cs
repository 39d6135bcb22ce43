namespace Qinglan;

/// <summary>Knows all monsters of the map. The other files of this class make them and search among them.</summary>
sealed partial class MonsterManager
{
    public delegate void CreateMonster(CharacterMonster cm);

    const int FirstOwnId = 100;
    const float OutOfSight = 10000;

    public static MonsterManager Instance => One<MonsterManager>.Instance;
    /// <summary>The kind of monster that blocks a part of the map like a wall while it lives; 0, as the game's own maps have none.</summary>
    public static int wallGridMonsterId;

    /// <summary>Raised for new monsters whose fight this client leads.</summary>
    public event CreateMonster? EventCreateMonster;

    /// <summary>The monsters in the order in which they appeared, and in the order of their distance from the point that was asked for
    /// last.</summary>
    readonly List<CharacterMonster> m_kMonsterList = [], m_kMonsterListNearest = [];
    /// <summary>The kind of each monster that the server has reported, whether its model is there or not.</summary>
    readonly Dictionary<uint, uint> m_kMonsterDic = [];
    /// <summary>The whole health of each monster, as far as it is known.</summary>
    readonly Dictionary<uint, int> greatestHealth = [];
    readonly Dictionary<int, Vector3> monsterPos = [];
    int current_monster_id = FirstOwnId;

    public int MonsterSkill { get; set; }

    // ---- what the server has reported

    public void AddMonster(uint serverId, uint tempId) => m_kMonsterDic[serverId] = tempId;

    public void ClearMonster(uint serverId)
    {
        // The server reports either a monster's death or its disappearance, so the number is normally still known.
        if (!m_kMonsterDic.Remove(serverId)) Log.Info("monster not exist! " + serverId);
    }

    /// <summary>Called when the server sends the player to a map, even to the one where he is, as it then reports all monsters anew.</summary>
    public void ForgetTold() => m_kMonsterDic.Clear();

    /// <summary>Sets a monster's health. For a monster that has not been reported yet, the value stands for its whole health.</summary>
    public void UpdateHealth(uint id, int health)
    {
        if (GetMonster((int)id) is { } monster) monster.monster_property.setHP(health);
        else if (m_kMonsterDic.ContainsKey(id)) LoadMMOObjects.Instance.NoteHealth(id, health);
        else greatestHealth[id] = health;
    }

    /// <summary>Called when the player leaves the world, and when his role enters it again after a lost connection. The monsters may have other
    /// numbers then.</summary>
    public void ForgetHealth() => greatestHealth.Clear();

    /// <summary>Whether the server still wants this monster to be there.</summary>
    public bool BExistMonster(uint id, uint template) => m_kMonsterDic.GetValueOrDefault(id, ~template) == template;

    /// <summary>Called when a monster leaves sight or dies. Its model may still be loading.</summary>
    public void Vanish(uint id, ELeaveReson reason)
    {
        ClearMonster(id);
        LoadMMOObjects.Instance.removemessage(id);
        if (GetMonster((int)id) is not { } monster)
        {
            ModelLoaderManager.Instance.DestroyMML(id);
            return;
        }
        Wall(monster, false);
        if (reason == ELeaveReson.ELR_NORMAL) destroyMonster((int)id, 0);
        else if (reason == ELeaveReson.ELR_DEAD)
        {
            monster.m_bIsNetDead = true;
            monster.monster_property.setHP(0);
            if (BattleManager.Instance.Skill_Target_Flag?.target == monster) BattleManager.Instance.HideCharacterLocked();
            CharacterPlayer.sPlayerMe?.ForgetEnemy(monster);
        }
    }

    // ---- removing monsters

    public void destroyMonster(Character monster, float deltaTime)
    {
        if (monster is CharacterMonster known && Forget(known)) MonsterModelLoader.Destroy(known.Node, deltaTime);
    }

    /// <summary>Called for every figure of a monster that is removed, for whatever reason. False if the monster was not known.</summary>
    internal bool Forget(CharacterMonster monster)
    {
        monster.owner_area?.removeMonsterID(monster.monster_property.instance_id);
        monster.owner_area = null;
        if (!m_kMonsterList.Remove(monster)) return false;
        monster.m_hud?.RemoveHeadUI();
        SetEnemyNull(monster);
        EDispatcher.GetInstance().OnMiniMapNoticeRemove(monster.monster_property.instance_id);
        if (!IsThereMonster()) EffectManager.Instance.EndCloseUpEffect();
        return true;
    }

    /// <summary>Puts up or removes a wall of the map. Some walls stand only while their monster lives.</summary>
    static void Wall(CharacterMonster monster, bool stands)
    {
        if (Global.m_bInGame && monster.monster_property.template_id == wallGridMonsterId)
            AStarAlgorithm.GetInstance().SetMonsterWallGrids(!stands);
    }

    public void destroyMonster(int instanceID, float deltaTime)
    {
        if (GetMonster(instanceID) is not { } monster) return;
        monster.StopDistortion();
        destroyMonster(monster, deltaTime);
    }

    public void destroyMonsterWithDie(int instanceID)
    {
        if (GetMonster(instanceID) is { } monster) monster.m_bIsNetDead = true;
    }

    public void destroyAllMonster()
    {
        while (m_kMonsterList is [.., var last]) destroyMonster(last, 0);
    }

    /// <summary>Removes the monsters of the old map. A monster that scripts have kept for the new map appears.</summary>
    public void onEnterLevel()
    {
        destroyAllMonster();
        current_monster_id = FirstOwnId;
        if (Global.InMapType(MapCate.Dungeon) && !CharacterPlayer.character_property.getHostComputer())
            BattleMultiPlay.GetInstance().SpawnMultiMonsterByInfo();
        else if (Global.InMapType(MapCate.WorldBoss)) BattleWorldBoss.GetInstance().SpawnWorldBossInfo();
    }

    /// <summary>Lets the player and his companions forget a target that has gone, as its model may soon belong to another character.</summary>
    public void SetEnemyNull(Character? p)
    {
        if (p.Exists) CharacterPlayer.sPlayerMe?.ForgetFigure(p);
    }

    public void OnCreateMonster(CharacterMonster cm) => EventCreateMonster?.Invoke(cm);

    // ---- boards, sides and places

    public void RemoveAllMonsterHud()
    {
        foreach (var monster in m_kMonsterList)
        {
            monster.m_hud?.RemoveHeadUI();
            monster.m_bHudVisible = false;
        }
    }

    public void AddAllMonsterHud()
    {
        foreach (var monster in m_kMonsterList)
        {
            monster.m_hud?.GenerateHeadUI(HUD_CHARACTER_TYPE.HCT_MONSTER, 0);
            monster.m_bHudVisible = true;
        }
    }

    public void OnChangeFaction(uint monsterId, uint faction)
    {
        if (GetMonster((int)monsterId) is not { } monster) return;
        monster.monster_property.faction = faction;
        if ((int)monster.monster_property.type is >= 3 and <= 5)
            monster.m_hud?.ChangeNameColor(faction == CharacterPlayer.character_property.faction
                ? ColorConst.Color_Green_Color : ColorConst.Color_Red_Color);
    }

    /// <summary>For scripts: moves all monsters out of sight for a story.</summary>
    public void RemoveMonsterPos()
    {
        foreach (var monster in m_kMonsterList)
        {
            monsterPos[monster.monster_property.instance_id] = monster.mirroPos;
            monster.mirroPos = new(0, 0, OutOfSight);
        }
    }

    public void ResetMonsterPos()
    {
        foreach (var monster in m_kMonsterList)
            if (monsterPos.TryGetValue(monster.monster_property.instance_id, out var place)) monster.mirroPos = place;
        monsterPos.Clear();
    }
}
