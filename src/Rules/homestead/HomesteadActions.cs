namespace Rules;

/// <summary>Numbers of the server's actions for the farmstead and the house, which the client can request. Requests for the house itself are in
/// <see cref="HomeAction"/>.</summary>
public static class HomesteadActions
{
    public const uint GoHome = 39000001, OfferSeeds = 39000002, BuySeeds = 39000003, VisitNeighbour = 39000004, OpenConsole = 39000005,
        OfferDrinks = 39000010, TakeDoor = 39000011, SeatMenu = 39000020, Rest = 39000021, TableMenu = 39000022, Pray = 70000301;
}
