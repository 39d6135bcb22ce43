namespace Qinglan;

/// <summary>The skills of the player and of his clone: all skills of the table, those that are learned, and their slots on the shortcut bar. The
/// other files of this class handle the server's messages and send requests.</summary>
sealed partial class SkillTalentManager
{
    readonly string[] m_Names = ["技能1", "技能2", "技能3"];
    CHARACTER_CAREER _type;

    public static SkillTalentManager Instance => One<SkillTalentManager>.Instance;

    /// <summary>The table of skills. Every level of a skill is a row of its own.</summary>
    public Dictionary<int, SkillVo> SkillHash { get; } = [];
    public Dictionary<int, TalentVo> TalentHash { get; } = [];

    /// <summary>Every level of every skill by the careers that learn it.</summary>
    public Dictionary<CHARACTER_CAREER, Dictionary<int, SkillVo>> CareerSkillList { get; } = new()
    {
        [CHARACTER_CAREER.CC_WUXUAN] = [],
        [CHARACTER_CAREER.CC_JIANXIAN] = [],
        [CHARACTER_CAREER.CC_MOMEI] = [],
        [CHARACTER_CAREER.CC_WUXUAN_JIANXIAN] = [],
        [CHARACTER_CAREER.CC_JIANXIAN_MOMEI] = [],
    };

    /// <summary>The skills that the player has learned or could learn now, each at one level.</summary>
    public List<SkillVo> ActiveSkills { get; } = [];
    public List<SkillVo> LockSkills { get; } = [];
    public List<SkillVo> ActiveFenShenSkills { get; } = [];
    public List<SkillVo> LockFenShenSkills { get; } = [];
    public List<TalentVo> ActiveTalents { get; } = [];
    public List<TalentVo> ActiveFenShenTalents { get; } = [];

    public int SkillPoint { get; set; }
    public int SkillFenShenPoint { get; set; }

    /// <summary>The skills on the shortcut bar, one page after the other; 0 for an empty place.</summary>
    public int[] SkillConfList { get; set; } = new int[SkillRules.SlotsOfPage * SkillRules.Pages];
    /// <summary>The page of the shortcut bar in use.</summary>
    public int _NowUse { get; set; }

    /// <summary>True while the aura of the inner arts is shown.</summary>
    public bool ShowCittaEffect = true;
    /// <summary>For scripts: the lights that have flown across the window of skills.</summary>
    public List<Node> effectObjList = [];
    bool isUpLevel;

    public SkillVo? GetSkillVo(int id) => SkillHash.GetValueOrDefault(id);
    public Dictionary<int, SkillVo>? GetCareerHash() => CareerSkillList.GetValueOrDefault(_type);
    public SkillVo? GetCareerSkill(int id) => GetCareerHash()?.GetValueOrDefault(id);
    public List<SkillVo>? GetCareerSkills(CHARACTER_CAREER career) => CareerSkillList.TryGetValue(career, out var skills) ? [.. skills.Values] : null;

    /// <summary>The first hit of the basic attack of the player's career.</summary>
    public SkillVo? GetCareerAttackSkill() => CharacterPlayer.character_property.getCareer() switch
    {
        CHARACTER_CAREER.CC_WUXUAN => GetSkillVo(101001001),
        CHARACTER_CAREER.CC_JIANXIAN => GetSkillVo(102001001),
        CHARACTER_CAREER.CC_MOMEI => GetSkillVo(103001001),
        _ => null,
    };

    public Atlas? GetCareerAtals() => BundleMemManager.Instance.getAssetByName<Atlas>(CharacterPlayer.character_property.getCareer() switch
    {
        CHARACTER_CAREER.CC_WUXUAN => "UI/Skill/Warrior/Warrior Atlas",
        CHARACTER_CAREER.CC_JIANXIAN => "UI/Skill/Archer/Archer Atlas",
        CHARACTER_CAREER.CC_MOMEI => "UI/Skill/Magic/Magic Atlas",
        _ => "",
    });

    // A family is the ID of a skill without its level.

    public bool checkIsActive(int family) => Has(ActiveSkills, family);
    public bool CheckIsLockExit(int family) => Has(LockSkills, family);
    public bool checkIsActiveFenShen(int family) => Has(ActiveFenShenSkills, family);
    public SkillVo? GetFenShenSkillVoBySID(int family) => ActiveFenShenSkills.Find(skill => FamilyOf(skill) == family);
    public bool IsNoData() => ActiveSkills.Count == 0 && LockSkills.Count == 0;
    public void DeleteOldSkill(int id) => RemoveFirst(ActiveSkills, skill => skill.XmlID == id);

    /// <summary>The name of a page of the shortcut bar; null if there is no such page.</summary>
    /// <param name="name">The page's new name; null keeps the old one.</param>
    public string? Name(int index, string? name = null)
    {
        if (index < 0 || index >= m_Names.Length) return null;
        return name is null ? m_Names[index] : m_Names[index] = name;
    }

    public void SaveThisInfo(int nowUse, string[] names)
    {
        _NowUse = Math.Clamp(nowUse, 0, SkillRules.Pages - 1);
        for (int i = 0; i < names.Length; i++) Name(i, names[i].Length > 0 ? names[i] : "技能" + "一二三"[i]);
    }

    public void ClearEffect()
    {
        foreach (var effect in effectObjList) effect.Destroy();
    }

    /// <summary>For scripts: forgets the player's skills and the careers; the table, the points and the bar stay.</summary>
    public void clearSkillTalentData()
    {
        (_type, isUpLevel) = (default, false);
        CareerSkillList.Clear();
        foreach (var skills in (ReadOnlySpan<List<SkillVo>>)[ActiveSkills, LockSkills, ActiveFenShenSkills, LockFenShenSkills]) skills.Clear();
        ActiveTalents.Clear();
        ActiveFenShenTalents.Clear();
    }

    // ---- talents

    public void SetActiveTalents(int id, int level)
    {
        if (isUpLevel) DeleteOldTalent(id);
        isUpLevel = false;
        if (TalentHash.TryGetValue(id, out var talent)) ActiveTalents.Add(talent);
    }

    public void DeleteOldTalent(int id) => RemoveFirst(ActiveTalents, talent => talent.XmlId == id);
    public void SetRerushTalentUI() => Gate.instance.sendNotification(MsgConstant.MSG_SKILL_INITIAL_TALENTTABLE);

    static int FamilyOf(SkillVo skill) => Global.GetSkillClassBySkillID(skill.XmlID);
    static bool Has(List<SkillVo> skills, int family) => skills.Exists(skill => FamilyOf(skill) == family);

    static void RemoveFirst<T>(List<T> list, Predicate<T> fits)
    {
        if (list.FindIndex(fits) is var at and >= 0) list.RemoveAt(at);
    }
}
