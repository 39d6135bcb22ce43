namespace Realm;

/// <summary>An instance with a single fight, at whose edge the players arrive.</summary>
/// <param name="pay">Called at the victory for each player who shares in it.</param>
sealed class SingleRoom(Server server, Map map, RoomRow room, Action<Player> pay) : RoomInstance(server, map)
{
    const int Aside = 3;

    /// <summary>How many times as much health the monsters have as outside of the instance.</summary>
    public int Toughness { get; init; } = 1;
    /// <summary>True if a player who leaves the world does not come back into this fight.</summary>
    public bool EndsWithLink { get; init; }

    protected override bool KeepsPlaces => !EndsWithLink;
    protected override bool BeginsFight => true;
    protected override IReadOnlyList<RoomRow> Rooms => [room];

    public override Place EntranceFor(Player player) => PlaceBeside(room.Middle.X, room.Middle.Z, -Aside, 0);

    protected override Spot Adjust(Spot spot) => spot with { Hp = spot.Hp * Toughness };

    protected override void OnFinished(Ending ending)
    {
        if (ending != Realm.Ending.Won) return;
        foreach (var player in Participants) pay(player);
    }
}
