namespace Realm;

// The player as a rider, on his own mount or on another player's. Nobody is mounted when he logs in.
sealed partial class Player
{
    /// <summary>The mount on which the player sits; null if he is on foot.</summary>
    public Ride? Ride { get; set; }
    public bool IsPassenger => Ride is { } ride && ride.Owner != this;
    public bool MayRide => Alive && !IsTransformed && !Buffs.Has(BUFF_TYPE.BT_CONVOY) && !Buffs.Has(BUFF_TYPE.BT_DISTORTION);

    [Answers(eC2GType.C2G_GCAskMounting)]
    public static Result AskToMount(Player player, ref FrameReader r) =>
        r.U8() != player.Role.State<Stable>().Chosen ? MountRefusal.NotOwned : player.Ride is null ? player.Mount() : Result.Answered;

    [Answers(eC2GType.C2G_GCAskUnmounting)]
    public static Result AskToDismount(Player player, ref FrameReader r)
    {
        player.Dismount();
        return Result.Answered;
    }

    [OnLeave]
    public static void DismountAtLogout(Player player) => player.Dismount();

    /// <summary>Puts the player on the mount that he has chosen, also if he sits on another of his own.</summary>
    public Result Mount()
    {
        byte index = Role.State<Stable>().Chosen;
        if (MountRow.At(Server, index) is not { } mount) return MountRefusal.NotOwned;
        if (!MayRide || IsPassenger) return MountRefusal.NotNow;
        if (!mount.MayEnter(Server, Role.Place.Map)) return MountRefusal.NotHere;
        Ride?.UnseatAll();
        Ride = new(this, index, mount);
        ShowRide();
        return Result.Answered;
    }

    /// <summary>Lets the player get off. If the mount is his own, his passengers get off before him.</summary>
    public void Dismount()
    {
        if (Ride is not { } ride) return;
        if (IsPassenger)
        {
            ride.Unseat(this);
            return;
        }
        ride.UnseatAll();
        Ride = null;
        ShowRide();
    }

    public void ShowRide() => SendToSelfAndWatchers(() => MountMessages.Mounting(this));

    /// <summary>Called before the player travels. His passengers get off, since clients remove all other players together with the scene. Returns the
    /// passengers who travel with him, on foot if the mount may not go there.</summary>
    List<Player> PrepareRideFor(Place to, MapInstance? into)
    {
        if (Ride is not { } ride) return [];
        var passengers = IsPassenger ? [] : ride.Passengers;
        if (IsPassenger || into is null || !ride.Mount.MayEnter(Server, to.Map)) Dismount();
        else ride.UnseatAll();
        if (into is null || !TakesAlongTo(into)) return [];
        var tooYoung = passengers.FindAll(one => one.Level < into.Map.Level);
        foreach (var passenger in tooYoung) SceneRequests.TellTooYoung(passenger, into.Map);
        return [.. passengers.Except(tooYoung)];
    }

    /// <summary>Whether passengers travel along. They do so through the open world and between the rooms and the courtyard of a home, but into no
    /// fight and no prison.</summary>
    bool TakesAlongTo(MapInstance into) => HouseInstance.IsDoorBetween(Instance, into)
        || into is not PrivateInstance && Instance is not PrivateInstance && (into == Instance || !into.Map.Closed);

    void RideOnWith(List<Player> passengers)
    {
        foreach (var passenger in passengers)
        {
            passenger.Travel(Role.Place, Instance);
            if (Ride is { HasRoom: true } ride) ride.Seat(passenger);
        }
    }
}
