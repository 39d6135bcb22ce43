/*
 * Deals cards with LuaBonus.StartBonus, picks them by taps on the screen and checks which answer
 * goes back to the server. The constructor hooks sendAction in Lua so that each call is printed;
 * the log handler collects the answers from there in actions. Cards turn over in the time of the
 * game, so Wait has to run between dealing, picking and checking.
 */
namespace Client.Tests;

/// <summary>Tests the cards from which the player picks one for a script of the server.</summary>
public sealed class BonusTests : IDisposable
{
    const uint Answer = 4711;

    readonly FightStage stage = new();
    readonly List<string> actions = [];

    public BonusTests()
    {
        LuaHelper.GetInstance().DoString("hook(game.LuaAction, 'sendAction', function(action, first) print('action', action, first) end)");
        Log.Written += (_, text, _) =>
        {
            // Keeps the last word: "action 4711 3" adds "3". Answers under another number, such as
            // Answer + 1, are left out.
            if (text.Contains($"action {Answer}")) actions.Add(text.Split(' ')[^1]);
        };
    }

    static Node Panel => MainView.mainView!.Node.Find("center/bonus");
    static Node[] Cards => [.. Panel.Find("itemPanel/grid").Children.Where(card => card.Active)];

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_picked_award_is_answered_once_all_cards_were_seen()
    {
        LuaBonus.StartBonus(Answer, "1,6100001|3,77|2,1001|nonsense|1,6100002");
        LuaBonus.StartBonus(Answer + 1, "1,6100001");
        Wait(2);
        // "3,77" and "nonsense" are passed over, and the remaining cards are named in order from
        // 0. The second start adds nothing, as a round is already running.
        Assert.Equal(["0", "1", "2"], Cards.Select(card => card.Name).Order());
        Assert.Equal(0, Cards.Sum(card => card.WorldPosition.X - Panel.WorldPosition.X), 0.01);
        Pick("2");
        Pick("0");
        Wait(2);
        // The first pick counts; the tap on card 0 afterwards changes nothing.
        Assert.Equal(["2"], Cards.Where(card => card.Find("result/select").Active).Select(card => card.Name));
        Assert.All(Cards, card => Assert.True(card.Find("result").Active));
        Assert.Empty(actions);
        Wait(2.2f);
        // Answers count from 1, so card "2" is answered with 3.
        Assert.Equal(["3"], actions);
        Assert.False(Panel.Active);

        // If the player picks a monster, it does not wait until the other cards have been shown. The second round must have only its own cards.
        LuaBonus.StartBonus(Answer, "2,1001|1,6100001");
        Wait(1.5f);
        Assert.Equal(2, Cards.Length);
        Pick("0");
        Wait(1.2f);
        Assert.Equal(["3", "1"], actions);
    }

    [Fact]
    public void What_cannot_be_dealt_gets_no_answer_and_a_pick_that_is_broken_off_gets_one()
    {
        stage.World.Complaints.Expect("'x'");
        // Nothing at all, an award that is no number, an unknown kind, and 15 cards, which are too
        // many.
        foreach (string list in (string[])["", "1,x", "3,5", string.Join('|', Enumerable.Repeat("2,1001", 15))])
        {
            LuaBonus.StartBonus(Answer, list);
            Assert.False(Panel.Active, list);
        }
        LuaBonus.StartBonus(Answer, "2,1001");
        Wait(1);
        LuaBonus.StopBonus();
        Assert.Empty(actions);
        LuaBonus.StartBonus(Answer, "2,1001");
        Wait(1);
        Pick("0");
        LuaBonus.StopBonus();
        Wait(5);
        // Stopping after a pick still sends its answer, and five more seconds do not send it
        // twice.
        Assert.Equal(["1"], actions);
    }

    /// <summary>
    /// Single fails unless exactly one active card has this name.
    /// </summary>
    void Pick(string card) => Assert.True(stage.World.Stage.Host.Tap(Cards.Single(each => each.Name == card).Find("unknow/normal")));
    /// <summary>
    /// The condition is never met, so the world runs for the whole time.
    /// </summary>
    void Wait(float seconds) => stage.World.Until(() => false, seconds);
}
