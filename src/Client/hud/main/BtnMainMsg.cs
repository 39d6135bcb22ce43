/*
 * Turns a click on a button of the main screen into an action, looked up by the name of the
 * clicked node in one static table. The actions share a few helpers: Window closes what is open
 * and opens a window by name, Feature goes by a feature's id, and Send passes a notification on to
 * whoever listens, such as MainMediator. As the table belongs to no single button, an action gets
 * the clicked one as its argument. Press gives null there, so btnShowFunc and btnClose, which use
 * the argument, need a real click.
 */
namespace Qinglan;

/// <summary>The buttons around the world: what each does stands by its name.</summary>
sealed partial class BtnMainMsg : Component
{
    const float ToggleSeconds = 0.2f;

    /// <summary>
    /// The keys must match the node names exactly, including upper and lower case. A key written
    /// twice raises no error: the later entry replaces the earlier one.
    /// </summary>
    static readonly Dictionary<string, Action<BtnMainMsg?>> actions = new()
    {
        // the player
        ["player"] = _ => Window("ui_role_new1", "Role"),
        ["role"] = _ => Window("ui_role_new1"),
        ["package"] = _ => Window("ui_bag"),
        ["tempPackage"] = _ => Window("ui_tempPackage"),
        ["skill"] = _ => Feature(900301),
        ["setSkill"] = _ => Feature(900301),
        ["equip"] = _ => Feature(900404),
        ["mounts"] = _ => Feature(903004, "ui_mounts"),
        ["pet"] = _ => Window("ui_pet"),
        ["wing"] = _ => Window("ui_wing"),
        ["shenbing"] = _ => Window("ui_shenbing"),
        ["guanZhi"] = _ => Window("ui_guanzhi"),
        ["prestige"] = _ => Window("ui_honor"),
        ["fenshen"] = _ => Clone(),
        ["system"] = _ => Window("ui_setting"),
        ["HomeBtn"] = _ => Feature(901088),

        // others
        ["friend"] = _ => Window("ui_email"),
        ["Email"] = _ => Window("ui_email"),
        ["team"] = _ => Window("ui_changeTarget"),
        ["guild"] = _ => Feature(901701),
        ["ladder"] = _ => Window("ui_rank"),
        ["trade"] = _ => Feature(901302),

        // gifts, shops and activities
        ["shop_btn"] = _ => Window("ui_shop"),
        ["Month"] = _ => Window("ui_awardMonth"),
        ["sevenAward"] = _ => Window("ui_sevenAward"),
        ["firstCharge"] = _ => Window("ui_firstCharge"),
        ["leiJiChongZhi"] = _ => Window("ui_shop"),
        ["Recharge"] = _ => Window("ui_recharge"),
        ["vip"] = _ => Window("ui_vip"),
        ["main_choujiang"] = _ => Window("ui_luckDraw"),
        ["kaiFuYouLi"] = _ => Window("ui_kaifuyouli"),
        ["jieRiHuoDong"] = _ => Window("ui_jierihuodong"),
        ["heFuHuoDong"] = _ => Window("ui_hefuhuodong"),
        ["event"] = _ => Activities(),
        ["OpenFunSprite"] = _ => Window("ui_openFunDes"),

        // the world
        ["btnMap"] = _ => Map(),
        ["MiniMap"] = _ => Map(),
        ["BtnExit"] = _ => UIManager.Instance.ShowDialog(eDialogSureType.eExitFight, "leave_tollgate"),
        ["btnguildwarExit"] = _ => UIManager.Instance.ShowDialog(eDialogSureType.eExitFight, "eGuild_GuildWarQuit"),
        ["count"] = _ => Send(MsgConstant.MSG_MAIN_SHOW_SCOREBOARD, true),
        ["bg_count"] = _ => Send(MsgConstant.MSG_MAIN_SHOW_SCOREBOARD, false),
        ["_close"] = _ => Send(MsgConstant.MSG_MAIN_SHOW_SCOREBOARD, false),

        // the chat
        ["TextListBoard"] = _ => Window("ui_chat"),
        ["show"] = _ => Send(MsgConstant.MSG_MAIN_CHAT_SHOW_MORE),

        // whom the player fights
        ["mode"] = _ => ChooseMode(),
        ["PVPstate"] = _ => ChooseMode(),
        ["fightState_0"] = _ => Mode(BATTLE_MODE.BM_PEASE),
        ["fightState_1"] = _ => Mode(BATTLE_MODE.BM_FREE),
        ["fightState_2"] = _ => Mode(BATTLE_MODE.BM_GOODWILL),
        ["fightState_3"] = _ => Mode(BATTLE_MODE.BM_UNION),
        ["fightState_4"] = _ => Mode(BATTLE_MODE.BM_BUND),
        ["fightState_5"] = _ => Mode(BATTLE_MODE.BM_CAMP),
        ["fightState_6"] = _ => Send(MsgConstant.MSG_SHOW_RULE_CONTENT),
        ["fightMode_mask"] = _ => Send(MsgConstant.MSG_CLOSE_FIGHT_STATE),
        ["target"] = _ => Send(MsgConstant.MSG_SHOW_OR_HIDE_CHECK),
        ["playerCheck_mask"] = _ => Send(MsgConstant.MSG_SHOW_OR_HIDE_CHECK),

        ["BtnMedicineItem_HP"] = _ => ToCome(),
        ["BtnMedicineItem_MP"] = _ => ToCome(),
        ["BtnMedicineItem_ANGER"] = _ => ToCome(),

        ["btnShowFunc"] = button => button!.SwitchPanels(),
        ["btnClose"] = button => Global.SetActiveSafe(button!.Node.Parent, false),
    };

    /// <summary>1 while the panels change places.</summary>
    int time;

    /// <summary>
    /// A node whose name is not in the table does nothing when clicked, whereas Press throws a
    /// KeyNotFoundException for such a name.
    /// </summary>
    public override void OnClick()
    {
        if (actions.TryGetValue(Node.Name, out var action)) action(this);
    }

    /// <summary>As if the button of that name had been clicked.</summary>
    public static void Press(string name) => actions[name](null);

    public void DelayTime() => time = 0;

    /// <summary>
    /// Ignores presses that follow too quickly. A second press 0.1 seconds after the first finds
    /// time at 1 and returns; one after 0.3 seconds is accepted, because DelayTime has set time
    /// back to 0.
    /// </summary>
    void SwitchPanels()
    {
        if (time > 0) return;
        time = 1;
        After(ToggleSeconds, DelayTime);
        Send(MsgConstant.MSG_MAIN_SHOW_OR_HIDE_CHOICE_PANEL, false);
    }

    // ---- what many of them do

    static void Window(string name, string? entry = null)
    {
        UIManager.Instance.closeAllUI(false, false);
        // Without an entry, the name stored by an earlier click stays as it is.
        if (entry is not null) UIManager._lastClickName = entry;
        FastOpenManager.Open(name);
    }

    /// <summary>
    /// Without a window name, FastOpenManager gets the id and does the opening. With one, the id
    /// only decides whether the feature is open: "mounts" checks 903004 and then opens ui_mounts
    /// through Window, which closes the other windows first.
    /// </summary>
    static void Feature(int id, string? window = null)
    {
        if (window is null) FastOpenManager.Instance.OpenWindow(id, true);
        else if (FastOpenManager.Instance.CheckFunctionIsOpen(id, true)) Window(window);
    }

    /// <summary>
    /// Does not go through FastOpenManager.Open as Window does, but sets canOpenWindow itself
    /// before it calls the map's manager.
    /// </summary>
    static void Map()
    {
        UIManager.Instance.closeAllUI(false, false);
        UIManager.canOpenWindow = true;
        MapManager.Instance.openWindow();
    }

    static void ToCome() => ViewHelper.DisplayMessageLanguage("not_open");

    /// <summary>
    /// At 0 only the message appears, and windows that are open stay open, since closing them is
    /// part of Window.
    /// </summary>
    static void Clone()
    {
        if (CharacterPlayer.character_property.GetFenShenZhuanShengLv() == 0) ViewHelper.DisplayMessageLanguage("fenshen_need_first_zhuansheng");
        else Window("ui_role_fenshen", "fenshen");
    }

    static void Activities()
    {
        if (Global.InMapType(MapCate.WudaohuiFight, MapCate.WudaohuiLounge)) ViewHelper.DisplayMessageLanguage("武道会活动中无法参与其他活动");
        else Feature(901501);
    }

    /// <summary>
    /// The first reason that applies gives the only message, so a player of low level in the glory
    /// field reads just the one about the field. A level equal to the limit is high enough.
    /// </summary>
    static void ChooseMode()
    {
        if (Global.bInGloryField) ViewHelper.DisplayMessageLanguage("该战场不能切换模式");
        else if (CharacterPlayer.character_property.getLevel() < Global.m_Pk_LimiteLevel) ViewHelper.DisplayMessageLanguage("pk_change_state_limit_level");
        else if (Global.InMapType(MapCate.GuildWar)) ViewHelper.DisplayMessageLanguage("eGuild_InGuildWarNotChangeMode");
        else
        {
            Send(MsgConstant.MSG_CLOSE_MEDICINE_PANEL);
            Send(MsgConstant.MSG_SHOW_FIGHT_STATE);
        }
    }

    static void Mode(BATTLE_MODE mode) => Send(MsgConstant.MSG_CHANGE_FIGHT_STATE, (int)mode);
    /// <summary>
    /// The compiler does not check the body against its receiver. MainMediator casts it, so
    /// MSG_MAIN_SHOW_SCOREBOARD must carry a bool, and a body of another type throws only when it
    /// is handled.
    /// </summary>
    static void Send(int notification, object? body = null) => Gate.instance.sendNotification(notification, body);
}
