namespace Realm;

/// <summary>Asks several players at once and ends when all have agreed, when one refuses, or when the time is up. Their answers go to
/// <see cref="Asks.Answer"/> under the topic of the check. Residents always agree.</summary>
sealed class ReadyCheck(Server server, string topic, IReadOnlyList<Player> members)
{
    readonly List<Ask> open = [];
    bool ended;

    public required double Seconds { get; init; }
    public Action<Player>? Confirmed { get; init; }
    /// <summary>Called once, with the players because of whom the check has failed, or with nobody if it has passed.</summary>
    public required Action<IReadOnlyList<Player>> Ended { get; init; }

    public void Start()
    {
        foreach (var member in members)
        {
            var ask = new Ask(topic, member, member, reply => Hear(member, reply)) { Seconds = Seconds, ResidentAgrees = () => true };
            if (!server.Asks.Put(ask))
            {
                Cancel(member);
                return;
            }
            open.Add(ask);
        }
        if (open.Count == 0) End([]);
    }

    public void Cancel(Player by) => End([by]);

    void Hear(Player member, Reply reply)
    {
        if (reply != Reply.Yes)
        {
            End(reply == Reply.None ? open.ConvertAll(ask => ask.To) : [member]);
            return;
        }
        open.RemoveAll(ask => ask.To == member);
        Confirmed?.Invoke(member);
        if (open.Count == 0) End([.. members.Where(one => !one.IsOnline)]);
    }

    void End(List<Player> unready)
    {
        if (ended) return;
        ended = true;
        open.ForEach(ask => server.Asks.Withdraw(ask));
        Ended(unready);
    }
}
