namespace Client.Tests;

public class FightTests
{
    /// <summary>The damage must come when the weapon arrives. The table of skills tells this moment.</summary>
    [Fact]
    public void A_swing_answers_at_once_and_strikes_when_the_weapon_arrives()
    {
        using var stage = new FightStage();
        // Waits until everybody in sight has appeared.
        stage.FramesUntil(() => false, 60);
        var prey = stage.Face(MonsterManager.Instance.getAllMonsterList()[0]);
        for (int i = 0; i < 5; i++)
        {
            int before = prey.monster_property.getHP();
            if (i == 0) Assert.Equal(0, Numbers());
            stage.Me.UseAction(null, 0);
            var swing = Assert.IsAssignableFrom<SkillAttackBaseCmd>(stage.Me.CurrentAppear);
            Assert.Equal(CharacterAI.CHARACTER_STATE.CS_ATTACK, stage.Me.player_ai.GetCharacterState());
            int frames = stage.FramesUntil(() => stage.Me.AttackTarget == prey, 90);
            float arrives = swing.m_kData.skillDamageIntervalList[0] / swing.getAnimationSpeed();
            // The message to the realm and its answer take two frames. If another character appears just then, the answer waits for the next frames.
            Assert.InRange(frames / 60f - arrives, 0, 0.085f);
            bool missed = prey.monster_property.getHP() == before;
            Assert.True(missed || prey.CurrentAppear == prey.m_kHitAppear || prey.monster_property.getHP() == 0);
            Assert.NotEqual(0, Numbers());
            if (prey.monster_property.getHP() == 0) return;
            Assert.NotEqual(-1, stage.FramesUntil(() => stage.Me.player_ai.GetCharacterState() == CharacterAI.CHARACTER_STATE.CS_IDLE, 90));
            stage.Me.AttackTarget = null;
        }
    }

    static int Numbers() => Scenes.Search("blood_numbers")?.All<FlootBloodSprite>().Length ?? 0;

    /// <summary>Messages about characters who have left, or have never been there, must do no harm.</summary>
    [Theory]
    [InlineData(2, 12345, 2, 999, 0)]
    [InlineData(1, 4711, 2, 999, 5)]
    [InlineData(4, 1, 4, 2, 0)]
    [InlineData(8, 1, 8, 2, 0)]
    [InlineData(0, 0, 0, 0, -7)]
    public void Blows_among_strangers_do_nothing(int attackerKind, int attacker, int targetKind, int target, int hp)
    {
        using var stage = new PlayerStage();
        stage.Record.setHP(100);
        PlayerStage.Receive(eG2CType.GSSkillDamageRes, w => w.I64(ObjectId.Whole64((ObjectKind)attackerKind, attacker)).U32(7).U16(3).U16(60000)
            .U8(1).I64(ObjectId.Whole64((ObjectKind)targetKind, target)).I32(hp).I32(12).I64(-1));
        Assert.Equal(100, stage.Record.getHP());
    }

    [Fact]
    public void Who_is_struck_by_an_unseen_enemy_is_hurt_all_the_same()
    {
        using var stage = new PlayerStage();
        PlayerStage.Receive(eG2CType.GSSkillDamageRes, w => w.I64(ObjectId.Whole64(ObjectKind.Monster, 5)).U32(300001001).U16(3).U16(6)
            .U8(1).I64(ObjectId.Player(77)).I32(0).I32(12).I64(1));
        Assert.Equal((0, CharacterAI.CHARACTER_STATE.CS_DIE), (stage.Record.getHP(), stage.Me.player_ai.GetCharacterState()));
    }
}
