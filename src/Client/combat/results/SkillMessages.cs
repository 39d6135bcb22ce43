namespace Qinglan;

/// <summary>A monster begins a skill, of which a mark on the ground may warn.</summary>
[ServerMessage(eG2CType.G2C_NotifyMonsterSkillRelease)]
sealed class GSNotifyMonsterSkillRelease : ServerMessage
{
    public uint m_un32ObjectID, m_un32SkillID, m_fPosX, m_fPosZ, m_un32TargetID;
    public Global.MoveGrid m_moveDir;

    protected override void Read(ref FrameReader r)
    {
        m_un32ObjectID = r.U32();
        m_un32SkillID = r.U32();
        m_fPosX = r.U32();
        m_fPosZ = r.U32();
        m_moveDir = new() { nIndexX = r.I32(), nIndexZ = r.I32() };
        m_un32TargetID = r.U32();
    }

    protected override void Apply()
    {
        MonsterManager.Instance.MonsterSkill = (int)m_un32SkillID;
        MessageManager.Instance.receiveMessageMonsterSkillRelease(this);
    }
}

/// <summary>A skill has moved another player to another place.</summary>
[ServerMessage(eG2CType.GSFromGC_GCSkillMove)]
sealed class GCSkillMove : ServerMessage
{
    public uint m_un32ObjectID, m_un32SkillID;
    public Global.MoveGrid m_movePos, m_moveDir;

    protected override void Read(ref FrameReader r)
    {
        (m_un32ObjectID, m_un32SkillID) = (r.U32(), r.U32());
        m_movePos = new() { nIndexX = r.U16(), nIndexY = r.U16(), nIndexZ = r.U16() };
        m_moveDir = new() { nIndexX = r.U16(), nIndexZ = r.U16() };
    }

    protected override void Apply() => MessageManager.Instance.receiveMessageSkillMove(this);
}

/// <summary>Ignored, as it reports nothing that a player would see.</summary>
[ServerMessage(eG2CType.G2C_NotifyWeaponSkillSchedule)]
sealed class NetNotifyWeaponSkillSchedule : ServerMessage;
