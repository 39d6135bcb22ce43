namespace Realm;

/// <summary>What it costs to raise the home or one of its buildings from a level to the next.</summary>
abstract record FarmLevel(int[] GoldType, uint Item1, int Num1)
{
    public Goods[] Cost => [Money.Of((eGoldType)GoldType[0], GoldType[1]), new(Item1, Num1)];
}

/// <param name="Tian">How many fields are open at this level of the home.</param>
[Table("home")]
sealed record FarmHomeRow(int Tian, int[] GoldType, uint Item1, int Num1) : FarmLevel(GoldType, Item1, Num1);

[Table("homeplatform")]
sealed record FarmBuildingRow(int[] GoldType, uint Item1, int Num1) : FarmLevel(GoldType, Item1, Num1);

/// <param name="Price">The price of a seed, in gold.</param>
/// <param name="Level">The level of the home from which the seed is sold.</param>
[Table("homefarm")]
sealed record CropRow(uint Id, [Column("Item")] uint Seed, [Column("Num")] int Seeds, [Column("Item1")] uint Harvest, [Column("Min")] int Minutes,
    int Yield, int Price, int Level);

sealed record Crop(uint Kind, uint RipeAt);

/// <summary>A role's homestead.</summary>
[Saved("farm")]
sealed class Farm
{
    public int Level { get; set; } = 1;
    /// <summary>The ids of the buildings' rows. The position in the list is the building's place.</summary>
    public uint[] Buildings { get; set; } = [101, 201, 301, 401, 801];
    /// <summary>The crops, by the number of their field.</summary>
    public Dictionary<int, Crop> Crops { get; set; } = [];

    /// <summary>How much a crop yields. Each level that a building has gained adds a tenth.</summary>
    public int YieldOf(CropRow crop) => crop.Yield + crop.Yield * Buildings.Sum(id => (int)(id % HomeRules.IdsPerBuilding) - 1) / 10;

    public static FrameWriter Describe(Role owner)
    {
        var farm = owner.State<Farm>();
        var w = new FrameWriter(eG2CType.G2C_GCHomeInfoList).U32(owner.Id).U16((ushort)farm.Level).U8((byte)farm.Buildings.Length).U8((byte)farm.Crops.Count);
        foreach (var (place, id) in farm.Buildings.Index()) w.U32(id).U16((ushort)place);
        foreach (var (field, crop) in farm.Crops) w.U32(crop.Kind).U32(crop.RipeAt).U16((ushort)field);
        return w;
    }
}

/// <summary>A map that belongs to one role, and in which other players may visit it.</summary>
abstract class HomeInstance(Server server, uint map) : PrivateInstance(server, server.Maps[map]!)
{
    public const Result NotOwn = (Result)(-99993900);

    public required Role Host { get; init; }
    protected override bool KeepsPlaces => false;

    /// <summary>Whether the player may go to a home now. He may come from the open world, or from another home.</summary>
    public static Result CheckWay(Player player) => !player.HasReached(FunctionName.Home) ? Result.LevelTooLow
        : player is { Alive: true, Instance: HomeInstance } ? Result.Done
        : player.Hindrance ?? (player.Instance is { Map.Closed: false } ? Result.Done : Result.LeaveFirst);
}

sealed class Farmstead(Server server) : HomeInstance(server, 390000010)
{
    public static Result Enter(Player player, Role host)
    {
        if (CheckWay(player) is not Result.Done and var refusal) return refusal;
        // A player cannot go straight from one homestead to another, since his client would keep the objects of the first one.
        if (player.Instance is Farmstead) return Result.LeaveFirst;
        (player.Server.Instances.OwnedBy<Farmstead>(host.Id) ?? new(player.Server) { Host = host, Owner = host.Id }).Enter(player);
        return Result.Answered;
    }

    public override void ShowScenery(Player player) => player.Send(Farm.Describe(Host));

    protected override void OnLeft(Player player)
    {
        if (player.Role != Host) player.Send(Farm.Describe(player.Role));
    }
}
