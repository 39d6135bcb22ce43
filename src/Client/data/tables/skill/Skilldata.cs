using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The skills. An ID holds the skill and, in its last two digits, the level.</summary>
sealed class DataReadSkill() : TableReader<SkillVo>(columns, SkillTalentManager.Instance.SkillHash)
{
    static readonly Columns<SkillVo> columns = new()
    {
        { "ID", (row, text) => row.SID = (row.XmlID = Int(text)) / 100 },
        { "name", (row, text) => row.Name = text },
        { "attack_range", (row, text) => row.Attack_Range = Int(text) },
        { "attackType", (row, text) => row.Attack_Type = (EAttackType)Int(text) },
        { "qishou", (row, text) => row.Qishou = Int(text) == 1 },
        { "suo_target", (row, text) => row.Sou_Target = Int(text) },
        { "no_target", (row, text) => row.No_Target = Int(text) },
        { "cooldown", (row, text) => row.Cool_Down = Int(text) },
        { "action_persist_time", (row, text) => row.Action_persist_time = Int(text) },
        { "icon", (row, text) => row.Icon = text },
        { "zhandouli", (row, text) => row.Skill_Power = Int(text) },
        { "Expend", SetCost },
        { "attackCoefficient", (row, text) => row.Attack_Coefficient = Float(text) },
        { "MaxActive", (row, text) => row.Max_Active = text.Trim() },
        { "SkillType", (row, text) => row.Type = (eSkillType)Int(text) },
        { "activeLevel", (row, text) => row.Active_Level = Int(text) },
        { "damagePlus", SetDamagePlus },
        { "lastTick", (row, text) => row.LastTick = Seconds(text) },
        { "nextSkill", (row, text) => row.NextSkillID = Int(text) },
        { "weaponType", SetCareer },
        { "skillDescribe", (row, text) => row.SzDesc = text },
        { "skillDamageInterval", (row, text) => row.skillDamageIntervalList = Array.ConvertAll(Texts(text), Seconds) },
        { "jiesuo_jiage", SetUnlockPrice },
        { "shengji_miaoshu", (row, text) => row.SkillLevelDescription = text },
        { "shengji_xiaohao", (row, text) => AddCosts(row, ConsumeType.Gold, text) },
        { "shengji_item", (row, text) => AddCosts(row, ConsumeType.Item, text) },
        { "skill_dingwei", (row, text) => row.SkillDescription = text },
        { "isshow", (row, text) => row.IsShow = Flag(text) },
        { "BuffID", (row, text) => row.nBuffId = Int(text) },
        { "BuffValue", (row, text) => FillInts(row.nBuffValue, text) },
        { "LastDis", (row, text) => row.nLastDis = Int(text) },
        { "point", (row, text) => row.UpPoint = Int(text) },
        { "needpoint", SetLevelCost },
        { "needupskillID", (row, text) => row.needUpSkillID = Int(text) },
        { "needupskilllevel", (row, text) => row.needUpSkillLevel = Int(text) },
        { "talent", (row, text) => row.talentTree = Int(text) },
        { "show", (row, text) => row.showPos = Int(text) },
        { "SkillShowType", (row, text) => row.skillShowType = Int(text) },
        { "functionParam#", 0, 9, (row, _, text) => row.functionParam = AnimationEventCells.Param(text) },
    };

    static readonly SkillDataItem none = new(new());

    readonly SkillTalentManager manager = SkillTalentManager.Instance;

    /// <summary>For scripts: all skills in the order of the table.</summary>
    public List<SkillVo> skillVoList { get; } = [];

    /// <summary>Finds a skill. The result has ID 0 if there is none.</summary>
    public SkillDataItem getSkillData(int key) => manager.SkillHash.TryGetValue(key, out var skill) ? skill.Data : none;

    public bool isInSkillDis(int skillID, int dis) =>
        manager.SkillHash.TryGetValue(skillID, out var skill) && skill.Attack_Range >= dis;

    public Dictionary<int, SkillVo> getHashtable() => data;

    protected override void Added(SkillVo row) => skillVoList.Add(row);

    /// <summary>Reads the career, and adds the skill to the career's list. The skill's ID has been read before.</summary>
    static void SetCareer(SkillVo row, string text)
    {
        row.WeaponType = Int(text);
        if (SkillTalentManager.Instance.CareerSkillList.TryGetValue((CHARACTER_CAREER)row.WeaponType, out var skills))
            skills[row.XmlID] = row;
    }

    /// <summary>Reads what a cast takes: "mana,health,anger,buff".</summary>
    static void SetCost(SkillVo row, string text)
    {
        string[] pieces = Texts(text);
        for (int i = 0; i < row.Mp_Cost.Length; i++) row.Mp_Cost[i] = Int(pieces[i]);
        row.Buff_ID = Int(pieces[3]);
    }

    /// <summary>Reads what the skill adds: one number adds to the damage, two are a property and the amount that is added to it.</summary>
    static void SetDamagePlus(SkillVo row, string text)
    {
        int[] numbers = Ints(text);
        if (numbers.Length == 1) row.damagePlus = numbers[0];
        if (numbers.Length == 2) row.Add_AttrubuteValue = new(numbers[0], numbers[1]);
    }

    static void SetUnlockPrice(SkillVo row, string text)
    {
        string[] pieces = Texts(text);
        row.UnLockType = (eGoldType)Int(pieces[0]);
        row.UnLockValue = Int(pieces[1]);
    }

    /// <summary>Reads what the next level takes: "item,count", or a number of skill points. For skills of SkillShowType 1 the number is the level
    /// that the player needs.</summary>
    static void SetLevelCost(SkillVo row, string text)
    {
        if (text.Contains(',')) TwoInts(text, ref row.MaterialId, ref row.NeedMaterialNum);
        else row.UpLevelPoint = Int(text);
    }

    static void AddCosts(SkillVo row, ConsumeType type, string text) =>
        EachPair(text, (id, amount) => row.Consume.Add(new(Int(id), type, Int(amount))));
}

sealed class SkillVo
{
    public int XmlID, Attack_Range, damagePlus, UnLockValue, MaterialId, NeedMaterialNum, UpLevelPoint, fFireRange,
        skillWidth, moveDis, Sou_Target, skillAngle, No_Target, Cool_Down, Action_persist_time, damageNum,
        Skill_Power, sectCount, Active_Level, AddStateType, CastSkill, NextSkillID, NeedWeapon, Radius, skillLength,
        nBuffId, nLastDis, UpPoint, needUpSkillID, needUpSkillLevel, talentTree, showPos, skillShowType;
    public IdStruct? Add_AttrubuteValue;
    public string Name = "", functionParam = "", Icon = "", Max_Active = "", SzDesc = "", SkillLevelDescription = "",
        SkillDescription = "";
    public eGoldType UnLockType;
    public int[] Mp_Cost = new int[3], nBuffValue = new int[10];
    public EAttackType Attack_Type;
    public bool Qishou, IsShow;
    public float Attack_Coefficient;
    public eSkillType Type;
    /// <summary>The number of the skill, without its level.</summary>
    public int SID;
    /// <summary>The buff without which the skill cannot be cast.</summary>
    public int Buff_ID;
    /// <summary>The career that learns the skill.</summary>
    public int WeaponType;
    /// <summary>What a higher level costs.</summary>
    public List<TypeStruct> Consume = [];
    /// <summary>The hits of one cast: for each of them, the seconds since the hit before it.</summary>
    public float[] skillDamageIntervalList = [];
    /// <summary>How long the skill lasts, in seconds; 0 for as long as its clip.</summary>
    public float LastTick;

    /// <summary>1 if automatic fighting may cast the skill.</summary>
    public int _BtnSwitch = 1;
    /// <summary>The health, in percent, below which automatic fighting heals.</summary>
    public float _SliderValue;

    // only set in a pet's list of skills
    public int tpl_id, skilllevel, lastReleaseTime;
    public bool IsActive;

    /// <summary>The same skill in the form that combat uses.</summary>
    public SkillDataItem Data => field ??= new(this);

    /// <summary>The skill's level; 100 for a skill that is known but not learned.</summary>
    public int Level => XmlID % 100 is var level and not 0 ? level : 100;

    public SkillVo Copy() => (SkillVo)MemberwiseClone();
}

/// <summary>A skill under the names by which combat asks for it.</summary>
sealed class SkillDataItem(SkillVo skill)
{
    public int id => skill.XmlID;
    public int nWeaponType => skill.WeaponType;
    public int NeedWeapon => skill.NeedWeapon;
    public int Radius => skill.Radius;
    public int skillAngle => skill.skillAngle;
    public eSkillType type => skill.Type;
    public EAttackType attack_type => skill.Attack_Type;
    public string name => skill.Name;
    public string szDesc => skill.SzDesc;
    public int attack_range => skill.Attack_Range;
    public bool qishou => skill.Qishou;
    public int suo_target => skill.Sou_Target;
    public int no_target => skill.No_Target;
    public string max_active => skill.Max_Active;
    public string icon => skill.Icon;
    public int skillpower => skill.Skill_Power;
    public uint active_level => (uint)skill.Active_Level;
    public float attack_coefficient => skill.Attack_Coefficient;
    public float lastTick => skill.LastTick;
    public int cool_down => skill.Cool_Down;
    public int action_persist_time => skill.Action_persist_time;
    public int[] mp_cost => skill.Mp_Cost;
    public int Buff_ID => skill.Buff_ID;
    public int addStateType => skill.AddStateType;
    public IdStruct? addAttrubuteValue => skill.Add_AttrubuteValue;
    public int moveDis => skill.moveDis;
    public int nextSkill => skill.NextSkillID;
    public int skillWidth => skill.skillWidth;
    public int skillLength => skill.skillLength;
    public string skillDescription => skill.SkillDescription;
    public string skillLevelDescription => skill.SkillLevelDescription;
    public eGoldType reLockComsumeType => skill.UnLockType;
    public int reLockComsumeValue => skill.UnLockValue;
    public bool isShow => skill.IsShow;
    public int sectCount => skill.sectCount;
    public int damageNum => skill.damageNum;
    public int damagePlus => skill.damagePlus;
    public int fFireRange => skill.fFireRange;
    public int nBuffId => skill.nBuffId;
    public int[] nBuffValue => skill.nBuffValue;
    public int LastDis => skill.nLastDis;
    public string functionParam => skill.functionParam;
    public float[] skillDamageIntervalList => skill.skillDamageIntervalList;
    public int upPoint_ => skill.UpPoint;
    public int upLevelPoint_ => skill.UpLevelPoint;
    public int materialId => skill.MaterialId;
    public int needMaterialNum => skill.NeedMaterialNum;
    public int needUpSkillID_ => skill.needUpSkillID;
    public int needUpSkillLevel_ => skill.needUpSkillLevel;
    public int showPos_ => skill.showPos;
    public int talentTree_ => skill.talentTree;
    public int SkillShowType => skill.skillShowType;
    public List<TypeStruct> Consume => skill.Consume;
    public int CastSkill => skill.CastSkill;
}

enum EAttackType { eAttackType_Phy = 1, eAttackType_Magic }

enum eSkillType
{
    eSkillType_Passivity,
    eSkillType_Normal,
    eSkillType_Simple,
    eSkillType_RangeLine,
    eSkillType_RangeFan,
    eSkillType_RangeSelf,
    eSkillType_RangeAhead,
    eSkillType_OnlyMove,
    eSkillType_Cyclone,
    eSkillType_Pierce,
    eSkillType_Dash,
    eSkillType_MoveAndRangeSelf,
    eSkillType_RangeTargetRange,
    eSkillType_RangeTargetLine,
    eSkillType_RangeTargetSelf,
    eSkillType_AssistantSkill,
    eSkillType_Cure,
    eSkillType_special_Passivity,
    eSkillType_Effect_Skill,
    eSkillType_DrumSkill,
    eSkillType_Exclusive,
    eSkillType_None,
}
