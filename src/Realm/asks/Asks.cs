namespace Realm;

/// <summary>How an ask has ended.</summary>
enum Reply
{
    Yes,
    No,
    /// <summary>The player has not answered in time.</summary>
    None,
    /// <summary>One of the two players has logged out.</summary>
    Gone,
}

/// <summary>A question of one player to another that waits for yes or no: an invitation, an application, a proposal.</summary>
/// <param name="Topic">A constant of the feature, such as "team invitation".</param>
/// <param name="Ended">Called once when the ask has ended. Time has passed since the question, so this code checks its conditions again.</param>
sealed record Ask(string Topic, Player From, Player To, Action<Reply> Ended)
{
    public double Seconds { get; init; } = 30;
    /// <summary>Whether a resident agrees. If this is not set, all residents agree but the few unsociable ones.</summary>
    public Func<bool>? ResidentAgrees { get; init; }
}

/// <summary>The asks that wait for their answers. The feature sends the question to the client itself; a resident answers without being sent
/// one.</summary>
sealed class Asks(Server server)
{
    /// <summary>Seconds after a question, and again after its refusal, in which the same player cannot ask the same real player anything else.
    /// Otherwise he could keep somebody from playing by asking again and again.</summary>
    const double Pause = 10;

    readonly List<Ask> open = [];
    readonly List<(Role From, Role To, double Until)> pauses = [];

    /// <summary>The open asks to a player, the oldest first.</summary>
    public IEnumerable<Ask> To(Player player, string topic) => open.Where(ask => ask.To == player && ask.Topic == topic);

    /// <summary>Whether the pause is over. A feature that asks without an <see cref="Ask"/> checks this first, and then calls
    /// <see cref="BeginPause"/> and <see cref="NoteAnswer"/>.</summary>
    public bool MayAsk(Role from, Role to)
    {
        pauses.RemoveAll(pause => pause.Until <= server.Timers.Now);
        return !pauses.Exists(pause => pause.From == from && pause.To == to);
    }

    /// <summary>Begins the pause after one player has asked the other something.</summary>
    public void BeginPause(Role from, Role to)
    {
        EndPause(from, to);
        if (from != to && server.Players.ContainsKey(from.Id) && server.Players.ContainsKey(to.Id)) pauses.Add((from, to, server.Timers.Now + Pause));
    }

    /// <summary>A player who has agreed may be asked for the next thing at once. After a refusal the pause begins anew.</summary>
    public void NoteAnswer(Role from, Role to, bool yes)
    {
        if (yes) EndPause(from, to);
        else BeginPause(from, to);
    }

    void EndPause(Role from, Role to) => pauses.RemoveAll(pause => pause.From == from && pause.To == to);

    /// <summary>Begins an ask. False if one of the two players is offline, if the same question is still open, or if the pause after the last
    /// question still runs.</summary>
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

    /// <summary>Takes a player's answer. False if he has not been asked this question, or if the ask has ended.</summary>
    /// <param name="from">The role that has asked; null for the oldest ask, where the request names nobody.</param>
    public bool Answer(Player player, string topic, bool yes, uint? from = null) =>
        To(player, topic).FirstOrDefault(ask => from is null || ask.From.Role.Id == from) is { } asked && End(asked, yes ? Reply.Yes : Reply.No);

    /// <summary>Takes the ask back without calling <see cref="Ask.Ended"/>. False if the ask has ended already.</summary>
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
