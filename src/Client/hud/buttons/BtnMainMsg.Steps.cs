using System.Globalization;
using static Qinglan.MsgConstant;

namespace Qinglan;

// The buttons that do more than one thing, or may refuse.
partial class BtnMainMsg
{
    const int LettersBind = 10;

    // ---- the player and his companions

    static void OpenOwnRole()
    {
        UIManager._lastClickName = "Role";
        if (!Global.InMapType(MapCate.Arena)) UIManager.canOpenWindow = true;
        RoleManager.Instance.OpenRole();
    }

    static void OpenSkills(int page, object which)
    {
        Alone(static () => Feature(FunctionName.SKILL));
        Send(page, which);
    }

    static void OpenForge()
    {
        WorldBossManager.Instance.isWorBosTr = true;
        HomeSteadManager.Instance.OpenEquipProduceWindow();
    }

    static void OpenPets()
    {
        PetManager.Instance.SelectPetData = null;
        UIManager.canOpenWindow = true;
        PetManager.Instance.OpenPetWindowAsy();
    }

    static void OpenMounts()
    {
        if (FastOpenManager.Instance.CheckFunctionIsOpen(FunctionName.Mounts, true)) MountManager.Instance.OpenMount();
    }

    static void OpenClone(string entry)
    {
        if (Me.GetFenShenZhuanShengLv() == 0)
        {
            Tell("fenshen_need_first_zhuansheng");
            return;
        }
        Alone(FenShenManager.Instance.OpenRoleFenShen);
        UIManager._lastClickName = entry;
    }

    static void ShowBuffs(Character? bearer, int whose)
    {
        if (BuffTipsView.HasAny(bearer)) TipsManager.Instance.ShowBuffTips(whose);
    }

    // ---- others

    /// <summary>Opens the friends and the letters. Two buttons do this, and the guide may point at the other one, so it has to know of this
    /// click.</summary>
    static void OpenFriends()
    {
        GuideManager.Instance.NoteUse(LettersBind);
        FriendManager.Instance.OpenWindow();
        EmailManager.Instance.OpenWindow();
    }

    static void SpeakIn(EChatChanel channel, string? refusal = null)
    {
        if (refusal is not null)
        {
            Tell(refusal);
            return;
        }
        TalkManager.Instance.SendType = channel;
        Send(MSG_MAIN_CHAT_SHOW_SELECTCHANNEL);
    }

    static void LookAtTarget()
    {
        var others = OtherPlayerInfoManager.Instance;
        if (Global.InMapType(MapCate.WudaohuiFight)) ViewHelper.DisplayLanguage("wudaohui_fight_tip_forbidden");
        else if (others.m_IsHideFace || Global.bInGloryField || others.currCharacterType == CharacterType.CT_FENSHEN) return;
        else if (others.currCharacterType != CharacterType.CT_PET) Send(MSG_SHOW_OR_HIDE_CHECK);
        else if (TalkSendManager.Instance.wordTarget is ICompanion { Master: { Exists: true } master })
            others.SendAskOtherPlayerInfo((uint)master.GetProperty()!.GetInstanceID(), 0, 0);
    }

    static void ChooseMode()
    {
        if (Global.bInGloryField) Tell("该战场不能切换模式");
        else if (Me.getLevel() < Global.m_Pk_LimiteLevel) Tell("pk_change_state_limit_level");
        else if (Global.InMapType(MapCate.GuildWar)) Tell("eGuild_InGuildWarNotChangeMode");
        else Send(MSG_CLOSE_MEDICINE_PANEL, then: MSG_SHOW_FIGHT_STATE);
    }

    // ---- the world

    static void ChooseLine()
    {
        var lines = ConfigDataManager.GetInstance().getChannelConfig().GetData(Me.getServerMapID());
        if (lines is null or { InitLine: 1 } || Global.InMapType(MapCate.WorldBoss)) Tell("channel_cantdothat");
        else ChannelManager.Instance.AskLines();
    }

    /// <summary>Walks the player to the war flag. His automatic fight ends first, as it would keep him where he is.</summary>
    static void WalkToWarFlag()
    {
        if (CharacterPlayer.sPlayerMe is not { } me) return;
        me.LeaveFight();
        TaskManager.AfterSkill(me, TreasureMapManager.Instance.FollowWarTarget);
    }

    // ---- activities

    static void OpenActivities()
    {
        if (Global.InMapType(MapCate.WudaohuiFight, MapCate.WudaohuiLounge)) Tell("武道会活动中无法参与其他活动");
        else Feature(FunctionName.Event, closeAll: true);
    }

    static void OpenRechargeGifts()
    {
        ShopManager.Instance.AskData();
        ShopManager.Instance.OpenShopWindow(3, 1);
    }

    static void OpenMissedAwards(Node button)
    {
        button.Active = false;
        Alone(SignInManager.Instance.OpenMonthAwardWindow);
        Send(MSG_RECHARGE_RECHARGE, ESignInType.eExpGetBack);
    }

    static void OpenServerFeast()
    {
        var feast = KaiFuYouLiManager.Instance;
        feast.isTimeEnd = false;
        feast.actionPageType = KaiFuYouLiPageType.YouHuiLiBao;
        if (!UIManager.Instance.isWindowOpen(UiNameConst.ui_kaiFuYouLi)) feast.openWindow();
        AskScript(feast.requestOpenKaiFuYouLiWndActionID);
    }

    /// <summary>Opens the festival at the page of its first button. The buttons are described as "name,page|…".</summary>
    static void OpenFestival()
    {
        var festival = JieRiHuoDongManager.Instance;
        if (festival.jieRiHuoDongPageButtons is [var first, ..] && first.Parts[0].Split(',') is [_, var page, ..]
            && int.TryParse(page, CultureInfo.InvariantCulture, out int type)) festival.actionPageType = (JieRiHuoDongType)type;
        festival.openWindow();
        AskScript(festival.requestOpenJieRiHuoDongWndActionID);
    }

    /// <summary>Asks the server for the festival of merged servers. Its answer opens the window.</summary>
    static void OpenMergeFeast()
    {
        var feast = HeFuHuoDongManager.Instance;
        feast.CurrentPageButtonIndex = HeFuHuoDongPageType.QianDaoPanel;
        feast.isCanOpenHeFuHuoDongWnd = true;
        if (!AskScript(feast.requestOpenHeFuHuoDongWnd)) FastOpenManager.TellNotOpen();
    }

    /// <summary>Asks the server to perform an action. False if the server has not named any action for this button.</summary>
    static bool AskScript(uint action)
    {
        if (action != 0) LuaAction.sendAction(action, 0, 0);
        return action != 0;
    }
}
