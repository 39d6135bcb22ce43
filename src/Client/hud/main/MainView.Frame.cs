namespace Qinglan;

// What goes on while the window is shown.
partial class MainView
{
    /// <summary>Seconds for which mounting cannot be asked again.</summary>
    const float CDTime = 2;
    const int ScanFrames = 3000;

    float currTime;
    public static int scanTime;
    bool giftWaits;

    public override void Update()
    {
        CountIdleTime();
        UpdateTempTime();
        EndMountLock();
        EndTaskScan();
        HideLostTarget();
        WatchGifts();
        WatchTalks();
        if (PressOutside.Began && Input.Hovered?.Name is null or "LoadingUI" or "bg" or "create_role") Send(MsgConstant.MSG_TALK_HIDDEN_FACE);
        if (Global.InMapType(MapCate.GuildWar)) CountGuildWar();
        ShowTotalTime();
    }

    /// <summary>Gifts become due without any message: by time, by level, by power.</summary>
    void WatchGifts()
    {
        if (giftWaits == SignInManager.Instance.isHaveGiftNotify()) return;
        giftWaits = !giftWaits;
        SignInManager.Instance.RefreshActiveNotify();
    }

    void EndMountLock()
    {
        var mounts = MountManager.Instance;
        if (mounts.isUpmount && (currTime += Time.Delta) >= CDTime)
        {
            mounts.isUpmount = false;
            currTime = 0;
        }
    }

    /// <summary>A master's task that the player has looked at asks for him again after a while.</summary>
    void EndTaskScan()
    {
        var masters = JiangHuManager.Instance;
        if (!masters.hasScanTask || ++scanTime <= ScanFrames) return;
        masters.hasScanTask = false;
        scanTime = 0;
        UpdateFriendNotiy();
    }
}
