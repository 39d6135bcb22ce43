/*
 * Feeds messages about players and monsters to the client in awkward orders and checks who is
 * there in the end. Sight stands between the tests and the client: Appear, Monster, Vanish and
 * Hear deliver messages, and Wait lets time pass. Load and Enter enclose the time in which the map
 * is not ready, when messages must be kept without anyone appearing.
 */
using Realm;
using Rules;

namespace Client.Tests.Population;

/// <summary>What real networks do: messages come late, twice or in the wrong moment.</summary>
public sealed class SightTests : IDisposable
{
    /// <summary>
    /// Added to a small id, these give the key by which Vanish and Cast name a being, as in Player
    /// + 7.
    /// </summary>
    const ulong Player = BeingMessages.Player, Monster = BeingMessages.Monster;

    readonly Sight sight = new();

    public void Dispose() => sight.Dispose();

    [Fact]
    public void WhoeverAppearsTwiceIsThereOnce()
    {
        sight.Appear(7, name: "苏晴");
        sight.Appear(7, name: "另一个");
        Assert.Equal("苏晴", Assert.Single(Sight.Players.player_other_list).GetProperty()!.GetName());
        sight.Vanish(Player + 7);
        Assert.Empty(Sight.Players.player_other_list);
    }

    [Fact]
    public void WhoeverComesWhileTheMapLoadsAppearsWhereHeHasGone()
    {
        sight.Load();
        sight.Appear(7, x: 10);
        sight.Appear(7, x: 14);
        sight.Appear(8);
        // Direction 3 adds one to x, so the step leads from (14, 20) to (15, 20), where the player
        // must stand after the map is ready.
        sight.Hear(PlayerMessages.Step(7, 14, 20, 3));
        sight.Vanish(Player + 8);
        Assert.Empty(Sight.Players.player_other_list);
        sight.Enter();
        sight.Wait(1);
        Assert.Equal(PathGrid.Center(15, 20), Assert.Single(Sight.Players.player_other_list).mirroPos);
    }

    [Fact]
    public void AMonsterThatGoesBeforeItsModelIsThereIsNeverSeen()
    {
        sight.Load();
        sight.Monster(1);
        sight.Monster(2);
        sight.Monster(2);
        sight.Vanish(Monster + 1);
        sight.Enter();
        sight.Wait(1);
        Assert.Equal(2, Assert.Single(Sight.Monsters.getAllMonsterList()).monster_property.instance_id);
    }

    [Fact]
    public void TheModelOfADeadMonsterBecomesALivingOne()
    {
        sight.Monster(1);
        sight.Wait(0.5f);
        var model = Sight.Monsters.GetMonster(1)!.Node;
        // The cast leaves something in the monster's skill cache before it dies, which the check
        // for an empty cache below depends on.
        sight.Hear(BeingMessages.Cast(new Caster(Monster + 1), 300001001, 12, 21));
        sight.Vanish(Monster + 1, dead: true);
        sight.Wait(3);
        Assert.Empty(Sight.Monsters.getAllMonsterList());
        sight.Monster(2);
        sight.Wait(0.5f);
        var next = Sight.Monsters.GetMonster(2)!;
        // The same node proves that the model was reused. The checks after it make sure that
        // death, skills, health and state of the first monster did not come along.
        Assert.Same(model, next.Node);
        Assert.False(next.m_bIsNetDead);
        Assert.Empty(next.skill_caches);
        Assert.Equal(50, next.monster_property.getHP());
        Assert.Equal(Appear.BATTLE_STATE.BS_IDLE, next.GetState());
    }

    [Fact]
    public void StepsThatComeAtOnceLeadToTheLastCell()
    {
        sight.Appear(7, x: 10);
        sight.Wait(0.2f);
        // Four steps from x = 10, 11, 12 and 13 arrive without a pause, and the last one ends at
        // 14.
        for (int x = 10; x < 14; x++) sight.Hear(PlayerMessages.Step(7, x, 20, 3));
        sight.Wait(2);
        Assert.Equal(PathGrid.Center(14, 20), Sight.Players.getPlayerOther(7)!.mirroPos);
    }

    /// <summary>
    /// Has just the key and cell that a cast message needs. Appearance throws, so a message that
    /// asked for more would fail the test.
    /// </summary>
    sealed record Caster(ulong Key) : IBeing
    {
        public int X => 12;
        public int Z => 20;
        public FrameWriter Appearance() => throw new NotSupportedException();
    }
}
