/*
 * Handles results by code or by the request they answer. Find collects the public static methods
 * here by their attributes, and a key used twice makes ToDictionary throw. dealErrorMessage calls
 * the method for the code first, then the one for the request. True ends the handling; false
 * passes the result on, at last to the text of the code, unless that code is silent.
 */
namespace Qinglan;

// Results that belong to no feature, or whose feature only shows a short text.
partial class NetErrorMessage
{
    /// <summary>
    /// Show returns true, so the request's own method does not run. As -99999992 is in the silent
    /// list, its text appears only through this method.
    /// </summary>
    [ResultCode(-99999839), ResultCode(-99999845), ResultCode(ResultCodes.ChapterAwardTaken), ResultCode(-99999992)]
    public static bool ShowAndEnd(int code) => Show(code);

    [ResultCode(ResultCodes.NothingToSay), ResultCode(-99999689), ResultCode(-99999684)]
    public static bool SayNothing(int code) => true;

    /// <summary>
    /// ConnectionReset queues this code when the server has cut the connection, so a lost link also
    /// leads back to the login here.
    /// </summary>
    [ResultCode(Kicked)]
    public static bool LeaveAfterReset(int code)
    {
        MainLogic.sMainLogic!.BackToLogin("client_disconnected");
        return true;
    }

    /// <summary>
    /// False lets the text of the code still appear after the return to the login.
    /// </summary>
    [ResultCode(-99999635)]
    public static bool Leave(int code)
    {
        MainLogic.sMainLogic!.BackToLogin(null);
        return false;
    }

    [ResultCode(-99999837)]
    public static bool NoLevelUp(int code)
    {
        ViewHelper.DisplayMessageLanguage("无法升级");
        return false;
    }

    [ResultCode(ResultCodes.NameTaken)]
    public static bool NameTaken(int code)
    {
        TellRoleCreation("name_repeat");
        return true;
    }

    /// <summary>
    /// Here the code itself is the key of the text, and false lets the same text also appear as a
    /// message.
    /// </summary>
    [ResultCode(ResultCodes.NameRefused)]
    public static bool NameRefused(int code)
    {
        TellRoleCreation(code.ToString());
        return false;
    }

    /// <summary>
    /// Runs for every successful result, whatever the request. It must return false: with true,
    /// methods such as Sold and Bought would never see a success.
    /// </summary>
    [ResultCode(Success)]
    public static bool Succeed(int code)
    {
        Gate.instance.sendNotification(MsgConstant.MSG_SIGIN_REFRESH_TURN_TABLE);
        return false;
    }

    /// <summary>
    /// Any code that gets this far ends the game. Once serverDisconnect is set, IsConnected is
    /// false and Send drops further requests.
    /// </summary>
    [ResultOf(eC2GType.C2G_Ping)]
    public static bool ServerEnds(int code)
    {
        NetBase.GetInstance().serverDisconnect = true;
        Log.Error("The server ended the game");
        return true;
    }

    [ResultOf(eC2GType.C2G_AskCombineGem), ResultOf(eC2GType.C2G_AskEvolutionWing)]
    public static bool NeedsNoAnswer(int code) => true;

    /// <summary>
    /// The sale and the quick use end on success and failure alike, but UseItemView only on
    /// failure, which then goes on to the text of the code.
    /// </summary>
    [ResultOf(eC2GType.C2G_UseGoods)]
    public static bool Used(int code)
    {
        OnHookSettingManager.Instance.EndSale();
        GuideInfoManager.Instance.EndQuickUse(refused: code != Success);
        if (code != Success) UseItemView.EndUses();
        return code == Success;
    }

    [ResultOf(eC2GType.C2G_SaleGoods)]
    public static bool Sold(int code) => Say(code, "msg_sell_goods_success");

    [ResultOf(eC2GType.C2G_AskTowerInstanceAward)]
    public static bool TowerAward(int code) => Notify(code, MsgConstant.MSG_DEMON_RECEIVE_AWARD);

    [ResultOf(eC2GType.C2G_AskBuyShopItem)]
    public static bool Bought(int code) => Notify(code, MsgConstant.MSG_FEEB_CLOSE);

    [ResultOf(eC2GType.C2G_GCEquipMakeInfo)]
    public static bool EquipmentMade(int code)
    {
        AudioManager.Instance.PlayResult(succeeded: code == Success);
        return Notify(code, MsgConstant.MSG_HOME_EQUIP_PRODUCE_UPDATE_ITEM_COST);
    }

    [ResultOf(eC2GType.C2G_GCTeamApplyReq)]
    public static bool AppliedToTeam(int code) => Say(code, "组队申请成功");

    [ResultOf(eC2GType.GC_GCReqSongShopFriend)]
    public static bool GaveToFriend(int code) => Say(code, "赠送成功！");

    /// <summary>Another client is using this role. The server never sends this result: it ends the older connection instead.</summary>
    [ResultOf(eC2GType.C2G_GCErrorNetWorkOutPlayer)]
    public static bool RoleIsInUse(int code)
    {
        const int StillInside = -99999627;
        if (code == StillInside)
            UIManager.Instance.ShowDialog(eDialogSureType.eReconnet, LanguageManager.GetText(code.ToString()), null, eDialogTime.eDialogTime_None);
        return true;
    }

    /// <summary>
    /// Code -99999273 shows its text, and any other code shows nothing. Both ways return true, so
    /// the handling ends here.
    /// </summary>
    [ResultOf(eC2GType.c2s_449)]
    public static bool Only449(int code) => code != -99999273 || Show(code);

    /// <summary>
    /// A failure returns false so that the player reads the text of its code instead. For example,
    /// -99999635 gets its text, but 1 stays without one because it is silent.
    /// </summary>
    static bool Say(int code, string key)
    {
        if (code != Success) return false;
        ViewHelper.DisplayMessageLanguage(key);
        return true;
    }

    static bool Notify(int code, int notification)
    {
        if (code != Success) return false;
        Gate.instance.sendNotification(notification);
        return true;
    }

    /// <summary>Tells the player that the name of a new role is refused, and lets him choose again. Another player can have taken the name while the
    /// story of the new role was playing.</summary>
    static void TellRoleCreation(string key)
    {
        CreateRoleManager.ChooseAgain();
        Gate.instance.sendNotification(MsgConstant.MSG_CREATEROLE_ERROR, LanguageManager.GetText(key));
    }
}
