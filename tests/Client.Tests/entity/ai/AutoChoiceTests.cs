/*
 * Places monsters at set distances beside the player, switches AutoFight on and looks at whom he
 * locks and which state he takes. The tests on targets set the reasons against each other: an
 * attacker beats the monster of the task, and that beats a nearer one. The others cover a bound
 * hunting place, a skill that waits for the end of a walk and the order of the skills he tries.
 */
using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Client.Tests;

/// <summary>Tests what the player's character decides while he stands and fights automatically.</summary>
public sealed class AutoChoiceTests : IDisposable
{
    readonly MindStage stage = new();

    CharacterPlayer Me => stage.Me;
    Character? Locked => Me.FightPropert!.m_kLockedEnemy;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void He_goes_for_the_nearest_enemy_and_strikes_it_but_only_if_he_is_told_to()
    {
        // The farther monster is created first, so taking the first in the list would give the
        // wrong one.
        var (_, near) = (stage.Monster(-12), stage.Monster(8));
        stage.Step(1.5f);
        Assert.Null(Locked);
        Global.AutoFight = true;
        // Watch returns the states he went through up to the attack. Pursuit among them shows that
        // he walked there.
        Assert.Contains(CS_PURSUE, stage.Watch(Me, () => Me.player_ai.GetCharacterState() == CS_ATTACK));
        Assert.Same(near, Locked);
    }

    [Fact]
    public void The_monster_of_his_task_comes_before_a_nearer_one()
    {
        var (_, wanted) = (stage.Monster(2), stage.Monster(9));
        // The first part of the task's "1002,5" names this template. The other monster keeps its
        // own, so distance alone speaks for it.
        wanted.monster_property.template_id = 1002;
        TaskManager.Instance.followTask = new() { finishType = eTaskFinish.killEnemy, finishParams = ["1002,5"] };
        Global.AutoFight = true;
        stage.Step(0.05f);
        Assert.Same(wanted, Locked);
    }

    [Fact]
    public void Whoever_has_struck_him_comes_before_the_monster_of_his_task()
    {
        // The attacker stands at 5 and the wanted one at 2, so both distance and task speak
        // against him.
        var (attacker, wanted) = (stage.Monster(5), stage.Monster(2));
        (wanted.monster_property.template_id, attacker.AttackTarget) = (1002, Me);
        TaskManager.Instance.followTask = new() { finishType = eTaskFinish.killEnemy, finishParams = ["1002,5"] };
        Global.AutoFight = true;
        stage.Step(0.05f);
        Assert.Same(attacker, Locked);
    }

    [Theory]
    [InlineData(hookRange.HR_SMALL, true)]
    [InlineData(hookRange.HR_NONE, false)]
    internal void Bound_to_a_place_he_lets_go_of_an_enemy_who_has_left_it_and_returns(hookRange range, bool returns)
    {
        // The place lies at -4 and the enemy at 6, ten apart and beyond the largest range, 4. With
        // HR_SMALL he therefore lets go and returns, while HR_NONE does not bind him and he keeps
        // the enemy.
        var (hook, enemy) = (OnHookSettingManager.Instance, stage.Monster(6));
        (hook.isFixedRangeHook, hook.eHookRange, Me.fixedRangeHookArr, Me.fixedRangeHookPos) = (true, range, [2, 3, 4], stage.Beside(-4));
        Me.FightPropert!.SetLockedEnemy(enemy);
        Global.AutoFight = true;
        stage.Step(3);
        Assert.Equal(returns, Me.mirroPos == Me.fixedRangeHookPos);
        Assert.Equal(returns ? null : enemy, Locked);
    }

    [Fact]
    public void A_skill_for_which_he_has_set_out_waits_for_him_however_the_walk_ends()
    {
        Me.player_ai.SendStateMessage(CS_PURSUE, [stage.Monster(9), 201001001]);
        // The hit breaks off the walk towards the monster. The skill must stay noted, or it would
        // be forgotten before he could cast it.
        Me.player_ai.SendStateMessage(CS_BE_HIT);
        Assert.Equal((true, 201001001), (Me.moveUseSkill, Me.CurSkillId));
    }

    [Fact]
    public void Cures_are_tried_first_then_what_strengthens()
    {
        // The number is built from the family, so family 1 gives 101, 2 gives 201 and 3 gives 301.
        SkillVo Of(int family, eSkillType type) =>
            SkillTalentManager.Instance.SkillHash[family * 100 + 1] = new() { XmlID = family * 100 + 1, SID = family, Type = type };
        SkillVo[] known = [Of(1, eSkillType.eSkillType_Cure), Of(2, eSkillType.eSkillType_Effect_Skill), Of(3, eSkillType.eSkillType_Dash)];
        SkillTalentManager.Instance.ActiveSkills.AddRange(known);
        Me.player_ai.UpdateAIBehaviour(0);
        // Passes 102, the next number in the family of 101. It must replace the old cure and not
        // stand beside it, which leaves 301, 201 and 102 in this order.
        Me.player_ai.UpdateAIBehaviour(known[0].XmlID + 1);
        Assert.Equal([known[2].XmlID, known[1].XmlID, known[0].XmlID + 1], Me.player_ai.m_kAISkillBehavious.Select(skill => skill.nSkillID));
    }
}
