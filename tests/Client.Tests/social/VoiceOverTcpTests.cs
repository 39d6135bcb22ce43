/*
 * Runs a real server on loopback and sends voice clips to it over TCP, to check who may fetch a
 * clip and which connections the server closes. Each Talker holds a game link and a voice link
 * from an address of its own. A clip is first uploaded on the voice link, then assigned to its
 * listener by a chat message on the game side, and only then fetched, so these steps must keep
 * their order.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using Qinglan;
using Realm;
using Showcase;

namespace Client.Tests;

public sealed class VoiceOverTcpTests
{
    static readonly TimeSpan Limit = TimeSpan.FromSeconds(60);

    [Fact]
    public void A_whispered_clip_reaches_its_listener_and_nobody_else()
    {
        // Port 0 lets the system pick free ports, which the talkers then read from the server.
        using var server = new Server(new(LoginPort: 0, GamePort: 0, WebPort: 0) { Content = BuiltContent.Folder });
        server.Open();
        using Talker speaker = new(server, 1), listener = new(server, 2), stranger = new(server, 3);
        byte[] clip = new byte[VoiceFrames.LongestClip];
        new Random(1).NextBytes(clip);
        string name = $"{speaker.Id}_{server.UnixTime}";

        // The announcement gives the length and name of the clip, and the next message carries its
        // bytes.
        speaker.Voice.Send(new LoginVoice(speaker.Id, clip.Length, name).ToBytes());
        speaker.Voice.Send(new SendVoiceFile(clip).ToBytes());
        // Sending returns before the server has read the bytes, so the chat message has to wait
        // until the clip can be found.
        Await(server, () => server.Service<VoiceServer>().Find(name) is not null);
        // The stranger's message names the clip too, but the clip does not belong to him.
        server.Ask(() => ChatRequests.Speak(speaker.Player, ChatChannel.Whisper, listener.Player.Role.Name, $"<v_{name}_10>"));
        server.Ask(() => ChatRequests.Speak(stranger.Player, ChatChannel.Nearby, "", $"<v_{name}_10>"));

        Assert.Equal(clip, listener.Fetch(name));
        // Connections that name no player replace each other. They must not replace the listener's connection, which comes from the same address.
        var idle = listener.Idle(5);
        Await(server, () => !idle[0].Open);
        Assert.Equal(clip, listener.Fetch(name));
        // The stranger uses the listener's ID from another address, so he must get no answer.
        stranger.Voice.Send(new LoginVoice(listener.Id, 0, name).ToBytes());
        // A refusal still arrives as a frame, but with an empty clip. Without that frame, Fetch
        // would fail at its time limit.
        Assert.Empty(stranger.Fetch(name));

        // The speaker has left the game, but his connection for voices is still open.
        speaker.Leave();
        Await(server, () => !server.Players.ContainsKey(speaker.Id));
        listener.Idle(1);
        Await(server, () => !speaker.Voice.Open);
    }

    /// <summary>
    /// Polls through server.Ask until the condition holds and fails the test after Limit, as the
    /// effects of network traffic come at no fixed moment.
    /// </summary>
    static void Await(Server server, Func<bool> done) => Assert.True(SpinWait.SpinUntil(() => server.Ask(done), Limit));

    /// <summary>A player who connects from an address of his own.</summary>
    sealed class Talker : IDisposable
    {
        /// <summary>
        /// Filled by the callback of the voice link and emptied by Fetch, which blocks until a
        /// frame has come.
        /// </summary>
        readonly BlockingCollection<byte[]> frames = [];
        readonly IPAddress address;
        readonly Link game;
        readonly Server server;

        public Talker(Server server, byte number)
        {
            this.server = server;
            address = new([127, 0, 0, number]);
            game = Dial(server.GamePort);
            game.Listen(_ => { }, _ => { });
            // The session must exist before Single looks for it below.
            Await(server, () => server.Sessions.Any(IsHis));
            Player = server.Ask(() =>
            {
                var session = server.Sessions.Single(IsHis);
                // Account and role are put in place directly, so no login messages are needed. The
                // role's ID equals the last number of the address.
                session.Account = new() { Id = number, Name = $"player{number}" };
                session.Account.Roles.Add(new() { Id = number, Name = $"侠{number}", Career = 1, Sex = 1, Level = 20 });
                server.Accounts.All.Add(session.Account);
                Realm.Player.Enter(session, session.Account.Roles[0]);
                return session.Player!;
            });
            Voice = Dial(server.VoicePort);
            // TCP keeps no message borders, so the cutter gathers the bytes and hands over whole
            // frames. It belongs to this one connection.
            var cutter = new VoiceFrames();
            Voice.Listen(bytes => cutter.Cut(bytes, frames.Add), _ => { });
        }

        public Realm.Player Player { get; }
        public Link Voice { get; }
        public uint Id => Player.Role.Id;

        public byte[] Fetch(string name)
        {
            // A length of 0 asks for the named clip, where a positive one announces an upload.
            Voice.Send(new LoginVoice(Id, 0, name).ToBytes());
            Assert.True(frames.TryTake(out var frame, Limit));
            return NSVoiceFile.Read(frame)!.Clip;
        }

        public List<TcpLink> Idle(int count)
        {
            List<TcpLink> links = [.. Enumerable.Range(0, count).Select(_ => Dial(server.VoicePort))];
            links.ForEach(static link => link.Listen(_ => { }, _ => { }));
            return links;
        }

        public void Leave() => game.Close();

        public void Dispose()
        {
            Voice.Close();
            Leave();
        }

        /// <summary>
        /// The server may see an IPv4 peer in its IPv6 form, so the address is mapped back before
        /// it is compared.
        /// </summary>
        bool IsHis(Session session) => address.Equals(session.Peer?.MapToIPv4());

        TcpLink Dial(int port)
        {
            var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
            // Binding before connecting sets the source address, by which the server tells the
            // talkers apart.
            socket.Bind(new IPEndPoint(address, 0));
            socket.Connect(IPAddress.Loopback, port);
            return new(socket);
        }
    }
}
