/*
 * Lists the skills that the guild offers and shows the details of the selected one. The entries
 * come from GuildManager, one for each family, and describe the level to learn next, while the
 * level on display is the one the player owns. The selection is an index into that list, kept
 * across redraws. Buttons reach the open window through the static Instance, and the mediator
 * redraws it on messages.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The families of the guild's skills, and the next level of the selected one.</summary>
sealed class GuildSkillView : UIBase
{
    /// <summary>
    /// Set in Wake and not cleared here, so callers go through Instance, which checks that the
    /// window still exists.
    /// </summary>
    static GuildSkillView? _instance;

    [Child("Study/Left/Grid")] Node grid = null!;
    [Child("Study/Right")] Node details = null!;

    /// <summary>The open window; null while it is closed.</summary>
    public static GuildSkillView? Instance => _instance.Exists ? _instance : null;

    /// <summary>The index of the selected family of skills.</summary>
    public int select_cell_name { get; private set; }
    /// <summary>
    /// Gives null when the index lies outside the list, for example while the list is empty.
    /// </summary>
    public GuildSkillVo? Selected => Guild._guildSkillCanLearnList.ElementAtOrDefault(select_cell_name);

    static GuildManager Guild => GuildManager.Instance;

    public override ViewMediator Register() => new GuildSkillMediator(this);
    public override void Wake() => _instance = this;

    public void DisplaySkill()
    {
        ViewHelper.FormatTemplate(F("Study/Left/temp"), grid, Guild._guildSkillCanLearnList, (next, cell) =>
        {
            cell.SetLabel("name", next.Name);
            cell.SetLabel("level", LevelText(next));
            cell.SetLabel("price", next.SkillLearnPrice);
            cell.SetLabel("desc", next.Disc);
            cell.SetPicture("Item/Icon", next.Icon);
        });
        // Selects the same index again, so that the highlight and the details match the refilled
        // cells.
        Select(select_cell_name);
    }

    public void UpdateInfo()
    {
        details.SetLabel("guild_contribution/have/numLabel", Guild.InfoOwnContribution);
        details.SetLabel("gold/have/numLabel", Cost.BalanceOf(eGoldType.gold));
    }

    /// <summary>
    /// Index, highlight and details change together here. The index has to be set first, because
    /// the details are read through Selected.
    /// </summary>
    public void Select(int position)
    {
        select_cell_name = position;
        HighlightShowSkill($"{position}");
        DisplaySkillDetail();
    }

    public void HighlightShowSkill(string name)
    {
        // Cells are matched by name, so the cell at index 2 must be called "2". All others lose
        // their light.
        foreach (var cell in grid.Children) cell.Find("Background/normal/SpriteLight").Active = cell.Name == name;
    }

    public void DisplaySkillDetail()
    {
        if (Selected is not { } next) return;
        // Null if the player has not learned this family; the value below is then shown as 0.
        var owned = Guild.OwnedSkill(next.Sort);
        string attribute = EquipmentManager.GetEquipAttributeName((eFighintPropertyCate)next.Type, true, false);
        // Looked up by family, then by the guild's level. An unknown family gives null, and the
        // label ends after the colon.
        int? limit = Guild.InfoSkillMaxLimitLvl.GetValueOrDefault(next.Sort)?.GetValueOrDefault(Guild.InfoGuildLevel);
        details.SetLabel("title_up/skill_name", $"{next.Name} [00FF80FF]{LevelText(next)}[-]");
        details.SetPicture("skill_bg/Item/Icon", next.Icon);
        details.SetLabel("des", $"修炼限制等级：{limit}");
        details.SetLabel("bg_2/curr_value", $"{attribute}+{owned?.Value ?? 0}");
        // At the top level the list holds the owned skill itself, so there is no next value to
        // show.
        details.SetLabel("bg_2/next_value", owned == next ? "当前已达最高等级" : next.Disc);
        details.SetLabel("guild_contribution/consume/numLabel", next.SkillLearnPrice);
        details.SetLabel("gold/consume/numLabel", next.need_gold);
    }

    /// <summary>
    /// Shows the owned level, not that of the entry: a player with level 4 sees 4 while the entry
    /// describes what follows.
    /// </summary>
    static string LevelText(GuildSkillVo next) => $"{Guild.OwnedSkill(next.Sort)?.Level ?? 0}级";
}

sealed class GuildSkillMediator(GuildSkillView view) : ViewMediator<GuildSkillView>(view, MediatorName.GUILDSKILL_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_COMMON_NOTICE_SKILL_DISPLAY_PANEL] = _ => View.DisplaySkill(),
        // This notification is also sent when the guild has reached a new level, which allows higher skills.
        [MSG_COMMON_NOTICE_CENTER_DISPLAYTABLE] = _ => View.DisplaySkill(),
        [MSG_COMMON_NOTICE_SKILL_UPDATE_BOTTOM] = _ => View.UpdateInfo(),
    };
}

sealed class BtnGuildSkillMsg : Buttons
{
    /// <summary>
    /// The index for "normal" is the name of the node two levels above the button, which is the
    /// cell in the grid.
    /// </summary>
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["Btn_Close"] = CloseWindow,
        ["Btn_Donate"] = GuildManager.Instance.OpenWindowGuildDonate,
        ["btn_study"] = Learn,
        ["normal"] = () => GuildSkillView.Instance?.Select(Cells.Int(Node.Parent!.Parent!.Name)),
    };

    static void Learn()
    {
        // Sends the ID of the list's entry, not of the owned skill. With the window closed or
        // nothing selected, the click does nothing.
        if (GuildSkillView.Instance?.Selected is { } skill) GuildManager.Instance.SendAskGuildSkillLearn((uint)skill.ID);
    }
}
