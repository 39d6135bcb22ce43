namespace Qinglan;

/// <summary>A monster whose fight this client leads, as in levels for one player.</summary>
partial class CharacterMonster : Character
{
    const float m_gravity = -18;

    static readonly Color bossRim = new(1, 0, 227 / 255f, 0), eliteRim = new(1, 227 / 255f, 0, 0);

    float m_t0, m_atkfly;

    public MonsterProperty monster_property = new();
    public MonsterAI monster_ai = null!;
    /// <summary>A blow has thrown it into the air.</summary>
    public bool m_isEnableGravity;
    public bool isRoleMonster;

    public override CharacterBaseProperty GetProperty() => monster_property;
    public override CharacterAI GetAI() => monster_ai;

    public override void Wake() => init();

    /// <summary>Again for each monster whose model it becomes.</summary>
    public override void init()
    {
        character_type = CharacterType.CT_MONSTER;
        ForgetOrders();
        monster_property = new();
        monster_property.SetPropertyOwner(this);
        monster_ai = new(this);
        m_isEnableGravity = false;
        character_avatar?.Recycle();
        character_avatar = new();
        character_avatar.init(this);
        base.init();
    }

    public override void InitAppears()
    {
        base.InitAppears();
        m_kGoblinRunAppear = Own(new GoblinRunAppear());
        m_kDieAppear = Own(new MonsterDieAppear());
    }

    /// <summary>Lords and their like glow at their edges.</summary>
    public void ShowRank()
    {
        var rim = monster_property.surface_type switch
        {
            MonsterProperty.MONSTER_SURFACE_LIGHT.MSL_BOSS => bossRim,
            MonsterProperty.MONSTER_SURFACE_LIGHT.MSL_ELITE => eliteRim,
            _ => Color.Clear,
        };
        foreach (var part in Node.All<MeshPart>(inactive: true))
            foreach (var material in part.Materials) (material.Rim, material.RimPower) = (rim, rim == Color.Clear ? 0 : 5.95f);
    }

    public override void Update()
    {
        NoteSteps();
        if (m_bIsNetDead && CurrentAppear != m_kDieAppear) ChangeAppear(m_kDieAppear, true);
        // Only its birth ends by itself.
        if (monster_ai.GetCharacterState() == CharacterAI.CHARACTER_STATE.CS_BORN) monster_ai.Update();
        UpdateAnimationNet();
        if (Time.Frame % 2 != 0) UpdateInput();
        else if (m_isEnableGravity && MainLogic.sMainLogic?.isGameSuspended() != true) Fly();
    }

    public override void BeHitBackHitFlyHitBroken(SkillAppear hit)
    {
        base.BeHitBackHitFlyHitBroken(hit);
        if (monster_property.getHP() < 1) monster_ai.SendStateMessage(CharacterAI.CHARACTER_STATE.CS_DIE);
        else monster_ai.SendStateMessage(CharacterAI.CHARACTER_STATE.CS_BE_HIT);
    }

    public void ThrowUp(float speed) => (m_isEnableGravity, m_t0, m_atkfly) = (true, 0, speed);

    /// <summary>For scripts: it falls now.</summary>
    public void PlayDieAnmation(int instanceId)
    {
        RemoveAllBuffObject();
        Node.DestroyLater(1.2f);
    }

    void Fly()
    {
        float height = m_atkfly * m_t0 + m_gravity / 2 * m_t0 * m_t0;
        m_t0 += Time.Delta;
        m_isEnableGravity = height >= 0;
        mirroPos = mirroPos with { Y = MathF.Max(height, 0) };
    }
}

/// <summary>A monster of a battle for several, which another client leads.</summary>
partial class CharacterMonsterNet : CharacterMonster
{
    public void pushSkill(PlayerOtherSkill cast) => skill_caches.Add(cast);
    public void SetMovePath(Vector3 pos) => Way.Add(pos);

    public override void UpdateInput()
    {
        if (!m_bIsNetDead && !ShowNextSkill() && CurrentAppear != m_kMoveAppear && Way.Next(out var next)) moveTo(next);
    }

    public override void ChangeAppear(Appear? command, bool reload)
    {
        if (!StopsBetweenSteps(command)) base.ChangeAppear(command, reload);
    }

    /// <summary>The server tells what a blow does.</summary>
    public override void BeHitBackHitFlyHitBroken(SkillAppear hit) { }
}
