/*
 * Builds small levels from layout text and checks how triggers, barriers and monster watchers act
 * on one another. Each test names its nodes in a call of Level, which loads them with the player
 * outside; the test then moves him in with Land.Stand or changes a monster's health. Nothing
 * reacts until the host is stepped, so a step stands between such a change and its check. xUnit
 * creates the class anew for each case, so a door opened in one case is not open in the next.
 */
using System.Numerics;

namespace Client.Tests;

/// <summary>Tests triggers and barriers, connected with each other as in a level.</summary>
public sealed class LevelTests : IDisposable
{
    static readonly Vector3 inside = new(12, 0, 12), outside = new(5, 0, 5);

    readonly World world = new World().Enter();

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(0, false, 1)]
    [InlineData(1, true, 1)]
    [InlineData(2, false, 4)]
    public void Triggers_fire_for_the_player(int type, bool once, int times)
    {
        var level = Level($"""trigger node +LevelTrigger(trigger_handler="../door", trigger_type={type}, once={(once ? 1 : 0)})""", "door node +EffectDoor");
        var door = level.Get<EffectDoor>("door");
        int turns = 0;
        bool was = false;
        Land.Stand(inside);
        // Type 2 turns the door in each of the four steps, types 0 and 1 only once although the
        // player stays inside.
        for (int i = 0; i < 4; i++)
        {
            world.Stage.Host.Step(0.0201f);
            if (door.is_open != was) (turns, was) = (turns + 1, door.is_open);
        }
        Assert.Equal((times, !once, true), (turns, level.FindOrNull("trigger").Exists, door.Exists));
    }

    [Fact]
    public void A_disabled_barrier_waits_until_it_is_armed()
    {
        var level = Level("""trigger node +LevelTrigger(trigger_handler="../door")""", """key node +ActiveEventHandler(to_active="../door")""",
            """door node +EffectDoor(Enabled=0, close_effect="wall")""", "  wall quad");
        var wall = level.Get<Quad>("door/wall");
        Land.Stand(inside);
        world.Stage.Host.Step(0.1f);
        // The trigger must not be used up on a door that is still disabled, or arming the door
        // later would open nothing.
        Assert.True(level.FindOrNull("trigger").Exists && wall.Enabled);
        level.Get<ActiveEventHandler>("key").onTrigger();
        world.Stage.Host.Step(0.1f);
        Assert.Equal(["door"], level.Children.Select(child => child.Name));
        Assert.True(wall is { Exists: true, Enabled: false });
    }

    [Theory]
    [InlineData("Monster_Hp", 5, 4)]
    [InlineData("Monster_Die", 1, 0)]
    public void A_monster_sets_its_trigger_off_once(string type, int notYet, int now)
    {
        Assert.True(world.Until(MonsterManager.Instance.IsThereMonster));
        var monster = MonsterManager.Instance.getAllMonsterList().First();
        var record = monster.GetProperty()!;
        var level = Level($"""watch node +MonsterTrigger(monsterId={record.GetInstanceID()}, type={type}, param=5, monster_clear_handler="../door")""",
            "door node +EffectDoor");
        var (watch, door) = (level.Get<MonsterTrigger>("watch"), level.Get<EffectDoor>("door"));
        watch.OnCreateMonster(monster);
        // Health 5 with param 5 does not fire and 4 does, so the limit itself is excluded. The
        // repeated last row shows that the door is not turned a second time.
        foreach (var (hp, open) in ((int, bool)[])[(notYet, false), (now, true), (now, true)])
        {
            record.setHP(hp);
            world.Stage.Host.Step();
            Assert.Equal((open, !open), (door.is_open, watch.Enabled));
        }
    }

    Node Level(params string[] lines)
    {
        // The join indents each line by two spaces under "level"; a line with two more of its own,
        // such as "  wall quad", becomes a child of the node before it.
        world.Stage.Add("level.layout", string.Join("\n  ", ["level node", .. lines]));
        // The player must be outside before the box exists, as the step below would otherwise set
        // the trigger off during loading.
        Land.Stand(outside);
        var level = AssetsManager.LoadTemplate("level", Global.Convert3DCamera(inside, 0))!;
        level.FindOrNull("trigger")?.Add<HitBox>(box => (box.Trigger, box.Size) = (true, Vector3.One));
        world.Stage.Host.Step(0.02f);
        return level;
    }
}
