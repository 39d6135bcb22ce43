/*
 * Checks the way into the realm, from the login port through the queue and the role list into the
 * world, and the reasons for which a link is refused or closed. Login walks the usual path: it
 * asks at the login port, takes the ticket and the game port from the answer, and enters there
 * with a second link. The static helpers build the requests and read the answers. Tests that need
 * other settings dispose of the server and put a new one in its field, which Dispose then cleans
 * up. Time passes through Step, so limits of minutes are tested without waiting.
 */
using static Rules.eG2CType;

namespace RealmTests;

public class LoginTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("realm-test-").FullName;
    Server server;

    public LoginTests() => server = new(new(Data: folder));

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void New_player_gets_a_role_and_finds_it_again()
    {
        var visitor = Login("mei");
        Assert.Equal(0, Roles(visitor));

        visitor.Send(Create("青岚"));
        Assert.Equal([GSNotifyRoleID, G2C_EnterGameRet, G2C_RoleInfo, G2C_RoleChangeScene], Ids(visitor).Take(4));

        // The second server shares nothing with the first but the folder, so the role it lists
        // must have been saved there and loaded again.
        server.Dispose();
        server = new(new(Data: folder));
        visitor = Login("mei");
        Assert.Equal(1, Roles(visitor));
        visitor.Send(new FrameWriter(eC2GType.C2G_GCSelectRoleEnter).U32(10001));
        var messages = visitor.Read();
        Assert.Equal([G2C_EnterGameRet, G2C_RoleInfo, G2C_RoleChangeScene], messages.Take(3).Select(m => m.Id));
        Assert.Equal((332, 24), (messages[1].Body.Length, messages[2].Body.Length));
        Assert.Equal((32, 54), (BitConverter.ToInt32(messages[2].Body, 12), BitConverter.ToInt32(messages[2].Body, 20)));
    }

    /// <summary>
    /// The seven Chinese characters take 21 bytes in UTF-8, one more than the field of 20. U+200B
    /// and U+3164 cannot be seen, so such a name would look like plain "mei". The name "mei" itself
    /// gets a code of its own because the first visitor has taken it.
    /// </summary>
    [Theory]
    [InlineData("", -99999567)]
    [InlineData("七个汉字太长了", -99999567)]
    [InlineData("[ff0000]gm", -99999567)]
    [InlineData("1", -99999567)]
    [InlineData("mei\u200B", -99999567)]
    [InlineData("mei\u3164", -99999567)]
    [InlineData("3_90200001", -99999567)]
    [InlineData("mei", -99999662)]
    [InlineData("lan", 0)]
    public void Names_are_judged(string name, int verdict)
    {
        Login("first").Send(Create("mei"));
        var visitor = Login("second");
        // Takes the role list out of the way, so that the answer to the name is the single message
        // left.
        visitor.Read();
        visitor.Send(new FrameWriter(eC2GType.C2G_AskCreateRoleCheckName).Text(name, 20));
        var (id, body) = Assert.Single(visitor.Read());
        Assert.Equal(G2C_ErrorMssage, id);
        Assert.Equal((305, verdict), (BitConverter.ToInt32(body), BitConverter.ToInt32(body, 4)));
    }

    /// <summary>
    /// Each row departs in one value from what Create sends (career 1, sex 0, coat 0), so the
    /// refusal is due to that value.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(4, 0, 0)]
    [InlineData(1, 2, 0)]
    [InlineData(1, 0, 10110399)]
    public void Only_what_the_stage_offers_is_created(int career, byte sex, uint coat)
    {
        var visitor = Login("first");
        visitor.Send(new FrameWriter(eC2GType.C2G_CreateRole).I32(career).U8(sex).Text("mei", 20).U8(1).U16(1).U16(1).U32(coat));
        Assert.Empty(server.Accounts.Roles);
    }

    [Fact]
    public void Without_its_ticket_nobody_comes_in()
    {
        Login("mei");
        var thief = new Visitor(server, server.GamePort);
        // Account 1 exists, as the login above has made it, so the ticket is the one thing that is
        // wrong.
        thief.Send(Enter(1, "guessed"));
        var (id, body) = Assert.Single(thief.Read());
        Assert.Equal(G2C_EnterGameRet, id);
        Assert.True(BitConverter.ToInt32(body, 36) < 0);
        // The refused link stays without an account: its request to create a role is answered with
        // an error and nothing else.
        thief.Send(Create("thief"));
        Assert.Equal([G2C_ErrorMssage], Ids(thief));
    }

    /// <summary>
    /// Version 4 is below the least version of 5. The outcast has the right sign and version, so
    /// the ban alone keeps it out; the closed realm likewise refuses a player with nothing else
    /// wrong.
    /// </summary>
    [Theory]
    [InlineData("", 5, false, -1)]
    [InlineData("outcast", 5, false, -2)]
    [InlineData("stranger", 5, false, -3)]
    [InlineData("mei", 4, false, -4)]
    [InlineData("mei", 5, true, -5)]
    public void The_door_says_why_it_stays_closed(string name, uint version, bool closed, int reason)
    {
        server.Dispose();
        server = new(new() { LeastVersion = 5, Closed = closed });
        foreach (string known in (string[])["mei", "outcast"]) server.Accounts.Add(known, "secret").Sign = "proof";
        server.Accounts.Find("outcast")!.Banned = true;
        var door = new Visitor(server, server.LoginPort);
        door.Send(Ask(name, "proof", version));
        Assert.Equal(reason, BitConverter.ToInt32(Assert.Single(door.Read()).Body));
    }

    [Fact]
    public void Whoever_comes_to_a_full_world_waits_for_a_place()
    {
        server.Dispose();
        server = new(new() { MostPlayers = 1 });
        var first = Login("first");
        // The first visitor has no role yet, but already takes the one place.
        Assert.Equal([GS_RoleList], Ids(first));
        var second = Login("second");
        var third = Login("third");
        Assert.Equal([GS_QueueInformation], Ids(second).Distinct());
        // The last queue message tells how many wait ahead: one for the third visitor, and 0 once
        // the second has gone in.
        Assert.Equal(1, BitConverter.ToInt32(third.Read()[^1].Body));
        // Whoever waits cannot slip past the queue by creating a role.
        second.Send(Create("pusher"));
        Assert.Equal([G2C_ErrorMssage], Ids(second));

        first.Leave();
        // Places are handed on as time passes, not at the moment of leaving, so a step is needed
        // here.
        server.Step(1.1);
        Assert.Equal([GS_RoleList], Ids(second));
        Assert.Equal(0, BitConverter.ToInt32(third.Read()[^1].Body));
    }

    [Fact]
    public void In_a_full_world_whoever_does_not_play_makes_room_and_nobody_comes_back_past_the_others()
    {
        server.Dispose();
        server = new(new() { MostPlayers = 2 });
        var player = Login("mei");
        player.Send(Create("mei"));
        // Kept aside because each later Login overwrites lastTicket.
        string ticket = lastTicket;
        var idle = Login("idle");
        idle.Read();
        var waiting = Login("waiting");
        // The idle visitor stays at the role list. At 290 seconds it still holds its place and at
        // 310 it has lost it to the one who waits, while the player with a role in the world is
        // left alone.
        server.Step(290);
        Assert.False(idle.SentAway);
        Assert.DoesNotContain(GS_RoleList, Ids(waiting));
        server.Step(20);
        Assert.Contains(G2C_EnterGameRet, Ids(idle));
        Assert.Contains(GS_RoleList, Ids(waiting));
        Assert.Equal((true, false), (idle.SentAway, player.SentAway));

        player.Leave();
        Login("next");
        // After 121 seconds the place of the player who left is no longer held for them. The old
        // ticket then brings just the entry answer, without the role and scene messages.
        server.Step(121);
        var late = new Visitor(server, server.GamePort);
        late.Send(Enter(1, ticket, 10001));
        Assert.Equal([G2C_EnterGameRet], Ids(late));
    }

    /// <summary>
    /// One account has one link: the second login tells the first link why it ends and then closes
    /// it.
    /// </summary>
    [Fact]
    public void Who_logs_in_last_stays()
    {
        var first = Login("mei");
        first.Read();
        var second = Login("mei");
        Assert.Equal([G2C_NotifyKickout], Ids(first));
        Assert.True(first.SentAway);
        Assert.False(second.SentAway);
    }

    [Fact]
    public void Lost_link_leads_straight_back_into_the_world()
    {
        var visitor = Login("mei");
        visitor.Send(Create("mei"));
        visitor.Leave();
        server.Step();
        var back = new Visitor(server, server.GamePort);
        // Naming the role in the login request skips the role list, so the player is back in the
        // world with one message.
        back.Send(Enter(1, lastTicket, 10001));
        Assert.Equal([G2C_EnterGameRet, G2C_RoleInfo, G2C_RoleChangeScene], Ids(back).Take(3));
    }

    [Fact]
    public void Entering_again_renews_nothing()
    {
        var visitor = Login("mei");
        visitor.Send(Create("mei"));
        var player = server.Players[10001];
        // Three ways to ask for a role while already playing: select it, log in with it, and
        // create another. None may replace the player or add a second one.
        visitor.Send(new FrameWriter(eC2GType.C2G_GCSelectRoleEnter).U32(10001));
        visitor.Send(Enter(1, lastTicket, 10001));
        visitor.Send(Create("lan"));
        Assert.Same(player, Assert.Single(server.Players.Values));

        // Uses up or starts three limits: the pace of requests, a rest of 30 seconds, and the
        // right to speak. The loop ends at the first refusal, so nothing is left of that
        // allowance.
        Assert.True(player.Role.Pace.Allows(server.Timers.Now, 4));
        player.Role.Rests.Begin(1, server.Timers.Now, 30, 0);
        while (player.MaySpeak()) { }
        new Visitor(server, server.GamePort).Send(Enter(1, lastTicket, 10001));
        // Looked up again by its id, so the limits are checked on whichever player the new link
        // has led to. No time has passed, so a limit that now allows something must have been
        // reset.
        Assert.False(server.Players[10001].Role.Rests.Allows(1, server.Timers.Now, chained: false));
        Assert.False(server.Players[10001].Role.Pace.Allows(server.Timers.Now, 1));
        Assert.False(server.Players[10001].MaySpeak());
    }

    [Fact]
    public void Whoever_enters_without_end_has_to_wait()
    {
        Login("mei").Send(Create("mei"));
        // The same ticket serves again and again, so it is the count that stops the tenth entry,
        // not a spent ticket. The login port refuses the account too, and six seconds later one
        // entry is allowed again.
        for (int i = 0; i < 9; i++) Assert.True(ComesIn());
        Assert.False(ComesIn());
        var door = new Visitor(server, server.LoginPort);
        door.Send(Ask("mei", server.Accounts.Find("mei")!.Sign = "proof"));
        Assert.Equal((int)LoginRefusal.TooOften, BitConverter.ToInt32(Assert.Single(door.Read()).Body));
        server.Step(6);
        Assert.True(ComesIn());

        bool ComesIn()
        {
            var visitor = new Visitor(server, server.GamePort);
            visitor.Send(Enter(1, lastTicket, 10001));
            return Ids(visitor).Contains(G2C_RoleInfo);
        }
    }

    /// <summary>
    /// A ping does not count as logging in: after 61 seconds the link without a login is closed,
    /// and the one with a login stays.
    /// </summary>
    [Fact]
    public void A_link_that_never_logs_in_is_closed()
    {
        var (player, idle) = (Login("mei"), new Visitor(server, server.GamePort));
        idle.Send(new(eC2GType.C2G_Ping));
        server.Step(61);
        Assert.Equal((false, true), (player.SentAway, idle.SentAway));
    }

    [Fact]
    public void Unknown_requests_do_not_fill_the_log()
    {
        var log = new List<string>();
        using var logging = new Server(new() { Log = log.Add });
        // At least one line must appear, so that the trouble can be seen, but 500 requests may not
        // write 500 lines.
        new Visitor(logging, logging.GamePort).SendMany(new((eC2GType)60_000), 500);
        Assert.InRange(log.Count, 1, 50);
    }

    [Fact]
    public void Pings_keep_time_however_often_a_link_logs_in()
    {
        var visitor = Login("mei");
        // A second login on the same link must not start a second timer. In eleven steps of one
        // second, one timer gives two pings five seconds apart; two timers would give more.
        visitor.Send(Enter(1, lastTicket));
        visitor.Read();
        for (int i = 0; i < 11; i++) server.Step(1);
        var times = visitor.Read().Select(m => BitConverter.ToUInt32(m.Body)).ToList();
        Assert.Equal(2, times.Count);
        Assert.Equal(5u, times[1] - times[0]);
    }

    [Theory]
    [InlineData("0000")]                       // an empty stream
    [InlineData("0400DEADBEEF")]               // no valid stream
    [InlineData("0B00789C6360606000000004000100")] // a stream with four zero bytes
    [InlineData("0A0078BB0000000163600000")]   // a stream that needs a dictionary
    public void Nonsense_ends_the_connection(string bytes)
    {
        // A proper login comes first, so the link ends because of these bytes and not for want of
        // a login.
        var visitor = Login("mei");
        visitor.SendBytes(Convert.FromHexString(bytes));
        Assert.True(visitor.SentAway);
    }

    [Fact]
    public void Repeated_frame_ends_the_connection()
    {
        var visitor = Login("mei");
        visitor.Send(new(eC2GType.C2G_Ping));
        Assert.False(visitor.SentAway);
        // The number goes up with each frame sent. One step back gives the next frame a number
        // that the realm has already seen.
        visitor.Number--;
        visitor.Send(new(eC2GType.C2G_Ping));
        Assert.True(visitor.SentAway);
    }

    string lastTicket = "";

    /// <summary>
    /// Logs in by name and gives the link on the game port, with its messages still unread. An
    /// unknown name gets a new account and a known one is used again, which lets a test log in
    /// twice as the same player.
    /// </summary>
    Visitor Login(string name)
    {
        var door = new Visitor(server, server.LoginPort);
        var account = server.Accounts.Find(name) ?? server.Accounts.Add(name, "secret");
        door.Send(Ask(name, account.Sign = "proof"));
        var (id, body) = Assert.Single(door.Read());
        Assert.Equal(GS_GSNotifyReplyLoginRet, id);
        door.Leave();

        // The answer holds the account id at byte 0, the ticket in 64 bytes from byte 4, padded
        // with zeros, and the game port at byte 132.
        lastTicket = System.Text.Encoding.ASCII.GetString(body, 4, 64).TrimEnd('\0');
        var visitor = new Visitor(server, BitConverter.ToInt32(body, 132));
        visitor.Send(Enter(BitConverter.ToInt32(body), lastTicket));
        return visitor;
    }

    static FrameWriter Ask(string name, string sign, uint version = 1) =>
        new FrameWriter(eC2GType.C2LS_LoginReq).Text(name, 32).I32(9999).U32(1).U32(version).Text(sign, 32);

    /// <summary>
    /// A role of 0 means none: the flag before it is then false and the realm answers with the role
    /// list.
    /// </summary>
    static FrameWriter Enter(int account, string ticket, uint role = 0) => new FrameWriter(eC2GType.C2G_Login)
        .Text("", 32).I32(9999).U32(1).I32(account).Text("device", 64).Text(ticket, 64).Bool(role != 0).U32(role);

    static FrameWriter Create(string name) => new FrameWriter(eC2GType.C2G_CreateRole)
        .I32(1).U8(0).Text(name, 20).U8(1).U16(1).U16(1).U32(0);

    /// <summary>
    /// Reads the role list and gives its count of roles. It also takes over the frame number from
    /// byte 8, so the frames sent afterwards go on from there.
    /// </summary>
    static int Roles(Visitor visitor)
    {
        var (id, body) = Assert.Single(visitor.Read());
        Assert.Equal(GS_RoleList, id);
        visitor.Number = BitConverter.ToUInt32(body, 8);
        return BitConverter.ToInt32(body, 12);
    }

    /// <summary>
    /// Reading takes the messages away, so each call shows just what has come since the last one.
    /// </summary>
    static IEnumerable<eG2CType> Ids(Visitor visitor) => visitor.Read().Select(m => m.Id);
}
