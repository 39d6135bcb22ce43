namespace Qinglan;

// The clone's skills. They are learned in a fixed order of steps, and each step offers one skill, or two of which the clone can learn only one.
partial class FenShenManager
{
    /// <summary>One row for each skill of the clone's career, at the skill's present level. Level 0 stands for a skill that is not learned.</summary>
    public List<FenShenSkillXmlInfo> FenShenSkillXmlInfoList { get; } = [];

    /// <summary>The family of the skill that the player wants to raise. A family is one skill at all its levels.</summary>
    public int currentSelectSkillInSkillPanel;

    public void SetInitFenShenSkillXmlInfo()
    {
        var career = RecordOf(clone: true).getCareer();
        FenShenSkillXmlInfoList.Clear();
        FenShenSkillXmlInfoList.AddRange(AllFenShenSkillXmlList.Where(row => row.career == career && row is { Order: > 0, Level: 0 }));
        // Without this call, a clone that has no skill yet could not learn its first one.
        MarkLearnable();
    }

    /// <summary>Sets a skill to the level that its id contains. The skill that excludes it falls back to level 0.</summary>
    public void RefreshFenShenSkillXmlInfo(int ID)
    {
        if (GetFenShenSkillXmlInfoByCurrentSkillItemName(ID / 100) is { } current && GetNextFenShenSkillXmlInfoByID(ID) is { } row)
        {
            if (row.Level > 0 && GetFenShenSkillXmlInfo(current) is { Level: > 0 } other) Replace(other, FenShenSkillHashtable[other.Family * 100]);
            Replace(current, row);
        }
        MarkLearnable();

        void Replace(FenShenSkillXmlInfo old, FenShenSkillXmlInfo with) => FenShenSkillXmlInfoList[FenShenSkillXmlInfoList.IndexOf(old)] = with;
    }

    public FenShenSkillXmlInfo? GetFenShenSkillXmlInfoByCurrentSkillItemName(int objName) =>
        FenShenSkillXmlInfoList.Find(entry => entry.Family == objName);

    /// <summary>The skill that excludes the given one, or null.</summary>
    public FenShenSkillXmlInfo? GetFenShenSkillXmlInfo(FenShenSkillXmlInfo? tempInfo) =>
        FenShenSkillXmlInfoList.Find(entry => entry.Order == tempInfo?.Order && entry.ID != tempInfo.ID);

    /// <summary>The skill that excludes the one of this family, or null.</summary>
    public FenShenSkillXmlInfo? GetFenShenSkillXmlInfoById(int objName) =>
        GetFenShenSkillXmlInfo(GetFenShenSkillXmlInfoByCurrentSkillItemName(objName));

    public List<FenShenSkillXmlInfo>? GetFenShenSkillXmlInfoByEqualThisOrder(int order) =>
        order < 1 ? null : FenShenSkillXmlInfoList.FindAll(entry => entry.Order == order);

    public bool CheckIsHadThisSkillInfo(List<FenShenSkillXmlInfo> list, FenShenSkillXmlInfo info) => list.Exists(entry => entry.ID == info.ID);

    public bool CheckSkillLevelIsNotZero(int order) => GetFenShenSkillXmlInfoByEqualThisOrder(order)?.Take(2).Any(entry => entry.Level > 0) ?? true;

    /// <summary>Both skills of every pair of which one is learned.</summary>
    public List<FenShenSkillXmlInfo> GetFenShenSkillXmlInfoAllHadEqualOrder() =>
        FenShenSkillXmlInfoList.FindAll(entry => GetFenShenSkillXmlInfo(entry) is { } other && (entry.Level > 0 || other.Level > 0));

    public FenShenSkillXmlInfo? GetNextFenShenSkillXmlInfoByID(int ID) => FenShenSkillHashtable.GetValueOrDefault(ID);

    /// <summary>The clone's learned skills in three groups: attacks, supporting skills and passive ones.</summary>
    public List<SkillVo>[] RefreshFenShenSkillSettingList()
    {
        List<SkillVo>[] groups = [[], [], []];
        foreach (var skill in SkillTalentManager.Instance.ActiveFenShenSkills)
            if (skill.XmlID % 100 != 0 && skill.skillShowType != 1) groups[GroupOf(skill.Type)].Add(skill);
        return groups;

        static int GroupOf(eSkillType type) => type switch
        {
            eSkillType.eSkillType_Passivity => 2,
            >= eSkillType.eSkillType_AssistantSkill and <= eSkillType.eSkillType_Effect_Skill => 1,
            _ => 0,
        };
    }

    public void RequestImportFenShenSkill()
    {
        if (GetFenShenSkillXmlInfoByCurrentSkillItemName(currentSelectSkillInSkillPanel) is { } entry)
            new C2S_703_GCReqFSSkillLevelUp { m_un32SkillID = (uint)entry.ID }.Send();
    }

    public void RequestSetFenShenSkillAuto(SkillIsOrNotAuto skillState) => new C2S_704_GCReqFSSkillAutoUse
    {
        m_un32SkillID = skillState.un32SkillID, bAutoUse = skillState.bAutoUse == 1, nAutoPer = (byte)skillState.nAutoPer,
    }.Send();

    void MarkLearnable() => FenShenSkillXmlInfoList.ForEach(entry => entry.isCanLight = CheckSkillLevelIsNotZero(entry.Order - 1));
}

sealed class FenShenAnswers : Entries<DialogAnswer>
{
    public override IEnumerable<DialogAnswer> All =>
        [new(eDialogSureType.eRequestImportFenShenSkillLevel, () => FenShenManager.Instance.RequestImportFenShenSkill())];
}
