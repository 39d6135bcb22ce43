using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>The escorted figure that walks behind a player. The server never adds one, as players are shown as their carts.</summary>
sealed class CharacterFairy : Follower
{
    const int Lead = 4, Behind = 2, Remembers = 64;
    const float m_fFollowRadius = 1.5f, SamePlace = 0.3f;

    /// <summary>The points of the player's way.</summary>
    public static readonly List<Vector3> masterPathList = [];

    /// <summary>For scripts: the last places at which the master was too far away.</summary>
    public readonly List<Vector3> _kMasterPos = [];
    /// <summary>The data of the escorted figure. Its kind is a row in the table of monsters.</summary>
    public PetProperty fairy_property = null!;
    public FairyAI fairy_ai = null!;

    protected override List<Vector3> Trail => masterPathList;

    public override CharacterBaseProperty GetProperty() => fairy_property;
    public override CharacterAI GetAI() => fairy_ai;

    public override void Wake()
    {
        InitPosPath();
        init();
    }

    public override void init()
    {
        character_type = CharacterType.CT_FAIRY;
        base.init();
        (fairy_property, fairy_ai) = (new(), new());
        fairy_property.SetPropertyOwner(this);
    }

    public override void InitAppears()
    {
        base.InitAppears();
        m_kDieAppear = Own(new PetDieAppear());
    }

    public override void Start()
    {
        InitAnimation();
        fairy_ai.init(this, false);
    }

    public void InitAnimation()
    {
        if (Tables.getMonsterConfig().getMonsterData(fairy_property.template_id) is not { id: not 0 } row) return;
        foreach (string clip in (ReadOnlySpan<string>)["idle", "run"])
            AnimationManager.Instance.LoadAnimationAys(SG_animation, $"{row.Anim_Path}/{clip}", clip, null, true);
    }

    /// <summary>Follows the player. A new walk begins only after the last one has ended.</summary>
    public override void Update()
    {
        if (fairy_ai.GetCharacterState() == CS_IDLE) FollowTrail(Lead, Behind);
        if (!Suspended) Live();
    }

    /// <summary>Moves the figure without changing its height.</summary>
    public override void setPosition(Vector3 pos) => Position = pos with { Y = Position.Y };

    /// <param name="exact">Whether this very place is meant, and not a point behind the master.</param>
    public void addMasterPos(Vector3 place, bool exact)
    {
        if (_kMasterPos is [.., var last])
        {
            if (Vector3.Distance(place, last) <= SamePlace) return;
            if (!exact && m_kMaster.Exists) place -= m_kMaster.getFaceDir() * m_fFollowRadius;
        }
        if (_kMasterPos.Count == Remembers) _kMasterPos.RemoveAt(0);
        _kMasterPos.Add(place);
    }

    public void StopPursue()
    {
        InitPosPath();
        PathFinding?.StopPathFinding(false);
        fairy_ai.ChangeToIdle();
    }
}
