namespace Qinglan;

/// <summary>Draws the clone's skills, in its window and in the dialog that swaps them.</summary>
static class CloneSkillItems
{
    static FenShenManager Clones => FenShenManager.Instance;

    /// <summary>Shows a skill in its item. The item is named by the skill's family and created when it is first needed.</summary>
    public static Node Show(FenShenSkillXmlInfo entry, Node template, Node grid, Action<Node> clicked)
    {
        var item = grid.FindOrNull($"{entry.Family}") ?? ViewHelper.AddItemTemplateObject(template, grid, entry.Family);
        item.Get<Label>("name").Text = SkillDetails.Row(entry.ID).name;
        ShowIcon(item, entry);
        item.Events.Click = clicked;
        item.Active = true;
        return item;
    }

    /// <param name="info">The node that holds "skillIcon" and "description".</param>
    public static void ShowDetails(Node info, FenShenSkillXmlInfo entry)
    {
        ShowIcon(info.Find("skillIcon"), entry);
        SkillDetails.Show(info.Find("description"), SkillDetails.Row(entry.ID));
    }

    public static bool IsOpen(FenShenSkillXmlInfo entry) => entry.isCanLight && FenShenManager.RecordOf(clone: true).getLevel() >= entry.UnlockTheLevel;

    static void ShowIcon(Node holder, FenShenSkillXmlInfo entry)
    {
        bool lit = IsOpen(entry) && Clones.GetFenShenSkillXmlInfo(entry) is not { Level: > 0 };
        holder.Get<Image>("icon").Texture = SkillDetails.Icon(SkillDetails.Row(entry.ID).icon.Split('_')[0] + (lit ? "_Z" : "_H"));
        holder.Get<Label>("level/Label").Text = $"{entry.Level}";
    }
}
