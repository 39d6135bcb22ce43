namespace Qinglan;

/// <summary>One of the three trees of a career. The children of its grid are named by their places, from 1.</summary>
sealed class SkillTreeArray : Component
{
    public int currentSelectSkill;

    public List<SkillPushClick> skillList => field ??= [.. Node.Find("grid").All<SkillPushClick>(inactive: true)];

    public override void OnEnable() => SkillInfoPanel.instance?.skillTree = this;
    public override void Start() => OnEnable();

    /// <summary>The id of a family at the level that the player has; level 0 if he has not learned it.</summary>
    public static int GetXMIID(int family) => Global.GetSkillIDBySID(family) is var id and not 0 ? id : Global.GetSkillIDByShortID(family);

    /// <summary>False if the tree has no node for the skill.</summary>
    public bool Redraw(SkillVo skill)
    {
        var node = skillList.Find(node => node.iconName2SID == skill.SID);
        node?.UpdateUI(skill);
        return node is not null;
    }

    /// <summary>All skills may have changed; the selection stays where it is.</summary>
    public void ShowAll()
    {
        UpdateNodes();
        ShowDetails();
    }

    /// <summary>Points and levels decide whether the selected skill can rise.</summary>
    public void ShowDetails() => skillList.ElementAtOrDefault(currentSelectSkill)?.OnClick();

    /// <summary>Points that were spent may have made further skills learnable.</summary>
    public void UpdateNodes() => skillList.ForEach(node => node.Refresh());
}
