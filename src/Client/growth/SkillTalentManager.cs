namespace Qinglan;

/// <summary>Holds the skills of the table for now.</summary>
sealed partial class SkillTalentManager
{
    public static SkillTalentManager Instance => One<SkillTalentManager>.Instance;

    public Dictionary<int, SkillVo> SkillHash { get; } = [];

    /// <summary>The same skills by the careers that learn them.</summary>
    public Dictionary<CHARACTER_CAREER, Dictionary<int, SkillVo>> CareerSkillList { get; } = new()
    {
        [CHARACTER_CAREER.CC_WUXUAN] = [],
        [CHARACTER_CAREER.CC_JIANXIAN] = [],
        [CHARACTER_CAREER.CC_MOMEI] = [],
        [CHARACTER_CAREER.CC_WUXUAN_JIANXIAN] = [],
        [CHARACTER_CAREER.CC_JIANXIAN_MOMEI] = [],
    };

    /// <summary>What the player has learned.</summary>
    public List<SkillVo> ActiveSkills { get; } = [];

    public int SkillPoint;

    /// <summary>The skills on the shortcut bar; 0 for an empty place.</summary>
    public List<int> SkillConfigList = [];

    /// <summary>The light of the arts of the mind is shown.</summary>
    public bool ShowCittaEffect;
}
