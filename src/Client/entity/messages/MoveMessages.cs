namespace Qinglan;

/// <summary>Another player takes a step from a cell.</summary>
[ServerMessage(eG2CType.G2C_ObjectMove, Kept = true)]
sealed class GSObjectMove : ServerMessage
{
    public uint m_un32ObjID;
    public Global.MoveGrid m_MovePos;
    /// <summary>The directions of the steps, of which only the first is used.</summary>
    public readonly byte[] m_8Dir = [0, 0];

    protected override void Read(ref FrameReader r)
    {
        m_un32ObjID = r.U32();
        m_MovePos = new() { nIndexX = r.U16(), nIndexZ = r.U16() };
        (m_8Dir[0], m_8Dir[1]) = (r.U8(), r.U8());
    }

    protected override void Apply()
    {
        bool carried = CharacterPlayer.sPlayerMe?.HasBuff(BUFF_TYPE.BT_FOLLOWER_MOUNT) == true;
        if (carried || m_un32ObjID != CharacterPlayer.character_property.getRoleID()) MessageManager.Instance.receiveMessageObjectMove(this);
    }
}

/// <summary>Tells where a player has stopped. The client ignores it, as players stop by themselves after their last step.</summary>
[ServerMessage(eG2CType.G2C_ObjectStopAction)]
sealed class GSObjectStopAction : ServerMessage
{
    public uint m_un32ObjectID;
    public float m_fPosX, m_fPosY, m_fPosZ;

    protected override void Read(ref FrameReader r)
    {
        m_un32ObjectID = r.U32();
        m_fPosX = r.F32();
        m_fPosY = r.F32();
        m_fPosZ = r.F32();
    }

    protected override void Apply() => MessageManager.Instance.receiveMessageStopAction(this);
}

[ServerMessage(eG2CType.G2C_GSNotifyPetMove, Kept = true)]
sealed class GSNotifyPetMove : ServerMessage
{
    public ulong outPetId;
    public int m_fCurPosX, m_fCurPosZ, m_fTarPosX, m_fTarPosZ;

    protected override void Read(ref FrameReader r)
    {
        outPetId = r.U64();
        m_fCurPosX = r.U16();
        m_fCurPosZ = r.U16();
        m_fTarPosX = r.U16();
        m_fTarPosZ = r.U16();
    }

    protected override void Apply() => PlayerManager.Instance.OtherPlayerPetMove(outPetId, m_fCurPosX, 0, m_fCurPosZ, m_fTarPosX, 0, m_fTarPosZ);
}

/// <summary>The server puts the player back on the cell where it has him: after steps that it refuses, or when he leaves another player's
/// mount.</summary>
[ServerMessage(eG2CType.GS_GSMoveKickBack)]
sealed class GSMoveKickBack : ServerMessage
{
    public int m_kBackPosX, m_kBackPosY, m_kBackPosZ;

    protected override void Read(ref FrameReader r) => (m_kBackPosX, m_kBackPosY, m_kBackPosZ) = (r.I32(), r.I32(), r.I32());
    protected override void Apply() => CharacterPlayer.sPlayerMe?.PutOnCell(m_kBackPosX, m_kBackPosZ);
}

/// <summary>A monster takes a step from a cell.</summary>
[ServerMessage(eG2CType.GSMonsterMove, Kept = true)]
sealed class GSMonsterMove : ServerMessage
{
    public uint m_un32ObjID;
    /// <summary>The cell that the monster leaves, and the cell to which it walks.</summary>
    public Global.MoveGrid m_MoveDir, m_MovePos;
    byte step;

    protected override void Read(ref FrameReader r)
    {
        m_un32ObjID = r.U32();
        m_MoveDir = new() { nIndexX = r.I16(), nIndexZ = r.I16() };
        step = r.U8();
    }

    protected override void Apply()
    {
        if (step >= Global._DELTA_X.Length) throw new InvalidDataException($"There is no step {step}");
        m_MovePos = new() { nIndexX = m_MoveDir.nIndexX + Global._DELTA_X[step], nIndexZ = m_MoveDir.nIndexZ + Global._DELTA_Z[step] };
        MessageManager.Instance.receiveMessageMonsterMove(this);
    }
}

/// <summary>A player has been moved to another place without walking there.</summary>
[ServerMessage(eG2CType.GS_GCNotifyMoveSceneImpl)]
sealed class NotifyMoveSceneImpl : ServerMessage
{
    int role, x, z;

    protected override void Read(ref FrameReader r) => (role, x, z) = (r.I32(), r.I32(), r.I32());

    protected override void Apply()
    {
        switch (PlayerManager.Instance.getPlayerOtherAndMe(role))
        {
            case CharacterPlayer me:
                me.PathFinding?.StopPathFinding(false);
                me.PutOnCell(x, z);
                me.BringCompanions();
                break;
            case CharacterPlayerOther other:
                other.PutAt(PathGrid.Center(x, z));
                break;
        }
    }
}
