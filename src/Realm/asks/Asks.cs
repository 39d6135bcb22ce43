namespace Realm;

/// <summary>How an ask has ended.</summary>
enum Reply
{
    Yes,
    No,
    /// <summary>The time has run out.</summary>
    None,
    /// <summary>One of the two has logged out.</summary>
    Gone,
}

/// <summary>A question of one player to another that waits for yes or no: an invitation, an application, a proposal.</summary>
/// <param name="Topic">A constant of the feature, such as "team invitation".</param>
/// <param name="Ended">Called once. Time has passed since the question, so it checks its conditions again.</param>
sealed record Ask(string Topic, Player From, Player To, Action<Reply> Ended)
{
    public double Seconds { get; init; } = 30;
    /// <summary>What a resident answers. Without it he agrees unless he is one of the few unsociable ones.</summary>
    public Func<bool>? ResidentAgrees { get; init; }
}

/// <summary>The asks that wait for their answers. The feature sends the question itself; a resident answers without it.</summary>
sealed class Asks(Server server)
{
    /// <summary>Seconds after a question, and after its refusal, for which the same player puts no other one before the same real player:
    /// nobody can keep somebody from playing by asking him again and again.</summary>
    const double Pause = 10;

    readonly List<Ask> open = [];
    readonly List<(Role From, Role To, double Until)> pauses = [];

    /// <summary>Oldest first.</summary>
    public IEnumerable<Ask> To(Player player, string topic) => open.Where(ask => ask.To == player && ask.Topic == topic);

    /// <summary>Whoever asks without an <see cref="Ask"/> looks here first, and then calls <see cref="BeginPause"/> and <see cref="NoteAnswer"/>.</summary>
    public bool MayAsk(Role from, Role to)
    {
        pauses.RemoveAll(pause => pause.Until <= server.Timers.Now);
        return !pauses.Exists(pause => pause.From == from && pause.To == to);
    }

    /// <summary>The one has put a question before the other.</summary>
    public void BeginPause(Role from, Role to)
    {
        EndPause(from, to);
        if (from != to && server.Players.ContainsKey(from.Id) && server.Players.ContainsKey(to.Id)) pauses.Add((from, to, server.Timers.Now + Pause));
    }

    /// <summary>Whoever has agreed may be asked for the next thing at once. After a refusal the pause begins anew.</summary>
    public void NoteAnswer(Role from, Role to, bool yes)
    {
        if (yes) EndPause(from, to);
        else BeginPause(from, to);
    }

    void EndPause(Role from, Role to) => pauses.RemoveAll(pause => pause.From == from && pause.To == to);

    /// <summary>False if one of the two is offline, if the same question is still open, or if he has asked him something just now.</summary>
    public bool Put(Ask ask)
    {
        if (!ask.From.IsOnline || !ask.To.IsOnline || To(ask.To, ask.Topic).Any(other => other.From == ask.From)) return false;
        if (!MayAsk(ask.From.Role, ask.To.Role)) return false;
        BeginPause(ask.From.Role, ask.To.Role);
        open.Add(ask);
        server.Timers.After(ask.Seconds, () => End(ask, Reply.None));
        if (ask.To.Resident is { } resident)
            resident.AfterThinking(() => End(ask, ask.ResidentAgrees?.Invoke() ?? resident.IsSociable ? Reply.Yes : Reply.No), ask.Seconds / 2);
        return true;
    }

    /// <summary>False if he has not been asked that, or no longer.</summary>
    /// <param name="from">The role that has asked; null for the oldest ask, where the request names nobody.</param>
    public bool Answer(Player player, string topic, bool yes, uint? from = null) =>
        To(player, topic).FirstOrDefault(ask => from is null || ask.From.Role.Id == from) is { } asked && End(asked, yes ? Reply.Yes : Reply.No);

    /// <summary>Takes it back without calling <see cref="Ask.Ended"/>. False if it has ended already.</summary>
    public bool Withdraw(Ask ask) => open.RemoveAll(other => ReferenceEquals(other, ask)) > 0;

    public void EndAllOf(Player player)
    {
        foreach (var ask in open.FindAll(ask => ask.From == player || ask.To == player)) End(ask, Reply.Gone);
    }

    bool End(Ask ask, Reply reply)
    {
        if (!Withdraw(ask)) return false;
        if (reply is Reply.Yes or Reply.No) NoteAnswer(ask.From.Role, ask.To.Role, reply == Reply.Yes);
        ask.Ended(reply);
        return true;
    }
}
