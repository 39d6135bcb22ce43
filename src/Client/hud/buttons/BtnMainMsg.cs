using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The buttons around the world: what each does stands by its name.</summary>
sealed partial class BtnMainMsg : Component
{
    const float ToggleSeconds = 0.2f;

    static readonly Dictionary<string, Action<BtnMainMsg>> actions = new()
    {
        // the player
        ["player"] = _ => OpenOwnRole(),
        ["playerInfo"] = _ => FastOpenManager.Open(UserMsgView.Window),
        ["role"] = _ => RoleManager.Instance.OpenRole(),
        ["package"] = _ => Alone(BagManager.Instance.OpenBag),
        ["tempPackage"] = _ => Alone(static () => FastOpenManager.Open(UiNameConst.ui_tempPackage)),
        ["skill"] = _ => OpenSkills(MSG_SKILL_TABLE_SWITCHING, 1),
        ["setSkill"] = _ => OpenSkills(MSG_CITTA_SELECT_TABLE, Table.Table1),
        ["equip"] = _ => Alone(static () => Feature(FunctionName.Inlay)),
        ["wing"] = _ => FunctionWindows.OpenWings(),
        ["shenbing"] = _ => ShenBingManager.Instance.openWindow(),
        ["guanZhi"] = _ => GuanZhiXiTongManager.Instance.openGuanZhiWindow(),
        ["prestige"] = _ => HonorManager.Instance.openWindow("Medal"),
        ["xiulian"] = _ => FastOpenManager.TellNotOpen(),
        ["system"] = _ => Alone(SettingManager.Instance.OpenWindow),
        ["home"] = _ => Alone(OpenForge),
        ["hecheng"] = _ => HomeSteadManager.Instance.openWindowHomeHeChengWindow(4),
        ["FightBuff"] = _ => ShowBuffs(Player, BuffTipsView.OfPlayer),

        // his companions
        ["pet"] = _ => OpenPets(),
        ["petBuff"] = _ => ShowBuffs(Player?.m_kPet, BuffTipsView.OfPet),
        ["mounts"] = _ => Alone(OpenMounts),
        ["fenshen"] = button => OpenClone(button.Node.Name),
        ["fenshenzhaohuan"] = _ => FenShenManager.Instance.RequestFenShenOutOrBack(),
        ["fenshenBuff"] = _ => ShowBuffs(Player?.m_kFenShen, BuffTipsView.OfClone),

        // others
        ["friend"] = _ => OpenFriends(),
        ["Email"] = _ => EmailManager.Instance.OpenWindow(),
        ["team"] = _ => TeamPlatformManager.Instance.openTeamPlatform(-1),
        ["team_mask"] = _ => Send(MSG_TEAMMEN_SHOW_CHECK_PLAYER, downList.downList_close),
        ["guild"] = _ => Alone(static () => Feature(FunctionName.Guild)),
        ["ladder"] = _ => Alone(RankManager.Instance.OpenWindow),
        ["trade"] = _ => Feature(FunctionName.Trade, closeAll: true),

        // gifts, shops and activities
        ["shop_btn"] = _ => Alone(static () => ShopManager.Instance.AskShopData(0, 0)),
        ["leiJiChongZhi"] = _ => Alone(OpenRechargeGifts),
        ["Recharge"] = _ => RechargeManager.Instance.OpenRecharge(),
        ["firstCharge"] = _ => RechargeManager.Instance.openWindow(),
        ["vip"] = _ => VipManager.Instance.OpenWindow(Table.Table1),
        ["Month"] = _ => Alone(SignInManager.Instance.OpenMonthAwardWindow),
        ["zhao"] = button => OpenMissedAwards(button.Node),
        ["sevenAward"] = _ => SevenAwardManager.Instance.openWindow(),
        ["main_choujiang"] = _ => FastOpenManager.Open(UiNameConst.ui_LuckDraw),
        ["event"] = _ => OpenActivities(),
        ["kaiFuYouLi"] = _ => OpenServerFeast(),
        ["jieRiHuoDong"] = _ => OpenFestival(),
        ["heFuHuoDong"] = _ => OpenMergeFeast(),
        ["OpenFunSprite"] = _ => FastOpenManager.Open(UiNameConst.ui_openFunDes),

        // hints
        ["ButtonTrigger"] = _ => GuideInfoManager.Instance.ProcessTrigger(),
        ["ButtonQuick"] = _ => GuideInfoManager.Instance.UseFirstQuickItem(),
        ["btnCloseQuick"] = _ => GuideInfoManager.Instance.RefuseQuickItems(),
        ["btnClose"] = _ => GuideInfoManager.Instance.RefuseTrigger(),

        // the world
        ["btnMap"] = _ => Alone(MapManager.Instance.openWindow),
        ["MiniMap"] = _ => Alone(MapManager.Instance.openWindow),
        ["Channel_Function"] = _ => ChooseLine(),
        ["btnLeaveHome"] = _ => MessageManager.Instance.sendMessageReturnCity(true),
        ["BtnExit"] = _ => AskToLeaveMap(),
        ["btnguildwarExit"] = _ => Ask(eDialogSureType.eExitFight, "eGuild_GuildWarQuit"),
        ["Btn_MHT"] = _ => Ask(eDialogSureType.eSureBackCity, "areyousure_tuimohunt"),

        // escorts and wars
        ["yabiao"] = _ => ChargeDartManager.Instance.convoy(true),
        ["husong"] = _ => LuaAction.sendAction(LuaAction.ACTION_HUSONG_BANGPAI, 0, 0),
        ["qiujiu"] = _ => LuaAction.sendAction(LuaAction.ACTION_QIUJIU_BANGPAI, 0, 0),
        ["qiujiuTeam"] = _ => ChargeDartManager.Instance.TeamConvoyHelp(),
        ["fangqi"] = _ => Ask(eDialogSureType.eGuidConGiveUp, "convoy_affirm_giveup_guild"),
        ["fangqiTeam"] = _ => Ask(eDialogSureType.eTeamConGiveUp, "convoy_affirm_giveup_team"),
        ["Sprite_zhanqi"] = _ => WalkToWarFlag(),
        ["Button_zhangu"] = _ => Alone(static () => FastOpenManager.Open(UiNameConst.ui_guildFlag)),
        ["fore"] = _ => CityWarManager.Instance.FindCityMain(FlagType.EFlagTypeVice0),
        ["city"] = _ => CityWarManager.Instance.FindCityMain(FlagType.EFlagTypeMain),
        ["back"] = _ => CityWarManager.Instance.FindCityMain(FlagType.EFlagTypeVice1),
        ["count"] = _ => Send(MSG_MAIN_SHOW_SCOREBOARD, true),
        ["bg_count"] = _ => Send(MSG_MAIN_SHOW_SCOREBOARD, false),
        ["_close"] = _ => Send(MSG_MAIN_SHOW_SCOREBOARD, false),

        // the chat
        ["TextListBoard"] = _ => Alone(MainView.mainView!.OnChatClick),
        ["typeSprite"] = _ => Alone(TalkManager.Instance.OpenWindow),
        ["Label"] = _ => Alone(TalkManager.Instance.OpenWindow),
        ["Grid"] = _ => Alone(TalkManager.Instance.OpenWindow),
        ["show"] = _ => Send(MSG_MAIN_CHAT_SHOW_MORE),
        ["0"] = _ => SpeakIn(EChatChanel.eChatChannel_World),
        ["1"] = _ => SpeakIn(EChatChanel.eChatChannel_Nonce),
        ["2"] = _ => SpeakIn(EChatChanel.eChatChannel_Guild, Me.getGuildID() == 0 ? "eNot_have_guild" : null),
        ["3"] = _ => SpeakIn(EChatChanel.eChatChannel_Team, Me.teamID == 0 ? "eNot_have_team" : null),

        // whom the player fights
        ["PVPstate"] = _ => ChooseMode(),
        ["fightState_0"] = _ => Send(MSG_CHANGE_FIGHT_STATE, 0),
        ["fightState_1"] = _ => Send(MSG_CHANGE_FIGHT_STATE, 1),
        ["fightState_2"] = _ => Send(MSG_CHANGE_FIGHT_STATE, 2),
        ["fightState_3"] = _ => Send(MSG_CHANGE_FIGHT_STATE, 3),
        ["fightState_4"] = _ => Send(MSG_CHANGE_FIGHT_STATE, 4),
        ["fightState_5"] = _ => Send(MSG_CHANGE_FIGHT_STATE, 5),
        ["fightState_6"] = _ => Send(MSG_SHOW_RULE_CONTENT),
        ["fightMode_mask"] = _ => Send(MSG_CLOSE_FIGHT_STATE),
        ["target"] = _ => LookAtTarget(),
        ["playerCheck_mask"] = _ => Send(MSG_SHOW_OR_HIDE_CHECK),

        // the panels of the screen itself
        ["btnShowFunc"] = button => button.SwitchPanels(),
        ["menu"] = button => button.Node.Parent?.GetOrNull<funcMgr>("func")?.OnOpenFunc(),
        ["btnbuff"] = _ => Send(MSG_CLOSE_MEDICINE_PANEL, then: MSG_BUFF),
        ["Table1"] = _ => CloseAll(),
        ["Table2"] = _ => Alone(static () => Send(MSG_SHOW_TEAM_OR_TASK, false)),
    };

    /// <summary>1 while the panels change places.</summary>
    int time;

    static CharacterProperty Me => CharacterPlayer.character_property;
    static CharacterPlayer? Player => CharacterPlayer.sPlayerMe is { Exists: true } player ? player : null;

    public override void Wake() => Node.GetOrAdd<HitBox>();

    public override void OnClick()
    {
        if (actions.TryGetValue(Node.Name, out var action)) action(this);
    }

    public void DelayTime() => time = 0;

    /// <summary>The guide marks the button with a child when it only wants the panel open.</summary>
    void SwitchPanels()
    {
        if (time > 0) return;
        AudioManager.Instance.PlayUIAudio("Sound/ui/gongnengcaidan");
        Send(MSG_MAIN_SHOW_OR_HIDE_CHOICE_PANEL, Node.FindOrNull("Offset") is not null);
        time = 1;
        After(ToggleSeconds, DelayTime);
    }

    /// <summary>Opens something in place of all other windows.</summary>
    static void Alone(Action open) => UIManager.Instance.OpenAlone(open);
    static void CloseAll() => UIManager.Instance.closeAllUI(false, false);
    static void Feature(int id, bool closeAll = false) => FastOpenManager.Instance.OpenWindow(id, closeAll);
    static void Ask(eDialogSureType purpose, string key) => UIManager.Instance.ShowDialog(purpose, LanguageManager.GetText(key));

    /// <summary>Whoever leaves a tournament, be it from a bout or between two, does not come back into it.</summary>
    static void AskToLeaveMap()
    {
        if (Global.InMapType(MapCate.WudaohuiLounge) || Global.InMapType(MapCate.WudaohuiFight)) WudaohuiManager.instance.ShowSureDialog();
        else Ask(eDialogSureType.eExitFight, "leave_tollgate");
    }

    static void Tell(string key) => ViewHelper.DisplayMessageLanguage(key);

    static void Send(int notification, object? body = null, int? then = null)
    {
        Gate.instance.sendNotification(notification, body);
        if (then is { } next) Send(next);
    }
}
