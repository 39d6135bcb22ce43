using System.Diagnostics;
using Realm;

namespace Bench;

/// <summary>How many processor cores the realm needs for all residents and two hundred players on one map: half of them walk about in one
/// place, where all see each other, and half of them hunt.</summary>
static class RealmCrowd
{
    const int Players = 200, StepsPerSecond = 60, WalksPerSecond = 4, WarmUpSaves = 10;
    const double Seconds = 10;
    const uint Swing = 101001001;

    public static double Measure() => WithPlayers(Cores);

    /// <summary>Milliseconds for which saving holds up one step, in the median second. It is the worst case:
    /// every player has a full bag, and both his bag and his purse have changed.</summary>
    public static double LongestSave() => WithPlayers((server, _) =>
    {
        var potion = server.Players[1].Role.Bag[1]! with { Count = 1 };
        var piece = new Goods(Realm.Role.FirstWeapon(1));
        foreach (var player in server.Players.Values) player.Give(piece.Times(player.Role.Bag.FreePlaces));
        return Enumerable.Range(0, WarmUpSaves + (int)Seconds).Select(_ => TimeOfSave()).ToList().Skip(WarmUpSaves).Order().ElementAt((int)Seconds / 2);

        double TimeOfSave()
        {
            foreach (var player in server.Players.Values) player.Exchange([potion], [Money.Gold(1)]);
            server.Store.Writer!.Wait();
            double longest = Time(server.Store.Save);
            while (server.Store.IsSaving) longest = Math.Max(longest, Time(() => server.Store.Continue()));
            return longest;
        }

        static double Time(Action call)
        {
            long start = Stopwatch.GetTimestamp();
            call();
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
    });

    static double WithPlayers(Func<Server, List<Action>, double> measure)
    {
        string data = Directory.CreateTempSubdirectory("qinglan-bench-").FullName;
        try
        {
            using var server = new Server(new(Data: data) { Content = Showcase.BuiltContent.Folder });
            var walkers = Enumerable.Range(1, Players).Select(id => Enter(server, (uint)id)).ToList();
            server.Step();
            server.Store.Flush();
            return measure(server, walkers);
        }
        finally
        {
            Directory.Delete(data, recursive: true);
        }
    }

    static double Cores(Server server, List<Action> walkers)
    {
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
        server.Accounts.All.Add(account);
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
