/*
 * Checks which state requests a character accepts, depending on its present state, its buffs and
 * whether it rides. Check reads a table line by line and asks Follows for the state columns and
 * FollowsUnder for the buff columns, then compares the rebuilt line with the written one. One
 * character serves a whole table, so Follows puts it into a known state before every request and
 * FollowsUnder takes its buff away again. The remaining tests call Follows for single cases or
 * play a pursuit on the stage.
 */
using System.Numerics;
using static Rules.BUFF_TYPE;
using static Qinglan.CharacterAI.CHARACTER_STATE;
using State = Qinglan.CharacterAI.CHARACTER_STATE;

namespace Client.Tests;

/// <summary>There is a table of cases for each kind of character. Each line is a request to change the state. A "+" means that the request is
/// accepted in the state of that column, or while the character stands under the buff of that column.</summary>
public sealed class StateTableTests : IDisposable
{
    /// <summary>
    /// The order here must be that of the first nine columns in the tables, and the buffs below
    /// must follow the last four. Check skips the heading line, so a column moved only there would
    /// go unnoticed.
    /// </summary>
    static readonly State[] states = [CS_IDLE, CS_MOVE, CS_PURSUE, CS_ATTACK, CS_SKILL, CS_BE_HIT, CS_DIE, CS_DIZZY, CS_BIANSHEN];
    static readonly BUFF_TYPE[] buffs = [BT_DIZZY, BT_FREEZE, BT_DINGSHEN, BT_FOLLOWER_MOUNT];

    readonly MindStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Death holds a player fast: in the column "die" only RELIVE is accepted. In the column "hit"
    /// BE_HIT is refused, so a second blow does not restart the flinch. BORN is refused throughout,
    /// which the test of the refused wish relies on.
    /// </summary>
    [Fact]
    public void Players() => Check(stage.Me, """
        .           idle move pursue attack skill hit die dizzy changed  stunned frozen rooted passenger
        BORN        -    -    -      -      -     -   -   -     -        -       -      -      -
        IDLE        +    +    +      +      +     +   -   +     +        +       +      +      +
        MOVE        +    +    +      -      -     +   -   -     -        +       +      +      -
        PURSUE      +    +    +      +      -     +   -   -     -        -       -      -      -
        ATTACK      +    +    +      +      +     +   -   -     -        -       +      +      +
        SKILL       +    +    +      +      +     +   -   -     -        -       +      +      +
        BE_HIT      +    +    +      +      -     -   -   -     -        -       +      +      +
        DIE         +    +    +      +      +     +   -   +     +        +       +      +      +
        DIZZY       +    +    +      +      +     +   -   +     +        +       +      +      +
        RELIVE      +    +    +      +      +     +   +   +     +        +       +      +      +
        COLLECT     +    +    +      -      -     -   -   -     -        -       +      +      +
        BIANSHEN    +    +    +      +      +     +   -   +     +        -       +      +      +
        FISHING     +    +    +      -      -     -   -   +     +        -       +      +      +
        POS         +    +    +      -      -     -   -   +     +        -       +      +      +
        RIDING      +    +    +      -      -     -   -   +     +        -       +      +      +
        TRANSFER    +    -    -      -      -     -   -   -     -        -       +      +      +
        CASUAL      +    +    +      +      +     +   -   +     +        +       +      +      +
        MARRY       +    +    +      +      +     +   -   +     +        +       +      +      +
        PICKITEM    +    +    +      +      +     +   -   +     +        +       +      +      +
        XIULIAN     +    +    +      -      -     -   -   +     +        -       +      +      +
        """);

    /// <summary>
    /// Unlike a player, a monster flinches anew when it is hit while flinching, and in the state of
    /// dying it still accepts everything that it accepts when standing, except DIE. MOVE is refused
    /// throughout, so a monster is sent after something with PURSUE, which of the four buffs only
    /// BT_DINGSHEN permits.
    /// </summary>
    [Fact]
    public void Monsters() => Check(stage.Monster(4), """
        .           idle move pursue attack skill hit die dizzy changed  stunned frozen rooted passenger
        BORN        +    +    +      +      +     +   +   +     +        +       +      +      +
        IDLE        +    +    +      +      +     +   +   +     +        +       +      +      +
        MOVE        -    -    -      -      -     -   -   -     -        -       -      -      -
        PURSUE      +    +    +      +      +     +   +   -     +        -       -      +      -
        ATTACK      +    +    +      +      +     +   +   -     +        -       +      +      +
        SKILL       +    +    +      +      +     +   +   -     +        -       +      +      +
        BE_HIT      +    +    +      +      -     +   +   -     +        -       +      +      +
        DIE         +    +    +      +      +     +   -   +     +        +       +      +      +
        DIZZY       +    +    +      +      +     +   +   +     +        +       +      +      +
        RELIVE      -    -    -      -      -     -   -   -     -        -       -      -      -
        FISHING     -    -    -      -      -     -   -   -     -        -       -      -      -
        """);

    /// <summary>
    /// None of the four buffs holds a companion back: the lines with a "-" there, BORN and CASUAL,
    /// are refused in every other column too.
    /// </summary>
    [Fact]
    public void Companions() => Check(stage.Pet(), """
        .           idle move pursue attack skill hit die dizzy changed  stunned frozen rooted passenger
        BORN        -    -    -      -      -     -   -   -     -        -       -      -      -
        IDLE        +    +    +      +      +     +   -   +     +        +       +      +      +
        MOVE        +    +    +      -      -     -   -   -     +        +       +      +      +
        PURSUE      +    +    +      +      -     -   -   -     +        +       +      +      +
        ATTACK      +    +    +      +      +     +   -   -     +        +       +      +      +
        SKILL       +    +    +      +      +     +   -   -     +        +       +      +      +
        BE_HIT      +    +    +      +      -     -   -   -     +        +       +      +      +
        DIE         +    +    +      +      +     +   -   +     +        +       +      +      +
        DIZZY       +    +    +      +      +     +   -   +     +        +       +      +      +
        RELIVE      +    +    +      +      +     +   +   +     +        +       +      +      +
        CASUAL      -    -    -      -      -     -   -   -     -        -       -      -      -
        """);

    [Fact]
    public void Whoever_lacks_a_state_stays_as_he_is()
    {
        Assert.False(Follows(stage.Other(3), CS_IDLE, CS_RIDING));
        Assert.False(Follows(stage.Bare<CharacterFairy>(), CS_PURSUE, CS_ATTACK));
        Assert.False(Follows(stage.Bare<CharacterXianTong>(), CS_IDLE, CS_DIE));
    }

    /// <summary>
    /// GetValues returns the states in the order of their numbers, so the expected list has to keep
    /// that order. It lacks ATTACK, SKILL and even DIE, which a player on foot accepts while
    /// standing.
    /// </summary>
    [Fact]
    public void A_rider_walks_on_but_must_dismount_for_all_else()
    {
        stage.Me.MSState = MountState.MS_SINGLE;
        Assert.Equal([CS_IDLE, CS_MOVE, CS_PURSUE, CS_BE_HIT, CS_BIANSHEN, CS_CASUAL],
            Enum.GetValues<State>().Where(wish => Follows(stage.Me, CS_IDLE, wish)));
    }

    [Fact]
    public void A_refused_wish_still_ends_a_pursuit()
    {
        var me = stage.Me;
        var start = me.mirroPos;
        me.player_ai.SendStateMessage(CS_PURSUE, stage.Beside(12));
        stage.Watch(me, () => me.mirroPos.X > start.X + 0.3f);
        // A player refuses CS_BORN in every state, so this request can bring no new state, but it
        // still cuts the pursuit short.
        me.player_ai.SendStateMessage(CS_BORN);
        stage.Step(2);
        // The goal lay twelve cells away. The player was just past 0.3 when the wish was refused,
        // and he comes to rest at exactly 0.5, so he finishes the short stretch he is on and then
        // stands.
        Assert.Equal((CS_IDLE, start.X + 0.5f), (me.player_ai.GetCharacterState(), me.mirroPos.X));
    }

    static void Check(Character who, string table)
    {
        foreach (string[] line in table.Split('\n').Skip(1).Select(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries)))
        {
            var wish = Enum.Parse<State>("CS_" + line[0]);
            // Gives nine answers for the states and then four for the buffs, in the order in which
            // the cells of a line are written.
            bool[] followed = [.. states.Select(now => Follows(who, now, wish)), .. buffs.Select(buff => FollowsUnder(who, buff, wish))];
            // Whole lines are compared as text, so that a failure shows the name of the request
            // and all its cells at once. Splitting and joining has already reduced the padding to
            // single blanks.
            Assert.Equal(string.Join(' ', line), $"{line[0]} {string.Join(' ', followed.Select(yes => yes ? '+' : '-'))}");
        }
    }

    /// <summary>
    /// Asks from the standing state, so a "-" in a buff column beside a "+" under "idle" is due to
    /// the buff alone. The buff is cleared afterwards, or it would weigh on the next column.
    /// </summary>
    static bool FollowsUnder(Character who, BUFF_TYPE buff, State wish)
    {
        who.SetBuffState(buff);
        bool followed = Follows(who, CS_IDLE, wish);
        who.ClearBuffState(buff);
        return followed;
    }

    /// <summary>
    /// Puts a fresh GlobalState into the machine as a marker and sets the present state apart from
    /// it. If the marker is still there after the request, the request was refused. Comparing the
    /// state's number instead would not do, since a character that stands and accepts CS_IDLE shows
    /// the same number before and after.
    /// </summary>
    static bool Follows(Character who, State now, State wish)
    {
        var ai = who.GetAI()!;
        var before = new GlobalState();
        ai.m_kMachine!.ChangeState(before);
        ai.SetCharacterState(now);
        // Walking and pursuing need a place to go to, here one unit to the right. The other
        // requests get a number as their argument, whether they use it or not.
        if (wish is CS_MOVE or CS_PURSUE) ai.SendStateMessage(wish, who.mirroPos + Vector3.UnitX);
        else ai.SendStateMessage(wish, 300001001);
        if (ai.m_kMachine.m_kCurrentState == before) return false;
        // Reviving is the exception among the accepted requests, as it has already led on to
        // standing when the call returns.
        Assert.Equal(wish == CS_RELIVE ? CS_IDLE : wish, ai.GetCharacterState());
        return true;
    }
}
