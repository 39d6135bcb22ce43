namespace Realm;

/// <summary>A team of up to five roles who play together. It is not saved, and is dissolved when its last real player has gone.</summary>
sealed class Team
{
    /// <summary>Seconds for which a member who has logged out keeps his place.</summary>
    const double AbsenceSeconds = 300;

    /// <summary>Seconds within which a leader who has lost his connection can come back and lead again.</summary>
    const double LeadWaits = 120;

    readonly List<Seat> seats = [];
    /// <summary>The role that led the team until it left the world, and until when it may lead again. Empty once the team has chosen another
    /// leader.</summary>
    (Role? Role, double Until) absentLeader;

    public Team(Player founder)
    {
        Server = founder.Server;
        Id = (uint)Server.NewId("team");
        FormedAt = Server.Timers.Now;
        AddSeat(founder);
        Server.Service<Teams>().All.Add(this);
        Server.Timers.Every(1, Update);
    }

    public Server Server { get; }
    public uint Id { get; }
    public double FormedAt { get; }
    /// <summary>The places of all members, including those who are offline. The leader's comes first.</summary>
    public IReadOnlyList<Seat> Seats => seats;
    /// <summary>The leader. He is always online, as another member takes his place when he logs out.</summary>
    public Player Leader => seats[0].Player!;
    /// <summary>The members who are online, the leader first.</summary>
    public IReadOnlyList<Player> Members => [.. seats.Select(seat => seat.Player).OfType<Player>()];
    public bool IsFull => seats.Count >= TeamRules.Size;
    public bool HasEnded => seats.Count == 0;
    public bool HasRealPlayer => seats.Exists(seat => seat.Player is { Resident: null });

    public List<Player> Applicants { get; } = [];
    /// <summary>The activity for which the team was formed. It stays set when the team stops looking for members.</summary>
    public byte Target { get; set; }
    /// <summary>The players that the team looks for; null while it looks for nobody.</summary>
    public TeamWish? Wish { get; set; }
    public double SeeksSince { get; set; }
    /// <summary>True once the leader's client has asked to look for members, even if that request was ignored.</summary>
    public bool WasStarted { get; set; }
    public double NextVoteAt { get; set; }

    /// <summary>False in the prison, where nobody can form or join a team.</summary>
    public static bool IsAllowedFor(Player player) => player.Role.Place.Map != MapIds.Prison;

    /// <summary>Whether a member fights against this player in a match. The two cannot be in one team then.</summary>
    public bool HasOpponentOf(Player player) => Members.Any(mate => Match.AreOpponents(player, mate));

    public Seat? SeatOf(uint role) => seats.Find(seat => seat.Role.Id == role);

    public void Tell(Func<FrameWriter> message, Player? but = null)
    {
        foreach (var member in Members.Where(member => member != but)) member.Send(message());
    }

    /// <summary>Adds a player to the team. Returns false if he has a team by now, or if this one is full.</summary>
    public bool Admit(Player player)
    {
        if (HasEnded || IsFull || !player.IsOnline || player.Team is not null || !IsAllowedFor(player) || HasOpponentOf(player)) return false;
        var (seat, host) = (AddSeat(player), Leader);
        // A resident can lead a team to monsters, but not through an activity. So a real player who joins for an activity becomes the leader.
        bool leads = Target != Matching.AnyTarget && host.Resident is not null && player.Resident is null;
        if (leads) HandOver(seat);
        Tell(() => TeamMessages.Joined(seat), but: player);
        SendWhole(player);
        if (leads) host.Say(ChatChannel.Team, "队长由你来当，带我们出发吧！");
        if (IsFull) Matching.Stop(this);
        foreach (var waiting in seats.Skip(1).Where(one => one is { Follows: false, Player: not null })) Following.Offer(waiting.Player!);
        return true;
    }

    /// <summary>Gives up the places that earlier dungeons keep for absent members. Called when the team enters a new one: they would come back into
    /// the old one alone, against monsters that were made for a team.</summary>
    public void GiveUpLeftRuns()
    {
        foreach (var seat in seats)
            if (Teams.DungeonOf(Server, seat.Role) is { Players.Count: 0 } left) left.GiveUpPlace(seat.Role);
    }

    public void SendWhole(Player player)
    {
        player.Send(TeamMessages.Whole(this));
        player.Send(TeamMessages.FollowStates(this));
        if (Wish is not null && !IsFull) player.Send(TeamMessages.MatchState(Id, Target, Wish, true));
        foreach (var seat in seats) seat.ToldPlace = null;
        Rearrange();
    }

    public void Remove(Seat seat, bool expelled = false)
    {
        if (seat == seats[0] && Successor() is { } next) HandOver(next);
        Unseat(seat, expelled);
        if (!HasRealPlayer) Disband();
        else Rearrange();
    }

    public void Disband()
    {
        TeamRequests.DropApplicants(this);
        while (seats.Count > 0) Unseat(seats[^1], expelled: false);
        Server.Service<Teams>().All.Remove(this);
    }

    /// <summary>Makes a real player the leader if a resident leads the team. Residents start nothing by themselves, so the team would do nothing
    /// more.</summary>
    public void LetPlayerLead()
    {
        if (!HasEnded && Leader.Resident is not null && Successor() is { Player.Resident: null } next) HandOver(next);
    }

    /// <summary>Makes another member the leader. All followers stop, until they agree to follow him.</summary>
    public void HandOver(Seat next)
    {
        var before = Leader;
        absentLeader = default;
        TeamRequests.DropApplicants(this);
        // The old and the new leader change places, as they also do in the clients' lists of members and so in the formation.
        seats[seats.IndexOf(next)] = seats[0];
        seats[0] = next;
        foreach (var seat in seats) seat.Follows = seat.FollowsOutside = false;
        before.Send(TeamMessages.Applicants(this));
        Tell(() => TeamMessages.NewLeader(before, Leader));
        ShowBadge(before);
        ShowBadge(Leader);
        Rearrange();
        foreach (var member in Members)
        {
            member.Resident?.Stay();
            Following.Offer(member);
        }
    }

    public void NoteLogout(Seat seat)
    {
        bool led = seat == seats[0];
        if (led && Successor() is { } next)
        {
            var absent = absentLeader.Until > Server.Timers.Now ? absentLeader : (seat.Role, Server.Timers.Now + LeadWaits);
            HandOver(next);
            absentLeader = absent;
        }
        if (seat == seats[0] || !Members.Any(member => member != seat.Player && member.Resident is null))
        {
            // The leader is told later that the search for members has ended. There was none if he was in an instance.
            if (led && Wish is not null && seat.Player is { Instance: not PrivateInstance }) MatchQueue.NoteMissed(seat.Player);
            Disband();
            return;
        }
        Following.Set(this, seat, false);
        Formations.Leave(seat.Player!);
        (seat.Player, seat.GoneAt) = (null, Server.Timers.Now);
        Tell(() => TeamMessages.Online(seat));
        Rearrange();
    }

    public void NoteLogin(Seat seat, Player player)
    {
        seat.Player = player;
        Tell(() => TeamMessages.Online(seat), but: player);
        // The former leader does not get the lead back while the team is in an instance that he cannot enter: its residents follow only their leader,
        // and the player who fights there needs them.
        bool canJoin = Leader.Instance is not PrivateInstance there || there.KeepsPlaceOf(seat.Role);
        if (absentLeader.Role == seat.Role && Server.Timers.Now <= absentLeader.Until && canJoin) HandOver(seat);
        SendWhole(player);
    }

    Seat AddSeat(Player player)
    {
        var seat = new Seat(player);
        seats.Add(seat);
        Server.Service<Teams>().ByRole[player.Role.Id] = this;
        player.Resident?.Reserve(this);
        Matching.StopAlone(player);
        ShowBadge(player);
        return seat;
    }

    void Unseat(Seat seat, bool expelled)
    {
        Tell(() => TeamMessages.Left(seat.Role, expelled));
        seats.Remove(seat);
        Server.Service<Teams>().ByRole.Remove(seat.Role.Id);
        if (seat.Player is not { } player) return;
        Formations.Leave(player);
        TeamFriendship.Refresh(player);
        ShowBadge(player);
        player.Resident?.Release(this);
        if (player.Resident is { HasOrder: true } resident) resident.Dismiss();
        if (player.Tasks.OfLine(TaskType.TaskType_QuMo) is { } exorcism) player.Tasks.Drop(exorcism);
    }

    /// <summary>Returns the member who leads next: a real player if there is one, otherwise a resident.</summary>
    Seat? Successor() => seats.Skip(1).Where(seat => seat.Player is not null).MinBy(seat => seat.Player!.Resident is not null);

    void Rearrange()
    {
        Formations.Arrange(this);
        foreach (var member in Members) TeamFriendship.Refresh(member);
    }

    static void ShowBadge(Player player)
    {
        player.Send(TeamMessages.Badge(player));
        player.Instance?.Tell(player, () => TeamMessages.Badge(player));
    }

    bool Update()
    {
        foreach (var seat in seats.FindAll(seat => seat.Player is null && Server.Timers.Now > seat.GoneAt + AbsenceSeconds)) Remove(seat);
        if (HasEnded || !HasRealPlayer) return !HasEnded;
        TellPlaces();
        foreach (var seat in seats.Where(seat => seat.Player is not null)) TellLooks(seat);
        Following.Gather(this);
        if (Leader.Resident is not null) Leader.Transient<ResidentLeader>().Lead(this);
        return true;
    }

    /// <summary>Tells the members where the others are. If one of them has changed his map or his line, all places are sent anew, as it is different
    /// now who can meet whom.</summary>
    void TellPlaces()
    {
        var players = Members;
        if (seats.Exists(seat => seat.Player is { } player && seat.ToldInstance != player.Instance))
            foreach (var seat in seats) (seat.ToldPlace, seat.ToldInstance) = (null, seat.Player?.Instance);
        foreach (var seat in seats.Where(seat => seat.Player is not null && seat.ToldPlace != seat.Role.Place))
        {
            foreach (var other in players)
                if (other != seat.Player) other.Send(TeamMessages.Whereabouts(seat.Player!, other));
            seat.ToldPlace = seat.Role.Place;
        }
    }

    void TellLooks(Seat seat)
    {
        var worn = Seat.WornBy(seat.Role);
        for (byte part = 0; part < worn.Length; part++)
            if (worn[part] != seat.ToldLooks[part]) Tell(() => TeamMessages.Dressed(seat.Role, part, worn[part]));
        seat.ToldLooks = worn;
    }
}

/// <summary>A member's place in a team. It is kept for a while when he logs out.</summary>
sealed class Seat(Player player)
{
    public Role Role { get; } = player.Role;
    /// <summary>The member as a player; null while he is offline.</summary>
    public Player? Player { get; set; } = player;
    public double GoneAt { get; set; }
    public bool Follows { get; set; }
    /// <summary>True if the member has gone into an instance alone. He will follow the leader again when he comes out.</summary>
    public bool FollowsOutside { get; set; }
    public Place? ToldPlace { get; set; }
    public MapInstance? ToldInstance { get; set; }
    public (uint Item, ulong Colour)[] ToldLooks { get; set; } = WornBy(player.Role);

    /// <summary>Returns the parts of the role's equipment that can be seen, in the order in which clients number them.</summary>
    public static (uint Item, ulong Colour)[] WornBy(Role role) =>
        [.. new[] { eEquipPart.eGreatSword, eEquipPart.eSuit, eEquipPart.EquipPart_Fashion, eEquipPart.EquipPart_Hair }.Select(role.Looks.At)];
}
