/*
 * Plays clips, loads aura effects and tries a cure skill on the one player of a PlayerStage, then
 * checks what came of it. Each test builds a stage of its own, sets up the record or the
 * singletons, lets frames pass where something has to play or load, and then asserts. Me, the
 * skill table, the team list and Global.AutoFight are reached through statics, so a test sets what
 * it depends on after the stage is built. Listener counts clip events, and Shown keeps an action
 * running so that the clip alone decides how often its event comes.
 */
namespace Client.Tests;

/// <summary>Tests clips and their events, effects, and the choice of whom a skill helps.</summary>
public class CharacterTests
{
    const int Cure = 900001001;

    [Theory]
    [InlineData("run", 3)]
    [InlineData("hurt", 1)]
    public void An_event_happens_once_in_every_round_of_its_clip(string clip, int times)
    {
        using var stage = new PlayerStage();
        var me = stage.Me;
        var heard = me.Node.Add<Listener>();
        me.AEventData = new();
        me.AEventData.add(clip, nameof(Listener.Hear), "", 0.05f);
        var shown = new Shown(clip);
        shown.setOwner(me);
        me.ChangeAppear(shown, true);
        // Step runs whole frames of 1/60 s and so overshoots by less than 0.017 s. Stopping 0.04 s
        // early therefore ends inside the third round, after its event at 0.05 s and before a
        // fourth could begin.
        stage.Step(me.getAnimation(clip)!.Length * 3 - 0.04f);
        Assert.Equal(times, heard.Times);
    }

    [Fact]
    public void The_speed_of_attack_fits_swings_and_nothing_else()
    {
        using var stage = new PlayerStage();
        var me = stage.Me;
        stage.Record.fightProperty.SetBaseValue(eFighintPropertyCate.eFPC_AttackSpeed, 20000);
        Assert.True(me.playAnimation("attack_02") && me.playAnimation("run"));
        var swing = me.getAnimation("attack_02")!;
        // At this attack speed the swing lasts half a second whatever the clip's length: a clip of
        // 1 s would play at speed 2 and give SGkillPoint 0.5. Running keeps speed 1.
        Assert.Equal(0.5f, swing.Length / swing.Speed, 1e-5f);
        Assert.Equal((0.5f / swing.Length, 1f), (me.SGkillPoint, me.getAnimationSpeed("run")));
        Assert.False(me.playAnimation("zuoxia"), "nobody sits down bare-handed");
    }

    [Fact]
    public void Of_auras_that_load_only_the_last_shines_and_none_after_their_end()
    {
        using var stage = new PlayerStage();
        var me = stage.Me;
        for (int n = 1; n <= 4; n++) stage.Game.Add($"Effect/Prefab/Role/jingjie/aura_{n}.layout", $"aura_{n} node");
        me.setAmbitEffect(CHARACTER_CAREER.CC_WUXUAN, 1, true);
        // No frame passes between these two requests, so both are pending together, and the node
        // of the later one must be the one that stays.
        me.setAmbitEffect(CHARACTER_CAREER.CC_WUXUAN, 12, true);
        stage.Step(0.1f);
        me.setAmbitEffect(CHARACTER_CAREER.CC_WUXUAN, 2, false);
        stage.Step(0.1f);
        Assert.Equal(["aura_4(Clone)"], Auras());
        me.setAmbitEffect(CHARACTER_CAREER.CC_WUXUAN, 4, true);
        // Comes before a frame could finish the request above, so a late load must not bring the
        // aura back.
        me.destroyEffect();
        me.setAmbitEffect(CHARACTER_CAREER.CC_WUXUAN, 0, true);
        stage.Step(0.1f);
        Assert.Empty(Auras());

        static IEnumerable<string> Auras() => PoolKeeperEX.PushData(PoolKeeperEX.EFFECT).Children.Select(node => node.Name);
    }

    /// <summary>Each friend has two numbers: his distance in cells, and the percentage of his health. The skill reaches 4 cells, and helps friends
    /// with at most 60 percent.</summary>
    [Theory]
    [InlineData(100, new[] { 2, 50, 3, 30 }, false, 2)]
    [InlineData(100, new[] { 2, 30, 3, 30 }, false, 1)]
    [InlineData(100, new[] { 2, 50, 5, 10 }, false, 1)]
    [InlineData(100, new[] { 2, 0, 3, 61 }, false, 0)]
    [InlineData(100, new[] { 2, 0, 3, 61 }, true, -1)]
    [InlineData(60, new int[0], true, 77)]
    [InlineData(61, new int[0], true, -1)]
    public void A_cure_goes_to_whoever_in_reach_is_hurt_most(int mine, int[] friends, bool automatic, int chosen)
    {
        using var stage = new PlayerStage();
        stage.Record.setHPMax(100);
        stage.Record.setHP(mine);
        SkillTalentManager.Instance.SkillHash[Cure] = new() { Type = eSkillType.eSkillType_Cure, Attack_Range = 4, _SliderValue = 60, _BtnSwitch = 1 };
        for (int id = 1; id <= friends.Length / 2; id++)
        {
            // Ids count from 1, so friend id has his distance at index 2 * id - 2 and his health
            // at 2 * id - 1.
            var record = new CharacterOtherProperty { server_id = id, career = CHARACTER_CAREER.CC_WUXUAN };
            record.fightProperty.SetBaseValue(eFighintPropertyCate.eFPC_MaxHP, 100);
            record.setHP(friends[2 * id - 1]);
            PlayerManager.Instance.createPlayerOther(record, default, PathGrid.Center(20 + friends[2 * id - 2], 20));
            TeamManager.Instance.TeamMemList.Add(new() { roleID = (uint)id });
        }
        Global.AutoFight = automatic;
        // -1 means that the cast is refused, 0 that it is allowed without a chosen target, and 77
        // is the player himself. With friends at 0 and 61 percent nobody qualifies: by hand the
        // cast still goes ahead, in automatic fight it does not.
        Assert.Equal(chosen, stage.Me.IsCanCast(Cure) ? BattleManager.Instance.m_skillPlayer?.GetProperty()!.GetInstanceID() ?? 0 : -1);
    }

    sealed class Listener : Component
    {
        public int Times;

        /// <summary>
        /// Found by its name, which the test passes to AEventData as a string.
        /// </summary>
        [Callable] public void Hear() => Times++;
    }

    /// <summary>An action that stays active far longer than its clip.</summary>
    sealed class Shown(string clip) : Appear
    {
        public override bool isActive() => true;
        public override void update(float delta) { }

        public override void active()
        {
            animation_name = clip;
            on_active(0);
        }
    }
}
