/*
 * Fills the panel that explains one skill. A tap in a tree reaches OnShowSkillItemInfo, which
 * stores the skill's row, draws its icon, level and description, and ends in ShowCosts. There
 * SkillShowType decides whether the price is a material or skill points. Other classes reach the
 * panel through instance, which is null until Wake has run, and the upgrade button raises whatever
 * curSelecteSkill holds.
 */
namespace Qinglan;

/// <summary>Shows the skill that is selected in a tree, and what its next level costs.</summary>
sealed class SkillInfoPanel : Component
{
    /// <summary>
    /// The first two are values of SkillShowType; TopLevel is the level at which a skill paid with
    /// items counts as full.
    /// </summary>
    const int ForPoints = 0, ForItems = 1, TopLevel = 10;
    const string Costs = "description/currentLevel/";

    static SkillInfoPanel? current;

    [Child("skillIcon/icon")] Image skillIcon = null!;
    [Child("skillIcon/level/Label")] Label currentLevel = null!;
    [Child(Costs + "upgradeEffect")] Label updateCost = null!;
    [Child(Costs + "upgradeConsume")] Node _updateNeedPoint = null!;
    [Child(Costs + "overSkill")] Node _surplusPoint = null!;
    [Child(Costs + "materialIcon")] Node materialIcon = null!;
    [Child("needLevel")] Label needLevel = null!;
    [Child("upgradeButton")] Node upgradeButton = null!;
    [Child("fullLvlLabel")] Node fullLvlLabel = null!;

    public int tempSkillID;
    public string tempIcon = "";

    /// <summary>The open panel; null while the window is closed.</summary>
    public static SkillInfoPanel? instance => current.Exists ? current : null;

    /// <summary>The tree that is shown.</summary>
    public SkillTreeArray? skillTree { get; set; }
    public SkillDataItem? curSelecteSkill { get; private set; }

    static SkillTalentManager Skills => SkillTalentManager.Instance;

    public override void Wake() => current = this;

    /// <summary>
    /// Writes the number of free points. ShowPoints only makes its node visible, so a change in
    /// points needs this call as well.
    /// </summary>
    public void UpdateSkillpoint() => _surplusPoint.Get<Label>("Label").Text = $"{Skills.SkillPoint}";

    public int CalUsedTreePoints(int tree) => Skills.CalUsedTreePoints(tree);

    public void TempSaveInfo(int skillId, string icon) => (tempSkillID, tempIcon) = (skillId, icon);

    public void OnShowSkillItemInfo(int id, string iconName)
    {
        var skill = curSelecteSkill = SkillDetails.Row(id);
        // With ID 0 the picture and texts stay as they were. curSelecteSkill already holds the new
        // row by then, so ShowCosts checks the ID itself.
        if (skill.id == 0) return;
        skillIcon.Texture = SkillDetails.Icon(iconName);
        currentLevel.Text = $"{Global.GetSkillLevelBySkillID(id)}";
        SkillDetails.Show(Node.Find("description"), skill);
        ShowCosts();
    }

    /// <summary>Shows the costs of the selected skill's next level, beside what the player has.</summary>
    public void ShowCosts()
    {
        if (curSelecteSkill is not { id: not 0 } skill) return;
        // The last two digits of an ID are the level, so the next ID is the same skill one level
        // higher: 120103 at level 3 leads to 120104.
        uint level = SkillDetails.Row(skill.id + 1).active_level;
        needLevel.Text = CharacterPlayer.character_property.getLevel() < level ? $"角色{level}级可升" : "";
        // Undoes what ShowMaterial did for a skill at the top level; ShowPoints does not touch the
        // button.
        upgradeButton.Active = true;
        if (skill.SkillShowType == ForItems) ShowMaterial(skill);
        if (skill.SkillShowType == ForPoints) ShowPoints(skill);
    }

    void ShowMaterial(SkillDataItem skill)
    {
        bool atTop = Global.GetSkillLevelBySkillID(skill.id) == TopLevel;
        updateCost.Active = _updateNeedPoint.Active = _surplusPoint.Active = false;
        materialIcon.Active = upgradeButton.Active = !atTop;
        fullLvlLabel.Active = atTop;
        // Only the first entry of Consume is shown. The nodes above are switched even if there is
        // none.
        if (skill.Consume is not [var material, ..]) return;
        var icon = materialIcon.Get<Image>("icon");
        icon.Texture = SourceManager.Instance.getTextByIconName(ItemTemplate.Of(material.Id)?.icon);
        BtnTipsMsg.On(icon.Node).Hold(new ItemInfo((uint)material.Id, 0, 0, BagManager.ITEM_UNBLIND));
        long owned = ItemManager.GetInstance().GetItemNumById((uint)material.Id);
        // Owning 3 of 5 gives "[FF0000]3/5"; 5 of 5 is enough and takes the other colour.
        materialIcon.Get<Label>("level/Label").Text = $"[{(owned < material.Value ? "FF0000" : "37E532")}]{owned}/{material.Value}";
    }

    /// <summary>
    /// Two separate conditions are coloured here: points already spent in the tree of
    /// Global.curSelectSkillTree against upPoint_, and free points against upLevelPoint_. Having
    /// exactly the required number counts as enough. An upPoint_ of 0 leaves the first line empty.
    /// </summary>
    void ShowPoints(SkillDataItem skill)
    {
        updateCost.Active = _updateNeedPoint.Active = _surplusPoint.Active = true;
        materialIcon.Active = fullLvlLabel.Active = false;
        string layers = CalUsedTreePoints(Global.curSelectSkillTree) < skill.upPoint_ ? "de0203" : "523c27";
        updateCost.Text = skill.upPoint_ == 0 ? "" : $"[643617FF]升级需要：[-][{layers}]上层分配{skill.upPoint_}点技能点数[-]";
        string points = Skills.SkillPoint < skill.upLevelPoint_ ? "FF0000" : "523c27";
        _updateNeedPoint.Get<Label>("Label").Text = $"[{points}]{skill.upLevelPoint_} 点技能点[-]";
    }
}
