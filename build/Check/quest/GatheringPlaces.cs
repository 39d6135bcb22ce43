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
        var levels = LevelsOfTasks(tables);
        var monsters = tables.Rows<SpawnRow>().Values.ToLookup(spawn => spawn.MapId);
        foreach (var (id, thing) in tables.Rows<CollectionRow>())
        {
            int level = levels.GetValueOrDefault(thing.Task, Math.Max(thing.Level, tables.Row<MapRow>(thing.MapId)?.MapLevel ?? 0));
            foreach (uint kind in monsters[thing.MapId].Where(spawn => Reaches(spawn, thing)).Select(spawn => spawn.Kind).Distinct())
                if (tables.Row<MonsterRow>(kind) is { } monster && Monster.AttacksOnSight(monster.Level, level))
                    report.Add($"Collection.xml: row {id}: monster {kind} of level {monster.Level} attacks players who come there with level {level}");
        }
    }

    /// <summary>Tells whether a monster can attack a player who gathers the thing. Elites can't, as they never attack first.</summary>
    static bool Reaches(SpawnRow spawn, CollectionRow thing) => spawn.Specials.All(skill => skill == 0)
        && SkillReach.Distance(spawn.Cell.X, spawn.Cell.Z, thing.Cell.X, thing.Cell.Z) <= spawn.PatrolRadius + Monster.AggroRange;

    /// <summary>The lowest level at which players begin each task. Main tasks do not wait for their start_level, but some of them last until the player
    /// has reached a level: he begins those that follow with that level at least. The side tasks that a main task opens can be begun with it.</summary>
    static Dictionary<uint, int> LevelsOfTasks(Tables tables)
    {
        var tasks = tables.Rows<TaskRow>().Values;
        var levels = tasks.ToDictionary(task => task.Id, task => task.Level);
        int risenTo = 0;
        foreach (var task in tasks.Where(task => task.Line == TaskType.TaskType_Main))
        {
            foreach (uint id in task.Opens.Append(task.Id)) levels[id] = risenTo > 0 ? risenTo : task.Level;
            if (task.Goal == eTaskFinish.levelUp) risenTo = (int)task.Targets[0];
        }
        return levels;
    }
}
