using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>The player's clone: it keeps closer to him than a pet, and fights with the skills of its career.</summary>
partial class CharacterFenShen : Companion
{
    const int Lead = 2;

    /// <summary>The points of the player's way. Only his own clone follows them.</summary>
    public static readonly List<Vector3> masterPathList = [];

    public FenShenProperty fenshen_property = null!;
    public FenShenAI fenShen_ai { get; set; } = null!;

    protected override List<Vector3> Trail => masterPathList;
    protected override float distanceMax => 1;
    protected override int Side => 2;
    protected override bool CanFollow => CanFenShenFollowCharacter();

    public override CharacterBaseProperty GetProperty() => fenshen_property;
    public override CharacterAI GetAI() => fenShen_ai;

    public override void Wake() => init();

    public override void init()
    {
        if (this is not CharacterFenShenOther) InitPosPath();
        (fenshen_property, fenShen_ai) = (new(), new());
        Begin(CharacterType.CT_FENSHEN);
        FenShenFirstBack();
    }

    public override void InitAppears()
    {
        base.InitAppears();
        m_kDieAppear = Own(new FenShenDieAppear());
    }

    public override void Update()
    {
        StartMind();
        FollowTrail(Lead, 1);
        if (Suspended) return;
        Live();
        FenShenBack();
        MakeRoom();
    }

    public void FenShenFirstBack() => StepAside();
    public void FenShenBack() => ComeBack();

    /// <summary>Lets the clone use a skill, or the basic attack for 0, on the enemy that it has locked.</summary>
    public SkillCanNotCastReason UseAction(CharacterAI? ai, int id)
    {
        CharacterPlayer.sPlayerMe?.moveAttack = false;
        int key = id != 0 ? id : skill?.GetCommonAttack()?.SkillId ?? 0;
        var reason = CanCastSkill(key);
        if (reason != SkillCanNotCastReason.SCNCR_CAST) return reason;
        var wanted = Tables.getSkillConfig().getSkillData(key);
        bool free = wanted.no_target == 1;
        var enemy = wanted.suo_target != 0 ? FightPropert?.m_kLockedEnemy : null;
        if (free && enemy is not null)
        {
            FightPropert!.SetLockedEnemy(enemy);
            fenShen_ai.SendStateMessage(CS_PURSUE, [enemy, id]);
        }
        else if (free || wanted.suo_target == 1 && enemy is not null && enemy.GetProperty()?.getHP() != 0)
        {
            if (id != 0) CastSkill(null, key);
            else fenShen_ai.SendStateMessage(CS_ATTACK, enemy);
        }
        return reason;
    }
}

/// <summary>The clone of another player.</summary>
sealed class CharacterFenShenOther : CharacterFenShen
{
    public override void Update() => BeLed();
}
