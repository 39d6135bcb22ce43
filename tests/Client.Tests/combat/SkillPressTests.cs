/*
 * Plays a whole game through keys and taps and checks whether a skill pressed during another one
 * is cast next, waits, or is dropped. PressDuringAnother brings about that situation and returns
 * the ID of the second skill. The tests then ask RestsByItself for this ID, since a skill that
 * rests has been cast. MeetWolf clears the map for tests that need a single enemy at a known
 * distance.
 */
using System.Numerics;
using Showcase;
using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Client.Tests;

/// <summary>Tests what happens when the player presses a skill while another one keeps him busy.</summary>
public sealed class SkillPressTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so each test plays a game of its own.
    /// </summary>
    readonly Playing game = Playing.As(new(Level: 20, Map: PreparedRole.Forest));

    public void Dispose() => game.Dispose();

    static CharacterPlayer Me => CharacterPlayer.sPlayerMe!;
    static bool IsCasting => Me.player_ai.GetCharacterState() == CS_SKILL;

    /// <summary>Presses a skill during another one that needs no target.</summary>
    int PressDuringAnother()
    {
        // The wait between the presses matters: only when the character is in CS_SKILL does the
        // second press fall into a running cast.
        PressReady();
        game.Await(() => IsCasting, 3);
        return PressReady();
    }

    /// <summary>Presses a skill that is ready and needs no target.</summary>
    int PressReady()
    {
        game.OnRealm.RestoreFully();
        var skills = ShortcutView.instance!.GetSkills();
        int slot = -1;
        // The condition also stores the slot that it finds. FindIndex gives -1 while nothing is
        // ready, so the wait goes on until there is a valid index; slot 2 then presses Key.D3.
        game.Await(() => (slot = Array.FindIndex(skills, IsReady)) >= 0).Press(Key.D1 + slot);
        return skills[slot].SkillId;
    }

    /// <summary>
    /// The pattern also fails if there is no data for the skill. Skills with suo_target 1 are left
    /// out because they need an enemy, and dashes and mere moves are left out too.
    /// </summary>
    static bool IsReady(FightSkillItem button) => !button.IsLock && !Me.SGCoolDown!.RestsByItself(button.SkillId)
        && ConfigDataManager.GetInstance().getSkillConfig().getSkillData(button.SkillId)
            is { suo_target: not 1, type: not (eSkillType.eSkillType_Dash or eSkillType.eSkillType_OnlyMove) };

    [Fact]
    public void By_hand_the_second_skill_follows_the_first()
    {
        int second = PressDuringAnother();
        game.Await(() => Me.SGCoolDown!.RestsByItself(second), 4);
    }

    [Fact]
    public void Whoever_then_holds_a_key_runs_away_at_once_and_a_touch_changes_nothing()
    {
        // MeetWolf subtracts the distance from X, so -3 puts the wolf at a greater X and Key.A
        // leads away from it.
        MeetWolf(cellsAway: -3);
        int second = PressDuringAnother();
        var place = Me.mirroPos;
        // The long hold must drop the waiting skill and move him more than half a unit. The short
        // hold of 0.1 further down must leave the skill waiting, so that it is still cast.
        game.Check(IsCasting).Hold(Key.A, 3.5f).Check(!Me.SGCoolDown!.RestsByItself(second) && Me.mirroPos.X < place.X - 0.5f);
        second = PressDuringAnother();
        game.Check(IsCasting).Hold(Key.A, 0.1f).Await(() => Me.SGCoolDown!.RestsByItself(second), 4);
    }

    [Fact]
    public void A_blow_that_is_pressed_too_early_on_the_run_waits_for_its_enemy_unless_he_flees()
    {
        // The wolf stands at a smaller X, so Key.A runs towards it and the early blow has to land
        // on arrival. With Key.D he runs away, and no blow may come.
        StrikeOnTheRun(Key.A).Await(() => IsCasting, 4);
        // StrikeOnTheRun only pushes its key down. Without this release, Key.A would still be held
        // when Key.D follows.
        Input.Push(new(InputKind.Up, Key: Key.A));
        game.Wait(2);
        var place = Me.mirroPos;
        StrikeOnTheRun(Key.D).Wait(1).Check(!IsCasting && Me.mirroPos.X > place.X + 0.5f);

        Playing StrikeOnTheRun(Key key)
        {
            MeetWolf(cellsAway: 10);
            Input.Push(new(InputKind.Down, Key: key));
            return game.Wait(0.3f).Press(Key.Space);
        }
    }

    [Fact]
    public void In_an_automatic_fight_a_press_comes_before_what_the_game_would_choose()
    {
        // The skill that waits when the fight begins does not pause it.
        PressDuringAnother();
        game.Tap("Skill_Auto_Attack").Wait(2).Check(Global.AutoFight);
        for (int i = 0; i < 6; i++)
        {
            // This may be a skill that the game has chosen itself. The press must come while it is
            // still being cast.
            game.Await(() => IsCasting);
            int pressed = PressReady();
            game.Await(() => Me.SGCoolDown!.RestsByItself(pressed), 4).Await(() => Global.AutoFight, 6);
        }
    }

    [Fact]
    public void A_blow_by_hand_lets_the_fight_of_a_task_rest_and_walking_away_ends_it()
    {
        const uint spiders = 10017;
        Tracker.SkipTo(game.OnRealm, spiders);
        game.Relogin().TapRow(spiders).Await(() => Global.AutoFight, 90);
        Strike();
        // After this tap the buttons of the features stand in place of the skills.
        game.Tap("btnShowFunc").Await(() => Global.AutoFight, 6).Check(TaskManager.Instance.followTask?.taskID == spiders);
        Strike();
        var place = Me.mirroPos;
        // He walks towards the side with more room: from X 20 to smaller values, from X 3 to
        // greater ones. Otherwise he might not get the 4 units away that are demanded below.
        var way = place.X > 8 ? Key.A : Key.D;
        game.Wait(0.7f).Hold(way, 0.7f).Check(Me.mirroPos != place && TaskManager.Instance.followTask?.taskID == spiders, "only a step aside");
        game.Hold(way, 5.5f).Check(Vector3.Distance(place, Me.mirroPos) > 4).Wait(5).Check(!AutoPlay.Fights);

        // A blow needs a locked enemy, so that is awaited first. SemiFightState 1 is the sign that
        // the press has taken over from the automatic fight.
        void Strike() => game.Await(() => Me.FightPropert!.m_kLockedEnemy.Exists, 20).Insist(() => game.Press(Key.Space), () => Global.SemiFightState == 1);
    }

    [Fact]
    public void Whoever_strikes_all_the_time_still_casts_what_he_has_pressed_from_afar()
    {
        var skills = ShortcutView.instance!.GetSkills();
        int near = Array.FindIndex(skills, static button => !button.IsLock
            && ConfigDataManager.GetInstance().getSkillConfig().getSkillData(button.SkillId) is { suo_target: 1, attack_range: < 8 });
        // At 14 cells the wolf is beyond the skill's range, which is below 8, so he has to walk
        // before he can cast.
        MeetWolf(cellsAway: 14);
        game.Press(Key.D1 + near);
        // The loop also ends after 40 blows without a cast, so the check after it decides.
        for (int i = 0; i < 40 && !Me.SGCoolDown!.RestsByItself(skills[near].SkillId); i++) game.Press(Key.Space).Wait(0.1f);
        game.Check(Me.SGCoolDown!.RestsByItself(skills[near].SkillId));
    }

    [Fact]
    public void Whoever_strikes_while_he_is_transformed_no_longer_walks_where_he_has_pointed_before()
    {
        MeetWolf(cellsAway: 2);
        game.OnRealm.AddAnger(Rules.FightGains.MostAnger);
        game.Wait(0.5f).Press(Key.F).Await(() => Me.player_ai.GetCharacterState() == CS_BIANSHEN);
        // The tap gives him a place to walk to. The blow must replace that walk, or he would not
        // get into CS_ATTACK.
        game.TapGround(Me.mirroPos + new Vector3(1, 0, 0)).Press(Key.Space).Await(() => Me.player_ai.GetCharacterState() == CS_ATTACK, 5);
    }

    /// <summary>Leaves a single wolf on the map, which stays where it is and has much health.</summary>
    void MeetWolf(int cellsAway)
    {
        var (player, here) = (game.OnRealm, game.OnRealm.Instance!);
        // ToArray makes a copy, because removing monsters while going through the list itself
        // would break the loop.
        foreach (var monster in here.Monsters.ToArray()) here.Remove(monster);
        var place = here.PlaceNear(player.X - cellsAway, player.Z);
        // With no sight and no roaming the wolf keeps its distance, and with this much health it
        // outlives the blows of a test.
        var wolf = Realm.Spots.At(game.Server, 1001, place.X, place.Z) with { Hp = 1_000_000, Attack = 1, Sight = 0, Roams = 0 };
        here.Add(new Realm.Monster(game.Server, here, wolf));
        game.Wait(1);
    }

    [Fact]
    public void Whoever_points_elsewhere_or_falls_has_changed_his_mind()
    {
        int second = PressDuringAnother();
        game.TapGround(Me.mirroPos + new Vector3(1, 0, 0)).Wait(4).Check(!Me.SGCoolDown!.RestsByItself(second));
        second = PressDuringAnother();
        // The blow takes exactly the health that he has left, so he falls while the second skill
        // is still waiting.
        game.Server.Hits.Deal(game.OnRealm, game.OnRealm, Realm.Blow.Of(game.OnRealm.Hp, DAMAGE_TYPE.DT_COMMON_DAMAGE));
        game.See("ui_revival");
        game.Wait(1).Check(Me.prioritySkillAction is null && !Me.SGCoolDown!.RestsByItself(second));
    }
}
