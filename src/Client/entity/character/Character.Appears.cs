using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

// What the character is seen doing, which is always one thing at a time.
partial class Character
{
    Appear? m_kAppear;

    // PERF: each object is created when the character is first seen doing this. Most characters who come into sight only stand and walk.
    public BornAppear m_kBornAppear { get => field ??= Own(new BornAppear()); private set; }
    public IdleAppear m_kIdleAppear { get => field ??= Own(new IdleAppear()); private set; }
    public MoveAppear m_kMoveAppear { get => field ??= Own(new MoveAppear()); private set; }
    public HitAppear m_kHitAppear { get => field ??= Own(new HitAppear()); private set; }
    public CasualAppear m_kCasualAppear { get => field ??= Own(new CasualAppear()); private set; }
    public MarryAppear m_MarryAppear { get => field ??= Own(new MarryAppear()); private set; }
    public HitBackAppear m_kHitBackAppear { get => field ??= Own(new HitBackAppear()); private set; }
    public DizzyAppear m_kDizzyAppear { get => field ??= Own(new DizzyAppear()); private set; }
    public SkillAnimationShowAppear m_kSkillAnimShowAppear { get => field ??= Own(new SkillAnimationShowAppear()); private set; }
    public SmoothPosAppear m_kSmoothPosAppear { get => field ??= Own(new SmoothPosAppear()); private set; }
    public PursueAppear m_kPursueAppear { get => field ??= Own(new PursueAppear()); private set; }
    public XiuLianAppear m_kXiuLianAppear { get => field ??= Own(new XiuLianAppear()); private set; }

    // Only some kinds of character have the actions below.
    public DieAppear? m_kDieAppear;
    public GoblinRunAppear? m_kGoblinRunAppear;
    public RidingAppear? m_kRidingAppear;
    public CollectAppear? m_kCollectAppear;
    public BianShenAppear? m_kBianShenAppear;
    public FishingAppear? m_kFishingAppear;
    public PosAppear? m_kPosAppear;
    public TransferAppear? m_kTransferAppear;

    public Appear.BATTLE_STATE m_eAppearState;

    public Appear.BATTLE_STATE GetState() => m_eAppearState;
    public virtual void SetState(Appear.BATTLE_STATE state) => m_eAppearState = state;
    public Appear? CurrentAppear => m_kAppear;

    /// <summary>Forgets what the last owner of the figure was doing. Derived classes add how their kind dies.</summary>
    public virtual void InitAppears()
    {
        m_kBornAppear = null!;
        m_kIdleAppear = null!;
        m_kMoveAppear = null!;
        m_kHitAppear = null!;
        m_kCasualAppear = null!;
        m_MarryAppear = null!;
        m_kHitBackAppear = null!;
        m_kDizzyAppear = null!;
        m_kSkillAnimShowAppear = null!;
        m_kSmoothPosAppear = null!;
        m_kPursueAppear = null!;
        m_kXiuLianAppear = null!;
        if (!IsPlayer) return;
        m_kCollectAppear = Own(new CollectAppear());
        m_kBianShenAppear = Own(new BianShenAppear());
        m_kFishingAppear = Own(new FishingAppear());
        m_kPosAppear = Own(new PosAppear());
        m_kTransferAppear = Own(new TransferAppear());
    }

    /// <param name="reload">Whether the present action is ended first.</param>
    public virtual void ChangeAppear(Appear? command, bool reload)
    {
        if (reload) m_kAppear?.deActive();
        m_kAppear = command;
        if (command is null) return;
        command.active();
        if (command.GetAnimationName() == "birth") command.setAnimationTime(1);
    }

    /// <summary>Shows the character in this state. If this kind of character cannot show it, nothing is shown, and the character soon stands
    /// still.</summary>
    public virtual void ChangeAppear(Appear.BATTLE_STATE state)
    {
        switch (state)
        {
            case Appear.BATTLE_STATE.BS_IDLE: ChangeAppear(m_kIdleAppear, true); break;
            case Appear.BATTLE_STATE.BS_MOVE: ChangeAppear(m_kMoveAppear, true); break;
            case Appear.BATTLE_STATE.BS_PURSUE: ChangeAppear(m_kPursueAppear, true); break;
            case Appear.BATTLE_STATE.BS_BORN: ChangeAppear(m_kBornAppear, true); break;
            case Appear.BATTLE_STATE.BS_PING_KAN: ChangeAppear(skill?.GetCommonAttack(), true); break;
            case Appear.BATTLE_STATE.BS_SKILL: ChangeAppear(skill?.getCurrentSkill(), true); break;
            case Appear.BATTLE_STATE.BS_DIE: ChangeAppear(m_kDieAppear, true); break;
            case Appear.BATTLE_STATE.BS_COLLECT: ChangeAppear(m_kCollectAppear, true); break;
            case Appear.BATTLE_STATE.BS_BIANSHEN: ChangeAppear(m_kBianShenAppear, true); break;
            case Appear.BATTLE_STATE.BS_FISHING: ChangeAppear(m_kFishingAppear, true); break;
            case Appear.BATTLE_STATE.BS_POS: ChangeAppear(m_kPosAppear, true); break;
            case Appear.BATTLE_STATE.BS_UPMOUNT: ChangeAppear(m_kRidingAppear, true); break;
            case Appear.BATTLE_STATE.BS_TRANSFER: ChangeAppear(m_kTransferAppear, true); break;
        }
    }

    /// <summary>Begins the present action again, with the clips that fit now.</summary>
    public void resetAppear()
    {
        if (m_kAppear is CollectAppear) m_kAppear.active();
        else if (m_kAppear is not null) ChangeAppear(m_kAppear, false);
    }

    /// <summary>Updates the figure of a character whose AI runs on this client. Called in each frame.</summary>
    public void UpdateAnimation()
    {
        if (m_kAppear is null)
        {
            if (GetAI() is { } ai && ai.GetCharacterState() is not (CS_DIE or CS_CASUAL) && PathFinding is not { HasNewGoal: true })
                ai.SendStateMessage(CS_IDLE);
            return;
        }
        if (m_kAppear.isActive()) m_kAppear.update(Time.Delta);
        else GoOn();
        ExcuteAnimationEvent();
    }

    /// <summary>Updates the figure of a monster, or of another player's companion. Called in each frame.</summary>
    public void UpdateAnimationNet()
    {
        if (m_kAppear is null)
        {
            if (!CharacterAI.IsInState(this, CS_DIE)) ChangeAppear(m_kIdleAppear, true);
            return;
        }
        bool dying = m_kAppear.GetBattleState() == Appear.BATTLE_STATE.BS_DIE;
        if (m_bIsNetDead && !dying)
        {
            ChangeAppear(m_kDieAppear, true);
            return;
        }
        if (dying || m_kAppear.isActive()) m_kAppear.update(Time.Delta);
        else GoOn();
        ExcuteAnimationEvent();
    }

    public void moveTo(Vector3 pos)
    {
        ChangeAppear(m_kMoveAppear, true);
        m_kMoveAppear.moveTo(pos);
    }

    public void PursueTo(Vector3 pos)
    {
        ChangeAppear(m_kPursueAppear, true);
        m_kPursueAppear.PursueTo(pos);
    }

    public void moveAlong(Vector3 speed, float time) => m_kMoveAppear.moveAlong(speed, time);

    public void rollAlong(Vector3 dir) => Leap(dir, SKILL_APPEAR.SA_ROLL);
    public void magRollAlong(Vector3 dir) => Leap(dir, SKILL_APPEAR.SA_MAG_FLASH_AWAY);

    /// <param name="knockBack">0 if the blow does not throw the character back.</param>
    public virtual void PlayerBeHitAnimation(float knockBack, Vector3 dir)
    {
        if (knockBack > 0) m_kHitBackAppear.setDir(dir);
        ChangeAppear(knockBack > 0 ? m_kHitBackAppear : m_kHitAppear, true);
    }

    /// <summary>For scripts: lets the character flash from a blow.</summary>
    public virtual void BeHitBackHitFlyHitBroken(SkillAppear hit) =>
        Node.GetOrNull<RenderProperty>()?.GenerateEffect(0.25f, Color.Bytes(46, 46, 46, 0));

    bool IsPlayer => character_type is CharacterType.CT_PLAYER or CharacterType.CT_PLAYEROTHER;

    void GoOn()
    {
        var ended = m_kAppear!;
        ended.deActive();
        m_kAppear = null;
        if (ended.getNextCmd() is { } next) ChangeAppear(next, true);
    }

    void Leap(Vector3 dir, SKILL_APPEAR kind)
    {
        setFaceDir(dir);
        CharacterPlayer.sPlayerMe?.GetAI()?.SendStateMessage(CS_SKILL, (int)kind);
    }

    protected T Own<T>(T appear) where T : Appear
    {
        appear.setOwner(this);
        appear.init();
        return appear;
    }
}
