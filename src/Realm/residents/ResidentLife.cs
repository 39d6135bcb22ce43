namespace Realm;

/// <summary>What is saved of a resident beside his role.</summary>
[Saved("resident")]
sealed class ResidentLife
{
    const uint SecondsPerLevel = 5 * 24 * 60 * 60;

    public uint Map { get; set; }
    /// <summary>The kind of monster that he hunts; 0 for one who only defends himself.</summary>
    public uint Quarry { get; set; }
    /// <summary>Of the world's day, with its fraction.</summary>
    public double LoginHour { get; set; }
    /// <summary>Unix time at which he had his first level.</summary>
    public uint Since { get; set; }
    public int FirstLevel { get; set; }
    /// <summary>The days raise him no further, so that there are always residents of every level.</summary>
    public int LastLevel { get; set; }

    public int LevelAt(uint time) => Math.Min(FirstLevel + (int)((Math.Max(time, Since) - Since) / SecondsPerLevel), LastLevel);
}
