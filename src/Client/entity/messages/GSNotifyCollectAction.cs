namespace Qinglan;

/// <summary>Another player begins an activity that takes some time, such as gathering or fishing.</summary>
[ServerMessage(eG2CType.GS2G_GCCollectAction)]
sealed class GSNotifyCollectAction : ServerMessage
{
    public uint u32ObejctId, u32TaskID;
    /// <summary>The kind of activity, an <see cref="EMotion"/>.</summary>
    public int nType;
    public float m_fCurDirX, m_fCurDirY, m_fCurDirZ, m_fPosX, m_fPosY, m_fPosZ, fTime;

    protected override void Read(ref FrameReader r)
    {
        u32ObejctId = r.U32();
        nType = r.I32();
        m_fCurDirX = r.F32();
        m_fCurDirY = r.F32();
        m_fCurDirZ = r.F32();
        m_fPosX = r.F32();
        m_fPosY = r.F32();
        m_fPosZ = r.F32();
        fTime = r.F32();
        u32TaskID = r.U32();
    }

    protected override void Apply()
    {
        if (u32ObejctId != CharacterPlayer.character_property.getRoleID()) MessageManager.Instance.receiveMessageObjectCollet(this);
    }
}
