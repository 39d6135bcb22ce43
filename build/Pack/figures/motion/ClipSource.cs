namespace Pack.Figures;

/// <summary>A movement as text: key poses at their times.</summary>
sealed class ClipSource(string name, float length)
{
    public readonly string Name = name;
    public readonly float Length = length;
    public bool Loop;
    /// <summary>True if a seat or wings hold the figure up, not the ground.</summary>
    public bool Floating;
    /// <summary>How fast the figure moves forward during the clip. At high speeds, hair and cloth fly back.</summary>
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
