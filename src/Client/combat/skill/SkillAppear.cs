using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>One cast of a skill: its clip, the way that it takes its caster, and the skill that follows it.</summary>
partial class SkillAppear(int skillId = 0, Appear.BATTLE_STATE state = Appear.BATTLE_STATE.BS_SKILL) : Appear(state)
{
    /// <summary>Cells to go; 0 if the cast does not move, or if its goal is nowhere.</summary>
    int moves;

    public SkillDataItem m_kData = null!;
    public SkillExpressionDataItem m_kSkillInfo = null!;
    /// <summary>Seconds since it has begun.</summary>
    public float m_fUpdateTime;
    /// <summary>0 stops its movement.</summary>
    public int m_nColliderStopValue = 1;
    public bool m_bSkillIntrupted, m_bSkillTriggedJiGuan;
    /// <summary>Hits that were reported.</summary>
    public int colliderPlayers;
    /// <summary>The cell to which it leads.</summary>
    public Global.MoveGrid cur_SkillMovePoint;
    public Vector3 vTar, terminal2Person;

    public int SkillId => skillId;
    public virtual int GetSkillId() => skillId;
    public virtual float GetAttackCoefficient() => m_kData.attack_coefficient;
    public virtual int GetDamagePlus() => 0;
    public static int ConvertLevelIDToSingleID(int id) => id / 100;
    public float getAttackRepel() => m_kSkillInfo.atkRepel;
    public float getAttackFly() => m_kSkillInfo.atkFly;
    public int getCoolDown() => m_kData.cool_down;
    public bool InCD() => m_kData.cool_down != 0;
    public float getLastTick() => m_kData.lastTick;
    public float GetSkillLife() => m_kData.lastTick != 0 ? m_kData.lastTick : Time_Length;
    public float GetLeftTime() => GetSkillLife() - m_fUpdateTime;
    public float GetSkillRange() => m_kData.attack_range;
    public bool LockEnemy() => m_kData.suo_target == 1;
    public bool NoTargetCast() => m_kData.no_target == 1;
    public void setDir(Vector3 dir) => owner.setFaceDir(dir);

    public override bool IsLoopAnimation() => m_kSkillInfo.SpecialEffectLoop != 0;

    public override void init()
    {
        var tables = ConfigDataManager.GetInstance();
        m_kData = tables.getSkillConfig().getSkillData(skillId);
        m_kSkillInfo = tables.getSkillExpressionConfig().getSkillExpressionData(ConvertLevelIDToSingleID(skillId));
    }

    /// <summary>Where the cast aims, as a point of the stage.</summary>
    public Vector3 getSkillTargetPoint()
    {
        var point = PathGrid.Center(cur_SkillMovePoint.nIndexX, cur_SkillMovePoint.nIndexZ);
        return m_kData.type == eSkillType.eSkillType_RangeAhead ? point : Global.Convert3DCamera(point, 0.3f);
    }

    public override void active()
    {
        if (owner.skill is { } skill) skill.cur_skill = this;
        animation_name = m_kSkillInfo.skillAction;
        if (owner.getAnimation(animation_name) is null) owner.LoadSkillAnimation(m_kData);
        on_active(IsLoopAnimation() ? m_kData.lastTick : 0);
        (m_bSkillTriggedJiGuan, m_fUpdateTime, m_nColliderStopValue) = (false, 0, 1);
        SetOut();
        owner.Node.GetOrNull<CharacterAnimCallback>()?.GeneradeCollider();
    }

    void SetOut()
    {
        moves = m_kData.moveDis;
        if (moves == 0) return;
        vTar = PathGrid.Center(cur_SkillMovePoint.nIndexX, cur_SkillMovePoint.nIndexZ);
        if (vTar == default)
        {
            moves = 0;
            return;
        }
        terminal2Person = vTar - owner.mirroPos;
        owner.FaceAlong(terminal2Person);
    }

    public override void update(float delta)
    {
        if (m_fUpdateTime > Time_Length)
        {
            if (owner is CharacterPlayer player) player.moveUseSkill = false;
            if (owner is CharacterPlayer) GoOn();
        }
        else if (m_bSkillIntrupted)
        {
            if (m_kData.nextSkill != 0) owner.GetAI()?.SendStateMessage(CS_SKILL, m_kData.nextSkill);
            m_bSkillIntrupted = false;
        }
        UpdateTranAndOrien(updateTime(delta));
        m_fUpdateTime += delta;
    }

    public virtual void UpdateTranAndOrien(float t)
    {
        if (moves < 1 || owner is not (CharacterPlayer or CharacterPlayerOther) || terminal2Person == default) return;
        var step = Vector3.Normalize(terminal2Person) * (t * m_kSkillInfo.moveSpeed * m_nColliderStopValue);
        if (Vector3.Dot(vTar - (owner.mirroPos + step), terminal2Person) > 0) Place(owner.mirroPos + step);
        else
        {
            Arrive();
            GoOn();
        }
    }

    public override void on_deActive()
    {
        if (moves > 0) Arrive();
        base.on_deActive();
        owner.skill?.setCurrentSkill(null, true);
    }

    /// <summary>The server has put the caster there from the beginning.</summary>
    void Arrive()
    {
        moves = 0;
        Place(vTar);
        if (owner is CharacterPlayer player) player.InitGridPos();
    }

    void Place(Vector3 place)
    {
        owner.mirroPos = place;
        if (owner is CharacterPlayer) owner.setPosition(Global.Convert3DCamera(place, 0));
    }

    /// <summary>Some skills consist of several.</summary>
    void GoOn()
    {
        if (m_kData.nextSkill != 0 && owner.skill is { } skill) owner.ChangeAppear(skill.CreateSkill(m_kData.nextSkill), true);
    }
}
