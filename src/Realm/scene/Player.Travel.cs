namespace Realm;

/// <summary>Where a role stood before it entered a private instance. It is saved, so that a crash inside leads there too.</summary>
[Saved("way home")]
sealed class WayHome
{
    public Place? Place { get; set; }
    /// <summary>Null if he has paid nothing, or has had his fight.</summary>
    public EntryPrice? Paid { get; set; }
}

/// <summary>The line of a map that a role has not left by its own will.</summary>
sealed class LineLeft
{
    public const double Seconds = 120;

    public uint Map { get; set; }
    public int Line { get; set; }
    public double Until { get; set; }
}

// Where the player is, and how he comes to other places.
sealed partial class Player
{
    /// <summary>The line of the map from which he entered a private instance.</summary>
    int homeLine = 1;

    /// <summary>Null while he is offline, and for a resident whose map nobody has entered yet.</summary>
    public MapInstance? Instance { get; private set; }
    /// <summary>His side in a match; 0 elsewhere.</summary>
    public uint Faction => (Instance as Match)?.ContestantOf(this)?.Camp.Faction ?? 0;

    /// <summary>What holds him where he is: a cart or his part in a tournament, which he would lose by going elsewhere, or a sentence.</summary>
    public Result? Duty => IsEscorting ? Escorts.IsUnderWay
        : Edicts.IsJailed(this) ? WarRefusal.Jailed
        : Role.Place.Map == Tournament.Lounge && Server.Service<Tournaments>().Expects(this) ? Tournaments.IsUnderWay : null;

    /// <summary>What keeps him from setting out for an instance; null if nothing does.</summary>
    public Result? Hindrance => Duty ?? Whereabouts;

    /// <summary>The same without his duties: he has fallen, or must leave an instance first. Residents need not, where they only wait for
    /// somebody to come back.</summary>
    public Result? Whereabouts => !Alive ? Result.NotAllowed
        : Instance is PrivateInstance && (Resident is null || Instance.Players.Count > 0) ? Result.LeaveFirst : null;

    /// <summary>Puts the player somewhere else: within his own instance if it shows that map, else into the line from which he has
    /// entered that, or the map's first line.</summary>
    public Result Travel(Place to)
    {
        bool comesHome = Role.State<WayHome>().Place?.Map == to.Map;
        return Travel(to, Instance?.Map.Id == to.Map ? Instance : Server.Instances.Open(to.Map, comesHome ? homeLine : LineOf(to.Map)));
    }

    /// <summary>Nobody arrives dead.</summary>
    public Result Travel(Place to, MapInstance? into)
    {
        if (!IsOnline) return Result.Failed;
        var passengers = PrepareRideFor(to, into);
        if (!Alive && into != Instance && Instance is not PrivateInstance) NoteLine();
        Rise();
        var (from, home) = (Instance, Role.State<WayHome>());
        from?.Release(this);
        home.Place = into is PrivateInstance ? home.Place ?? Role.Place : null;
        if (into is PrivateInstance && from is not (null or PrivateInstance)) homeLine = from.Line;
        (Role.Place, Instance) = (to, into);
        // A match revives its players by sending them to their gate; that makes the next revival no cheaper.
        if (from != into || into is not PrivateInstance) Revivals = 0;
        OverlookSteps();
        Resident?.NoteTravel();
        Send(SceneMessages.Change(to, into));
        if (from?.Line != into?.Line) Send(LineRequests.Current(this));
        into?.Admit(this);
        into?.ShowScenery(this);
        RideOnWith(passengers);
        if (from == into) return Result.Answered;
        from?.NoteDeparture(this);
        if (Instance == into) into?.NoteArrival(this);
        return Result.Answered;
    }

    /// <summary>Puts the player beside somebody. In the same instance his client keeps the scene, and whoever sees him both
    /// here and there sees him all the time.</summary>
    public void Join(MapInstance there, IBeing whom)
    {
        var to = there.PlaceNear(whom.X, whom.Z);
        if (there != Instance)
        {
            Travel(to, there);
            return;
        }
        if (IsPassenger) Dismount();
        Role.Place = to;
        Ride?.CarryPassengers();
        OverlookSteps();
        Resident?.NoteTravel();
        SendToSelfAndWatchers(() => new FrameWriter(eG2CType.GS_GCNotifyMoveSceneImpl).U32(Role.Id).I32(to.X).I32(to.Z));
    }

    /// <summary>Back to where he has entered it. False if he is in none.</summary>
    public bool LeavePrivateInstance()
    {
        if (Instance is not PrivateInstance) return false;
        var home = Role.State<WayHome>().Place ?? Place.Start;
        if (Resident is { Leader: null } resident) resident.ReturnToOwnLife();
        else Travel(home, Server.Instances.Open(home.Map, homeLine));
        return true;
    }

    /// <summary>Where the player left the world may have become a wall since, or its map may be gone.</summary>
    /// <param name="kept">The instance that has kept his place.</param>
    void FindPlace(PrivateInstance? kept)
    {
        TakeWayHome();
        var at = Role.Place;
        if (Server.Maps[at.Map]?.Grid.Walkable(at.X, at.Z) != true) Role.Place = Server.Maps.EntranceOf(at.Map) ?? Place.Start;
        homeLine = LineOf(at.Map);
        if (kept is not null) (Role.State<WayHome>().Place, Role.Place) = (Role.Place, kept.EntranceFor(this));
        at = Role.Place;
        // Two on one cell would look like one, and all new roles begin on the same.
        if ((kept ?? Server.Instances.Of(at.Map, homeLine)) is { } there
            && there.Members.Any(other => other.Role != Role && (other.X, other.Z) == (at.X, at.Z)))
            Role.Place = there.PlaceNear(at.X, at.Z);
    }

    void EnterMap(PrivateInstance? kept)
    {
        // A feature may have sent him somewhere at his login already.
        if (Instance is null)
        {
            Instance = kept ?? Server.Instances.Open(Role.Place.Map, homeLine);
            Instance?.Admit(this);
            Instance?.ShowScenery(this);
            Instance?.NoteArrival(this);
            if (Instance?.Line > 1) Send(LineRequests.Current(this));
        }
        kept?.NoteReturn(this);
    }

    void LeaveMap()
    {
        var from = Instance;
        NoteLine();
        from?.Release(this);
        Instance = null;
        TakeWayHome();
        from?.NoteDeparture(this);
    }

    /// <summary>He may come back to his mates, who are on the same line.</summary>
    void NoteLine()
    {
        var left = Role.Limit<LineLeft>();
        (left.Map, left.Line) = Instance is PrivateInstance ? (Role.State<WayHome>().Place?.Map ?? 0, homeLine) : (Role.Place.Map, Instance?.Line ?? 1);
        left.Until = Server.Timers.Now + LineLeft.Seconds;
    }

    /// <summary>The first, unless he has left another one lately by a fall or a log-out. That holds once.</summary>
    int LineOf(uint map)
    {
        var left = Role.Limit<LineLeft>();
        if (left.Map != map) return 1;
        left.Map = 0;
        return Server.Timers.Now <= left.Until ? left.Line : 1;
    }

    void TakeWayHome()
    {
        var home = Role.State<WayHome>();
        (Role.Place, home.Place) = (home.Place ?? Role.Place, null);
    }
}
