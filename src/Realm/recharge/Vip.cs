namespace Realm;

/// <summary>A VIP level: how many bought diamonds it requires, and what it brings. The numbers of purchases that it allows are those of one
/// day.</summary>
[Table("VIP")]
sealed record VipRow(
    [Column("ID")] int Level,
    int Price,
    [Column("VIP_libao")] uint Pack,
    [Column("VIP_shuxing")] eFighintPropertyCate[] Attributes,
    [Column("VIP_shuxing_zhi")] int[] Amounts,
    [Column("SD_jiasu")] int SweepSeconds,
    [Column("TL_num")] int EnergyPurchases,
    [Column("GBL_num")] int GoblinPurchases,
    [Column("EMDK_TimesBuy")] int TowerPurchases,
    [Column("Bag_num")] int BagPlaces,
    [Column("FH_num")] int Revivals,
    [Column("FriendNum")] int Friends,
    [Column("FriendTiLi_song")] int StaminaGifts,
    [Column("FriendTiLi_ling")] int StaminaReceipts,
    [Column("xuanshang_num")] int Chases,
    [Column("xuanshang_kuaisu")] bool QuickChase,
    [Column("xuanshang_yijian")] bool AllChasesAtOnce)
{
    /// <summary>The level of everybody in a world whose table has no VIP levels. It adds nothing and limits nothing.</summary>
    public static readonly VipRow Unranked = new(0, 0, 0, [], [], 0, Many, Many, Many, Many, Many, Many, Many, Many, Many, true, true);

    const int Many = byte.MaxValue;
}

/// <summary>The VIP level follows from all that a role has ever bought.</summary>
static class VipLevels
{
    public const Result TooLow = (Result)(-99993600);
    const byte SumOfRecharges = 3;

    static readonly Counter packs = Counter.Lifetime("vip.pack");

    extension(Player player)
    {
        public VipRow Vip => player.Server.VipOf(player.Role);
    }

    public static VipRow VipOf(this Server server, Role role)
    {
        int bought = role.State<DiamondLedger>().Total.Bought;
        return server.Rows<VipRow>().Where(row => row.Price <= bought).MaxBy(row => row.Level) ?? VipRow.Unranked;
    }

    /// <summary>Raises a player to a VIP level without a payment.</summary>
    public static void Raise(Player player, int level)
    {
        var ledger = player.Role.State<DiamondLedger>();
        ledger.Add(DateOnly.MinValue, bought: Math.Max(player.Server.Row<VipRow>(level)!.Price - ledger.Total.Bought, 0));
        player.UpdateAttributes();
        Tell(player);
    }

    /// <summary>Sends the VIP level, a bit for each level whose pack the player has claimed, and the sum of his purchases in yuan.</summary>
    [OnEnter]
    public static void Tell(Player player)
    {
        int claimed = player.Server.Rows<VipRow>().Where(row => player.Counters.Has(packs.For(row.Level))).Sum(row => 1 << row.Level);
        int yuan = player.Role.State<DiamondLedger>().Total.Bought / RechargeRules.DiamondsPerYuan;
        // The sum is sent first, as the client redraws the player's progress when it gets the message with the level.
        player.Send(new FrameWriter(eG2CType.G2C_RoleLevelChange).I32(yuan).U8(SumOfRecharges));
        player.Send(ScriptMessages.Of(ScriptType.TellVip, (uint)player.Vip.Level, (uint)claimed));
    }

    [Answers(eC2GType.C2G_AskVipAward)]
    public static Result ClaimPack(Player player, ref FrameReader r)
    {
        if (player.Server.Row<VipRow>(r.U8()) is not { Level: > 0 } row) return Result.Invalid;
        if (player.Vip.Level < row.Level) return TooLow;
        if (player.Claim(packs.For(row.Level), [new(row.Pack) { Bound = true }]) is { Refused: true } refusal) return refusal;
        Tell(player);
        return Result.Done;
    }

    [AddsAttributes]
    public static void AddShare(Server server, Role role, AttributeSum sum)
    {
        var vip = server.VipOf(role);
        foreach (var (kind, amount) in vip.Attributes.Zip(vip.Amounts)) sum.Add(kind, amount);
    }
}
