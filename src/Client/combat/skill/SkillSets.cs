/*
 * Builds the basic attacks of characters and monsters and gives them out through the methods of
 * Skill. A career holds three swings, made in Wake, and picks one at random for each attack;
 * monsters and pets hold one attack, made in Start. Each attack is bound to the Character on the
 * same node and then initialised, so it can be used only after that step has run.
 */
namespace Qinglan;

/// <summary>The basic attacks of a career: three swings, of which each attack takes one at random.</summary>
abstract class CareerSkill(Func<SkillAttackBaseCmd[]> swings) : Skill
{
    /// <summary>
    /// Empty until Wake has run, so taking a swing before then throws.
    /// </summary>
    SkillAttackBaseCmd[] skill_common_cmd = [];

    /// <summary>
    /// Any career other than the two named here, even an unknown value, gets the swings of
    /// MagicSkill.
    /// </summary>
    public static CareerSkill AddTo(Node figure, CHARACTER_CAREER career) => career switch
    {
        CHARACTER_CAREER.CC_WUXUAN => figure.Add<SwordSkill>(),
        CHARACTER_CAREER.CC_JIANXIAN => figure.Add<ArcherSkill>(),
        _ => figure.Add<MagicSkill>(),
    };

    public override void Wake()
    {
        // The delegate makes new swings for each component. A swing remembers its owner, so a
        // shared one would belong to whichever character woke last.
        skill_common_cmd = swings();
        foreach (var swing in skill_common_cmd)
        {
            swing.setOwner(Node.Get<Character>());
            swing.init();
        }
    }

    /// <summary>
    /// The last pick is not remembered and GetNextAttackAppear is not asked, so the same swing can
    /// come twice in a row.
    /// </summary>
    public override SkillAppear GetCommonAttack() => skill_common_cmd[Dice.Shared.Next(skill_common_cmd.Length)];

    public override bool IsSkillCommonActive()
    {
        foreach (var swing in skill_common_cmd)
            if (swing.isActive()) return true;
        return false;
    }

    /// <summary>
    /// These numbers are positions in the array that the constructor's delegate returns, so a
    /// career needs at least three swings, in this order.
    /// </summary>
    public override SkillAppear GetCommon1() => skill_common_cmd[0];
    public override SkillAppear GetCommon2() => skill_common_cmd[1];
    public override SkillAppear GetCommon3() => skill_common_cmd[2];
    public override string GetCommon1str() => skill_common_cmd[0].m_kSkillInfo.skillAction;
    public override string GetCommon2str() => skill_common_cmd[1].m_kSkillInfo.skillAction;
    public override string GetCommon3str() => skill_common_cmd[2].m_kSkillInfo.skillAction;
}

sealed class SwordSkill() : CareerSkill(static () =>
    [new SkillAttack1Cmd(101001001), new SkillAttack2Cmd(101002001), new SkillAttack3Cmd(101003001)]);
sealed class ArcherSkill() : CareerSkill(static () =>
    [new SkillArcherAttack1(102001001), new SkillArcherAttack2(102002001), new SkillArcherAttack3(102003001)]);
sealed class MagicSkill() : CareerSkill(static () =>
    [new SkillMagicAttack1(103001001), new SkillMagicAttack2(103002001), new SkillMagicAttack3(103003001)]);

/// <summary>The skills of monsters and pets, which have only one basic attack.</summary>
abstract class BeastSkill : Skill
{
    /// <summary>
    /// Null until Start has run; until then GetCommonAttack returns null and IsSkillCommonActive
    /// returns false.
    /// </summary>
    SkillAppear? common;

    protected abstract SkillAppear Make();

    public override void Start()
    {
        common = Make();
        common.setOwner(Node.Get<Character>());
        common.init();
    }

    public override SkillAppear? GetCommonAttack() => common;
    public override bool IsSkillCommonActive() => common?.isActive() == true;
    /// <summary>
    /// A constant, which says nothing about whether the attack is running; IsSkillCommonActive
    /// tells that.
    /// </summary>
    public override bool IsCurSkillCommon() => true;
}

sealed class MonsterSkill : BeastSkill
{
    protected override SkillAppear Make() => new SkillMonsterCommonCmd(BasicAttacks.OfMonsters);
}

sealed class PetSkill : BeastSkill
{
    protected override SkillAppear Make() => new SkillPetCommonCmd(BasicAttacks.OfPets);
}
