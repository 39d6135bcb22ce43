/*
 * Checks the path on which the client works out damage without the realm. HitProcess gets a
 * finished result and an amount, while SkillCastProcess decides both itself. Both tests use the
 * same skill on a monster of a FightStage and compare its health before and after.
 */
namespace Client.Tests;

/// <summary>Tests the hits that the client calculates itself.</summary>
public class OwnHitTests
{
    const int Charge = 201002001;

    /// <summary>The skill in these cases stuns its target.</summary>
    [Theory]
    [InlineData(MapCate.Field, 12.9f, 12, false)]
    [InlineData(MapCate.Arena, 12.9f, 12, true)]
    [InlineData(MapCate.Arena, 9999, 9999, false)]
    internal void A_hit_takes_whole_points_and_in_the_arena_brings_its_buff(MapCate kind, float damage, int taken, bool stuns)
    {
        using var stage = new FightStage();
        var prey = MonsterManager.Instance.getAllMonsterList()[0];
        int health = prey.monster_property.getHP();
        SceneManager.Instance.GetCurMapData()!.mapCate = kind;
        BattleManager.Instance.HitProcess(stage.Me.skill!.CreateSkill(Charge, default)!, prey, COMBAT_SKILL_RESULT.CSR_HIT, damage, 0);
        // The fraction is dropped, so 12.9 takes 12, and the health stops at 0. A prey that the
        // hit kills is not stunned, not even in the arena.
        Assert.Equal(Math.Max(health - taken, 0), prey.monster_property.getHP());
        Assert.Equal(stuns, ArenaBuffManager.Instance.HasBuff(prey, BUFF_TYPE.BT_DIZZY));
        // After 201 frames, about 3.4 seconds, the stun has run out. OnUpdate is called by hand so
        // that the manager drops it before the check.
        stage.FramesUntil(() => false, 200);
        ArenaBuffManager.Instance.OnUpdate();
        Assert.False(ArenaBuffManager.Instance.HasBuff(prey, BUFF_TYPE.BT_DIZZY));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_the_immune_come_to_no_harm(bool immune)
    {
        using var stage = new FightStage();
        var prey = MonsterManager.Instance.getAllMonsterList()[0];
        int health = prey.monster_property.getHP();
        if (immune) prey.SetBuffState(BUFF_TYPE.BT_BE_WITHOUT_EQUAL);
        var skill = stage.Me.skill!.CreateSkill(Charge, default);
        // One cast without a wound would prove little, so a hundred are made. The immune must
        // survive them all untouched, and the other must lose health.
        for (int i = 0; i < 100; i++) BattleManager.Instance.SkillCastProcess(skill, prey, default, true);
        Assert.Equal(immune, prey.monster_property.getHP() == health);
    }
}
