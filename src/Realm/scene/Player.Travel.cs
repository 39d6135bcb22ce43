namespace Realm;

/// <summary>Where a role stood before it entered a private instance. This is saved, so that the role returns there even if the server
/// crashes.</summary>
[Saved("way home")]
sealed class WayHome
{
    public Place? Place { get; set; }
    /// <summary>What the player has paid for a fight that is not decided yet; null if there is none.</summary>
    public EntryPrice? Paid { get; set; }
}

/// <summary>The line of a map that a role has left by a fall or a log-out, and so not by its own will.</summary>
sealed class LineLeft
{
    public const double Seconds = 120;

    public uint Map { get; set; }
    public int Line { get; set; }
    public double Until { get; set; }
}

// Where the player is, and how he gets to other places.
sealed partial class Player
{
    /// <summary>The line of the map from which the player has entered his private instance.</summary>
    int homeLine = 1;

    /// <summary>The instance in which the player is. Null while he is offline, and for a resident whose map nobody has entered yet.</summary>
    public MapInstance? Instance { get; private set; }
    /// <summary>The player's side in a match; 0 elsewhere.</summary>
    public uint Faction => (Instance as Match)?.ContestantOf(this)?.Camp.Faction ?? 0;

    /// <summary>The reason why the player must stay where he is: a cart that he escorts or his part in a tournament, which he would lose by leaving,
    /// or a prison sentence. Null if there is none.</summary>
    public Result? Duty => IsEscorting ? Escorts.IsUnderWay
        : Edicts.IsJailed(this) ? WarRefusal.Jailed
        : Role.Place.Map == Tournament.Lounge && Server.Service<Tournaments>().Expects(this) ? Tournaments.IsUnderWay : null;

    /// <summary>The reason why the player cannot set out for an instance; null if he can.</summary>
    public Result? Hindrance => Duty ?? Whereabouts;

    /// <summary>The reason why the player cannot set out from where he is: he has fallen, or must leave an instance first. Residents may leave an
    /// instance in which they only wait for a player to come back.</summary>
    public Result? Whereabouts => !Alive ? Result.NotAllowed
        : Instance is PrivateInstance && (Resident is null || Instance.Players.Count > 0) ? Result.LeaveFirst : null;

    /// <summary>Takes the player to another place: within his present instance if that shows the same map. Otherwise he gets to the line from which
    /// he has entered the instance, or to the first line of the map.</summary>
    public Result Travel(Place to)
    {
        bool comesHome = Role.State<WayHome>().Place?.Map == to.Map;
        return Travel(to, Instance?.Map.Id == to.Map ? Instance : Server.Instances.Open(to.Map, comesHome ? homeLine : LineOf(to.Map)));
    }

    /// <summary>Takes the player into an instance. If he is dead, he is revived on the way.</summary>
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
        // The revivals are still counted if the player stays in the same private instance: a match revives him by sending him to his gate, and this
        // must not make the next revival cheaper.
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

    /// <summary>Puts the player beside somebody. If both are in the same instance, his client keeps the scene, and players who see him at both places
    /// see him all the time.</summary>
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

    /// <summary>Takes the player back to where he has entered his private instance. Returns false if he is in none.</summary>
    public bool LeavePrivateInstance()
    {
        if (Instance is not PrivateInstance) return false;
        var home = Role.State<WayHome>().Place ?? Place.Start;
        if (Resident is { Leader: null } resident) resident.ReturnToOwnLife();
        else Travel(home, Server.Instances.Open(home.Map, homeLine));
        return true;
    }

    /// <summary>Finds the place where the player enters the world. The cell where he has left it may have become a wall since, or its map may be
    /// gone.</summary>
    /// <param name="kept">The instance that has kept the player's place; null if none has.</param>
    void FindPlace(PrivateInstance? kept)
    {
        TakeWayHome();
        var at = Role.Place;
        if (Server.Maps[at.Map]?.Grid.Walkable(at.X, at.Z) != true) Role.Place = Server.Maps.EntranceOf(at.Map) ?? Place.Start;
        homeLine = LineOf(at.Map);
        if (kept is not null) (Role.State<WayHome>().Place, Role.Place) = (Role.Place, kept.EntranceFor(this));
        at = Role.Place;
        // If somebody stands on the cell already, the player gets another one nearby, as two players on one cell would look like one. This happens
        // often, because all new roles begin on the same cell.
        if ((kept ?? Server.Instances.Of(at.Map, homeLine)) is { } there
            && there.Members.Any(other => other.Role != Role && (other.X, other.Z) == (at.X, at.Z)))
            Role.Place = there.PlaceNear(at.X, at.Z);
    }

    void EnterMap(PrivateInstance? kept)
    {
        // If a feature has already sent the player somewhere during his log-in, he stays there.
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

    /// <summary>Notes the line that the player leaves. He may soon come back to his team, which is still on that line.</summary>
    void NoteLine()
    {
        var left = Role.Limit<LineLeft>();
        (left.Map, left.Line) = Instance is PrivateInstance ? (Role.State<WayHome>().Place?.Map ?? 0, homeLine) : (Role.Place.Map, Instance?.Line ?? 1);
        left.Until = Server.Timers.Now + LineLeft.Seconds;
    }

    /// <summary>Returns the line of a map into which the player comes. This is the first line, unless he has lately left another one by a fall or a
    /// log-out. That one is used only once.</summary>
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
