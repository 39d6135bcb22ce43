namespace Realm;

/// <summary>What is saved for a resident in addition to his role.</summary>
[Saved("resident")]
sealed class ResidentLife
{
    const uint SecondsPerLevel = 5 * 24 * 60 * 60;

    public uint Map { get; set; }
    /// <summary>The kind of monster that the resident hunts; 0 if he only defends himself.</summary>
    public uint Quarry { get; set; }
    /// <summary>The hour of the world's day at which the resident logs in, with its fraction.</summary>
    public double LoginHour { get; set; }
    /// <summary>The Unix time at which the resident had his first level.</summary>
    public uint Since { get; set; }
    public int FirstLevel { get; set; }
    /// <summary>The last level that the resident reaches merely as days pass. This limit makes sure that there are always residents of every
    /// level.</summary>
    public int LastLevel { get; set; }

    public int LevelAt(uint time) => Math.Min(FirstLevel + (int)((Math.Max(time, Since) - Since) / SecondsPerLevel), LastLevel);
}
