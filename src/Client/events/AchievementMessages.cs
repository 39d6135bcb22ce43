namespace Qinglan;

// Achievements have no window: scripts send these requests, and read the answer's entries themselves.

sealed class GCAskAchievementList() : ClientRequest(eC2GType.C2G_AskAchievementList);

sealed class GCAskAchievementPrize(uint m_un32AchievementID) : ClientRequest(eC2GType.C2G_AskAchievementPrize)
{
    protected override void Write(FrameWriter w) => w.U32(m_un32AchievementID);
}

sealed class GCReportAchievementSchedule(uint m_un32AchievementID, int m_n32Schedule, bool m_bIfComplete)
    : ClientRequest(eC2GType.C2G_ReportAchievementSchedule)
{
    protected override void Write(FrameWriter w) => w.U32(m_un32AchievementID).I32(m_n32Schedule).Bool(m_bIfComplete);
}

/// <summary>Brings all achievements, or only the one whose award has just been claimed. The fields hold the last one.</summary>
[ServerMessage(eG2CType.G2C_NotifyAchievementChange)]
sealed class GCNotifyAchievementChange : ServerMessage
{
    public uint m_ui32ID;
    public int m_n32Schedule;
    public bool m_bIfCompleted, m_bIfReceived;

    protected override void Read(ref FrameReader r)
    {
        for (int count = r.I32(); count > 0 && !r.Short; count--)
        {
            m_ui32ID = r.U32();
            m_n32Schedule = r.I32();
            m_bIfCompleted = r.Bool();
            m_bIfReceived = r.Bool();
        }
    }
}
