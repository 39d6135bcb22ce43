/*
 * Gives the activity managers the members that the main window asks for: plain state fields,
 * checks for a notice, and methods that lead to a window. The methods go through FastOpenManager,
 * which either gets the name of a window or tells the player that the feature is not open. The
 * checks of SignInManager return a stored flag, the others a constant false.
 */
namespace Qinglan;

// What the main window asks of the features of this folder: their records, and the ways to their windows.

enum ESignInType { eExpGetBack = 15 }

partial class SignInManager
{
    public const int RechargeGiftWaits = 1, RechargeGiftTaken = 2;

    public int firstRecharge;
    /// <summary>
    /// A field of its own: a change of firstRecharge does not change it, so whoever sets one must
    /// see to the other.
    /// </summary>
    public bool GiftWaits;

    public bool isHaveGiftNotify() => GiftWaits;
    /// <summary>
    /// The notification carries no value, so GiftWaits has to be set before this call.
    /// </summary>
    public void RefreshActiveNotify() => Gate.instance.sendNotification(MsgConstant.MSG_ACTIVITY_NOTIFY);
    public void OpenMonthAwardWindow() => FastOpenManager.Open("ui_awardMonth");
}

partial class SevenAwardManager
{
    /// <summary>The days that have come, and for each whether its gift was taken.</summary>
    public int dayNum;
    /// <summary>
    /// Fixed at seven entries, indexes 0 to 6, all false at the start; index 7 throws.
    /// </summary>
    public readonly bool[] dayAwardState = new bool[7];

    public void openWindow() => FastOpenManager.Open("ui_sevenAward");
}

partial class ActivitysManager
{
    public bool CheckActiveRMTime() => false;
}

partial class ActiveValueManager
{
    public bool CheckActiveAward() => false;
}

sealed partial class ActiveAwardManager
{
    public static ActiveAwardManager Instance => One<ActiveAwardManager>.Instance;

    public void openWindow(bool success) => FastOpenManager.Open("ui_activeAward");
}

partial class ChargeDartManager
{
    public bool CheckDartRMTime() => false;
    public void convoy(bool start) => FastOpenManager.TellNotOpen();
    public void TeamConvoyHelp() => FastOpenManager.TellNotOpen();
}

partial class KaiFuYouLiManager
{
    public bool isTimeEnd, checkLeftTime;
    public int actionPageType;

    public bool CheckNotifyState() => false;
    /// <summary>
    /// NotifySelfOtherInfo asks by the same constant whether this window is open, so the two must
    /// keep the same name for its pages to be refreshed.
    /// </summary>
    public void openWindow() => FastOpenManager.Open(UiNameConst.ui_kaiFuYouLi);
}

partial class JieRiHuoDongManager
{
    public int actionPageType;

    public bool CheckMainViewNotify() => false;
    public void openWindow() => FastOpenManager.Open("ui_jierihuodong");
}

partial class HeFuHuoDongManager
{
    public bool isCanOpenHeFuHuoDongWnd;
    public int CurrentPageButtonIndex;

    public bool CheckMainViewHeFuButtonNotify() => false;
}
