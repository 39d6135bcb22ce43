/*
 * Puts two visitors on one map and checks what the first is told about the second and about a
 * monster. The tests send requests as a client would or act on the beings directly, step the
 * server and then search the messages the first visitor has read. Visitor 2 names number 1 in his
 * requests, so a server that trusted the number would be found out.
 */
using static Rules.eG2CType;

namespace RealmTests;

public sealed class MapInstanceTests : IDisposable
{
    /// <summary>
    /// Whatever the server logs fails the test, so errors that it catches and only reports do not
    /// go unnoticed.
    /// </summary>
    readonly Server server = new(new() { Content = new Content().Folder, Log = Assert.Fail });
    readonly Visitor one, other;

    public MapInstanceTests() => (one, other) = (Enter(1, "mei"), Enter(2, "lan"));

    public void Dispose() => server.Dispose();

    [Fact]
    public void Players_see_each_other_come_walk_and_go()
    {
        server.Step(0.2);
        Assert.Contains(one.Read(), message => message.Id == G2C_RoleAppear && BitConverter.ToUInt32(message.Body) == 2);
        var walker = server.Players[2];
        other.Send(new FrameWriter(eC2GType.C2G_AskMove).U32(1).I32(walker.X).I32(0).I32(walker.Z).U8(7).U8(0));
        var step = Assert.Single(one.Read(), message => message.Id == G2C_ObjectMove);
        // Whatever ID the client names, the realm must move the client's own player.
        Assert.Equal(2u, BitConverter.ToUInt32(step.Body));
        other.Leave();
        server.Step();
        // A being's key is eight bytes long; for a player it is his ID added to
        // BeingMessages.Player.
        Assert.Equal(BeingMessages.Player + 2, BitConverter.ToUInt64(Assert.Single(one.Read(), message => message.Id == G2C_NotifyObjectDisappear).Body));
    }

    /// <summary>
    /// Only the first row is passed on to others. An unknown kind, or a length that is not a
    /// number, must be dropped without a word.
    /// </summary>
    [Theory]
    [InlineData(1, 3, 1)]
    [InlineData(9, 3, 0)]
    [InlineData(1, float.NaN, 0)]
    public void Others_see_a_player_at_work_under_his_own_number(int kind, float seconds, int told)
    {
        server.Step(0.2);
        other.Send(new FrameWriter(eC2GType.C2G_GCCollectActionReq).U32(1).I32(kind).F32(1).Zeros(20).F32(seconds).U32(0));
        var workers = one.Read().Where(message => message.Id == GS2G_GCCollectAction).Select(message => BitConverter.ToUInt32(message.Body));
        Assert.Equal(Enumerable.Repeat(2u, told), workers);
    }

    [Fact]
    public void Another_monster_comes_for_a_dead_one()
    {
        // Back is 5, the seconds until a successor comes. After 3 seconds the place is still
        // empty, after 3 + 4 = 7 it is taken, and by a monster with a new key, so that clients do
        // not mistake it for the dead one.
        var instance = server.Instances.Of(server.Players[1].Role.Place.Map)!;
        var monster = new Monster(server, instance, new(1001, 33, 50, Back: 5, Roams: 0, Hp: 30, Attack: 1, Defence: 0, Precise: 0, Dodge: 0, Exp: 0,
            Level: 1, Speed: 1, Skill: 1, Specials: [], SpecialRest: 0));
        instance.Add(monster);
        server.Step(0.2);
        one.Read();
        monster.Suffer(100, server.Players[1]);
        monster.Fall(server.Players[1]);
        // The second Fall must do nothing, or the client would be told twice that the monster is
        // gone, and Assert.Single would fail.
        monster.Fall(server.Players[1]);
        Assert.Equal(1, BitConverter.ToInt32(Assert.Single(one.Read(), message => message.Id == G2C_NotifyObjectDisappear).Body, 8));
        server.Step(3);
        Assert.Empty(instance.Beings.OfType<Monster>());
        server.Step(4);
        Assert.NotEqual(monster.Key, Assert.Single(instance.Beings.OfType<Monster>()).Key);
    }

    Visitor Enter(uint id, string name) => Visitor.Enter(server, id, name);
}
