namespace Qinglan;

/// <summary>One of the three trees of a career. The children of its grid are named by their places, from 1.</summary>
sealed class SkillTreeArray : Component
{
    public int currentSelectSkill;

    public List<SkillPushClick> skillList => field ??= [.. Node.Find("grid").All<SkillPushClick>(inactive: true)];

    public override void OnEnable() => SkillInfoPanel.instance?.skillTree = this;
    public override void Start() => OnEnable();

    /// <summary>The ID of a skill at the level that the player has; at level 0 if he has not learned it.</summary>
    public static int GetXMIID(int family) => Global.GetSkillIDBySID(family) is var id and not 0 ? id : Global.GetSkillIDByShortID(family);

    /// <summary>Draws a skill anew. False if the tree has no node for it.</summary>
    public bool Redraw(SkillVo skill)
    {
        var node = skillList.Find(node => node.iconName2SID == skill.SID);
        node?.UpdateUI(skill);
        return node is not null;
    }

    /// <summary>Draws all skills anew, as any of them may have changed. The selection stays.</summary>
    public void ShowAll()
    {
        UpdateNodes();
        ShowDetails();
    }

    /// <summary>Shows the selected skill anew, as points and levels decide whether it can rise.</summary>
    public void ShowDetails() => skillList.ElementAtOrDefault(currentSelectSkill)?.OnClick();

    /// <summary>Draws all skills anew, as newly spent points may have made further skills learnable.</summary>
    public void UpdateNodes() => skillList.ForEach(node => node.Refresh());
}
