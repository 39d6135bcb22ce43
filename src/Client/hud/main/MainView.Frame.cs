namespace Qinglan;

// What the window does in each frame, even while it is off the screen.
partial class MainView
{
    /// <summary>Seconds before the player can ask to mount again.</summary>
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
        if (PressOutside.Began && Input.LastHit?.Name is null or "LoadingUI" or "bg" or "create_role") Send(MsgConstant.MSG_TALK_HIDDEN_FACE);
        if (Global.InMapType(MapCate.GuildWar)) CountGuildWar();
        ShowTotalTime();
    }

    /// <summary>Updates the red dot of the gifts. They become due by time, level or power, without any message of the server.</summary>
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

    /// <summary>Shows the red dot for a master's task again, some time after the player has looked at the task.</summary>
    void EndTaskScan()
    {
        var masters = JiangHuManager.Instance;
        if (!masters.hasScanTask || ++scanTime <= ScanFrames) return;
        masters.hasScanTask = false;
        scanTime = 0;
        UpdateFriendNotiy();
    }
}
