using static Qinglan.EAwardType;
using static Qinglan.MsgConstant;

namespace Qinglan;

// Sends claims, and opens and closes the hub.
partial class SignInManager
{
    public const string Window = "ui_welfare";

    public void AskAwardByType(int day, EAwardType awardType, EGiftOPState state = EGiftOPState.eReceive)
    {
        if (awardType != eOnLineAward || GetOnLineGiftTime() < 1) new C2G_AskLoginAward((byte)state, (byte)day, (byte)awardType).Send();
    }

    public void AskSevenDayAward(int day) => AskAwardByType(day, eSevenDayAward);
    public void AskNewRoleAward(int day) => AskAwardByType(day, eNewRoleAward);

    public void AskMonthAward()
    {
        if (!IsSignedToday) AskAwardByType(GetDateTime(), eMonthAward);
    }

    /// <summary>Makes up for the earliest day of the month on which the player has not signed in.</summary>
    public void AskReMonthAward()
    {
        if (havedSignDay == GetDateTime())
        {
            ViewHelper.DisplayMessage("已没有可补签的奖励");
            Gate.Send(MSG_SIGNIN_MONTH);
        }
        else if (lastMonthGift != uint.MaxValue) AskAwardByType((int)uint.TrailingZeroCount(~lastMonthGift) + 1, eMonthAward, EGiftOPState.eReReceive);
    }

    /// <param name="type_id">The name of a cell: the list and the row, as in "1_3".</param>
    public void AskRecharge(string type_id)
    {
        if (type_id.Split('_') is [var list, var row] && uint.TryParse(list, out uint type) && uint.TryParse(row, out uint id))
            new C2G_AskRechargeReward(type, id).Send();
    }

    public void RequestRetrieve(int type) => new RequestLastDayRetrieve((byte)type).Send();

    public void OpenMonthAwardWindow()
    {
        Open();
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.DisplayInfo;
    }

    public void OpenGetBackTab() => OpenAt(ESignInType.eExpGetBack);

    public void OpenMagicWindow()
    {
        if (Open()) Gate.Send(MSG_SIGNIN_MAGIC_BOX);
    }

    /// <summary>Opens the hub at a tab. If the hub is open already, nothing happens.</summary>
    public void OpenAt(ESignInType tab)
    {
        if (Open()) Gate.Send(MSG_RECHARGE_RECHARGE, tab);
    }

    public void CloseWindow()
    {
        CloseMonthAwardWindow();
        if (GuideManager.Instance.Enforce) NPCManager.Instance.ShowCamera(true);
    }

    public void CloseMonthAwardWindow() => UIManager.Instance.closeWindow(Window);

    /// <summary>Opens the hub at once, not in a later frame, as callers choose a page right afterwards. False if it is open already.</summary>
    static bool Open()
    {
        if (UIManager.Instance.isWindowOpen(Window) || !FastOpenManager.Open(Window)) return false;
        Gate.Send(MSG_SIGNIN_OPEN_MONTHAWARD);
        return true;
    }
}
