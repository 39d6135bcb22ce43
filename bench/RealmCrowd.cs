using Realm;

namespace Bench;

/// <summary>How many processor cores the realm needs for all residents and two hundred players on one map: half of them walk about in one
/// place, where all see each other, and half of them hunt.</summary>
static class RealmCrowd
{
    const int Players = 200, StepsPerSecond = 60, WalksPerSecond = 4;
    const double Seconds = 10;
    const uint Swing = 101001001;

    public static double Measure()
    {
        using var server = new Server(new() { Content = Stage.ContentFolder() });
        var walkers = Enumerable.Range(1, Players).Select(id => Enter(server, (uint)id)).ToList();
        server.Step();
        // Other programs don't count.
        var before = Environment.CpuUsage.TotalTime;
        for (int i = 0; i < Seconds * StepsPerSecond; i++)
        {
            if (i % (StepsPerSecond / WalksPerSecond) == 0) walkers.ForEach(walk => walk());
            server.Step(1.0 / StepsPerSecond);
        }
        if (server.Players.Count != Players) throw new InvalidOperationException("Players were sent away");
        if (server.Players.Values.All(player => player.Role is { Level: 1, Exp: 0 })) throw new InvalidOperationException("Nobody has won a fight");
        return (Environment.CpuUsage.TotalTime - before).TotalSeconds / Seconds;
    }

    /// <returns>Takes a step, to and fro, or strikes.</returns>
    static Action Enter(Server server, uint id)
    {
        var account = new Account { Id = (int)id, Name = $"{id}" };
        var role = new Realm.Role { Id = id, Name = $"{id}", Career = 1, Sex = 1 };
        account.Roles.Add(role);
        var (client, end) = MemoryLink.Pair();
        client.Listen(_ => { }, _ => { });
        var session = new Session(server, end) { Account = account };
        server.Sessions.Add(session);
        session.Listen(packed: false);
        Player.Enter(session, role);
        uint number = 0;
        return id % 2 == 0 ? Walk : Strike;

        void Walk()
        {
            byte code = number % 2 == 0 ? (byte)3 : (byte)7;
            client.Send(new FrameWriter(eC2GType.C2G_AskMove).U32(id).I32(role.Place.X).I32(0).I32(role.Place.Z).U8(code).U8(0).ToFrame(number++));
        }

        void Strike()
        {
            var monsters = session.Player!.Instance!.Monsters.ToList();
            if (monsters.Count == 0) return;
            var prey = monsters[(int)id % monsters.Count];
            role.Place = role.Place with { X = prey.X, Z = prey.Z };
            client.Send(new FrameWriter(eC2GType.C2G_GCUseSkill).U32(Swing).I16((short)prey.X).I16((short)prey.Z).U64(prey.Key).ToFrame(number++));
        }
    }
}
