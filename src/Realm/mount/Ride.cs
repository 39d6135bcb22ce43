namespace Realm;

/// <summary>A mount with its owner and his passengers, from the moment in which the owner mounts until he gets off.</summary>
sealed class Ride(Player owner, byte index, MountRow mount)
{
    public const int MostPassengers = 4;
    const double RepeatSeconds = 0.5;

    bool repeats;

    public Player Owner => owner;
    public byte Index => index;
    public MountRow Mount => mount;
    /// <summary>How many times faster the mount is than a player on foot.</summary>
    public double Pace { get; } = owner.Server.Row<MountGiftRow>(index + 1)?.Pace ?? 1;
    /// <summary>The passengers behind the owner; null for a free seat.</summary>
    public Player?[] Seats { get; } = new Player?[Math.Clamp(mount.Seats - 1, 0, MostPassengers)];

    public List<Player> Passengers => [.. Seats.OfType<Player>()];
    public bool HasRoom => Seats.Contains(null);

    /// <summary>Puts a passenger on the first free seat. There must be one.</summary>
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
        // The passenger's client shows the mount a few steps behind its true place, so he is put on the right cell.
        passenger.PutBack();
        owner.ShowRide();
    }

    public void UnseatAll() => Passengers.ForEach(Unseat);

    public void CarryPassengers()
    {
        foreach (var passenger in Seats) passenger?.Role.Place = owner.Role.Place;
    }

    /// <summary>Sends the riders again and again. A client seats passengers only on a mount that it has loaded, and riders may come into somebody's
    /// sight at any time.</summary>
    bool Repeat()
    {
        repeats = Passengers.Count > 0;
        if (repeats) owner.ShowRide();
        return repeats;
    }
}
