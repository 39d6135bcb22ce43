namespace Qinglan;

/// <summary>Tells the server's time. The client answers at once.</summary>
[ServerMessage(eG2CType.GSNotifyPing, Kept = true)]
sealed class GSNotifyPing : ServerMessage
{
    public uint u32Time;

    protected override void Read(ref FrameReader r) => u32Time = r.U32();

    protected override void Apply()
    {
        MainLogic.sMainLogic!.lastPingServerTime = Global.FromUnixTimeStamp(u32Time.ToString());
        Global.SetServerTime(u32Time);
        Global.resetServerDay();
        if (Global.m_bInGame && Global.InDamageSyncMap())
        {
            ActivitysManager.Instance.TickTimeActiveOpenOrClose(u32Time);
            ActivitysManager.Instance.OpenTimeLimite();
        }
        new RequestPing((uint)((float)Time.RealNow * 1000), (uint)Environment.TickCount).Send();
        KaiFuYouLiManager.Instance.CheckTimeIsEnd();
    }
}

/// <summary>Answers a ping with the milliseconds since the start of the client, and since the start of the machine.</summary>
sealed class RequestPing(uint u32Fight, uint u32Fight1) : ClientRequest(eC2GType.C2G_Ping)
{
    protected override void Write(FrameWriter w) => w.U32(u32Fight).U32(u32Fight1);
}

/// <summary>Sends the player back to the login scene.</summary>
[ServerMessage(eG2CType.G2C_NotifyKickout)]
sealed class GSNotifyKickout : ServerMessage
{
    public int n32Reason;

    protected override void Read(ref FrameReader r) => n32Reason = r.I32();

    protected override void Apply() => MainLogic.sMainLogic!.BackToLogin("client_kicked");
}
