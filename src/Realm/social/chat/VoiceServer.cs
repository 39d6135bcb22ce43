using System.Buffers.Binary;
using System.Text.RegularExpressions;

namespace Realm;

/// <summary>
/// Keeps the recordings of voice messages for as long as there is room, and hands them out. The clients' frames carry no ticket. So a connection
/// belongs to the first role that it names, if that role is playing from the same address. It may store new clips of this role, and fetch clips from
/// lines that the role was sent.
/// </summary>
sealed partial class VoiceServer(Server server)
{
    public const int MostBytes = 8 << 20, MostClips = 2000;
    /// <summary>How many connections a player may have. A client that starts again may connect before the end of its earlier connection is
    /// noticed.</summary>
    const int LinksOfPlayer = 2;
    /// <summary>How many clips each role may fetch. These are the last ones that it was sent.</summary>
    const int MostHeard = 200;
    /// <summary>How many chunks of a connection may wait to be handled. The longest clip has 32, so a client that sends this many only wants to fill
    /// the memory.</summary>
    const int MostWaiting = 500;
    /// <summary>How many seconds a client's clock may be wrong.</summary>
    const int ClockTolerance = 30;

    readonly Dictionary<string, byte[]> clips = [];
    readonly Queue<string> oldestFirst = [];
    /// <summary>The names of the clips that each role may fetch.</summary>
    readonly Dictionary<uint, Queue<string>> heard = [];
    /// <summary>The connected clients, the oldest first.</summary>
    readonly List<Caller> callers = [];
    int bytes;

    [GeneratedRegex("<v_(?<clip>(?<role>[0-9]+)_[0-9]+)_[0-9]+>")]
    private static partial Regex VoiceTag { get; }

    public void Serve(Link link)
    {
        int room = LinksOfPlayer * server.Players.Values.Count(player => PlaysFrom(player, link));
        if (room == 0)
        {
            link.Close();
            return;
        }
        // A client that has crashed leaves its connections open, so those of roles that no longer play are closed.
        foreach (var left in callers.FindAll(known => known.Role is { } role && PlayerOf(role, known.Link) is null)) Drop(left);
        // A real client names its role as soon as it connects. If too many connections from this address have named none, the oldest of them are
        // closed to make room.
        foreach (var stale in callers.FindAll(known => known.Role is null && Equals(known.Link.Peer, link.Peer)).SkipLast(room - 1)) Drop(stale);
        var caller = new Caller(link);
        callers.Add(caller);
        link.Listen(received =>
        {
            if (Interlocked.Increment(ref caller.Waiting) > MostWaiting) link.Close();
            byte[] copy = received.ToArray();
            server.Post(() => Receive(caller, copy), caller.Line);
        }, _ => server.Post(() => Drop(caller), caller.Line));
    }

    public void CloseAll()
    {
        foreach (var caller in callers.ToArray()) Drop(caller);
    }

    /// <summary>Lets the listener of a chat line fetch the clips in it that the speaker has recorded himself.</summary>
    public void Share(string line, Player speaker, Player listener)
    {
        if (listener.Resident is not null) return;
        foreach (var tag in VoiceTag.Matches(line).Where(tag => tag.Groups["role"].Value == $"{speaker.Role.Id}"))
        {
            if (!heard.TryGetValue(listener.Role.Id, out var names)) heard[listener.Role.Id] = names = [];
            names.Enqueue(tag.Groups["clip"].Value);
            if (names.Count > MostHeard) names.Dequeue();
        }
    }

    public byte[]? Find(string name) => clips.GetValueOrDefault(name);

    public void Keep(string name, byte[] clip)
    {
        if (!clips.TryAdd(name, clip)) return;
        oldestFirst.Enqueue(name);
        bytes += clip.Length;
        while ((bytes > MostBytes || clips.Count > MostClips) && clips.Remove(oldestFirst.Dequeue(), out byte[]? dropped))
            bytes -= dropped.Length;
    }

    void Drop(Caller caller)
    {
        callers.Remove(caller);
        caller.Link.Close();
    }

    void Receive(Caller caller, byte[] received)
    {
        Interlocked.Decrement(ref caller.Waiting);
        if (callers.Contains(caller) && (!caller.Link.Open || !caller.Frames.Cut(received, frame => Answer(caller, frame)))) Drop(caller);
    }

    void Answer(Caller caller, byte[] frame)
    {
        var r = new FrameReader(frame.AsSpan(VoiceFrames.HeadSize));
        string? announced = caller.Announced;
        caller.Announced = null;
        switch (VoiceFrames.IdOf(frame))
        {
            case VoiceFrames.Login:
                var (role, length, name) = (r.I64(), r.I32(), r.Text(VoiceFrames.NameWidth));
                if (r.Short || !Admit(caller, role)) return;
                if (length == 0) caller.Link.Send(File(name, ClipFor((uint)role, name)));
                else if (IsRecordedNow(name, role)) caller.Announced = name;
                break;
            case VoiceFrames.Upload when announced is not null:
                int size = r.I32();
                if (size is > 0 and <= VoiceFrames.LongestClip && size == r.Left) Keep(announced, r.Bytes(size));
                break;
        }
    }

    bool Admit(Caller caller, long role)
    {
        if (role != (uint)role || role != (caller.Role ?? role)) return false;
        if (PlayerOf(role, caller.Link) is not { } player) return false;
        caller.Role = role;
        foreach (var stale in callers.FindAll(known => known.Role == role).SkipLast(LinksOfPlayer)) Drop(stale);
        return player.Role.Limit<Pace>().Frames.TryTake(server.Timers.Now);
    }

    /// <summary>Returns a clip. It is empty if the clip is no longer kept, or if the role was never sent a line with it.</summary>
    byte[] ClipFor(uint role, string name) => heard.GetValueOrDefault(role)?.Contains(name) == true ? Find(name) ?? [] : [];

    /// <summary>True if the clip belongs to this role and was recorded now. Its name consists of the role and the time, and nobody may use up the
    /// names of later clips.</summary>
    bool IsRecordedNow(string name, long role) => name.Split('_') is [var owner, var time] && owner == $"{role}"
        && uint.TryParse(time, out uint recorded) && Math.Abs((long)recorded - server.UnixTime) <= ClockTolerance;

    /// <summary>Returns the player of this role; null if he is not playing, or not from the address of this connection.</summary>
    Player? PlayerOf(long role, Link link) => server.Players.GetValueOrDefault((uint)role) is { } player && PlaysFrom(player, link) ? player : null;

    static bool PlaysFrom(Player player, Link link) => Equals(player.Session?.Peer, link.Peer);

    static byte[] File(string name, byte[] clip)
    {
        var body = new byte[VoiceFrames.NameWidth + sizeof(int) + clip.Length];
        System.Text.Encoding.UTF8.TryGetBytes(name, body.AsSpan(0, VoiceFrames.NameWidth), out _);
        BinaryPrimitives.WriteInt32LittleEndian(body.AsSpan(VoiceFrames.NameWidth), clip.Length);
        clip.CopyTo(body, VoiceFrames.NameWidth + sizeof(int));
        return VoiceFrames.Of(VoiceFrames.File, body);
    }

    sealed class Pace
    {
        public Allowance Frames { get; } = new(most: 20, secondsEach: 0.5);
    }

    sealed class Caller(Link link)
    {
        /// <summary>How many chunks have arrived and are not handled yet.</summary>
        public int Waiting;

        public Link Link => link;
        public Arrivals.Line Line { get; } = new();
        public VoiceFrames Frames { get; } = new();
        public long? Role { get; set; }
        /// <summary>The name of the clip that will follow in the next frame; null if none was announced.</summary>
        public string? Announced { get; set; }
    }
}
