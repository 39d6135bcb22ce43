using System.Numerics;

namespace Client.Tests;

/// <summary>A trigger that opens a barrier, as a level wires them.</summary>
public sealed class LevelTests : IDisposable
{
    readonly World world = new();
    readonly Node trigger;
    readonly EffectDoor door;

    public LevelTests()
    {
        world.Login();
        world.CreateRole("青岚");
        Assert.True(world.Until(() => Global.m_bInGame), string.Join("\n", world.Texts));
        trigger = new("trigger") { WorldPosition = Global.Convert3DCamera(new(12, 0, 12), 0) };
        trigger.Add<HitBox>(box => (box.Trigger, box.Size) = (true, new(1, 1, 1)));
        door = new Node("handler", trigger).Add<EffectDoor>();
    }

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(0, false, 1)]
    [InlineData(1, true, 1)]
    [InlineData(2, false, 4)]
    public void TriggersFireForThePlayer(int type, bool once, int times)
    {
        trigger.Add<LevelTrigger>(t => (t.trigger_type, t.once) = (type, once));
        int opened = 0;
        bool was = false;
        Stand(new(5, 0, 5));
        world.Stage.Host.Step(0.02f);
        Stand(new(12, 0, 12));
        for (int i = 0; i < 4; i++)
        {
            world.Stage.Host.Step(0.0201f);
            if (door.is_open != was) (opened, was) = (opened + 1, door.is_open);
        }
        Assert.Equal((times, !once), (opened, trigger.Exists));
    }

    [Fact]
    public void ADisabledDoorWaitsUntilItIsArmed()
    {
        door.Enabled = false;
        trigger.Add<LevelTrigger>(t => t.once = true);
        Stand(new(12, 0, 12));
        world.Stage.Host.Step(0.1f);
        Assert.True(trigger.Exists && !door.is_open);
        door.setActive();
        world.Stage.Host.Step(0.1f);
        Assert.True(door.is_open);
        Assert.False(trigger.Exists);
    }

    static void Stand(Vector3 place)
    {
        CharacterPlayer.sPlayerMe!.mirroPos = place;
        CharacterPlayer.sPlayerMe.setPosition(Global.Convert3DCamera(place, 0));
    }
}
