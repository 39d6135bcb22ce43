using System.Buffers.Binary;

namespace Realm;

/// <summary>
/// Keeps the recordings that chat lines name, for as long as there is room, and hands them out. Its frames carry no
/// ticket: it serves a link that names a role who is in the world, and lets it store only new clips under that role's id.
/// </summary>
sealed class VoiceServer(Server server)
{
    public const int MostBytes = 8 << 20, MostClips = 2000;
    const int MostLinks = 1000;

    readonly Dictionary<string, byte[]> clips = [];
    readonly Queue<string> oldestFirst = [];
    readonly HashSet<Caller> callers = [];
    int bytes;

    public void Serve(Link link)
    {
        if (callers.Count >= MostLinks)
        {
            link.Close();
            return;
        }
        var caller = new Caller(link);
        callers.Add(caller);
        link.Listen(received =>
        {
            byte[] copy = received.ToArray();
            server.Post(() => Receive(caller, copy));
        }, _ => server.Post(() => Drop(caller)));
    }

    public void CloseAll()
    {
        foreach (var caller in callers.ToArray()) Drop(caller);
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
        if (callers.Contains(caller) && !caller.Frames.Cut(received, frame => Answer(caller, frame))) Drop(caller);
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
                if (r.Short || role != (uint)role || !server.Players.ContainsKey((uint)role) || !caller.Pace.TryTake(server.Timers.Now)) return;
                if (length == 0) caller.Link.Send(File(name, Find(name) ?? []));
                else if (name.StartsWith($"{role}_", StringComparison.Ordinal)) caller.Announced = name;
                break;
            case VoiceFrames.Upload when announced is not null:
                int size = r.I32();
                if (size is > 0 and <= VoiceFrames.LongestClip && size == r.Left) Keep(announced, r.Bytes(size));
                break;
        }
    }

    static byte[] File(string name, byte[] clip)
    {
        var body = new byte[VoiceFrames.NameWidth + sizeof(int) + clip.Length];
        System.Text.Encoding.UTF8.TryGetBytes(name, body.AsSpan(0, VoiceFrames.NameWidth), out _);
        BinaryPrimitives.WriteInt32LittleEndian(body.AsSpan(VoiceFrames.NameWidth), clip.Length);
        clip.CopyTo(body, VoiceFrames.NameWidth + sizeof(int));
        return VoiceFrames.Of(VoiceFrames.File, body);
    }

    sealed class Caller(Link link)
    {
        public Link Link => link;
        public VoiceFrames Frames { get; } = new();
        public Allowance Pace { get; } = new(most: 20, secondsEach: 0.5);
        /// <summary>The name of the clip that the next frame brings.</summary>
        public string? Announced { get; set; }
    }
}
