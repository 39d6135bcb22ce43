namespace Qinglan;

/// <summary>Another player begins something that takes its time.</summary>
[ServerMessage(eG2CType.GS2G_GCCollectAction)]
sealed class GSNotifyCollectAction : ServerMessage
{
    public uint u32ObejctId, u32TaskID;
    /// <summary>An <see cref="EMotion"/>.</summary>
    public int nType;
    public float m_fCurDirX, m_fCurDirY, m_fCurDirZ, m_fPosX, m_fPosY, m_fPosZ, fTime;

    protected override void Read(ref FrameReader r)
    {
        (u32ObejctId, nType, m_fCurDirX, m_fCurDirY, m_fCurDirZ) = (r.U32(), r.I32(), r.F32(), r.F32(), r.F32());
        (m_fPosX, m_fPosY, m_fPosZ, fTime, u32TaskID) = (r.F32(), r.F32(), r.F32(), r.F32(), r.U32());
    }

    protected override void Apply()
    {
        if (u32ObejctId != CharacterPlayer.character_property.getRoleID()) MessageManager.Instance.receiveMessageObjectCollet(this);
    }
}
