namespace Qinglan;

/// <summary>Sets off its handler when a certain monster is hurt or dead, or when the fight has lasted long enough.</summary>
sealed class MonsterTrigger : Component
{
    /// <summary>What the hard version of a level adds to a monster's number.</summary>
    const int Hard = 100000;

    // The level's layout sets these fields.
    public int monsterId, param;
    public SpawnModeType type;
    public LevelEventHandler? monster_clear_handler;

    public List<SpawnMode> spawn_mode = [];
    public CharacterMonster? modeMonster;
    public int specialMonsterID;

    public override void Wake() => spawn_mode = [new(monsterId, type, param, monster_clear_handler)];

    public override void Start()
    {
        foreach (var mode in spawn_mode)
        {
            if (mode.type == SpawnModeType.Monster_Time) continue;
            if (Global.inFightMap() && RaidManager.Instance.CurrentRaid is { isHard: true }) mode.monsterId += Hard;
            specialMonsterID = mode.monsterId;
            MonsterManager.Instance.EventCreateMonster -= OnCreateMonster;
            MonsterManager.Instance.EventCreateMonster += OnCreateMonster;
        }
    }

    public override void Update() => spawnByMode();
    public override void OnDisable() => MonsterManager.Instance.EventCreateMonster -= OnCreateMonster;

    public void OnCreateMonster(CharacterMonster monster)
    {
        if (monster.GetProperty()?.GetInstanceID() == specialMonsterID) modeMonster = monster;
    }

    /// <summary>Sets off the handlers of all modes whose condition is met, each only once.</summary>
    public void spawnByMode()
    {
        for (int i = 0; i < spawn_mode.Count;)
        {
            if (!spawn_mode[i].IsMet(modeMonster))
            {
                i++;
                continue;
            }
            if (spawn_mode[i].monster_clear_handler is { Exists: true } handler) handler.onTrigger();
            spawn_mode.RemoveAt(i);
        }
        if (spawn_mode.Count == 0) Enabled = false;
    }
}
