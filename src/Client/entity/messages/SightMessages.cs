namespace Qinglan;

enum ELeaveReson { ELR_NORMAL, ELR_DEAD }

/// <summary>A character leaves sight or dies.</summary>
[ServerMessage(eG2CType.G2C_NotifyObjectDisappear)]
sealed class GSNotifyObjectDisappear : ServerMessage
{
    const byte Pet = 3;

    public ulong m_un64ObtID;
    /// <summary>1 for a player, 2 for a monster, 3 for a pet, which is known by <see cref="m_un64ObtID"/>.</summary>
    public byte m_u8ObjectType;
    public uint m_un32ObjID;
    public ELeaveReson m_n32Reason;

    protected override void Read(ref FrameReader r)
    {
        (m_un64ObtID, m_n32Reason) = (r.U64(), (ELeaveReson)r.I32());
        (m_u8ObjectType, m_un32ObjID) = (m_un64ObtID >> 32) is var kind and (1 or 2) ? ((byte)kind, (uint)m_un64ObtID) : (Pet, 0u);
    }

    protected override void Apply()
    {
        if (m_un32ObjID != CharacterPlayer.character_property.getRoleID()) MessageManager.Instance.receiveMessageObjectDisappear(this);
    }
}

/// <summary>Several characters leave sight. The client ignores this message, as each of them is also reported alone.</summary>
[ServerMessage(eG2CType.G2C_ObjectDisappear)]
sealed class GSObjectDisappear : ServerMessage
{
    public List<uint> m_un32ObjID = [];
    public int ObjNum => m_un32ObjID.Count;

    protected override void Read(ref FrameReader r) => m_un32ObjID = r.List(r.I32(), (ref FrameReader r) => r.U32());
}

/// <summary>Another player wears something else, or has reached a higher level. The server reports both in other messages, and never sends this
/// one.</summary>
[ServerMessage(eG2CType.G2C_RoleInfoChange)]
sealed class GSNotifyRoleProfileChange : ServerMessage
{
    public uint m_un32ObjID, m_un32WeaponTypeID, m_un32CoatTypeID, m_un32Level;

    protected override void Read(ref FrameReader r)
    {
        m_un32ObjID = r.U32();
        m_un32WeaponTypeID = r.U32();
        m_un32CoatTypeID = r.U32();
        m_un32Level = r.U32();
    }

    protected override void Apply()
    {
        if (m_un32ObjID != CharacterPlayer.character_property.getRoleID()) MessageManager.Instance.receiveMessageRoleInfoChange(this);
    }
}

/// <summary>A player has committed a crime, or was forgiven.</summary>
[ServerMessage(eG2CType.G2C_GSRoleStatusUpdate)]
sealed class RoleStatusUpdate : ServerMessage
{
    uint role, until;
    byte state;

    protected override void Read(ref FrameReader r) => (role, state, until) = (r.U32(), r.U8(), r.U32());

    protected override void Apply()
    {
        var players = PlayerManager.Instance;
        var mine = CharacterPlayer.character_property;
        var other = players.getPlayerOther((int)role);
        CharacterBaseProperty? record = role == mine.getRoleID() ? mine : other?.GetProperty();
        if (record is null) return;
        (record.stateInServer, record.CrimeEndTime) = (state, until);
        if (record == mine)
        {
            CharacterPlayer.sPlayerMe?.changeNameColor();
            return;
        }
        mine.OnLockedTargetChangedAction?.Invoke();
        other!.changeNameColor();
        players.GetBlindNamePlayer();
    }
}

[ServerMessage(eG2CType.GSFromGC_GCUpdateObjectHp)]
sealed class GSUpdateObjectHp : ServerMessage
{
    /// <summary>Not used: the client looks for the number among both players and monsters.</summary>
    public byte u8ObjectType;
    public uint u32ObjID;
    public int n32CurHP;

    protected override void Read(ref FrameReader r) => (u8ObjectType, u32ObjID, n32CurHP) = (r.U8(), r.U32(), r.I32());
    protected override void Apply() => MessageManager.Instance.receiveMessageUpdateUp(this);
}

/// <summary>Only scripts read this message, and only they send the next one.</summary>
sealed class GSNotifyObjectAction : ServerMessage
{
    public uint m_un32ObjID;
    public int m_n32ActionCate;
    public float m_fDirX, m_fDirY, m_fDirZ, m_fPosX, m_fPosY, m_fPosZ;

    protected override void Read(ref FrameReader r)
    {
        (m_un32ObjID, m_n32ActionCate) = (r.U32(), r.I32());
        (m_fDirX, m_fDirY, m_fDirZ) = (r.F32(), r.F32(), r.F32());
        (m_fPosX, m_fPosY, m_fPosZ) = (r.F32(), r.F32(), r.F32());
    }
}

sealed class GCReportObjectAction() : ClientRequest(eC2GType.C2G_ReportObjectAction)
{
    public uint m_un32ObjID;
    public int m_n32ActionCate;
    public float m_fDirX, m_fDirY, m_fDirZ, m_fPosX, m_fPosY, m_fPosZ;

    protected override void Write(FrameWriter w) =>
        w.U32(m_un32ObjID).I32(m_n32ActionCate).F32(m_fDirX).F32(m_fDirY).F32(m_fDirZ).F32(m_fPosX).F32(m_fPosY).F32(m_fPosZ);
}
