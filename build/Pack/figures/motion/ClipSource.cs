using System.Globalization;

namespace Pack.Figures;

/// <summary>A movement as text: key poses at their times.</summary>
sealed class ClipSource(string name, float length)
{
    public readonly string Name = name;
    public readonly float Length = length;
    public bool Loop;
    /// <summary>Held up by a seat or wings, not by the ground.</summary>
    public bool Floating;
    /// <summary>How fast the figure moves forward meanwhile: hair and cloth fly back.</summary>
    public float Speed;
    public readonly List<(float Time, Pose Pose)> Keys = [];

    /// <summary>The pose at a time, on a smooth curve through the keys.</summary>
    public Pose At(float time)
    {
        int last = Keys.Count - 1, i = 0;
        while (i < last && Keys[i + 1].Time <= time) i++;
        int next = Math.Min(i + 1, last);
        float span = Keys[next].Time - Keys[i].Time;
        float t = span > 0 ? Math.Clamp((time - Keys[i].Time) / span, 0, 1) : 0;
        int before = i > 0 ? i - 1 : Loop ? last - 1 : 0, after = next < last ? next + 1 : Loop ? 1 : last;
        return Pose.Between(Keys[Math.Max(before, 0)].Pose, Keys[i].Pose, Keys[next].Pose, Keys[Math.Min(after, last)].Pose, t);
    }
}

/// <summary>Reads clip files:
/// <code>
/// pose stand bend=3,6 look=-10,10        a pose to start from
/// clip wave 1.2 loop speed=2             name, seconds; loops end as they begin
///   0   stand                            time, pose, changes to it
///   0.6 stand arm.r=90,20 bend+=2        += adds
///   0.9 @0.6 mirrored                    an earlier key of this clip, left and right exchanged
/// </code></summary>
sealed class ClipFile
{
    readonly string file;
    readonly Dictionary<string, Pose> poses = [];
    readonly Dictionary<string, ClipSource> clips = [];
    int line;

    public IEnumerable<ClipSource> Clips => clips.Values;

    ClipFile(string file) => this.file = file;

    /// <summary>Later files start from the poses of earlier ones, and replace their clips.</summary>
    public static ClipFile Read(IEnumerable<string> files)
    {
        ClipFile? all = null;
        foreach (string file in files)
        {
            var next = new ClipFile(file);
            if (all is not null)
            {
                foreach (var (name, pose) in all.poses) next.poses[name] = pose;
                foreach (var (name, clip) in all.clips) next.clips[name] = clip;
            }
            next.Read();
            all = next;
        }
        return all ?? throw new ArgumentException("no clip files");
    }

    void Read()
    {
        ClipSource? clip = null;
        foreach (string text in File.ReadLines(file))
        {
            line++;
            string[] words = text.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            if (char.IsWhiteSpace(text[0]))
            {
                if (clip is null) throw Fault("a key needs a clip above it");
                clip.Keys.Add((Number(words[0]), ReadPose(words[1..], clip)));
                continue;
            }
            if (clip is not null) Close(clip);
            clip = null;
            if (words[0] == "pose") poses[words[1]] = ReadPose(words[2..], null);
            else if (words[0] == "clip") clips[words[1]] = clip = ReadHead(words);
            else throw Fault($"\"{words[0]}\" is neither pose nor clip");
        }
        if (clip is not null) Close(clip);
    }

    ClipSource ReadHead(string[] words)
    {
        var clip = new ClipSource(words[1], Number(words[2]));
        foreach (string word in words[3..])
            if (word == "loop") clip.Loop = true;
            else if (word == "floating") clip.Floating = true;
            else if (word.StartsWith("speed=")) clip.Speed = Number(word[6..]);
            else throw Fault($"a clip knows no \"{word}\"");
        return clip;
    }

    void Close(ClipSource clip)
    {
        if (clip.Keys.Count == 0) throw Fault($"{clip.Name} has no keys");
        if (clip.Loop && clip.Keys[^1].Time < clip.Length) clip.Keys.Add((clip.Length, clip.Keys[0].Pose));
        for (int i = 1; i < clip.Keys.Count; i++)
            if (clip.Keys[i].Time <= clip.Keys[i - 1].Time) throw Fault($"the times of {clip.Name} go back");
    }

    Pose ReadPose(string[] words, ClipSource? clip)
    {
        var pose = new Pose();
        foreach (string word in words)
        {
            int equals = word.IndexOf('=');
            if (equals > 0) Change(pose, word[..equals], word[(equals + 1)..]);
            else if (word == "mirrored") pose = pose.Mirrored();
            else if (word[0] == '@') pose = KeyAt(clip, Number(word[1..]));
            else if (poses.TryGetValue(word, out var known)) pose = known.Copy();
            else throw Fault($"no pose is called {word}");
        }
        return pose;
    }

    Pose KeyAt(ClipSource? clip, float time) =>
        clip?.Keys.Where(k => Math.Abs(k.Time - time) < 0.001f).Select(k => k.Pose.Copy()).FirstOrDefault()
        ?? throw Fault($"there is no key at {time} above");

    /// <summary>"arms" and the like stand for both sides.</summary>
    void Change(Pose pose, string key, string value)
    {
        bool add = key[^1] == '+';
        if (add) key = key[..^1];
        float[] n = [.. value.Split(',').Select(Number)];
        var change = new Vector3(n[0], n.Length > 1 ? n[1] : 0, n.Length > 2 ? n[2] : 0);
        foreach (var limb in LimbsOf(key)) pose[limb] = add ? pose[limb] + change : change;
    }

    Limb[] LimbsOf(string key)
    {
        if (key == "feet") return [Limb.FootL, Limb.FootR];
        if (key[^1] == 's' && Enum.TryParse(key[..^1] + "L", true,
            out Limb left) && Enum.TryParse(key[..^1] + "R", true, out Limb right))
            return [left, right];
        if (Enum.TryParse(key.Replace(".", ""), true, out Limb limb)) return [limb];
        throw Fault($"no limb is called {key}");
    }

    float Number(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
        ? number : throw Fault($"\"{text}\" is no number");

    SourceException Fault(string fault) => new(file, line, fault);
}
