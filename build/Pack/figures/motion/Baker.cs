using Engine;

namespace Pack.Figures;

/// <summary>Plays a clip's text on a skeleton and writes down every frame. The figure always stands on the lowest part
/// that can touch the ground, lifted by what "go" says; hair and cloth follow by themselves.</summary>
static class Baker
{
    public static ClipData Bake(ClipSource clip, Rig rig, float scale)
    {
        var stances = Stances(clip, rig);
        return new()
        {
            Length = clip.Length,
            Loop = clip.Loop,
            Tracks = [.. rig.Bones.Select(b => Track(b, stances, scale)).OfType<ClipTrack>()],
        };
    }

    /// <summary>The skeleton's stance in each frame of a clip.</summary>
    public static Stance[] Stances(ClipSource clip, Rig rig)
    {
        var stances = new Stance[ClipData.FramesOf(clip.Length)];
        for (int i = 0; i < stances.Length; i++)
        {
            var pose = clip.At(clip.Length * i / (stances.Length - 1));
            var stance = stances[i] = new(rig);
            rig.Poser(pose, stance);
            stance.Shift = pose[Limb.Go];
            stance.Settle();
            if (clip.Floating) continue;
            stance.Shift.Y -= stance.Lowest() - pose[Limb.Go].Y;
            stance.Settle();
        }
        foreach (var bone in Dangle.Bones.Where(rig.Has)) Dangle.Follow(bone, stances, clip);
        return stances;
    }

    /// <summary>The turns of one bone in all frames, or null for a bone that stays at rest.</summary>
    static ClipTrack? Track(Bone bone, Stance[] stances, float scale)
    {
        var turns = stances.Select(s => s[bone]).ToArray();
        // of the two signs that describe the same turn, take the one close to the frame before: the engine blends plain numbers
        for (int i = 1; i < turns.Length; i++)
            if (Quaternion.Dot(turns[i], turns[i - 1]) < 0) turns[i] = -turns[i];
        bool still = turns.All(t => MathF.Abs(Quaternion.Dot(t, turns[0])) > 0.999999f);
        bool root = bone == Bone.Root;
        if (still && turns[0] == Quaternion.Identity && !root) return null;
        return new(BoneNames.Of(bone), still ? [turns[0]] : turns, root ? [.. stances.Select(s => s.Shift * scale)] : []);
    }
}
