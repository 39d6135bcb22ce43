namespace Realm;

/// <summary>The players and teams who wait for a match. When enough have come, or the first has waited long enough and residents take the empty
/// places, all are asked to confirm. If a player does not confirm, he and his party are removed from the queue, and the others wait on.</summary>
/// <param name="topic">The name under which the players' answers go to <see cref="Asks"/>.</param>
abstract class MatchQueue(Server server, string topic, int camps, int campSize)
{
    const double CheckInterval = 1;
    const string NotConfirmed = "您没有及时确认，匹配已取消";

    sealed record Party(IReadOnlyList<Player> Members, double Since);

    readonly List<Party> waiting = [];
    readonly Dictionary<Party, ReadyCheck> confirming = [];
    bool running;

    /// <summary>Seconds for which the queue waits for real players before residents take the empty places.</summary>
    public double ResidentsJoinAfter { get; init; } = 8;
    /// <summary>Seconds that players have to confirm. With 0 the match starts without asking.</summary>
    public double ConfirmSeconds { get; init; } = 20;

    protected Server Server => server;

    public bool Has(Player player) => PartyOf(player) is not null;

    /// <summary>Adds a party whose members will play in one camp. Returns false if they are too many, or if one of them waits already, is in an
    /// instance or escorts a cart.</summary>
    public bool Join(params IReadOnlyList<Player> members)
    {
        if (members.Count == 0 || members.Count > campSize || members.Any(one => Has(one) || !CanPlay(one))) return false;
        Wait(new([.. members], server.Timers.Now));
        return true;
    }

    /// <summary>Removes a player and his party from the queue.</summary>
    public void Leave(Player player)
    {
        if (PartyOf(player) is not { } party) return;
        if (confirming.TryGetValue(party, out var check)) check.Cancel(player);
        else if (waiting.Remove(party)) Drop(party, player);
    }

    /// <summary>Called when the players of a match are found, before they are asked to confirm.</summary>
    protected virtual void OnMatched(IReadOnlyList<IReadOnlyList<Player>> sides) { }
    /// <summary>Sends the message that opens the player's window of confirmation.</summary>
    protected virtual void AskToConfirm(Player player) { }
    protected virtual void OnConfirmed(Player player, IReadOnlyList<Player> all) { }
    /// <summary>Called when a player is back in the queue because somebody else has not confirmed.</summary>
    protected virtual void OnWaitsAgain(Player player) { }
    /// <param name="by">The member of the player's party who has left the queue or did not confirm.</param>
    protected virtual void OnDropped(Player player, Player by) { }
    /// <summary>Tells a player who has asked for a match himself why he no longer waits for it. If he has cancelled it himself, he is told
    /// nothing.</summary>
    protected static void TellWhyDropped(Player player)
    {
        if (!player.IsOnline)
        {
            NoteMissed(player);
            if (player.Server.Roles.PlayerOf(player.Role.Id) is { } back) TellMissed(back);
        }
        else if (!CanPlay(player)) player.Send(ScriptMessages.Notice("您已动身去了别处，匹配已取消"));
    }

    /// <summary>Notes that a player has left the world while he waited. This has ended his waiting, which he does not know yet.</summary>
    sealed class Missed
    {
        public bool Match { get; set; }
    }

    /// <summary>Lets the player be told that his match was cancelled if he is soon back. Later he no longer expects a match.</summary>
    public static void NoteMissed(Player player) => player.Lasting<Missed>().Match = true;

    [OnEnter]
    public static void TellMissed(Player player)
    {
        var missed = player.Lasting<Missed>();
        if (missed.Match) player.Send(ScriptMessages.Notice("您离线后匹配已取消"));
        missed.Match = false;
    }

    /// <summary>Whether a resident may join these players.</summary>
    protected virtual bool Suits(Role resident, IReadOnlyList<Player> players) => true;
    /// <summary>Creates the match and lets the players enter it.</summary>
    protected abstract void Start(IReadOnlyList<IReadOnlyList<Player>> sides);

    static bool CanPlay(Player player) => player is { IsOnline: true, IsEscorting: false, Instance: not PrivateInstance };

    Party? PartyOf(Player player) => waiting.Concat(confirming.Keys).FirstOrDefault(party => party.Members.Contains(player));

    void Drop(Party party, Player by)
    {
        foreach (var member in party.Members) OnDropped(member, by);
    }

    void Wait(Party party)
    {
        waiting.Insert(waiting.FindLastIndex(other => other.Since <= party.Since) + 1, party);
        if (running) return;
        running = true;
        server.Timers.Every(CheckInterval, () =>
        {
            foreach (var gone in waiting.FindAll(other => !other.Members.All(CanPlay))) Leave(gone.Members.First(one => !CanPlay(one)));
            while (waiting.Count > 0 && TryToFill()) { }
            return running = waiting.Count > 0;
        });
    }

    bool TryToFill()
    {
        var sides = Enumerable.Range(0, camps).Select(_ => new List<Player>()).ToList();
        var parties = new List<Party>();
        foreach (var party in waiting)
        {
            var smallest = sides.MinBy(side => side.Count)!;
            if (smallest.Count + party.Members.Count > campSize) continue;
            smallest.AddRange(party.Members);
            parties.Add(party);
        }
        int missing = sides.Sum(side => campSize - side.Count);
        if (missing > 0 && server.Timers.Now - waiting[0].Since < ResidentsJoinAfter) return false;
        List<Player> players = [.. sides.SelectMany(side => side)];
        var residents = server.Residents.Pick(missing, (int)players.Average(player => player.Level),
            role => Suits(role, players) && !waiting.Exists(party => party.Members.Any(one => one.Role == role)));
        if (residents.Count < missing) return false;
        foreach (var resident in residents) sides.MinBy(side => side.Count)!.Add(resident);
        waiting.RemoveAll(parties.Contains);
        if (ConfirmSeconds > 0) Confirm(sides, parties, residents);
        else Start(sides);
        return true;
    }

    void Confirm(List<List<Player>> sides, List<Party> parties, List<Player> residents)
    {
        List<Player> all = [.. sides.SelectMany(side => side)];
        var check = new ReadyCheck(server, topic, all) { Seconds = ConfirmSeconds, Confirmed = one => OnConfirmed(one, all), Ended = End };
        parties.ForEach(party => confirming[party] = check);
        residents.ForEach(one => one.Resident!.Reserve(this));
        OnMatched(sides);
        all.ForEach(AskToConfirm);
        check.Start();

        void End(IReadOnlyList<Player> unready)
        {
            parties.ForEach(party => confirming.Remove(party));
            residents.ForEach(one => one.Resident!.Release(this));
            List<Player> absent = [.. unready, .. all.Where(one => !CanPlay(one))];
            if (absent.Count == 0) Start(sides);
            else parties.ForEach(party => DropOrRequeue(party, absent));
        }
    }

    void DropOrRequeue(Party party, List<Player> absent)
    {
        if (party.Members.FirstOrDefault(absent.Contains) is { } missing)
        {
            Drop(party, missing);
            foreach (var one in party.Members.Where(one => absent.Contains(one) && CanPlay(one)))
            {
                one.Send(ScriptMessages.Notice(NotConfirmed));
                // The chat line stays visible, so that a player who was away from his screen finds it when he is back.
                one.Tell(NotConfirmed);
            }
            return;
        }
        Wait(party);
        foreach (var member in party.Members) OnWaitsAgain(member);
    }
}
