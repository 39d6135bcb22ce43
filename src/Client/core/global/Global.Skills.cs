namespace Qinglan;

// A skill's id tells in its decimal digits, from the right: two for the level, one for the skill within its layer, two for
// the layer of the talent tree and one for its side. Without the level it is the short id. The clone's skills do the same.
sealed partial class Global
{
    public const int c_n32SkillLevelDevide = 100, c_n32SkillLayerDevide = 1000, c_n32SkillSideDevide = 100000;
    public const int c_n32FenShenSkillLevelDevide = c_n32SkillLevelDevide,
        c_n32FenShenSkillLayerDevide = c_n32SkillLayerDevide, c_n32FenShenSkillSideDevide = c_n32SkillSideDevide;

    /// <summary>Map the short id of a skill to the id that includes its present level: first for the player's skills, then for his clone's.</summary>
    public static Dictionary<int, int> skillLevelDic = [], skillFenShenLevelDic = [];
    public static int haveUsedSkillPoint1, haveUsedSkillPoint2;
    public static int curSelectSkillTree = 1;

    public static int GetSkillLevelBySkillID(int id) => id % c_n32SkillLevelDevide;
    public static int GetSkillClassBySkillID(int id) => id / c_n32SkillLevelDevide;
    public static int GetSkillLayerBySkillID(int id) => id / c_n32SkillLayerDevide % 100;
    public static int GetSkillSideBySkillID(int id) => id / c_n32SkillSideDevide % 10;
    public static int GetSkillIDByShortID(int shortId) => shortId * c_n32SkillLevelDevide;
    public static void SetSkillIDBySID(int shortId, int id) => skillLevelDic[shortId] = id;
    public static int GetSkillIDBySID(int shortId) => skillLevelDic.GetValueOrDefault(shortId);

    public static int GetFenShenSkillLevelBySkillID(int id) => GetSkillLevelBySkillID(id);
    public static int GetFenShenSkillClassBySkillID(int id) => GetSkillClassBySkillID(id);
    public static int GetFenShenSkillLayerBySkillID(int id) => GetSkillLayerBySkillID(id);
    public static int GetFenShenSkillSideBySkillID(int id) => GetSkillSideBySkillID(id);
    public static int GetFenShenSkillIDByShortID(int shortId) => GetSkillIDByShortID(shortId);
    public static void SetFenShenSkillIDBySID(int shortId, int id) => skillFenShenLevelDic[shortId] = id;
    public static int GetFenShenSkillIDBySID(int shortId) => skillFenShenLevelDic.GetValueOrDefault(shortId);

    /// <summary>Talent points spent in the first and in the second tree.</summary>
    public static int HaveUsedSkillPoint1 { get => haveUsedSkillPoint1; set => Spend(ref haveUsedSkillPoint1, value); }
    public static int HaveUsedSkillPoint2 { get => haveUsedSkillPoint2; set => Spend(ref haveUsedSkillPoint2, value); }

    static void Spend(ref int points, int value)
    {
        if (points == value) return;
        points = value;
        Gate.instance.sendNotification(MsgConstant.MSG_UPDETE_SKILLPOINT);
    }
}
