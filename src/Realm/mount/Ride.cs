namespace Realm;

/// <summary>A mount with its owner and his passengers, from his mounting until he gets off.</summary>
sealed class Ride(Player owner, byte index, MountRow mount)
{
    public const int MostPassengers = 4;
    const double RepeatSeconds = 0.5;

    bool repeats;

    public Player Owner => owner;
    public byte Index => index;
    public MountRow Mount => mount;
    /// <summary>How many times faster than on foot.</summary>
    public double Pace { get; } = owner.Server.Row<MountGiftRow>(index + 1)?.Pace ?? 1;
    /// <summary>Those behind the owner; null where nobody sits.</summary>
    public Player?[] Seats { get; } = new Player?[Math.Clamp(mount.Seats - 1, 0, MostPassengers)];

    public List<Player> Passengers => [.. Seats.OfType<Player>()];
    public bool HasRoom => Seats.Contains(null);

    /// <summary>There must be room.</summary>
    public void Seat(Player passenger)
    {
        Seats[Array.IndexOf(Seats, null)] = passenger;
        passenger.Ride = this;
        passenger.Resident?.Reserve(this);
        CarryPassengers();
        passenger.ShowRide();
        if (!repeats) owner.Server.Timers.Every(RepeatSeconds, Repeat);
        repeats = true;
    }

    public void Unseat(Player passenger)
    {
        Seats[Array.IndexOf(Seats, passenger)] = null;
        passenger.Ride = null;
        passenger.Resident?.Release(this);
        passenger.Resident?.NoteTravel();
        passenger.ShowRide();
        // His client shows the mount a few steps behind where it is.
        passenger.PutBack();
        owner.ShowRide();
    }

    public void UnseatAll() => Passengers.ForEach(Unseat);

    public void CarryPassengers()
    {
        foreach (var passenger in Seats) passenger?.Role.Place = owner.Role.Place;
    }

    /// <summary>A client seats passengers only on a mount that it has loaded, and riders come into somebody's sight at any time.</summary>
    bool Repeat()
    {
        repeats = Passengers.Count > 0;
        if (repeats) owner.ShowRide();
        return repeats;
    }
}
