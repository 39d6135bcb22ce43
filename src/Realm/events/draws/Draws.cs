namespace Realm;

enum DrawKind { GoldChest = 1, DiamondChest, MagicBox, Turntable, LuckyWheel, BossWheel, MirrorWheel }

/// <summary>A prize of a wheel or a chest. The cells of a wheel are its prizes in the order of their ids.</summary>
[Table("Prize")]
sealed record PrizeRow(int Id, DrawKind Draw, uint Item, double Weight, int Count = 1, bool Rare = false)
{
    public Goods Goods => new(Item, Count) { Bound = true };
}

/// <summary>The prizes that a wheel has drawn while it is still spinning.</summary>
[Saved("prizes")]
sealed class PendingPrizes
{
    public List<Goods> Goods { get; } = [];
    /// <summary>When the prizes are handed over even if the client has not reported that the wheel has landed.</summary>
    public uint Due { get; set; }
}

static class Draws
{
    /// <summary>Seconds by which a client's count-down may end earlier than the server's. A draw that the client shows as free must be
    /// free.</summary>
    public const int ClientAhead = 2;
    const uint LongestSpin = 30;
    const Result PlaceForEachDraw = (Result)(-99993803);

    public static PrizeRow[] PrizesOf(this Server server, DrawKind kind) =>
        [.. server.Rows<PrizeRow>().Where(row => row.Draw == kind).OrderBy(row => row.Id)];

    /// <summary>Draws prizes, and keeps them until the wheel has landed.</summary>
    public static PrizeRow[] Draw(this Player player, DrawKind kind, int times) => [.. Enumerable.Range(0, times).Select(_ => player.DrawOne(kind))];

    /// <summary>Draws one prize. Prizes that the player could not use, such as the reins of a mount that he has already, are left out.</summary>
    public static PrizeRow DrawOne(this Player player, DrawKind kind, bool rare = false)
    {
        var server = player.Server;
        var prize = Prizes.Draw(server.PrizesOf(kind),
            row => rare && !row.Rare || Ownership.WhyUseless(server, player.Role, row.Item) != Result.Done ? 0 : row.Weight);
        var pending = player.Role.State<PendingPrizes>();
        pending.Goods.Add(prize.Goods);
        pending.Due = server.UnixTime + LongestSpin;
        return prize;
    }

    public static string Ids(this IEnumerable<PrizeRow> prizes) => string.Join(',', prizes.Select(prize => prize.Item));

    /// <summary>Takes the price of some draws. Refuses if the bag lacks a free place for each draw, so that a player cannot use a full bag to choose
    /// among the prizes.</summary>
    public static Result? PayForDraws(this Player player, Goods? cost, int draws) =>
        player.Role.Bag.FreePlaces is var free && free < draws ? free == 0 ? Result.BagFull : PlaceForEachDraw
        : cost is not null && player.Pay(cost) is { Refused: true } refusal ? (Result)refusal
        : null;

    [Performs(EventActions.LuckyWheelLanded), Performs(EventActions.BossWheelLanded)]
    [Performs(EventActions.MirrorWheelLanded), Performs(EventActions.TurntableLanded)]
    public static Result Land(Player player, uint first, uint second)
    {
        HandOver(player);
        return Result.Answered;
    }

    [OnEnter]
    public static void WatchPending(Player player)
    {
        if (player.Resident is not null) return;
        HandOver(player);
        player.Every(LongestSpin, () =>
        {
            if (player.Role.State<PendingPrizes>().Due <= player.Server.UnixTime) HandOver(player);
        });
    }

    [OnLeave]
    public static void HandOver(Player player)
    {
        if (player.Resident is not null || player.Role.State<PendingPrizes>().Goods is not [_, ..] pending) return;
        Goods[] won = [.. pending];
        pending.Clear();
        player.Grant(won);
    }
}
