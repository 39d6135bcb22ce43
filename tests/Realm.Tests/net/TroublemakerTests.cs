/*
 * Sets one badly behaved client beside a well-behaved one and checks that the realm still serves
 * the latter. The theory sends one kind of trouble per case, lets the world take a step, and then
 * asks a question on the good link. Two further tests look at the sharing of scarce things: places
 * for links, and working time, which Arrivals divides among its lines. The server keeps its data
 * in a temporary folder that Dispose deletes after the server has let go of it.
 */
using static Rules.eG2CType;

namespace RealmTests;

/// <summary>Tests that the other players can play on whatever one client does.</summary>
public sealed class TroublemakerTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("realm-test-").FullName;
    readonly Server server;

    public TroublemakerTests() => server = new(new(Data: folder));

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Theory]
    [InlineData("garbage", true)]
    [InlineData("garbage on the login link", true)]
    [InlineData("random requests", false)]
    [InlineData("a flood", true)]
    [InlineData("a few that unpack to much", true)]
    [InlineData("one that unpacks to much, before the log-in", true)]
    [InlineData("half a frame and a cut", false)]
    public void Others_play_on(string trouble, bool sentAway)
    {
        var (good, bad) = (Enter(1, "mei"), Enter(2, "lan"));
        // The fixed seed gives the same noise on each run, so a failure can be repeated.
        var random = new Random(7);
        switch (trouble)
        {
            case "garbage":
                // The first two bytes announce a frame of 30 bytes, and what follows is noise.
                bad.SendBytes([30, 0, .. Noise(3000)]);
                break;
            case "garbage on the login link":
                bad = new(server, server.LoginPort);
                bad.SendBytes([0, 0, 3, 1, 0, 0, .. Noise(3000)]);
                break;
            case "random requests":
                // Each known request is sent with 0, 12, 24, 36 and 48 bytes of noise. The frames
                // themselves are sound, so the link must survive; a logout is left out, as it asks
                // for the link to end.
                foreach (var request in Enum.GetValues<eC2GType>().Except([eC2GType.C2G_Logout]))
                    for (int size = 0; size < 60; size += 12) bad.Send(new FrameWriter(request).Bytes(Noise(size)));
                break;
            case "a flood":
                bad.SendMany(new FrameWriter(eC2GType.C2G_Ping), 5000);
                break;
            case "a few that unpack to much":
                // Zeros pack into very little, but 50 such frames unpack to 3,000,000 bytes, so
                // the realm must count what comes out and not just what comes in.
                bad.SendMany(new FrameWriter(eC2GType.C2G_Ping).Bytes(new byte[60_000]), 50);
                break;
            case "one that unpacks to much, before the log-in":
                bad = new(server, server.GamePort);
                // Before the log-in a single such frame is enough to be sent away.
                bad.Send(new FrameWriter(eC2GType.C2G_Ping).Bytes(new byte[60_000]));
                break;
            case "half a frame and a cut":
                // Announces 200 bytes, brings one and leaves. The client ends the link itself, so
                // it does not count as sent away.
                bad.SendBytes([200, 0, 120]);
                bad.Leave();
                break;
        }
        server.Step();
        Assert.Equal(sentAway, bad.SentAway);
        Assert.False(good.SentAway);
        // Clears older messages, so the answer found below belongs to the question asked after the
        // trouble.
        good.Read();
        good.Send(new FrameWriter(eC2GType.C2G_AskCreateRoleCheckName).Text("青岚", 20));
        Assert.Contains(good.Read(), message => message.Id == G2C_ErrorMssage);

        byte[] Noise(int size)
        {
            var bytes = new byte[size];
            random.NextBytes(bytes);
            return bytes;
        }
    }

    [Fact]
    public void Idle_links_make_room_for_others_and_not_those_who_play()
    {
        var player = Enter(1, "mei");
        var idle = Enumerable.Range(0, 1100).Select(_ => new Visitor(server, server.GamePort)).ToList();
        server.Step();
        // The oldest idle link has to go and the newest stays. The player is older than both, so
        // age alone does not decide.
        Assert.Equal((false, true, false), (player.SentAway, idle[0].SentAway, idle[^1].SentAway));
        // Of 1101 links at most 1001 may be left, so at least 100 have been closed.
        Assert.InRange(server.Sessions.Count, 2, 1001);
    }

    [Fact]
    public void Whoever_asks_for_much_waits_longer_than_the_others()
    {
        var (arrivals, greedy, modest, done) = (new Arrivals(), new Arrivals.Line(), new Arrivals.Line(), new List<string>());
        string[] asked = [.. Enumerable.Range(0, 50).Select(number => $"{number}")];
        Ask(asked[..40]);
        arrivals.Add(modest, () => Take("modest"));
        // On a busy machine, the first step can end before it is the modest client's turn.
        while (!done.Contains("modest") && Waits()) arrivals.Work(call => call(), shared: true);
        // Being served last would make 41 entries. At most 40 shows that the modest client passed
        // some of the greedy one's requests, although it asked after all 40.
        Assert.InRange(done.Count, 2, 40);
        done.Remove("modest");
        // The client that has asked for much may be served again, but its waiting requests must come first.
        Thread.Sleep(20);
        // The ten new requests arrive while older ones may still wait. They must not overtake
        // them, so the numbers come out from 0 to 49 in order.
        Ask(asked[40..]);
        while (Waits()) arrivals.Work(call => call(), shared: true);
        Assert.Equal(asked, done);

        // A rest shorter than the most allowed means that there is still work to do, so the loops
        // run until the lines are empty.
        bool Waits() => arrivals.Rest(most: 1) < 1;

        void Ask(string[] some)
        {
            foreach (string what in some) arrivals.Add(greedy, () => Take(what));
        }

        void Take(string what)
        {
            // The condition never holds, so this uses up a millisecond. Each call thus costs time
            // that can be charged to its line.
            SpinWait.SpinUntil(() => false, 1);
            done.Add(what);
        }
    }

    Visitor Enter(uint id, string name) => Visitor.Enter(server, id, name);
}
