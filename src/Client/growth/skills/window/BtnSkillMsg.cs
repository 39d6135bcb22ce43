/*
 * Turns taps on the buttons of the skill window into actions, which Clicks finds by the button's
 * name. Many of them only send a notification through Gate, and SkillMediator answers it by
 * changing the view. Trees, raising and cultivation pass a check before they send. Closing the
 * window and opening other windows are done here directly.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class BtnSkillMsg : Buttons
{
    const int ExclusiveFromLevel = 100;

    /// <summary>
    /// The type of a payload must match the one that SkillMediator registers for the notification:
    /// int for trees, lists and the switch between info and settings, Table for the two that select
    /// a table.
    /// </summary>
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["btn_close"] = Close,
        ["btn_tree_1"] = () => ShowTree(1, FunctionName.Talent),
        ["btn_tree_2"] = () => ShowTree(2, FunctionName.SKILL),
        ["btn_tree_3"] = ShowExclusiveTree,
        ["upgradeButton"] = Raise,
        ["btn_list1"] = () => Gate.Send(SKILLSET_TABLE_SWITCH, 1),
        ["btn_list2"] = () => Gate.Send(SKILLSET_TABLE_SWITCH, 2),
        ["keyseting"] = () => Gate.Send(SKILL_SET_INFO_SWITCH, 2),
        ["skillinfo"] = () => Gate.Send(SKILL_SET_INFO_SWITCH, 1),
        ["tab1"] = () => Gate.Send(MSG_CITTA_SELECT_TABLE, Table.Table1),
        ["tab2"] = () => Gate.Send(MSG_CITTA_SELECT_TABLE, Table.Table2),
        ["tab3"] = () => Gate.Send(MSG_CITTA_SELECT_TABLE, Table.Table3),
        ["tab4"] = () => Gate.Send(MSG_CITTA_SELECT_TABLE, Table.Table4),
        ["tab5"] = () => Gate.Send(MSG_CITTA_SELECT_TABLE, Table.TableSetting),
        ["slenderOne"] = () => SendOncePerWait(MSG_CITTA_SLENDER_ONE),
        ["slenderTen"] = () => SendOncePerWait(MSG_CITTA_SLENDER_TEN),
        ["useSlender"] = () => SendOncePerWait(MSG_CITTA_SLENDER_USEITEM),
        ["table1"] = () => Gate.Send(MSG_SKILL_SELECT_TABLE, Table.Table1),
        ["table2"] = () => Gate.Send(MSG_SKILL_SELECT_TABLE, Table.Table2),
        ["table3"] = () => Gate.Send(MSG_SKILL_SELECT_TABLE, Table.Table3),
        ["table4"] = () => Gate.Send(MSG_SKILL_SELECT_TABLE, Table.Table4),
        ["table5"] = () => Gate.Send(MSG_SKILL_SELECT_TABLE, Table.Table5),
        ["table6"] = () => Gate.Send(MSG_SKILL_SELECT_TABLE, Table.Table6),
        ["addGold"] = () => Open(() => CoinChangeManager.Instance.OpenWindow(eGoldType.gold)),
        ["addExp"] = () => Open(() => FastOpenManager.Instance.OpenWindow(FunctionName.Event, true)),
        ["showEffectButton"] = () => Gate.Send(MSG_SHOW_CITTA_EFFECT),
        ["ambitButton"] = () => Gate.Send(MSG_OPEN_WINDOW_AMBIT),
    };

    /// <summary>
    /// The settings go out before the window closes, while Instance still finds the page, and even
    /// if nothing has changed. Sending also clears HasUnsentSettings, so OnDisable does not send
    /// them a second time.
    /// </summary>
    void Close()
    {
        Global.isTips = false;
        SkillConfManager.Instance?.SendSkillSetting();
        CloseWindow();
    }

    static void ShowTree(int tree, int function)
    {
        if (FastOpenManager.Instance.CheckFunctionIsOpen(function, true)) Gate.Send(MSG_SKILL_TABLE_SWITCHING, tree);
    }

    /// <summary>
    /// The limit itself is enough: level 99 gets the message, level 100 the tree.
    /// </summary>
    static void ShowExclusiveTree()
    {
        if (CharacterPlayer.character_property.getLevel() < ExclusiveFromLevel) ViewHelper.DisplayMessageLanguage("exclusiveSkill", ExclusiveFromLevel);
        else Gate.Send(MSG_SKILL_TABLE_SWITCHING, SkillView.ExclusiveTree);
    }

    /// <summary>
    /// Does nothing while the panel is closed or before a skill has been shown in it.
    /// </summary>
    static void Raise()
    {
        if (SkillInfoPanel.instance?.curSelecteSkill is { } skill) Gate.Send(MSG_SKILL_LEVEL_SKILL, skill.id);
    }

    /// <summary>
    /// The flag lies on this button's node, and while it is set further taps send nothing, so one
    /// tap asks for one cultivation. This method sets the flag but does not clear it.
    /// </summary>
    void SendOncePerWait(int notification)
    {
        var waiting = Node.GetOrAdd<UIButtonWaiting>();
        if (waiting._isStartClick) return;
        waiting._isStartClick = true;
        Gate.Send(notification);
    }

    /// <summary>
    /// The permission is set first, so that the opening call already finds it true.
    /// </summary>
    static void Open(Action open)
    {
        UIManager.canOpenWindow = true;
        open();
    }
}

/// <summary>For layouts of scripts: closes the window of skills. Of the settings, only changes that still wait are sent.</summary>
sealed class CloseSkill : Component
{
    /// <summary>
    /// SendSkillSetting is not called here; OnDisable of the settings page sends what still waits,
    /// if the player is in the game.
    /// </summary>
    public override void OnClick() => UIManager.Instance.closeWindow(UiNameConst.ui_skill);
}
