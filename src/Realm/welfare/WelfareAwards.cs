namespace Realm;

/// <summary>The tables of the welfare hub, with the numbers that stand for them in the messages.</summary>
enum AwardKind : byte { Month, Level = 2, Power, Online, SignedDays, DailyPack, SevenDays = 31 }

/// <param name="Items">For each item its ID, its count and whether it is bound.</param>
[Table("month_award")]
sealed record SignInRow([Column("award_item")] int[][] Items);

[Table("leijiqiandao_award")]
sealed record SignedDaysRow([Column("grand_total")] int Days, [Column("award_item")] int[][] Items);

[Table("level_award")]
sealed record LevelGiftRow(int Level, [Column("award_item")] Goods[] Items);

[Table("power_award")]
sealed record PowerGiftRow(int Power, [Column("award_item")] Goods[] Items);

[Table("online_reward")]
sealed record OnlineGiftRow([Column("countdown")] int Minutes, [Column("award_item")] Goods[] Items);

[Table("seven_day_award")]
sealed record FirstDaysRow([Column("award_item")] Goods[] Items);

/// <summary>The daily sign-in and the gifts of the welfare hub. For each table there is a mask, in which bit n says that row n + 1 is
/// claimed.</summary>
static class WelfareAwards
{
    const byte MakeUp = 1;
    const Result NothingToMakeUp = (Result)(-99993603);

    static readonly Counter daysPlayed = Counter.Lifetime("welfare.days");

    static readonly Dictionary<AwardKind, Counter> masks = new()
    {
        [AwardKind.Month] = Counter.Monthly("welfare.signed"),
        [AwardKind.SignedDays] = Counter.Monthly("welfare.signedDays"),
        [AwardKind.Level] = Counter.Lifetime("welfare.level"),
        [AwardKind.Power] = Counter.Lifetime("welfare.power"),
        [AwardKind.Online] = Counter.Daily("welfare.online"),
        [AwardKind.SevenDays] = Counter.Lifetime("welfare.sevenDays"),
    };

    [OnNewDay]
    public static void BeginDay(Player player)
    {
        if (player.Resident is null) player.Counters.Add(daysPlayed);
        TellAll(player);
    }

    [OnEnter]
    public static void TellAll(Player player)
    {
        if (player.Resident is not null) return;
        player.Send(new FrameWriter(eG2CType.GSNotifyLoginGift).I32(MaskOf(player, AwardKind.Month)).U16(0 /* days of a new role */)
            .I32(MaskOf(player, AwardKind.Level)).I32(MaskOf(player, AwardKind.Power))
            .I32(SignedDays(player)).I32(MaskOf(player, AwardKind.SignedDays))
            .I32(OnlineTime.SecondsToday(player)).I32(MaskOf(player, AwardKind.Online)).I32(MaskOf(player, AwardKind.DailyPack)));
        Tell(player, AwardKind.SevenDays);
    }

    public static void Tell(Player player, AwardKind kind) => player.Send(kind == AwardKind.SevenDays
        ? ScriptMessages.Of(ScriptType.TellSevenDays, (uint)player.Counters[daysPlayed], (uint)MaskOf(player, kind))
        : new FrameWriter(eG2CType.G2C_NotifyOnlineGift).U8((byte)kind).I32(MaskOf(player, kind)).U8((byte)SignedDays(player)));

    [Answers(eC2GType.C2G_AskLoginAward)]
    public static Result Claim(Player player, ref FrameReader r)
    {
        var (operation, number, kind) = (r.U8(), r.U8(), (AwardKind)r.U8());
        if (kind == AwardKind.Month) return Sign(player, number, operation == MakeUp);
        // For the awards of the first seven days the client sends the number of the cell, which counts from 0.
        int id = kind == AwardKind.SevenDays ? number + 1 : number;
        if (GiftOf(player, kind, id) is not var (items, reached)) return Result.Invalid;
        return reached ? Give(player, kind, id, items) : RechargeGifts.NotReached;
    }

    static (Goods[] Items, bool Reached)? GiftOf(Player player, AwardKind kind, int id) => kind switch
    {
        AwardKind.SignedDays when player.Server.Row<SignedDaysRow>(id) is { } row => (Rewards.OfTriples(row.Items), SignedDays(player) >= row.Days),
        AwardKind.Level when player.Server.Row<LevelGiftRow>(id) is { } row => (Rewards.Bound(row.Items), player.Level >= row.Level),
        AwardKind.Power when player.Server.Row<PowerGiftRow>(id) is { } row => (Rewards.Bound(row.Items), player.Role.Power >= row.Power),
        AwardKind.Online when player.Server.Row<OnlineGiftRow>(id) is { } row => (Rewards.Bound(row.Items), OnlineTime.HasReached(player, row.Minutes)),
        AwardKind.SevenDays when player.Server.Row<FirstDaysRow>(id) is { } row => (Rewards.Bound(row.Items), player.Counters[daysPlayed] >= id),
        _ => null,
    };

    /// <summary>Signs the player in for a day of this month. Today is free, and an earlier day costs diamonds.</summary>
    static Result Sign(Player player, int day, bool makesUp)
    {
        int today = player.Server.Today.Day;
        // The client names the day, too, but at midnight it may still count the old one.
        if (!makesUp) day = today;
        if (player.Server.Row<SignInRow>(day) is not { } row) return Result.Invalid;
        if (makesUp && day >= today) return NothingToMakeUp;
        var price = Money.Diamonds(makesUp ? (int)player.Server.Tables.Setting(WelfareRules.MakeUpPriceSetting, 0) : 0);
        return Give(player, AwardKind.Month, day, Rewards.OfTriples(row.Items), price);
    }

    static Result Give(Player player, AwardKind kind, int id, Goods[] items, params Goods[] price)
    {
        int bit = 1 << id - 1;
        if ((MaskOf(player, kind) & bit) != 0) return Result.AlreadyClaimed;
        if (player.Exchange(price, items) is { Refused: true } refusal) return refusal;
        var counters = player.Counters;
        counters[masks[kind]] |= bit;
        if (kind == AwardKind.Month && id == player.Server.Today.Day) counters.Add(DayFlag.SignedIn);
        Tell(player, kind);
        return Result.Done;
    }

    static int SignedDays(Player player) => int.PopCount(MaskOf(player, AwardKind.Month));

    /// <summary>Returns the mask of a table's claimed awards. That of the daily packs has a bit for the ID of each product.</summary>
    static int MaskOf(Player player, AwardKind kind) => kind != AwardKind.DailyPack ? player.Counters[masks[kind]]
        : player.Server.Rows<ProductRow>().Where(row => row.IsDailyPack && player.HasBoughtToday(row.Id)).Sum(row => 1 << row.Id);
}
