namespace Qinglan;

/// <summary>Somebody uses a skill. Others are seen to do so; what it means for the player himself is to be written.</summary>
[ServerMessage(eG2CType.G2C_NotifySkillReleased)]
sealed partial class GSNotifySkillReleased : ServerMessage
{
    public ObjectId m_un64ObjectID;
    public int m_un32SkillID, m_fPosX, m_fPosY, m_fPosZ;
    /// <summary>The cell at which it aims.</summary>
    public Global.MoveGrid m_moveDir;

    protected override void Read(ref FrameReader r)
    {
        (m_un64ObjectID, m_un32SkillID) = (ObjectId.Of(r.U64()), r.I32());
        (m_fPosX, m_fPosY, m_fPosZ) = (r.I32(), r.I32(), r.I32());
        m_moveDir = new() { nIndexX = r.I32(), nIndexY = r.I32(), nIndexZ = r.I32() };
    }

    protected override void Apply()
    {
        var aim = PathGrid.Center(m_moveDir.nIndexX, m_moveDir.nIndexZ);
        var cast = new PlayerOtherSkill { skill_id = m_un32SkillID, pos = aim, mg = m_moveDir };
        switch (m_un64ObjectID.Kind)
        {
            case ObjectKind.Player when PlayerManager.Instance.getPlayerOther(m_un64ObjectID.Number) is { } player:
                player.pushSkill(cast);
                player.setFaceDir(aim - player.mirroPos);
                break;
            case ObjectKind.Monster when MonsterManager.Instance.GetMonster(m_un64ObjectID.Number) is CharacterMonsterNetElse monster:
                monster.pushSkill(cast, false);
                monster.setFaceDir(aim - monster.mirroPos);
                break;
        }
    }
}
