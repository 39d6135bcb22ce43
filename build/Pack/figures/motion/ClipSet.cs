using System.Globalization;

namespace Pack.Figures;

/// <summary>Reads clip files:
/// <code>
/// pose stand bend=3,6 look=-10,10        a pose to start from
/// clip wave 1.2 loop speed=2             name, seconds; loops end as they begin
///   0   stand                            time, pose, changes to it
///   0.6 stand arm.r=90,20 bend+=2        += adds
///   0.9 @0.6 mirrored                    an earlier key of this clip, left and right exchanged
/// </code>
/// Several files make one set: later ones replace poses and clips, and all clips use the poses that hold in the end. So
/// a file about swords need only say how one stands with a sword, and people run, bow and fall with it.</summary>
sealed class ClipSet
{
    readonly Dictionary<string, Pose> poses = [];
    readonly Dictionary<string, ClipSource> clips = [];
    string file = "";
    int line;

    ClipSet() { }

    public IEnumerable<ClipSource> Clips => clips.Values;

    public static ClipSet Read(IReadOnlyCollection<string> files)
    {
        var set = new ClipSet();
        foreach (string file in files) set.ReadPoses(file);
        foreach (string file in files) set.ReadClips(file);
        return set;
    }

    void ReadPoses(string from)
    {
        foreach (var (words, indented) in Lines(from))
            if (!indented && words[0] == "pose") poses[words[1]] = ReadPose(words[2..], null);
    }

    void ReadClips(string from)
    {
        ClipSource? clip = null;
        foreach (var (words, indented) in Lines(from))
        {
            if (indented)
            {
                if (clip is null) throw Fault("a key needs a clip above it");
                clip.Keys.Add((Number(words[0]), ReadPose(words[1..], clip)));
                continue;
            }
            if (clip is not null) Close(clip);
            clip = null;
            if (words[0] == "clip") clips[words[1]] = clip = ReadHead(words);
            else if (words[0] != "pose") throw Fault($"\"{words[0]}\" is neither pose nor clip");
        }
        if (clip is not null) Close(clip);
    }

    IEnumerable<(string[] Words, bool Indented)> Lines(string from)
    {
        (file, line) = (from, 0);
        foreach (string text in File.ReadLines(from))
        {
            line++;
            string[] words = text.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length > 0) yield return (words, char.IsWhiteSpace(text[0]));
        }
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
