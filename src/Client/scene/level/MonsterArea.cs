namespace Qinglan;

/// <summary>A monster that still has to appear.</summary>
sealed class PendingSpawnMonster
{
    /// <summary>The monster's place on the map.</summary>
    public Vector3 pos;
    public Quaternion rot;
    public float time_to_spawn;
    public int template_id;
}

/// <summary>Creates the monsters of one place in a level that this client controls, one per second. When all of them are dead, it sets off its
/// handler and is removed. Nodes below it that are named "m1" to "m4" mark where its four kinds of monsters appear. The server controls all levels of
/// the game itself, so only levels that scripts add have such areas.</summary>
sealed partial class MonsterArea : LevelEventHandler
{
    const int Groups = 4, NoMonster = -1, Hard = 100000, FullHealth = -1;
    const string FirstLevel = "Model/prefab/BattlePref/DXC1_mission3_p";

    /// <summary>Goblins that have been killed and not replaced yet, in all areas.</summary>
    public static int m_bGoblinDieNum, m_bGaintGoblinDieNum;

    public bool triggered, bSuspendForBoss, spawn_over;

    // The level's layout sets these fields. Times are in seconds: trigger_delta until the handler is set off, spawn_delay until the first monster.
    public int area_id;
    public float spawn_delta = 0.5f, trigger_delta, spawn_delay = 2;
    public bool auto_spawn;
    public int monster1_template_id = NoMonster, monster2_template_id = NoMonster, monster3_template_id = NoMonster,
        monster4_template_id = NoMonster;
    public LevelEventHandler? monster_clear_handler;

    public readonly List<int> monster_ids = [];
    public readonly List<PendingSpawnMonster> pending_spawn_monsters = [];
    /// <summary>For each kind of monster, the numbers that new monsters can still get.</summary>
    readonly Dictionary<int, List<int>> m_kTempleID2InstanceID = [];
    readonly List<Node>[] spawnPoints = [[], [], [], []];
    bool clearHandled;

    int[] Kinds => [monster1_template_id, monster2_template_id, monster3_template_id, monster4_template_id];
    static int MapId => CharacterPlayer.character_property.getServerMapID();

    public override void Start()
    {
        CollectPoints(Node);
        if (Global.inFightMap() && RaidManager.Instance.CurrentRaid is { isHard: true })
            (monster1_template_id, monster2_template_id, monster3_template_id, monster4_template_id) =
                (Harder(monster1_template_id), Harder(monster2_template_id), Harder(monster3_template_id), Harder(monster4_template_id));
        if (auto_spawn) onTrigger();

        static int Harder(int kind) => kind == NoMonster ? kind : kind + Hard;
    }

    public override void onTrigger()
    {
        if (triggered) return;
        spawn();
        triggered = true;
        BattleAutomation.GetInstance().DeleteMonsterItem(Node.Name);
    }

    public override void Update()
    {
        if (!triggered || MainLogic.sMainLogic?.isGameSuspended() == true) return;
        if (!spawn_over) update_spawn(Time.Delta);
        if (!spawn_over || monster_ids.Count == 0 && !Finish()) return;
        Replace(ref m_bGoblinDieNum, 0);
        Replace(ref m_bGaintGoblinDieNum, 1);
    }

    public void spawn()
    {
        var ids = ConfigDataManager.GetInstance().getMonsterInstanceConfig();
        float delay = spawn_delay;
        for (int group = 0; group < Groups; group++)
            foreach (var point in spawnPoints[group])
            {
                var pending = new PendingSpawnMonster
                {
                    pos = MapCameras.OnMap(point.WorldPosition), rot = point.WorldRotation, template_id = Kinds[group], time_to_spawn = delay++,
                };
                if (Global.inTowerMap()) setTemplateID(pending);
                pending_spawn_monsters.Add(pending);
                int kind = pending.template_id;
                m_kTempleID2InstanceID.TryAdd(kind,
                    Global.inTowerMap() ? ids.GetMonsterInstanceIDInTower(kind, MapId) : ids.GetMonsterInstanceID(kind, MapId, Node.Name));
            }
        MonsterManager.ShowBossTip(MonsterInThisArea);
    }

    /// <summary>The positions in a list of kinds that name a kind of this area.</summary>
    public List<int> MonsterInThisArea(List<int> kinds) => [.. Enumerable.Range(0, kinds.Count).Where(i => Kinds.Contains(kinds[i]))];

    public void update_spawn(float delta)
    {
        if (!bSuspendForBoss && pending_spawn_monsters.Exists(pending => IsWatched(pending.template_id) && HasNumberFor(pending)))
        {
            CameraFollow.sCameraFollow?.BossBorn(Node.WorldPosition);
            triggered = bSuspendForBoss = true;
            return;
        }
        foreach (var pending in pending_spawn_monsters)
            if ((pending.time_to_spawn -= delta) < 0) Raise(pending);
        pending_spawn_monsters.RemoveAll(static pending => pending.time_to_spawn < 0);
        spawn_over = pending_spawn_monsters.Count == 0;
    }

    public void removeMonsterID(int id) => monster_ids.Remove(id);

    static bool IsWatched(int kind) => ConfigDataManager.GetInstance().getMonsterConfig().getMonsterData(kind) is { isTeXie: true };

    /// <summary>Whether there is a number left for this monster. Without one, a boss is never created, and the camera would wait for him
    /// forever.</summary>
    bool HasNumberFor(PendingSpawnMonster pending) => m_kTempleID2InstanceID.GetValueOrDefault(pending.template_id) is [_, ..];

    void CollectPoints(Node parent)
    {
        foreach (var child in parent.Children)
        {
            if (child.Name is ['m', >= '1' and <= '4' and var digit]) spawnPoints[digit - '1'].Add(child);
            CollectPoints(child);
        }
    }

    void Raise(PendingSpawnMonster pending)
    {
        var monsters = MonsterManager.Instance;
        int kind = pending.template_id;
        if (Global.inGoldenGoblin()) monsters.spawnMonster(pending.pos, pending.rot, kind, FullHealth, 0, Adopt);
        else if (m_kTempleID2InstanceID.GetValueOrDefault(kind) is [var id, ..] free)
        {
            free.RemoveAt(0);
            monsters.spawnMonster(pending.pos, pending.rot, kind, FullHealth, id, model =>
            {
                Adopt(model);
                if (IsWatched(kind)) monsters.m_listBossIDInOneTemplate.Add(id);
            });
        }
    }

    void Adopt(Node model)
    {
        if (model.GetOrNull<CharacterMonster>() is not { } monster) return;
        monster.owner_area = this;
        monster_ids.Add(monster.monster_property.instance_id);
    }

    void Replace(ref int killed, int group)
    {
        if (killed < 1 || spawnPoints[group] is not [_, ..] points) return;
        killed--;
        var point = points[Dice.Shared.Next(points.Count)];
        MonsterManager.Instance.spawnMonster(MapCameras.OnMap(point.WorldPosition), point.WorldRotation, Kinds[group], FullHealth, 0, Adopt);
    }

    /// <summary>Ends the area after its last monster. False while it must still wait: for its time, or in the tower for the server.</summary>
    bool Finish()
    {
        if (trigger_delta > 0)
        {
            trigger_delta -= Time.Delta;
            return false;
        }
        // The handler is set off only once, however long the tower's server takes to answer, as a door would close again the second time.
        if (!clearHandled && monster_clear_handler is { Exists: true } handler)
        {
            var door = handler.Node;
            handler.onTrigger();
            if (door.Name == "active_door_1" && Scenes.Search(FirstLevel) is not null) door.FindOrNull("jiantouCont")?.Active = true;
        }
        clearHandled = true;
        if (Global.inTowerMap() && !FinishFloor()) return false;
        Node.DestroyLater();
        return true;
    }
}
