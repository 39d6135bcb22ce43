namespace Realm;

/// <param name="Targets">Kinds of monsters, pairs of item and count, or a level: it depends on the goal.</param>
/// <param name="Count">How often the task's goal must be reached, where <paramref name="Targets"/> does not say so.</param>
/// <param name="RoundSeconds">For a task with a time limit: how long each of its rounds takes.</param>
/// <param name="Giver">The NPC who gives the task; 0 if it begins by itself or is handed out by a feature.</param>
/// <param name="Receiver">The NPC to whom the task is handed in; 0 if it can be handed in anywhere.</param>
/// <param name="Opens">The side tasks that NPCs offer once this task is rewarded.</param>
/// <param name="Currencies">Triples of kind, amount and amount for each level.</param>
/// <param name="Items">Triples of career, item and count.</param>
/// <param name="Deed">What the player must do, for goals that the task book does not know itself. If <paramref name="DeedId"/> is not 0, only the
/// deed with this ID counts.</param>
/// <param name="Opening">The trigger of a scenario that plays when the task begins; 0 for none.</param>
[Table("Task")]
sealed record TaskRow(
    uint Id,
    [Column("task_type")] TaskType Line,
    [Column("finish_type")] eTaskFinish Goal,
    [Column("start_level")] int Level = 0,
    [Column("finish_value1")] uint[] Targets = null!,
    [Column("finish_value2")] int Count = 1,
    [Column("finish_value3")] int RoundSeconds = 0,
    [Column("start_NPC")] int Giver = 0,
    [Column("finish_NPC")] int Receiver = 0,
    [Column("nextID")] uint[] Opens = null!,
    [Column("reward_Resource")] int[] Currencies = null!,
    [Column("reward_Item")] int[] Items = null!,
    uint MapId = 0,
    [Column("GiveUp")] bool MayGiveUp = false,
    Deed Deed = 0,
    int DeedId = 0,
    byte Opening = 0)
{
    const int EveryCareer = 31;

    /// <summary>True for the tasks of lines that are done once, in the order of the table.</summary>
    public bool IsStory => Line is TaskType.TaskType_Main or TaskType.TaskType_Other or TaskType.TaskType_Epic
        or >= TaskType.taskType_beeline_1 and <= TaskType.taskType_beeline_7;

    /// <summary>What is counted for the task and how much of it is needed, in the order of the client's descriptions.</summary>
    public IEnumerable<(uint Key, int Need)> Conditions => Goal switch
    {
        eTaskFinish.killEnemy => Targets.Select(kind => (kind, Count)),
        eTaskFinish.getBindItem => Targets.Chunk(2).Select(pair => (pair[0], (int)pair[^1])),
        eTaskFinish.npcDialog or eTaskFinish.levelUp or eTaskFinish.getItem or eTaskFinish.xingyao or eTaskFinish.guaji => [],
        _ => [(0, Math.Max(Count, 1))],
    };

    public bool Counts(Deed deed, int id) => Deed != 0 ? deed == Deed && (DeedId == 0 || DeedId == id)
        : Goal == eTaskFinish.finishGate && deed == Deed.Dungeon && id == MapId;

    public IEnumerable<Goods> Reward(Role role) =>
        Items.Chunk(3).Where(entry => entry[0] == EveryCareer || entry[0] == (int)role.Career).Select(entry => new Goods((uint)entry[1], entry[2]))
            .Concat(Currencies.Chunk(3).Select(entry => Money.Of((eGoldType)entry[0], entry[1] + entry[2] * (long)role.Level)));
}
