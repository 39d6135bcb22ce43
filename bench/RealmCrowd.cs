using System.Diagnostics;
using Realm;

namespace Bench;

/// <summary>What all residents and two hundred players on one map cost the realm, as a multiple of what a <see cref="PlainRealm"/> costs at that
/// moment. Half of the players walk about in one place, where all see each other; the others hunt.</summary>
static class RealmCrowd
{
    const int Players = 200, StepsPerSecond = 60, WalksPerSecond = 4, WarmUpSaves = 10, Saves = 20, Seconds = 10;
    const uint Swing = 101001001;

    public static double Measure() => WithPlayers(Work);

    /// <summary>
    /// For how long saving holds up a single step at most, as a multiple of a plain save. This is the worst case: every player has a full bag, and
    /// both his bag and his purse have changed. For each step only the best of many saves counts, as other programs disturb the others.
    /// </summary>
    public static double LongestSave() => WithPlayers((server, _) =>
    {
        var potion = server.Players[1].Role.Bag[1]! with { Count = 1 };
        var piece = new Goods(Realm.Role.FirstWeapon(1));
        foreach (var player in server.Players.Values) player.Give(piece.Times(player.Role.Bag.FreePlaces));
        for (int i = 0; i < WarmUpSaves; i++) Save();
        var (ours, bare, plain) = (Save(), double.MaxValue, new PlainRealm());
        for (int i = 0; i < Saves; i++)
        {
            ours = [.. ours.Zip(Save(), Math.Min)];
            bare = Math.Min(bare, Time(plain.Save));
        }
        Console.WriteLine($"  {ours.Max():0.00} ms to {bare:0.00} ms");
        return ours.Max() / bare;

        // The times of the steps of a save. Each save has the same steps, so they can be compared.
        List<double> Save()
        {
            foreach (var player in server.Players.Values) player.Exchange([potion], [Money.Gold(1)]);
            server.Store.Writer!.Wait();
            List<double> steps = [Time(server.Store.Save)];
            while (server.Store.IsSaving) steps.Add(Time(() => server.Store.Continue()));
            return steps;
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

    static double Work(Server server, List<Action> walkers)
    {
        var plain = new PlainRealm();
        plain.Step();
        double ours = 0, bare = 0;
        for (int i = 0; i < Seconds * StepsPerSecond; i++)
        {
            bool walks = i % (StepsPerSecond / WalksPerSecond) == 0;
            ours += Cost(() =>
            {
                if (walks) walkers.ForEach(walk => walk());
                server.Step(1.0 / StepsPerSecond);
            });
            bare += Cost(plain.Step);
        }
        if (server.Players.Count != Players) throw new InvalidOperationException("Players were sent away");
        if (server.Players.Values.All(player => player.Role is { Level: 1, Exp: 0 })) throw new InvalidOperationException("Nobody has won a fight");
        Console.WriteLine($"  {ours / Seconds:0.00} cores to {bare / Seconds:0.000}");
        return ours / bare;

        // Processor time in seconds, so that other programs do not count.
        static double Cost(Action call)
        {
            var before = Environment.CpuUsage.TotalTime;
            call();
            return (Environment.CpuUsage.TotalTime - before).TotalSeconds;
        }
    }

    /// <returns>What the player does from time to time: he takes a step to and fro, or strikes a monster.</returns>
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
