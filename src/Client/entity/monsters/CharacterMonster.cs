using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>A monster whose fight this client leads. Only scripts add such monsters, as the server leads those of the game.</summary>
partial class CharacterMonster : Character
{
    const string Halo = "Effect/Effect_Prefab/Monster/guangguan_", Ring = "quan";
    const float m_gravity = -18, RimPower = 5.95f, UntilGone = 1.2f;

    static readonly Color bossRim = new(1, 0, 227 / 255f, 1), eliteRim = new(1, 227 / 255f, 0, 1);

    float m_t0, m_atkfly;

    public MonsterProperty monster_property = null!;
    public MonsterAI monster_ai = null!;
    /// <summary>Whether a blow has thrown the monster into the air.</summary>
    public bool m_isEnableGravity;
    public bool isRoleMonster;
    public MonsterArea? owner_area;

    public override CharacterBaseProperty GetProperty() => monster_property;
    public override CharacterAI GetAI() => monster_ai;

    public override void Wake() => init();

    /// <summary>Prepares the figure. This happens again for each monster that uses the same model.</summary>
    public override void init()
    {
        character_type = CharacterType.CT_MONSTER;
        ForgetOrders();
        DestoryAllSkillEffect();
        Node.FindOrNull(Ring)?.Destroy();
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

    /// <summary>Lets bosses and elite monsters glow at their edges.</summary>
    public void ShowRank()
    {
        var rim = monster_property.surface_type switch
        {
            MonsterProperty.MONSTER_SURFACE_LIGHT.MSL_BOSS => bossRim,
            MonsterProperty.MONSTER_SURFACE_LIGHT.MSL_ELITE => eliteRim,
            _ => Color.Clear,
        };
        foreach (var part in Node.All<MeshPart>(inactive: true))
            foreach (var material in part.Materials) (material.Rim, material.RimPower) = (rim, rim == Color.Clear ? 0 : RimPower);
    }

    /// <summary>Shows a ring of light around bosses and elite monsters. Only monsters whose fight this client leads have it.</summary>
    public void ShowHalo()
    {
        if (monster_property.surface_type == MonsterProperty.MONSTER_SURFACE_LIGHT.MSL_NONE) return;
        bool boss = monster_property.surface_type == MonsterProperty.MONSTER_SURFACE_LIGHT.MSL_BOSS;
        EffectManager.Instance.CreateFX(Halo + (boss ? "BOSS" : "jingying"), Node);
    }

    public override void Update()
    {
        NoteSteps();
        if (m_bIsNetDead && CurrentAppear != m_kDieAppear) ChangeAppear(m_kDieAppear, true);
        // The AI is updated only while the monster appears in the world, as no other state has to end by itself.
        if (monster_ai.GetCharacterState() == CS_BORN) monster_ai.Update();
        UpdateAnimationNet();
        if (Time.Frame % 2 != 0) UpdateInput();
        else if (MainLogic.sMainLogic?.isGameSuspended() == true) return;
        // While the camera watches a boss appear, the other monsters whose fight this client leads stand still.
        else if (Global.m_bCameraCruise && monster_ai.GetCharacterState() is var state and not CS_BORN)
        {
            if (state is not (CS_IDLE or CS_DIE)) monster_ai.SendStateMessage(CS_IDLE);
        }
        else if (m_isEnableGravity) Fly();
    }

    /// <summary>For scripts: lets the monster react to a blow. In dungeons no monster is thrown back or into the air, and only the client that leads
    /// the monsters passes the blow to their AI.</summary>
    public override void BeHitBackHitFlyHitBroken(SkillAppear hit)
    {
        base.BeHitBackHitFlyHitBroken(hit);
        bool dungeon = Global.InMapType(MapCate.Dungeon), dead = monster_property.getHP() < 1;
        if (dungeon && !CharacterPlayer.character_property.getHostComputer())
        {
            ChangeAppear(dead ? m_kDieAppear : m_kHitAppear, true);
            return;
        }
        if (!dungeon && monster_property.type == MonsterProperty.MONSTER_LEVEL_TYPE.MLT_COMMON)
            (m_isEnableGravity, m_t0, m_atkfly) = (true, 0, hit.getAttackFly());
        if (dead) monster_ai.SendStateMessage(CS_DIE);
        else if (Tables.getMonsterConfig().getMonsterData(monster_property.template_id) is { isShouJi: true })
        {
            var away = dungeon ? default : mirroPos - hit.getOwner().mirroPos;
            float strength = dungeon ? 0 : hit.getAttackRepel() * monster_property.getRepelSpeed();
            monster_ai.SendStateMessage(CS_BE_HIT, [strength, away == default ? away : Vector3.Normalize(away)]);
        }
    }

    /// <summary>For scripts: removes the monster a moment after its death.</summary>
    public void PlayDieAnmation(int instanceId)
    {
        EffectManager.Instance.DestoryDelayEffect(instanceId);
        RemoveAllBuffObject();
        DestoryAllSkillEffect();
        Node.DestroyLater(UntilGone);
    }

    public override void OnDestroy() => MonsterManager.Instance.Forget(this);

    void Fly()
    {
        float height = m_atkfly * m_t0 + m_gravity / 2 * m_t0 * m_t0;
        m_t0 += Time.Delta;
        m_isEnableGravity = height >= 0;
        mirroPos = mirroPos with { Y = MathF.Max(height, 0) };
    }

    public HPBar? hp_bar;
}

/// <summary>For scripts: a monster of a battle for several, which another client leads.</summary>
class CharacterMonsterNet : CharacterMonster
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
}
