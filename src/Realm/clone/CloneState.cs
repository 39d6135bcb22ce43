namespace Realm;

[Saved("clone")]
sealed class CloneState
{
    /// <summary>The look that every clone has from the start.</summary>
    public const int FirstLook = 1;
    public const int QiLines = 6;

    public bool Rests { get; set; }
    /// <summary>How often the clone was born; 0 while the role has no clone.</summary>
    public int Rebirths { get; set; }
    public int Level { get; set; } = 1;
    public long Exp { get; set; }
    public List<CloneSkill> Skills { get; set; } = [];

    public int Cultivation { get; set; }
    public int SpiritRealm { get; set; }
    public int[] Qi { get; set; } = new int[QiLines];
    public int QiStage { get; set; }
    public int Look { get; set; } = FirstLook;
    public SortedSet<int> Looks { get; set; } = [FirstLook];

    /// <summary>The learned skill of the same family as the id, whatever level the id names.</summary>
    public CloneSkill? SkillLike(uint id) => Skills.Find(skill => skill.Id / 100 == id / 100);
}

sealed class CloneSkill
{
    public uint Id { get; set; }
    public bool Automatic { get; set; } = true;
    /// <summary>The percentage of health below which the clone casts a healing skill.</summary>
    public byte Threshold { get; set; } = 60;
}

static class CloneRefusal
{
    public const Result TooFarFromAbbot = (Result)(-99992700), LastRebirth = (Result)(-99992701), NeedsBody = (Result)(-99992702),
        LevelTooLow = (Result)(-99992703), OtherSkillLearned = (Result)(-99992704), EarlierSkillFirst = (Result)(-99992705),
        NothingToSwap = (Result)(-99992706), LacksExperience = (Result)(-99992707), MustBreakThrough = (Result)(-99992708),
        QiUneven = (Result)(-99992709), LookLocked = (Result)(-99992710), Recovering = (Result)(-99992711),
        NotOut = (Result)(-99992712);
}
