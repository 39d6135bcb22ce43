namespace Realm;

/// <summary>One fight, at whose edge the players arrive.</summary>
/// <param name="pay">For each who is there at the victory.</param>
sealed class SingleRoom(Server server, Map map, RoomRow room, Action<Player> pay) : RoomInstance(server, map)
{
    const int Aside = 3;

    /// <summary>How often its monsters have the health that they have in the open.</summary>
    public int Toughness { get; init; } = 1;
    /// <summary>Whoever leaves the world finds himself outside.</summary>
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
