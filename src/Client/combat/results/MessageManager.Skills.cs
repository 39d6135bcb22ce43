namespace Qinglan;

// Skills and hurts of those in sight.
partial class MessageManager
{
    /// <summary>What monsters are told to use if they just bite.</summary>
    const int NoSkill = 101003001, Bite = 300001001;

    public void receiveMessageObjectHurtInMMOMain(GSNotifyObjectHurm message) => BattleMMOMain.GetInstance().RealDamageProcess(message);
    public void receiveMessageObjectHurtInWorldBoss(GSNotifyObjectHurm message) => BattleMMOMain.GetInstance().RealDamageProcess(message);

    /// <summary>A monster uses a skill of which the ground may warn.</summary>
    public void receiveMessageMonsterSkillRelease(GSNotifyMonsterSkillRelease message)
    {
        if (MonsterManager.Instance.GetMonster((int)message.m_un32ObjectID) is not CharacterMonsterNetElse monster || monster.monster_property.getHP() < 1) return;
        int skill = message.m_un32SkillID is 0 or NoSkill ? Bite : (int)message.m_un32SkillID;
        var cast = new PlayerOtherSkill { skill_id = skill, mg = message.m_moveDir, pos = new(message.m_fPosX, 0, message.m_fPosZ) };
        if (PlayerManager.Instance.getPlayerOtherAndMe((int)message.m_un32TargetID) is { } target)
        {
            monster.setFaceDir(target.Position - monster.Position);
            monster.pos = target.mirroPos;
        }
        monster.pushSkill(cast, true);
        monster.m_currentTargetID = (int)message.m_un32TargetID;
    }

    public void receiveMessageSkillMove(GCSkillMove message)
    {
        if (PlayerManager.Instance.getPlayerOther((int)message.m_un32ObjectID) is { } player)
            player.Position = PathGrid.Center(message.m_movePos.nIndexZ, message.m_movePos.nIndexX);
    }
}

[ServerMessage(eG2CType.G2C_NotifyMonsterSkillRelease)]
sealed class GSNotifyMonsterSkillRelease : ServerMessage
{
    public uint m_un32ObjectID, m_un32SkillID, m_fPosX, m_fPosZ, m_un32TargetID;
    public Global.MoveGrid m_moveDir;

    protected override void Read(ref FrameReader r)
    {
        (m_un32ObjectID, m_un32SkillID, m_fPosX, m_fPosZ) = (r.U32(), r.U32(), r.U32(), r.U32());
        m_moveDir = new() { nIndexX = r.I32(), nIndexZ = r.I32() };
        m_un32TargetID = r.U32();
    }

    protected override void Apply()
    {
        MonsterManager.Instance.MonsterSkill = (int)m_un32SkillID;
        MessageManager.Instance.receiveMessageMonsterSkillRelease(this);
    }
}

/// <summary>A skill has put another player elsewhere.</summary>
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

/// <summary>Nothing that a player would see.</summary>
[ServerMessage(eG2CType.G2C_NotifyWeaponSkillSchedule)]
sealed class NetNotifyWeaponSkillSchedule : ServerMessage;
