/*
 * A single player stands on the first of two small maps, and the tests send movement and travel
 * requests as a client would, then check the role's place and the answers. The constructor needs
 * its order: the content must exist before the server, and a step must accept the connection
 * before there is a session to enter with. It then reads away the messages of entering, so tests
 * see only answers. Anything the server logs fails the test.
 */
using static RealmTests.Content;
using static Rules.eG2CType;

namespace RealmTests;

public sealed class TravelTests : IDisposable
{
    readonly Content content = new();
    readonly Server server;
    readonly Visitor visitor;

    public TravelTests()
    {
        server = new(new() { Content = content.Folder, Log = Assert.Fail });
        var account = server.Accounts.Add("mei", "secret");
        account.Roles.Add(new() { Id = 1, Name = "青岚", Career = 1, Sex = 1 });
        visitor = new(server, server.GamePort);
        server.Step();
        var session = Assert.Single(server.Sessions);
        session.Account = account;
        Player.Enter(session, account.Roles[0]);
        visitor.Read();
    }

    Place At => server.Players[1].Role.Place;

    public void Dispose()
    {
        server.Dispose();
        content.Dispose();
    }

    /// <summary>A client names a step by the cell that it leaves and by a direction: 3 leads to the right, 7 to the left.</summary>
    [Theory]
    [InlineData(32, 54, 7, 31)]
    [InlineData(32, 54, 3, 32)]
    [InlineData(50, 54, 7, 32)]
    [InlineData(32, 54, 99, 32)]
    public void Only_possible_steps_are_taken(int x, int z, byte step, int then)
    {
        // The player stands at 32,54. Cell 33 holds a wall, cell 50 is not where he stands, and 99
        // is no direction, so only the first case moves.
        Step(x, z, step);
        Assert.Equal((then, 54), (At.X, At.Z));
        if (then != 32) Assert.Empty(visitor.Read());
        else
        {
            var (id, body) = Assert.Single(visitor.Read());
            // A refusal carries the true cell, with x at byte 0 and z at byte 8.
            Assert.Equal((GS_GSMoveKickBack, 32, 54), (id, BitConverter.ToInt32(body), BitConverter.ToInt32(body, 8)));
        }
    }

    [Fact]
    public void Nobody_races_through_the_map()
    {
        // These are thirty steps, each possible by itself. Their pace alone earns the one
        // kick-back.
        for (int i = 0; i < 15; i++)
        {
            Step(32, 54, 7);
            Step(31, 54, 3);
        }
        Assert.Equal(GS_GSMoveKickBack, Assert.Single(visitor.Read()).Id);
    }

    [Fact]
    public void A_way_is_taken_by_those_who_stand_at_it()
    {
        server.Players[1].Role.Level = 10;
        visitor.Send(new FrameWriter(eC2GType.C2G_GCAction).U32(Passage).Zeros(16));
        Assert.Equal((Forest, 5, 6), (At.Map, At.X, At.Z));
        Assert.Equal(G2C_RoleChangeScene, Assert.Single(visitor.Read()).Id);
        // The way starts on the first map, so asking again from the second does nothing and gets
        // no answer.
        visitor.Send(new FrameWriter(eC2GType.C2G_GCAction).U32(Passage).Zeros(16));
        Assert.Equal(Forest, At.Map);
        Assert.Empty(visitor.Read());
    }

    [Fact]
    public void Who_is_below_the_level_of_a_map_is_told_so_at_its_way()
    {
        server.Players[1].Role.Level = 9;
        visitor.Send(new FrameWriter(eC2GType.C2G_GCAction).U32(Passage).Zeros(16));
        Assert.Equal(Meadow, At.Map);
        Assert.EndsWith("需要达到10级才能进入", System.Text.Encoding.UTF8.GetString(Assert.Single(visitor.Read()).Body));
    }

    [Theory]
    [InlineData(1, Meadow, Cave, Cave)]
    [InlineData(1, Meadow, Forest, Meadow)]
    [InlineData(10, Meadow, Forest, Forest)]
    [InlineData(10, Cave, Meadow, Cave)]
    [InlineData(10, Meadow, 12345, Meadow)]
    public void Maps_are_chosen_by_those_who_may(uint level, uint from, uint to, uint then)
    {
        // Forest asks for level 10 and Cave for none. Cave has WorldTransLimit set, so it can be
        // chosen but not left by choosing. The map 12345 does not exist.
        var role = server.Players[1].Role;
        role.Level = level;
        role.Place = role.Place with { Map = from };
        visitor.Send(new FrameWriter(eC2GType.C2G_EnterScene).U32(to).U32(0).U8(1).Zeros(16));
        Assert.Equal(then, role.Place.Map);
    }

    void Step(int x, int z, byte step) =>
        visitor.Send(new FrameWriter(eC2GType.C2G_AskMove).U32(1).I32(x).I32(0).I32(z).U8(step).U8(0));
}
