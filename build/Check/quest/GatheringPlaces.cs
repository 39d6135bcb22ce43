using Engine;
using Realm;
using Rules;

namespace Check;

/// <summary>Checks that the things that a player has to gather lie out of reach of all monsters that attack players of his level on sight, as he does
/// not strike back while he gathers.</summary>
sealed class GatheringPlaces : Rule
{
    public override void Check(Report report)
    {
        var tables = new Tables(Host.Options.Content, report.Add);
        var levels = LevelsInStory(tables);
        var monsters = tables.Rows<SpawnRow>().Values.ToLookup(spawn => spawn.MapId);
        foreach (var (id, thing) in tables.Rows<CollectionRow>())
        {
            int level = levels.TryGetValue(thing.Task, out int reached) ? reached
                : Math.Max(tables.Row<TaskRow>(thing.Task)?.Level ?? thing.Level, tables.Row<MapRow>(thing.MapId)?.MapLevel ?? 0);
            foreach (uint kind in monsters[thing.MapId].Where(spawn => Reaches(spawn, thing)).Select(spawn => spawn.Kind).Distinct())
                if (tables.Row<MonsterRow>(kind) is { } monster && Monster.AttacksOnSight(monster.Level, level))
                    report.Add($"Collection.xml: row {id}: monster {kind} of level {monster.Level} attacks players who come there with level {level}");
        }
    }

    /// <summary>Tells whether a monster can attack a player who gathers the thing. Elites can't, as they never attack first.</summary>
    static bool Reaches(SpawnRow spawn, CollectionRow thing) => spawn.Specials.All(skill => skill == 0)
        && SkillReach.Distance(spawn.Cell.X, spawn.Cell.Z, thing.Cell.X, thing.Cell.Z) <= spawn.PatrolRadius + Monster.AggroRange;

    /// <summary>
    /// Works out at which level a player begins each main task if he does nothing else. The task's start_level may be up to two levels higher, as a
    /// main task begins even if the player has not reached its start_level. Side tasks that a main task opens get the same level.
    /// </summary>
    static Dictionary<uint, int> LevelsInStory(Tables tables)
    {
        Dictionary<uint, int> levels = [];
        int level = 1;
        ulong experience = 0;
        foreach (var task in tables.Rows<TaskRow>().Values.Where(task => task.Line == TaskType.TaskType_Main))
        {
            foreach (uint id in task.Opens.Append(task.Id)) levels[id] = level;
            if (task.Goal == eTaskFinish.levelUp && task.Targets[0] > level) (level, experience) = ((int)task.Targets[0], 0);
            if (task.Goal == eTaskFinish.killEnemy && tables.Row<MonsterRow>(task.Targets[0]) is { } prey)
                experience += (ulong)(task.Count * FightGains.Experience(prey.Exp, prey.Level, level));
            foreach (int[] gain in task.Currencies.Chunk(3))
                if (gain[0] == (int)eGoldType.exp) experience += (ulong)(gain[1] + gain[2] * level);
            while (LevelRow.Of(tables, career: 1, level) is { UpgradeExp: > 0 and var needed } && experience >= needed)
            {
                experience -= needed;
                level++;
            }
        }
        return levels;
    }
}
