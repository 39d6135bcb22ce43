/*
 * Lays traps from configuration rows and runs them until they burst. OnJiGuanTrigger loads the
 * row's template, puts a JiGuan on the new node and gives it its data through SetSkillInfo. From
 * then on Update keeps the time and arms the trap, while OnEnter and OnStay send each touch
 * through Strike, whose result decides about Burst. Traps share the has-been-damaged flags of the
 * characters, which AllowDamageAgain clears.
 */
namespace Qinglan;

/// <summary>Lays the traps that skills leave behind. Scripts can also lay traps without a skill.</summary>
sealed class BattleJiGuan
{
    public static BattleJiGuan Instance => One<BattleJiGuan>.Instance;

    /// <param name="place">The place of the trap, in the coordinates of the figures.</param>
    public void OnJiGuanTrigger(JiGuanItem.EJiGuanType type, int nJiGuanID, Vector3 place, SkillAppear? skill)
    {
        if (nJiGuanID == 0 || skill is { m_bSkillTriggedJiGuan: true }) return;
        var row = ConfigDataManager.GetInstance().GetJiGuanConfig().GetJiGuanData(nJiGuanID);
        // A mismatch leaves the skill unmarked, so a later call with the row's own type can still
        // lay the trap.
        if (row.eJiGuanType != type) return;
        // The skill is marked before the loading begins, so that a second call meanwhile lays no second trap.
        skill?.m_bSkillTriggedJiGuan = true;
        // The stage is taken before the loading. If it is gone when the template arrives, the trap
        // is dropped instead of landing in another level.
        var stage = LevelStage.Current.Node;
        BundleMemManager.Instance.loadTemplate(row.strColliderTemplate, template =>
        {
            if (template is null || !stage.Exists) return;
            var trap = template.Create(stage, place).GetOrAdd<JiGuan>();
            if (skill is null || type == JiGuanItem.EJiGuanType.JGT_SCENE) trap.SetSkillInfo(nJiGuanID);
            else trap.SetSkillInfo(skill, nJiGuanID);
        });
    }
}

/// <summary>A trap. After a delay it strikes the enemies who touch it. It bursts after a blow, or at the end of its time.</summary>
sealed class JiGuan : Component
{
    const float BlastSeconds = 5, ShakeSeconds = 0.025f, UsualWidth = 1.1f;

    public int m_nID;
    public SkillAppear? m_kSkillInfo;
    public JiGuanItem m_kJiGuanInfo = new();

    float m_fDelayTimer, m_fLastTimeClearDirtyState;
    bool m_bCanDamage, m_bExplosive;

    public void SetSkillInfo(SkillAppear skill, int id)
    {
        skill.m_bSkillTriggedJiGuan = true;
        m_kSkillInfo = new(skill.SkillId);
        m_kSkillInfo.setOwner(skill.getOwner());
        m_kSkillInfo.init();
        SetSkillInfo(id);
    }

    public void SetSkillInfo(int id)
    {
        m_nID = id;
        if (id != 0) m_kJiGuanInfo = ConfigDataManager.GetInstance().GetJiGuanConfig().GetJiGuanData(id);
    }

    public override void Start()
    {
        if (Node.GetOrNull<HitArea>() is null)
        {
            Node.Layer = Layers.Of(MapBase.TriggerLayer);
            Node.Add<HitBox>(box => (box.Trigger, box.Size) = (true, new(UsualWidth)));
        }
        AllowDamageAgain();
    }

    public override void Update()
    {
        m_fDelayTimer += Time.Delta;
        if (m_fDelayTimer > m_kJiGuanInfo.fLifeTime) Burst();
        else if (m_fDelayTimer >= m_kJiGuanInfo.fDelay)
        {
            m_bCanDamage = true;
            if (m_kJiGuanInfo.eDamageType != DAMAGE_TIMES.DT_MULTI) return;
            // The sum is tested before it grows, so the reset comes one frame after the interval
            // is passed. With an interval of 0.5 and frames of 0.2 it grows to 0.2, 0.4 and 0.6,
            // and the fourth frame clears the flags.
            if (m_fLastTimeClearDirtyState > m_kJiGuanInfo.fIntervalTime) AllowDamageAgain();
            else m_fLastTimeClearDirtyState += Time.Delta;
        }
    }

    public override void OnEnter(HitArea other)
    {
        if (Strike(other)) Burst();
    }

    /// <summary>
    /// Catches a target that walked in before the delay had run out: OnEnter could not strike it
    /// then, as m_bCanDamage was still false.
    /// </summary>
    public override void OnStay(HitArea other)
    {
        if (Strike(other) && m_kJiGuanInfo.eDamageType != DAMAGE_TIMES.DT_ONCE) Burst();
    }

    public void GenerateJiGuanEffect()
    {
        if (m_bExplosive || m_kJiGuanInfo.strEffect.Length == 0) return;
        m_bExplosive = true;
        EffectManager.Instance.createFX(m_kJiGuanInfo.strEffect, Node.WorldPosition, Quaternion.Identity, BlastSeconds);
    }

    bool Strike(HitArea other)
    {
        // A trap without skill info, or whose owner no longer exists, strikes nobody and lasts
        // until its time is up.
        if (!m_bCanDamage || other.Node.GetOrNull<Character>() is not { } target || m_kSkillInfo?.getOwner() is not { Exists: true } owner)
            return false;
        if (owner.character_type == target.character_type || !BattleManager.Instance.CanBeAttackByMe(target, false)
            || !BattleMultiPlay.GetInstance().CollisionJudegeValid(owner, target)) return false;
        if (owner is CharacterPlayer) EffectManager.Instance.Shake(ECameraShakeType.CST_FIGHT_SHAKE, ShakeSeconds);
        // The server itself reports the damage to the monsters that it leads.
        if (Global.InMapType(MapCate.Arena) || target is CharacterMonster and not CharacterMonsterNetElse)
            BattleManager.Instance.SkillCastProcess(m_kSkillInfo, target, default, true);
        // This also holds when the damage was left to the server, so the trap can burst here
        // without having dealt any itself.
        return true;
    }

    /// <summary>
    /// The flags belong to the characters and not to this trap, so a reset also lets them be struck
    /// again by whatever else heeds these flags.
    /// </summary>
    void AllowDamageAgain()
    {
        m_fLastTimeClearDirtyState = 0;
        MonsterManager.Instance.ClearHasBeenDamagedFlag();
        PlayerManager.Instance.ClearHasBeenDamagedFlag();
    }

    void Burst()
    {
        GenerateJiGuanEffect();
        Node.Destroy();
    }
}
