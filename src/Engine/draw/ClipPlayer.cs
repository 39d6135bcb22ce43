using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Moves the bones below its node by clips. A new clip fades in over the pose that the last one left.</summary>
public sealed class ClipPlayer : Component
{
    static readonly List<ClipPlayer> running = [];
    /// <summary>PERF: a buffer for <see cref="Bind"/> that all figures share.</summary>
    static readonly List<(int Joint, int Track)> found = [];

    readonly List<ClipState> states = [];
    readonly List<Joint> joints = [];
    ClipState? current;
    bool starting, posed;
    float fadeLength, fadeDone;
    int shownFrame = -1;

    /// <summary>A bone with its pose now and when the current clip began.</summary>
    sealed class Joint(Node node, Vector3 rest)
    {
        public readonly Node Node = node;
        public readonly Vector3 Rest = rest;
        public Quaternion Turn = node.LocalRotation, OldTurn = Quaternion.Identity;
        public Vector3 Shift = node.LocalPosition - rest, OldShift;
    }

    /// <summary>The name of the current clip. Null once a clip that does not loop is over, though its last pose stays.</summary>
    public string? Playing => current is { Finished: false } state ? state.Name : null;

    /// <summary>Moves the bones even if no camera shows them. Time and events go on in any case.</summary>
    public bool WhenHidden { get; set; }

    /// <summary>The names of all clips of this player.</summary>
    public string[] Names => [.. states.Select(static state => state.Name)];

    public ReadOnlySpan<ClipState> States => CollectionsMarshal.AsSpan(states);

    public ClipState? this[string name]
    {
        get
        {
            // PERF: this runs in every frame, and a lambda would allocate for what it captures.
            foreach (var state in states)
                if (state.Name == name) return state;
            return null;
        }
    }

    /// <summary>Adds a clip, which replaces any clip of the same name.</summary>
    public ClipState Add(string name, Clip clip)
    {
        Remove(name);
        var state = new ClipState(name, clip, Node);
        states.Add(state);
        return state;
    }

    public void Remove(string name)
    {
        if (this[name] is not { } state) return;
        states.Remove(state);
        if (current == state) Stop();
    }

    /// <summary>Starts the clip unless it is running already; false if there is none of this name.</summary>
    public bool Play(string name, float fade = 0)
    {
        if (Gone || this[name] is not { } state) return false;
        if (state == current && !state.Finished) return true;
        foreach (var joint in joints) (joint.OldTurn, joint.OldShift) = (joint.Turn, joint.Shift);
        (fadeLength, fadeDone) = (posed ? fade : 0, 0);
        current = state;
        state.Rewind();
        starting = true;
        return true;
    }

    /// <summary>Stops the clip; the figure keeps its pose.</summary>
    public void Stop() => current = null;

    public override void OnEnable() => running.Add(this);
    public override void OnDisable() => running.Remove(this);

    internal static ClipPlayer? On(Node node)
    {
        foreach (var component in node.Components)
            if (component is ClipPlayer player) return player;
        return null;
    }

    internal static void AdvanceAll()
    {
        for (int i = 0; i < running.Count; i++) running[i].Advance(Time.Delta);
    }

    internal static void Reset() => running.Clear();

    internal bool IsPlaying(ClipState state) => current == state && Running;

    internal void Call(Action call)
    {
        try
        {
            call();
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
    }

    /// <summary>Called when a camera shows the figure in this frame.</summary>
    internal void Show()
    {
        if (shownFrame == Time.Frame) return;
        bool stale = shownFrame != Time.Frame - 1 && !WhenHidden;
        shownFrame = Time.Frame;
        if (stale) Pose();
    }

    internal override void CopyFrom(Component source, CloneMap map)
    {
        var from = (ClipPlayer)source;
        WhenHidden = from.WhenHidden;
        states.AddRange(from.states.Select(s => s.Copy(Node)));
        // Copies where the bones are at rest, as a figure may be copied in the middle of a movement.
        foreach (var joint in from.joints)
            if (map[joint.Node] is { } bone) joints.Add(new(bone, joint.Rest));
        if (from.current is { } playing) current = this[playing.Name];
        starting = from.starting;
    }

    void Advance(float seconds)
    {
        if (current is not { } state) return;
        fadeDone += seconds;
        bool first = starting;
        starting = false;
        // A clip shows its first pose in its first frame, so no time passes yet.
        state.Advance(first ? 0 : seconds, first, this);
        if (WhenHidden || shownFrame == Time.Frame - 1) Pose();
    }

    void Pose()
    {
        if (current is not { } state) return;
        ForgetLost();
        int[] tracks = state.Tracks ??= Bind(state.Clip.Data);
        var data = state.Clip.Data;
        float frame = state.Time / state.Length * (data.Frames - 1);
        float share = fadeDone < fadeLength ? Smooth(fadeDone / fadeLength) : 1;
        for (int i = 0; i < joints.Count; i++)
        {
            var joint = joints[i];
            (joint.Turn, joint.Shift) = i < tracks.Length && tracks[i] >= 0
                ? Sample(data.Tracks[tracks[i]], frame)
                : (Quaternion.Identity, Vector3.Zero);
            if (share < 1)
            {
                joint.Turn = Quaternion.Lerp(joint.OldTurn, joint.Turn, share);
                joint.Shift = Vector3.Lerp(joint.OldShift, joint.Shift, share);
            }
            joint.Node.LocalRotation = joint.Turn;
            joint.Node.LocalPosition = joint.Rest + joint.Shift;
        }
        posed = true;
    }

    /// <summary>Forgets bones that are gone, so that new ones of the same name are found: a new head of hair, for instance, brings its own
    /// bone.</summary>
    void ForgetLost()
    {
        if (joints.RemoveAll(static j => j.Node.Gone) == 0) return;
        foreach (var state in states) state.Tracks = null;
    }

    /// <summary>Finds the joint of each track; bones that the figure does not have are left out.</summary>
    int[] Bind(ClipData data)
    {
        found.Clear();
        joints.EnsureCapacity(data.Tracks.Length);
        for (int track = 0; track < data.Tracks.Length; track++)
        {
            if (Skeletons.Bone(Node, data.Tracks[track].Bone) is not { } bone) continue;
            int at = 0;
            while (at < joints.Count && !ReferenceEquals(joints[at].Node, bone)) at++;
            if (at == joints.Count) joints.Add(new(bone, bone.LocalPosition));
            found.Add((at, track));
        }
        int[] tracks = new int[joints.Count];
        Array.Fill(tracks, -1);
        foreach (var (joint, track) in found) tracks[joint] = track;
        return tracks;
    }

    static (Quaternion Turn, Vector3 Shift) Sample(ClipTrack track, float frame)
    {
        int from = (int)frame;
        float share = frame - from;
        var turns = track.Rotations;
        var shifts = track.Positions;
        return (
            turns.Length == 0 ? Quaternion.Identity : turns.Length == 1 ? turns[0]
                : Quaternion.Lerp(turns[from], turns[Math.Min(from + 1, turns.Length - 1)], share),
            shifts.Length == 0 ? Vector3.Zero : shifts.Length == 1 ? shifts[0]
                : Vector3.Lerp(shifts[from], shifts[Math.Min(from + 1, shifts.Length - 1)], share));
    }

    static float Smooth(float t) => t * t * (3 - 2 * t);
}
