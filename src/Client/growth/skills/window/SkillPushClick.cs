namespace Qinglan;

/// <summary>One skill in a tree. Its ID stands in the name of the picture that the layout gives its icon: "FAMILY_Z".</summary>
sealed class SkillPushClick : Component
{
    /// <summary>A hint names a skill by its ID without the level and without the last digit before it.</summary>
    const int FamiliesPerSkill = 10;

    string iconName = "";
    bool started;

    public int xmlID { get; private set; }
    /// <summary>The skill's ID without its level.</summary>
    public int iconName2SID { get; private set; }

    /// <summary>True if a hint has led the player to this skill.</summary>
    public bool IsAskedFor => started && iconName2SID / FamiliesPerSkill == SkillView.Instance?.skill_SelectID;

    Node Place => Node.Parent!;
    SkillTreeArray? skillTree => Place.Parent?.Parent?.GetOrNull<SkillTreeArray>();
    static SkillTalentManager Skills => SkillTalentManager.Instance;

    public override void Start()
    {
        iconName = Path.GetFileName(Place.Get<Image>("icon").Texture?.Name) ?? "";
        started = int.TryParse(iconName.AsSpan(0, Math.Max(iconName.LastIndexOf('_'), 0)), out int family);
        iconName2SID = family;
        GetXMLID();
        OnEnable();
    }

    public override void OnEnable()
    {
        if (!started || SkillView.Instance is null) return;
        Refresh();
        if (Place.Name == "1" || IsAskedFor) OnClick();
    }

    public override void OnClick()
    {
        if (!started || SkillView.Instance is null || skillTree is not { } tree) return;
        SkillInfoPanel.instance?.OnShowSkillItemInfo(xmlID, iconName);
        tree.skillList[tree.currentSelectSkill].Place.Find("select").Active = false;
        Place.Find("select").Active = true;
        tree.currentSelectSkill = tree.skillList.IndexOf(this);
    }

    public void GetXMLID() => xmlID = SkillTreeArray.GetXMIID(iconName2SID);

    /// <summary>Offers the skill for learning if its conditions hold, and draws it.</summary>
    public void Refresh()
    {
        if (!started) return;
        GetXMLID();
        Skills.AddNeedLockAndZeroLevelSkill(xmlID);
        UpdateIcon();
    }

    public void UpdateIcon()
    {
        var active = Skills.ActiveSkills.FindLast(skill => skill.SID == iconName2SID);
        if ((active ?? Skills.GetSkillVo(xmlID)) is not { } shown) return;
        xmlID = shown.XmlID;
        int level = Global.GetSkillLevelBySkillID(xmlID), lit = shown.Icon.LastIndexOf('H');
        iconName = active is not null && level == 0 && lit >= 0 ? shown.Icon[..lit] + "z" : shown.Icon;
        Place.Get<Image>("icon").Texture = SkillDetails.Icon(iconName);
        Place.Get<Label>("level/Label").Text = $"{level}";
        Place.Get<Label>("name").Text = shown.Name;
        if (active is not null) Place.GetOrNull<Image>("arrow")?.Color = Color.White;
    }

    /// <summary>Draws a skill that has changed, and selects it.</summary>
    public void UpdateUI(SkillVo skill)
    {
        xmlID = skill.XmlID;
        UpdateIcon();
        OnClick();
    }

    /// <summary>Draws a skill that has risen. The selection stays.</summary>
    public void UpdateUI2(SkillVo skill)
    {
        xmlID = skill.XmlID;
        SkillInfoPanel.instance?.skillTree?.UpdateNodes();
        if (SkillInfoPanel.instance?.curSelecteSkill?.id / 100 == skill.SID) OnClick();
    }
}
