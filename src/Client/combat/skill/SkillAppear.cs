using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>One cast of a skill: its clip and the skill that follows it. The other file of this class holds how the cast moves its caster.</summary>
partial class SkillAppear(int skillId = 0, Appear.BATTLE_STATE state = Appear.BATTLE_STATE.BS_SKILL) : Appear(state)
{
    /// <summary>How far above the ground a cast aims.</summary>
    public const float AimHeight = 0.3f;

    public SkillDataItem m_kData = null!;
    public SkillExpressionDataItem m_kSkillInfo = null!;
    /// <summary>Seconds since the cast has begun.</summary>
    public float m_fUpdateTime;
    public bool m_bSkillIntrupted, m_bSkillTriggedJiGuan;
    /// <summary>For scripts: how many hits were reported to the server.</summary>
    public int colliderPlayers;
    /// <summary>The cell at which the cast aims, or to which it moves the caster.</summary>
    public Global.MoveGrid cur_SkillMovePoint;

    public int SkillId => skillId;
    public virtual int GetSkillId() => skillId;
    public virtual int get_type_inner() => skillId;
    public virtual float GetAttackCoefficient() => m_kData.attack_coefficient;
    public virtual int GetDamagePlus() => 0;
    public static int ConvertLevelIDToSingleID(int id) => id / 100;
    public virtual float get_repel_inner() => m_kSkillInfo.atkRepel;
    public virtual float get_fly_inner() => m_kSkillInfo.atkFly;
    public float getAttackRepel() => get_repel_inner();
    public float getAttackFly() => get_fly_inner();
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
    /// <summary>A cast stays active for one more frame after its time is over. In that frame the next skill of a chain begins.</summary>
    public override bool isActive() => IsActive;

    public override void init() => loadConfig();

    public void loadConfig()
    {
        var tables = ConfigDataManager.GetInstance();
        m_kData = tables.getSkillConfig().getSkillData(skillId);
        m_kSkillInfo = tables.getSkillExpressionConfig().getSkillExpressionData(ConvertLevelIDToSingleID(skillId));
    }

    /// <summary>The point at which the cast aims: a point of the map for skills that strike around it, otherwise a point of the stage.</summary>
    public Vector3 getSkillTargetPoint()
    {
        var point = PathGrid.Center(cur_SkillMovePoint.nIndexX, cur_SkillMovePoint.nIndexZ);
        return m_kData.type == eSkillType.eSkillType_RangeAhead ? point : Global.Convert3DCamera(point, AimHeight);
    }

    /// <summary>Called when a skill begins, but not for the swings of a weapon. A flash calls it again at its end. For subclasses and
    /// scripts.</summary>
    public virtual void PlayerSpecialEffect() { }

    /// <summary>For scripts: puts an area on the caster that strikes as long as the skill lasts.</summary>
    public virtual void GenerateCollider()
    {
        if (m_kSkillInfo.skillRangePre is { Length: > 0 } name)
            MissleManager.Instance.createSkillArea("Model/prefab/" + name, default, owner.Node, this, m_kData.lastTick, 1, 10000, 0.2f);
    }

    /// <summary>For scripts: the caster goes on with a skill of his own choice, if an enemy is near.</summary>
    public virtual bool CanEnterAutoAIByAttackState() =>
        owner.GetAI() is { } ai && ai.GetNearestEnemy() is { } enemy && AIUtil.TryExecuteAI(ai, enemy);

    public override void active()
    {
        owner.skill?.cur_skill = this;
        animation_name = m_kSkillInfo.skillAction;
        if (owner.getAnimation(animation_name) is null) owner.LoadSkillAnimation(m_kData);
        if (owner.getAnimation(animation_name) is null) Log.Info($"error animation:{animation_name}  by skillID:{m_kSkillInfo.id}");
        PlayerSpecialEffect();
        Begin(IsLoopAnimation() ? m_kData.lastTick : 0);
        BattleJiGuan.Instance.OnJiGuanTrigger(JiGuanItem.EJiGuanType.JGT_SKILL_BEGIN, m_kSkillInfo.nJiGuanID, owner.Position, this);
        SetOut();
        Arm();
    }

    public override void update(float delta)
    {
        if (m_fUpdateTime >= Time_Length) End();
        else if (m_bSkillIntrupted)
        {
            m_bSkillIntrupted = false;
            if (m_kData.nextSkill != 0) owner.GetAI()?.SendStateMessage(CS_SKILL, m_kData.nextSkill);
        }
        if (!IsActive) return;
        UpdateTranAndOrien(updateTime(delta));
        m_fUpdateTime += delta;
    }

    public override void on_deActive()
    {
        EndWay();
        base.on_deActive();
        owner.skill?.setCurrentSkill(null, true);
    }

    /// <summary>Plays the clip from its beginning, even if the last cast had the same clip.</summary>
    /// <param name="seconds">Seconds that the cast lasts; 0 for the length of the clip.</param>
    protected void Begin(float seconds)
    {
        owner.getAnimation(animation_name)?.Time = 0;
        on_active(seconds);
        (m_bSkillTriggedJiGuan, m_fUpdateTime, m_nColliderStopValue) = (false, 0, 1);
    }

    /// <summary>Begins the blows of the player, of his pet and of his opponent in the arena, which this client counts. For clones, monsters and other
    /// players only the skill's projectile is shown.</summary>
    void Arm()
    {
        var me = CharacterPlayer.sPlayerMe;
        if (owner == me?.m_kPet) owner.Node.GetOrNull<PetAnimCallback>()?.GeneradeCollider();
        else if (LeadsChains || owner == me?.m_kFenShen || owner is CharacterMonster
            || owner is CharacterPlayerOther && m_kSkillInfo.rangeFollow == 0)
            owner.Node.GetOrNull<CharacterAnimCallback>()?.GeneradeCollider();
    }

    /// <summary>Whether this client itself starts the next skill of a chain when a clip ends. The server reports the skills of other players, except
    /// those that follow a dash: every client shows them by itself.</summary>
    protected bool LeadsChains => owner is CharacterPlayer || owner is CharacterPlayerOther && Global.InMapType(MapCate.Arena);

    void End()
    {
        // This flag stays set if the player has requested a skill during this cast, as that skill can begin only after it.
        if (owner is CharacterPlayer { CurSkillId: 0 } player) player.moveUseSkill = false;
        if (m_kData.nextSkill != 0 && LeadsChains) GoOn();
        else if (owner is CharacterPetNew or CharacterFenShen) owner.ChangeAppear(BATTLE_STATE.BS_IDLE);
    }

    /// <summary>Starts the next part of a skill that consists of several.</summary>
    void GoOn()
    {
        if (m_kData.nextSkill != 0 && owner.skill is { } skill) owner.ChangeAppear(skill.CreateSkill(m_kData.nextSkill), true);
    }
}
