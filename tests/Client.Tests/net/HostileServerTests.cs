using System.Reflection;
using System.Text;
using Showcase;

namespace Client.Tests;

/// <summary>Sends messages of every class to a client in the world, with windows open. Their frames are valid, but their contents are hostile. The
/// client may log errors or return to the login scene, but it must go on.</summary>
public class HostileServerTests
{
    const int FramesOfEach = 24, Tries = 600, LargestFrame = 30_000;
    const long MostBytes = 200 << 20;

    static readonly Type[] classes = [.. typeof(ServerMessage).Assembly.GetTypes().Where(type => type.IsDefined(typeof(ServerMessageAttribute)))];
    /// <summary>Each window is open for a part of the message classes.</summary>
    static readonly string[] windows = ["ui_role_new1", "ui_equip", "ui_tips", "ui_map"];
    static readonly byte[] markup = Encoding.UTF8.GetBytes("[ff0000][url=3_1]{9}\n<3_1_a>#999[-][-]");

    public static TheoryData<int> AllShares => [.. Enumerable.Range(0, windows.Length)];

    [Theory]
    [MemberData(nameof(AllShares))]
    public void The_client_goes_on_whatever_the_messages_hold(int share)
    {
        var faults = new List<string>();
        var waiting = new Queue<Type>(classes.Where(type => (int)IdOf(type) % windows.Length == share));
        while (waiting.Count > 0)
        {
            using var game = new Playing(new() { Lenient = true, Rich = true });
            Sample.Find(windows[share])!.Play(game);
            var unknown = new FrameWriter((eG2CType)(60_000 + share)).Bytes(markup);
            game.OnRealm.Send(unknown);
            for (bool inWorld = true; inWorld && waiting.TryDequeue(out var type);)
            {
                string? fault = Attack(game, type);
                if (fault is not null) faults.Add($"{type.Name}: {fault}");
                inWorld = fault is null && Playing.IsInWorld && game.Server.Players.Count > 0;
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>Sends messages of one class to the client. Returns what has gone wrong; null if nothing.</summary>
    static string? Attack(Playing game, Type type)
    {
        // An endless loop can't be stopped. So after two minutes the process ends, and names the class of the message.
        using var watchdog = new System.Threading.Timer(_ => Environment.FailFast($"{type.Name} hangs the client"), null, 120_000, -1);
        var player = game.OnRealm;
        uint[] known = [player.Role.Id, (uint)player.Key, player.Role.Place.Map, .. player.Role.Bag.Stacks.Values.Select(goods => goods.Item).Take(3)];
        long before = GC.GetAllocatedBytesForCurrentThread();
        foreach (var message in Messages(type, known)) player.Send(message);
        try
        {
            game.Wait(0.2f).Await(() => MessageManager.Instance.Waiting().Length == 0 && IsAtRest, patience: 90).Wait(0.2f);
        }
        catch (Trouble)
        {
            return $"the client is stuck in the scene {Scenes.Current}";
        }
        if (Playing.IsInWorld && GC.GetAllocatedBytesForCurrentThread() - before > MostBytes) return "the client allocates without bound";
        return FailsInEveryFrame(game) is { } failure ? $"every frame fails from now on: {failure}" : null;
    }

    static bool IsAtRest => Playing.IsInWorld || Scenes.Current == Constant.CREATE_ROLE_SCENE;

    static string? FailsInEveryFrame(Playing game)
    {
        string? failure = null;
        void Note(LogKind kind, string text, string stack) => failure = kind == LogKind.Exception ? stack : failure;
        Log.Written += Note;
        for (int frame = 0; frame == 0 || frame < 10 && failure is not null; frame++)
        {
            failure = null;
            game.Wait(0);
        }
        Log.Written -= Note;
        return failure;
    }

    /// <summary>Creates messages with random contents. Only those that their class can read to the end are used, as the others never reach the
    /// game.</summary>
    static IEnumerable<FrameWriter> Messages(Type type, uint[] known)
    {
        var random = new Random((int)IdOf(type));
        return Enumerable.Range(0, Tries).Select(attempt => new FrameWriter(IdOf(type)).Bytes(Body(attempt, random, known)))
            .Where(message => ((ServerMessage)Activator.CreateInstance(type)!).TryRead(message.ToFrame())).Take(FramesOfEach);
    }

    static byte[] Body(int attempt, Random random, uint[] known)
    {
        var body = new byte[attempt % 8 < 4 ? LargestFrame : 600];
        if (attempt < 4) Array.Fill(body, (byte)(attempt switch { 0 => 0, 1 => 1, 2 => 127, _ => 255 }));
        else if (attempt == 4) body = [.. body.Select((_, i) => markup[i % markup.Length])];
        else
            for (int at = 0; at < 500; at += random.Next(3) * random.Next(4))
            {
                byte[] value = random.Next(12) switch
                {
                    < 3 => BitConverter.GetBytes(known[at == 0 ? random.Next(2) : random.Next(known.Length)]),
                    < 6 => BitConverter.GetBytes(random.Next(4)),
                    < 8 => [(byte)random.Next(4)],
                    8 => BitConverter.GetBytes(int.MaxValue),
                    9 => BitConverter.GetBytes(-1),
                    10 => BitConverter.GetBytes(random.Next()),
                    _ => markup,
                };
                value.CopyTo(body, at);
                at += value.Length;
            }
        return body;
    }

    static eG2CType IdOf(Type type) => type.GetCustomAttribute<ServerMessageAttribute>()!.Id;
}
