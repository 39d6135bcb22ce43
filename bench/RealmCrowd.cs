using Realm;

namespace Bench;

/// <summary>How many processor cores the realm needs while two hundred players walk about on one map, among its monsters.</summary>
static class RealmCrowd
{
    const int Players = 200, StepsPerSecond = 60, WalksPerSecond = 4;
    const double Seconds = 10;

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
        return (Environment.CpuUsage.TotalTime - before).TotalSeconds / Seconds;
    }

    /// <returns>Takes a step, to and fro.</returns>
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
        return () =>
        {
            byte code = number % 2 == 0 ? (byte)3 : (byte)7;
            client.Send(new FrameWriter(eC2GType.C2G_AskMove).U32(id).I32(role.Place.X).I32(0).I32(role.Place.Z).U8(code).U8(0).ToFrame(number++));
        };
    }
}
