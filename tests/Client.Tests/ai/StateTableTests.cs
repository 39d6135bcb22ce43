/*
 * Pins down which changes of state the minds of players, monsters and companions permit. Each test
 * sets up a figure and hands its mind, with a table of rows, to Check, which puts the mind into
 * the first state, asks for the second by a message and expects the third. The rows of a table run
 * one after another on the same mind, so whatever it keeps besides its state is carried along.
 */
using System.Numerics;
using static Qinglan.CharacterAI.CHARACTER_STATE;
using State = Qinglan.CharacterAI.CHARACTER_STATE;

namespace Client.Tests;

/// <summary>For each kind of mind one table: in this state, asked for that one, it is then in the third.</summary>
public sealed class StateTableTests
{
    [Fact]
    public void Players()
    {
        using var stage = new PlayerStage();
        Check(stage.Me.player_ai,
            (CS_IDLE, CS_MOVE, CS_MOVE), (CS_SKILL, CS_MOVE, CS_SKILL), (CS_ATTACK, CS_MOVE, CS_ATTACK), (CS_BE_HIT, CS_MOVE, CS_MOVE),
            (CS_MOVE, CS_PURSUE, CS_PURSUE), (CS_ATTACK, CS_PURSUE, CS_PURSUE), (CS_DIZZY, CS_PURSUE, CS_DIZZY), (CS_BIANSHEN, CS_PURSUE, CS_BIANSHEN),
            (CS_PURSUE, CS_ATTACK, CS_ATTACK), (CS_DIZZY, CS_ATTACK, CS_DIZZY), (CS_PURSUE, CS_BE_HIT, CS_BE_HIT), (CS_SKILL, CS_BE_HIT, CS_SKILL),
            (CS_BE_HIT, CS_BE_HIT, CS_BE_HIT), (CS_ATTACK, CS_FISHING, CS_ATTACK), (CS_MOVE, CS_FISHING, CS_FISHING), (CS_IDLE, CS_TRANSFER, CS_TRANSFER),
            (CS_SKILL, CS_DIZZY, CS_DIZZY), (CS_IDLE, CS_RELIVE, CS_IDLE), (CS_MOVE, CS_BORN, CS_MOVE), (CS_MOVE, CS_CASUAL, CS_CASUAL),
            (CS_SKILL, CS_DIE, CS_DIE), (CS_DIE, CS_IDLE, CS_DIE), (CS_DIE, CS_PICKITEM, CS_DIE), (CS_DIE, CS_RELIVE, CS_IDLE));
        // The buff restrains the mind even while its state is CS_IDLE and not CS_DIZZY: pursuing,
        // attacking and casting are refused, but a plain move still passes.
        stage.Me.SetBuffState(BUFF_TYPE.BT_DIZZY);
        Check(stage.Me.player_ai, (CS_IDLE, CS_PURSUE, CS_IDLE), (CS_IDLE, CS_ATTACK, CS_IDLE), (CS_IDLE, CS_MOVE, CS_MOVE), (CS_PURSUE, CS_SKILL, CS_PURSUE));
    }

    [Fact]
    public void Monsters()
    {
        using var stage = new PlayerStage();
        var figure = new Node("monster");
        figure.Add<ClipPlayer>();
        figure.Add<CharacterMonster>();
        var monster = figure.Get<CharacterMonster>();
        monster.monster_ai.init(monster, false);
        // A new mind starts in CS_BORN and reaches CS_IDLE by itself within 0.2 seconds of play.
        // The table comes after that, so that the birth cannot end in the middle of a row.
        Assert.Equal(CS_BORN, monster.monster_ai.GetCharacterState());
        stage.Step(0.2f);
        Assert.Equal(CS_IDLE, monster.monster_ai.GetCharacterState());
        Check(monster.monster_ai,
            (CS_IDLE, CS_MOVE, CS_IDLE), (CS_IDLE, CS_PURSUE, CS_PURSUE), (CS_PURSUE, CS_ATTACK, CS_ATTACK), (CS_DIZZY, CS_ATTACK, CS_DIZZY),
            (CS_SKILL, CS_BE_HIT, CS_SKILL), (CS_ATTACK, CS_BE_HIT, CS_BE_HIT), (CS_DIZZY, CS_PURSUE, CS_DIZZY), (CS_IDLE, CS_FISHING, CS_IDLE),
            (CS_DIE, CS_RELIVE, CS_DIE), (CS_DIE, CS_IDLE, CS_IDLE));
    }

    [Fact]
    public void Companions()
    {
        using var stage = new PlayerStage();
        var figure = new Node("pet");
        figure.Add<ClipPlayer>();
        figure.Add<CharacterPetNew>();
        // Both minds get the same figure as owner, so a difference between their tables comes from
        // the minds. The child, for example, ignores CS_DIE while it pursues.
        var (pet, child) = (new PetAI(), new XianTongAI());
        pet.init(figure.Get<CharacterPetNew>(), false);
        child.init(figure.Get<CharacterPetNew>(), false);
        Check(pet,
            (CS_IDLE, CS_MOVE, CS_MOVE), (CS_ATTACK, CS_MOVE, CS_ATTACK), (CS_BE_HIT, CS_PURSUE, CS_BE_HIT), (CS_MOVE, CS_PURSUE, CS_PURSUE),
            (CS_SKILL, CS_ATTACK, CS_ATTACK), (CS_DIZZY, CS_ATTACK, CS_DIZZY), (CS_IDLE, CS_CASUAL, CS_IDLE), (CS_IDLE, CS_BORN, CS_IDLE),
            (CS_DIE, CS_DIZZY, CS_DIE), (CS_DIE, CS_RELIVE, CS_IDLE));
        Check(child, (CS_IDLE, CS_PURSUE, CS_PURSUE), (CS_PURSUE, CS_DIE, CS_PURSUE), (CS_IDLE, CS_DIZZY, CS_IDLE), (CS_PURSUE, CS_IDLE, CS_IDLE));
    }

    static void Check(CharacterAI ai, params (State Now, State Wish, State Then)[] cases)
    {
        foreach (var (now, wish, then) in cases)
        {
            // The starting state is set directly and not asked for, because a request could be
            // refused and the row would then begin in the wrong state.
            ai.SetCharacterState(now);
            // Moving and pursuing are sent with a destination, one unit along X from the owner, so
            // that there is some way to go.
            if (wish is CS_MOVE or CS_PURSUE) ai.SendStateMessage(wish, ai.getOwner().mirroPos + Vector3.UnitX);
            else ai.SendStateMessage(wish);
            // Only the last value can differ. The other two are repeated so that a failure names
            // its row.
            Assert.Equal((now, wish, then), (now, wish, ai.GetCharacterState()));
        }
    }
}
