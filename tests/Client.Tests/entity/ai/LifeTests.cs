/*
 * Drives characters on a MindStage frame by frame and checks which states they pass through, how
 * far they move and what is left of them. A test sends a request to a character's AI, then lets a
 * fixed time pass with Step or calls Watch, which plays until a condition holds and returns the
 * states seen. Watch notes the current state before its first frame, so an expected list begins
 * with the state that the request has already brought about. The test runner creates a new
 * instance, and with it a new stage, for each case.
 */
using System.Numerics;
using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Client.Tests;

/// <summary>Tests what characters do from frame to frame after they have accepted a request to change their state.</summary>
public sealed class LifeTests : IDisposable
{
    readonly MindStage stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData("player")]
    [InlineData("other")]
    [InlineData("monster")]
    [InlineData("pet")]
    [InlineData("clone")]
    public void Everybody_stands_walks_pursues_strikes_is_hit_and_dies(string kind)
    {
        Character who = kind switch
        {
            "player" => stage.Me,
            "other" => stage.Other(1),
            "monster" => stage.Monster(1),
            "pet" => stage.Pet(),
            _ => stage.Clone(),
        };
        var ai = who.GetAI()!;
        var enemy = stage.Monster(3);
        // Without a level's script, a monster does nothing by itself after it has appeared. In this test it only returns to standing when an action
        // is over.
        void Frame()
        {
            if (who is CharacterMonster && who.CurrentAppear == who.m_kIdleAppear) ai.SendStateMessage(CS_IDLE);
        }
        // Sends the wish and demands that the character goes straight from the wished state back
        // to standing. The clip is compared before any frame is played, so the request has to
        // start it at once. A detour through a third state would lengthen the list from Watch and
        // fail the comparison.
        void Does(CharacterAI.CHARACTER_STATE state, Action wish, string? clip = null)
        {
            wish();
            if (clip is not null) Assert.StartsWith(clip, who.SG_animation!.Playing);
            Assert.Equal([state, CS_IDLE], stage.Watch(who, () => ai.GetCharacterState() == CS_IDLE, Frame));
            stage.Step(0.3f);
        }

        stage.Step(1.5f);
        Assert.Equal((CS_IDLE, "idle"), (ai.GetCharacterState(), who.SG_animation!.Playing));
        // The goal lies away from the player, as a companion makes room for him.
        float aside = who.mirroPos.X > stage.Me.mirroPos.X ? 0.25f : -0.25f;
        // Both goals are fixed before the first move. Beside counts from where the player stands
        // at the time of the call, so for the player himself a later call would measure from the
        // place he has walked to.
        var (near, far) = (who.mirroPos + new Vector3(aside, 0, 0), stage.Beside(-3));
        if (who is not CharacterMonster)
        {
            Does(CS_MOVE, () => ai.SendStateMessage(CS_MOVE, near), "run");
            Assert.Equal(near, who.mirroPos);
            Does(CS_PURSUE, () => ai.SendStateMessage(CS_PURSUE, far));
            Assert.Equal(far, who.mirroPos);
        }
        Does(CS_ATTACK, () => ai.SendStateMessage(CS_ATTACK, enemy), "attack_0");
        Does(CS_BE_HIT, () => ai.SendStateMessage(CS_BE_HIT), "hurt");

        who.GetProperty()!.setHP(0);
        ai.SendStateMessage(CS_DIE);
        stage.Step(1);
        Assert.Equal(CS_DIE, ai.GetCharacterState());
        // After one second a dead companion is already gone, while players and monsters still
        // exist. The next 0.3 seconds must also take away a dead monster, so that only the enemy
        // stays in the list.
        Assert.Equal(who is not Companion, who.Exists);
        stage.Step(0.3f);
        Assert.Equal([enemy], MonsterManager.Instance.getAllMonsterList());
    }

    [Fact]
    public void A_monster_is_born_and_when_it_thinks_goes_for_its_target_and_bites()
    {
        var monster = stage.Monster(12);
        Assert.Equal([CS_BORN, CS_IDLE], stage.Watch(monster, () => monster.monster_ai.GetCharacterState() == CS_IDLE));
        // Without skill behaviours the monster has only its plain attack to choose, which is why
        // the expected list holds CS_ATTACK and no CS_SKILL.
        monster.monster_ai.m_kAISkillBehavious.Clear();
        monster.monster_ai.SendStateMessage(CS_PURSUE, stage.Me);
        // Update is passed as the action for each frame, as the monster has to think in order to
        // get from pursuit to attack.
        Assert.Equal([CS_PURSUE, CS_ATTACK, CS_IDLE], stage.Watch(monster, () => monster.monster_ai.GetCharacterState() == CS_IDLE, monster.monster_ai.Update));
        Assert.InRange(Vector3.Distance(monster.mirroPos, stage.Me.mirroPos), 1, monster.monster_property.getAttackRange() / 2);
    }

    [Fact]
    public void A_goblin_runs_about_from_its_birth_on()
    {
        CharacterPlayer.character_property.setServerMapID(300100010);
        var goblin = stage.Monster(2);
        Assert.Equal([CS_BORN, CS_MOVE], stage.Watch(goblin, () => goblin.monster_ai.GetCharacterState() == CS_MOVE));
        var from = goblin.mirroPos;
        // Watch itself fails if the goblin has not come 0.3 away within 900 frames, which are 15
        // seconds.
        stage.Watch(goblin, () => Vector3.Distance(from, goblin.mirroPos) > 0.3f);
        Assert.Equal(Appear.BATTLE_STATE.BS_GOBLIN_RUN, goblin.GetState());
    }

    [Fact]
    public void A_blow_throws_a_monster_back_for_as_long_as_it_flinches()
    {
        var monster = stage.Monster(2);
        stage.Step(1.5f);
        var from = monster.mirroPos;
        monster.monster_property.setRepelSpeed(3);
        monster.PlayerBeHitAnimation(1, Vector3.UnitX);
        stage.Step(1);
        // The distance is speed times the length of the clip: a clip of 0.4 seconds would give
        // 1.2. The second played above must outlast the clip, or the way would be cut short.
        Assert.Equal(3 * monster.getAnimation("hurt")!.Length, monster.mirroPos.X - from.X, 0.01f);
        Assert.Equal(-Vector3.UnitX, monster.getFaceDir());
    }

    [Fact]
    public void Another_player_who_fights_by_himself_comes_well_within_reach_first()
    {
        var other = stage.Other(10);
        other.playerOther_ai.SendStateMessage(CS_PURSUE, [stage.Me, 0]);
        stage.Watch(other, () => other.playerOther_ai.GetCharacterState() == CS_ATTACK);
        // The stage gives other players an attack range of 5, yet the pursuit goes on until a
        // single cell separates the two.
        Assert.Equal(1, AStarAlgorithm.GetInstance().characterDisGrid(other, stage.Me));
    }

    [Theory]
    [InlineData(CS_XIULIAN, 0.5f, "修炼中途走动，前功尽弃了")]
    [InlineData(CS_XIULIAN, 2.2f, null)]
    [InlineData(CS_FISHING, 0.5f, "鱼儿跑掉了")]
    [InlineData(CS_FISHING, 12, null)]
    [InlineData(CS_COLLECT, 2.2f, null)]
    [InlineData(CS_TRANSFER, 2.2f, null)]
    internal void Work_shows_its_progress_and_is_in_vain_if_the_player_walks_away(CharacterAI.CHARACTER_STATE work, float stays, string? complaint)
    {
        var (bar, texts) = (new ProgressBar(), new List<string>());
        Gate.instance.registerMediator(bar);
        Log.Written += (_, text, _) => texts.Add(text);
        stage.Me.player_ai.SendStateMessage(work, [2f, 7]);
        stage.Step(stays);
        // The work is sent with a duration of 2 seconds. After 2.2 seconds it is over and the
        // player stands again, whereas after 0.5 seconds he is still at it and the move below
        // breaks it off. Fishing gets 12 seconds to come to its end.
        Assert.Equal(complaint is null ? CS_IDLE : work, stage.Me.player_ai.GetCharacterState());
        stage.Me.player_ai.SendStateMessage(CS_MOVE, stage.Beside(1));
        // The bar appears once and vanishes once in either case. If the work has ended by itself,
        // the move that follows must not hide the bar a second time.
        Assert.Equal([true, false], bar.Shown);
        Assert.Equal(complaint, texts.Find(text => text.Contains("修炼") || text.Contains('鱼')));
        Assert.Equal(work == CS_XIULIAN && complaint is null, stage.Me.iscancel);
    }

    sealed class ProgressBar() : ViewMediator(999)
    {
        public List<bool> Shown { get; } = [];

        public override List<int> listReferNotification() => [MsgConstant.MSG_MAIN_SHOW_OR_HIDE_COLLECT_PROGRESS];
        public override void handleNotification(INotification notification) => Shown.Add((bool)notification.body!);
    }
}
