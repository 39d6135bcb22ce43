/*
 * Turns a click on a HUD button into an action: the name of the button's node picks an entry of
 * Clicks, and that entry runs. Short entries call a manager or send a notification themselves,
 * while those with several steps or a refusal lead to named methods of this class. Both kinds
 * share small helpers that open a feature, ask, tell or notify. The one changing field declared
 * here is time, which SwitchPanels sets and DelayTime clears. WindowKeys looks for these buttons
 * by node name and clicks them too, so a key and a click on the button take the same path.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The buttons of the HUD: what a click does, by the name of the button's node.</summary>
sealed partial class BtnMainMsg : Buttons
{
    /// <summary>
    /// Seconds for which btnShowFunc ignores further clicks after it has switched the panels.
    /// </summary>
    const float ToggleSeconds = 0.2f;

    /// <summary>
    /// Each read builds a new table, and the lambdas look up managers, Node and the player's data
    /// only when they run, so a click sees the state of that moment. The keys must equal the node
    /// names exactly, including case. WindowKeys relies on "package", "role", "skill", "MiniMap"
    /// and "TextListBoard", so renaming one of these here alone leaves its key without effect. A
    /// name that is entered twice raises no error: the later entry replaces the earlier one.
    /// </summary>
    protected override Dictionary<string, Action> Clicks => new()
    {
        // the player
        ["player"] = OpenOwnRole,
        ["playerInfo"] = () => FastOpenManager.Open(UserMsgView.Window),
        ["role"] = () => RoleManager.Instance.OpenRole(),
        ["package"] = () => Alone(BagManager.Instance.OpenBag),
        ["tempPackage"] = () => Alone(static () => FastOpenManager.Open(UiNameConst.ui_tempPackage)),
        ["skill"] = () => OpenSkills(MSG_SKILL_TABLE_SWITCHING, 1),
        ["setSkill"] = () => OpenSkills(MSG_CITTA_SELECT_TABLE, Table.Table1),
        ["equip"] = () => Alone(static () => Feature(FunctionName.Inlay)),
        ["wing"] = () => FunctionWindows.OpenWings(),
        ["shenbing"] = () => ShenBingManager.Instance.openWindow(),
        ["guanZhi"] = () => GuanZhiXiTongManager.Instance.openGuanZhiWindow(),
        ["prestige"] = () => HonorManager.Instance.openWindow("Medal"),
        ["xiulian"] = () => FastOpenManager.TellNotOpen(),
        ["system"] = () => Alone(SettingManager.Instance.OpenWindow),
        ["home"] = () => Alone(OpenForge),
        ["hecheng"] = () => HomeSteadManager.Instance.openWindowHomeHeChengWindow(4),
        ["FightBuff"] = () => ShowBuffs(Player, BuffTipsView.OfPlayer),

        // the player's companions
        ["pet"] = OpenPets,
        ["petBuff"] = () => ShowBuffs(Player?.m_kPet, BuffTipsView.OfPet),
        ["mounts"] = () => Alone(OpenMounts),
        ["fenshen"] = () => OpenClone(Node.Name),
        ["fenshenzhaohuan"] = () => FenShenManager.Instance.RequestFenShenOutOrBack(),
        ["fenshenBuff"] = () => ShowBuffs(Player?.m_kFenShen, BuffTipsView.OfClone),

        // other players
        ["friend"] = OpenFriends,
        ["Email"] = () => EmailManager.Instance.OpenWindow(),
        ["team"] = () => TeamPlatformManager.Instance.openTeamPlatform(-1),
        ["team_mask"] = () => Send(MSG_TEAMMEN_SHOW_CHECK_PLAYER, downList.downList_close),
        ["guild"] = () => Alone(static () => Feature(FunctionName.Guild)),
        ["ladder"] = () => Alone(RankManager.Instance.OpenWindow),
        ["trade"] = () => Feature(FunctionName.Trade, closeAll: true),

        // gifts, shops and activities
        ["shop_btn"] = () => Alone(static () => ShopManager.Instance.AskShopData(0, 0)),
        ["leiJiChongZhi"] = () => Alone(OpenRechargeGifts),
        ["Recharge"] = () => RechargeManager.Instance.OpenRecharge(),
        ["firstCharge"] = () => RechargeManager.Instance.openWindow(),
        ["vip"] = () => VipManager.Instance.OpenWindow(Table.Table1),
        ["Month"] = () => Alone(SignInManager.Instance.OpenMonthAwardWindow),
        ["zhao"] = () => OpenMissedAwards(Node),
        ["sevenAward"] = () => SevenAwardManager.Instance.openWindow(),
        ["main_choujiang"] = () => FastOpenManager.Open(UiNameConst.ui_LuckDraw),
        ["event"] = OpenActivities,
        ["kaiFuYouLi"] = OpenServerFeast,
        ["jieRiHuoDong"] = OpenFestival,
        ["heFuHuoDong"] = OpenMergeFeast,
        ["OpenFunSprite"] = () => FastOpenManager.Open(UiNameConst.ui_openFunDes),

        // hints
        ["ButtonTrigger"] = () => GuideInfoManager.Instance.ProcessTrigger(),
        ["ButtonQuick"] = () => GuideInfoManager.Instance.UseFirstQuickItem(),
        ["btnCloseQuick"] = () => GuideInfoManager.Instance.RefuseQuickItems(),
        ["btnClose"] = () => GuideInfoManager.Instance.RefuseTrigger(),

        // the world
        ["btnMap"] = () => Alone(MapManager.Instance.openWindow),
        ["MiniMap"] = () => Alone(MapManager.Instance.openWindow),
        ["Channel_Function"] = ChooseLine,
        ["btnLeaveHome"] = () => MessageManager.Instance.sendMessageReturnCity(true),
        ["BtnExit"] = AskToLeaveMap,
        ["btnguildwarExit"] = () => Ask(eDialogSureType.eExitFight, "eGuild_GuildWarQuit"),
        ["Btn_MHT"] = () => Ask(eDialogSureType.eSureBackCity, "areyousure_tuimohunt"),

        // escorts and wars
        ["yabiao"] = () => ChargeDartManager.Instance.convoy(true),
        ["husong"] = () => LuaAction.sendAction(LuaAction.ACTION_HUSONG_BANGPAI, 0, 0),
        ["qiujiu"] = () => LuaAction.sendAction(LuaAction.ACTION_QIUJIU_BANGPAI, 0, 0),
        ["qiujiuTeam"] = () => ChargeDartManager.Instance.TeamConvoyHelp(),
        ["fangqi"] = () => Ask(eDialogSureType.eGuidConGiveUp, "convoy_affirm_giveup_guild"),
        ["fangqiTeam"] = () => Ask(eDialogSureType.eTeamConGiveUp, "convoy_affirm_giveup_team"),
        ["Sprite_zhanqi"] = WalkToWarFlag,
        ["Button_zhangu"] = () => Alone(static () => FastOpenManager.Open(UiNameConst.ui_guildFlag)),
        ["fore"] = () => CityWarManager.Instance.FindCityMain(FlagType.EFlagTypeVice0),
        ["city"] = () => CityWarManager.Instance.FindCityMain(FlagType.EFlagTypeMain),
        ["back"] = () => CityWarManager.Instance.FindCityMain(FlagType.EFlagTypeVice1),
        ["count"] = () => Send(MSG_MAIN_SHOW_SCOREBOARD, true),
        ["bg_count"] = () => Send(MSG_MAIN_SHOW_SCOREBOARD, false),
        ["_close"] = () => Send(MSG_MAIN_SHOW_SCOREBOARD, false),

        // the chat
        ["TextListBoard"] = () => Alone(MainView.mainView!.OnChatClick),
        ["key"] = () => Alone(TalkManager.Instance.OpenWindow),
        ["typeSprite"] = () => Alone(TalkManager.Instance.OpenWindow),
        ["Label"] = () => Alone(TalkManager.Instance.OpenWindow),
        ["Grid"] = () => Alone(TalkManager.Instance.OpenWindow),
        ["show"] = () => Send(MSG_MAIN_CHAT_SHOW_MORE),
        ["0"] = () => SpeakIn(EChatChanel.eChatChannel_World),
        ["1"] = () => SpeakIn(EChatChanel.eChatChannel_Nonce),
        ["2"] = () => SpeakIn(EChatChanel.eChatChannel_Guild, Me.getGuildID() == 0 ? "eNot_have_guild" : null),
        ["3"] = () => SpeakIn(EChatChanel.eChatChannel_Team, Me.teamID == 0 ? "eNot_have_team" : null),

        // whom the player fights
        ["PVPstate"] = ChooseMode,
        ["fightState_0"] = () => Send(MSG_CHANGE_FIGHT_STATE, 0),
        ["fightState_1"] = () => Send(MSG_CHANGE_FIGHT_STATE, 1),
        ["fightState_2"] = () => Send(MSG_CHANGE_FIGHT_STATE, 2),
        ["fightState_3"] = () => Send(MSG_CHANGE_FIGHT_STATE, 3),
        ["fightState_4"] = () => Send(MSG_CHANGE_FIGHT_STATE, 4),
        ["fightState_5"] = () => Send(MSG_CHANGE_FIGHT_STATE, 5),
        ["fightState_6"] = () => Send(MSG_SHOW_RULE_CONTENT),
        ["fightMode_mask"] = () => Send(MSG_CLOSE_FIGHT_STATE),
        ["target"] = LookAtTarget,
        ["playerCheck_mask"] = () => Send(MSG_SHOW_OR_HIDE_CHECK),

        // the panels of the HUD
        ["btnShowFunc"] = SwitchPanels,
        ["menu"] = () => Node.Parent?.GetOrNull<funcMgr>("func")?.OnOpenFunc(),
        ["btnbuff"] = () => Send(MSG_CLOSE_MEDICINE_PANEL, then: MSG_BUFF),
        ["Table1"] = CloseAll,
        ["Table2"] = () => Alone(static () => Send(MSG_SHOW_TEAM_OR_TASK, false)),
    };

    /// <summary>1 while the panels change places; a click does nothing then.</summary>
    int time;

    /// <summary>
    /// Read anew at each use and not kept in a field, so checks such as the guild or team ID use
    /// the current values.
    /// </summary>
    static CharacterProperty Me => CharacterPlayer.character_property;
    /// <summary>
    /// Null both when there is no player and when his object no longer exists, so that
    /// Player?.m_kPet and Player?.m_kFenShen don't reach into a player who is gone.
    /// </summary>
    static CharacterPlayer? Player => CharacterPlayer.sPlayerMe is { Exists: true } player ? player : null;

    /// <summary>
    /// A node that already has a HitBox keeps it, and only a node without one gets a new one.
    /// </summary>
    public override void Wake() => Node.GetOrAdd<HitBox>();

    /// <summary>
    /// Ends the pause that SwitchPanels began. Calling it when no pause is running changes nothing.
    /// </summary>
    public void DelayTime() => time = 0;

    /// <summary>Switches between the panels of skills and of features. If a script has given this button a child "Offset", it can only open the panel
    /// of features.</summary>
    void SwitchPanels()
    {
        // The pause belongs to this button alone, as time is not static. With 0.2 seconds, a click
        // at 0 s switches the panels, one at 0.1 s ends here without sound or message, and one at
        // 0.3 s switches again.
        if (time > 0) return;
        AudioManager.Instance.PlayUIAudio("Sound/ui/gongnengcaidan");
        // The body is true if the child "Offset" exists and false if not. It is looked up at each
        // click, so a child that is added later counts from the next click on.
        Send(MSG_MAIN_SHOW_OR_HIDE_CHOICE_PANEL, Node.FindOrNull("Offset") is not null);
        // This has to stay paired with the call of After below: without that call time would
        // remain 1, and the button would ignore its clicks until something else called DelayTime.
        time = 1;
        After(ToggleSeconds, DelayTime);
    }

    /// <summary>Opens something in place of all other windows.</summary>
    static void Alone(Action open) => UIManager.Instance.OpenAlone(open);
    static void CloseAll() => UIManager.Instance.closeAllUI(false, false);
    /// <summary>
    /// OpenWindow checks the level first, so a feature that is still closed gives a message, and
    /// closeAll then closes nothing. "trade", for example, leaves the other windows alone when it
    /// is refused.
    /// </summary>
    static void Feature(int id, bool closeAll = false) => FastOpenManager.Instance.OpenWindow(id, closeAll);
    /// <summary>
    /// The key is turned into text here, while the purpose is handed to the dialog unchanged.
    /// Nothing in this class handles the answer, so a new question needs a purpose that tells its
    /// answer from the others.
    /// </summary>
    static void Ask(eDialogSureType purpose, string key) => UIManager.Instance.ShowDialog(purpose, LanguageManager.GetText(key));

    /// <summary>Asks the player before he leaves the map. Tournaments have a question of their own, as a player who leaves one can't return to
    /// it.</summary>
    static void AskToLeaveMap()
    {
        // The lounge counts as part of the tournament, just as the fight does. Only one of the two
        // questions is asked, as the general one is in the else branch.
        if (Global.InMapType(MapCate.WudaohuiLounge) || Global.InMapType(MapCate.WudaohuiFight)) WudaohuiManager.instance.ShowSureDialog();
        else Ask(eDialogSureType.eExitFight, "leave_tollgate");
    }

    /// <summary>
    /// Callers use this to refuse a click and then stop. With guild ID 0, button "2" passes
    /// "eNot_have_guild" to SpeakIn, which shows it here and leaves SendType as it was.
    /// </summary>
    static void Tell(string key) => ViewHelper.DisplayMessageLanguage(key);

    /// <summary>
    /// The body travels as an object, so its type is part of the agreement with the receiver:
    /// "fightState_3" sends the int 3, while "count" sends the bool true.
    /// </summary>
    static void Send(int notification, object? body = null, int? then = null)
    {
        Gate.instance.sendNotification(notification, body);
        // The second notification goes out after the call for the first has returned, and it
        // carries no body. ChooseMode uses this to close the medicine panel before it shows the
        // fight states. As no further "then" is passed on, the chain ends after two.
        if (then is { } next) Send(next);
    }
}
