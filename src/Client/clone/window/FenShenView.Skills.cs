/*
 * Lays out the clone's skills as a tree and handles the request to learn or raise the selected
 * one. The selection is a skill's family number, which is also the name of its item, so a click
 * parses the name and redraws everything through InitFenShenSkillPanel. That method goes on to the
 * details, and these to the cost.
 */
namespace Qinglan;

// The tab on which the clone learns and raises its skills.
partial class FenShenView
{
    const float SideOffset = 135, OrderHeight = 140;

    [Child("fenshen_sill/left/Tree_one/grid")] Node skillGrid = null!;
    [Child("fenshen_sill/left/Tree_one/item")] Node skillItem = null!;
    [Child("fenshen_sill/Right/skillinfo")] Node skillInfo = null!;
    [Child("fenshen_sill/Right/skillinfo/description/currentLevel/materialIcon")] ItemCell material = null!;
    [Child("fenshen_sill/Right/skillinfo/upgradeButton")] Node upgradeButton = null!;

    /// <summary>The family of the selected skill.</summary>
    int currentSelectSkillIDInSkillPanel;

    FenShenSkillXmlInfo? SelectedSkill => Clones.GetFenShenSkillXmlInfoByCurrentSkillItemName(currentSelectSkillIDInSkillPanel);

    /// <summary>
    /// Can be called repeatedly, as existing items are found by family and reused.
    /// </summary>
    public void InitFenShenSkillPanel()
    {
        foreach (var entry in Clones.FenShenSkillXmlInfoList)
        {
            var item = CloneSkillItems.Show(entry, skillItem, skillGrid, OnClickChangeSkillStateInSkillPanel);
            // An entry for which the manager returns null stands in the middle column, the others
            // 135 to the left or right.
            float x = Clones.GetFenShenSkillXmlInfo(entry) is null ? 0 : entry.LeftOrRight == 0 ? -SideOffset : SideOffset;
            // Order 1 lies at height 0 and each further order 140 lower, so order 3 is at -280.
            item.LocalPosition = new(x, OrderHeight - OrderHeight * entry.Order, 0);
            item.Find("select").Active = entry.Family == currentSelectSkillIDInSkillPanel;
        }
        ChangeSkillItemDescInSkillPanel();
    }

    void ShowSkillsFromTheFirst()
    {
        // Sets the view's selection and the manager's copy together, to 0 if there are no skills.
        // A click on an item changes the view's alone.
        Clones.currentSelectSkillInSkillPanel = currentSelectSkillIDInSkillPanel = Clones.FenShenSkillXmlInfoList.FirstOrDefault()?.Family ?? 0;
        InitFenShenSkillPanel();
    }

    void OnClickChangeSkillStateInSkillPanel(Node item)
    {
        currentSelectSkillIDInSkillPanel = int.Parse(item.Name);
        InitFenShenSkillPanel();
    }

    void ChangeSkillItemDescInSkillPanel()
    {
        if (SelectedSkill is not { } entry) return;
        CloneSkillItems.ShowDetails(skillInfo, entry);
        // The levels of a skill have consecutive IDs, so finding nothing at ID + 1 means that the
        // highest is reached.
        bool rises = Clones.GetNextFenShenSkillXmlInfoByID(entry.ID + 1) is not null;
        material.Active = upgradeButton.Active = rises;
        skillInfo.Find("fullLvlLabel").Active = !rises;
        ShowSkillCost();
    }

    void ShowSkillCost()
    {
        if (SelectedSkill is not { } entry) return;
        if (entry.LevelItem is not { } cost) return;
        long owned = ItemManager.GetInstance().GetItemNumById((uint)cost.Id);
        material.Show(cost.Id);
        material.Node.Get<Label>("num").Text = $"{(owned < cost.Value ? "[FF0000]" : "[37E532]")}{owned}/{cost.Value}";
        material.Node.Get<Label>("needs").Text = $"需要分身{entry.UnlockTheLevel}级";
    }

    void OnClickImportSkillLevelInSkillPanel()
    {
        if (SelectedSkill is not { } entry) return;
        // Looked up just for a skill not yet learned. Raising a learned one therefore meets
        // neither the last refusal nor the dialog.
        var rival = entry.Level == 0 ? Clones.GetFenShenSkillXmlInfoById(entry.Family) : null;
        // The first reason that applies is the one shown: items, then level, then a rival already
        // learned.
        string? refusal = !FenShenManager.HasItems(entry.LevelItem) ? "fenshen_skill_cant_up_item_is_not_enough"
            : !CloneSkillItems.IsOpen(entry) ? "fenshen_skill_cant_up_level_is_not_enough"
            : rival is { Level: > 0 } ? "fenshen_skill_cant_up"
            : null;
        if (refusal is not null)
        {
            ViewHelper.DisplayMessageLanguage(refusal);
            return;
        }
        // The request takes no argument, so the family must be in the manager before it is sent.
        // In the dialog's case nothing is sent from here.
        Clones.currentSelectSkillInSkillPanel = entry.Family;
        if (rival is null) Clones.RequestImportFenShenSkill();
        else UIManager.Instance.ShowDialog(eDialogSureType.eRequestImportFenShenSkillLevel, LanguageManager.GetText("fenshen_skill_upthis_cant_upother"));
    }
}
