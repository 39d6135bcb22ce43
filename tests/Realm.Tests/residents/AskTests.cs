/*
 * Checks how a question from one player to another is put, answered and ended, with each outcome
 * collected in one list of replies. Put sends the question from Me, who has ID 1.
 */
namespace RealmTests;

public sealed class AskTests : ResidentWorld
{
    const string Dance = "dance";

    readonly List<Reply> replies = [];

    [Fact]
    public void Only_the_one_asked_can_answer_and_only_once()
    {
        var (him, third) = (Join(2), Join(3));
        Assert.True(Put(him));
        Assert.False(Put(him));
        Assert.False(Server.Asks.Answer(third, Dance, yes: true, from: 1));
        Assert.False(Server.Asks.Answer(him, Dance, yes: true, from: 3));
        Assert.False(Server.Asks.Answer(him, "duel", yes: true));
        Assert.True(Server.Asks.Answer(him, Dance, yes: false, from: 1));
        Assert.False(Server.Asks.Answer(him, Dance, yes: true));
        // Waits past the time limit to prove that an answered question does not also report None.
        Pass(40);
        Assert.Equal([Reply.No], replies);
    }

    [Fact]
    public void It_ends_with_its_time_or_with_a_log_out()
    {
        var him = Join(2);
        Put(him);
        Pass(31);
        Assert.False(Server.Asks.Answer(him, Dance, yes: true));
        Put(him);
        him.Leave();
        // He is offline, so the question is turned down at once and adds no reply.
        Assert.False(Put(him));
        Assert.Equal([Reply.None, Reply.Gone], replies);
    }

    [Fact]
    public void Residents_answer_after_a_while_and_mostly_yes()
    {
        var asked = Server.Residents.Online.ToList();
        asked.ForEach(one => Put(one));
        Pass(1);
        Assert.Empty(replies);
        Pass(4);
        Assert.Equal(asked.Count, replies.Count);
        // At least one refuses, but no more than a quarter.
        Assert.InRange(replies.Count(reply => reply == Reply.No), 1, asked.Count / 4);
    }

    bool Put(Player to) => Server.Asks.Put(new(Dance, Me, to, replies.Add));
}
