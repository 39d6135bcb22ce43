/*
 * Sells draws from the gold and diamond chests and the magic box, and keeps the timers of the free
 * chest draws. Chests and boxes take the same path: PayForDraws checks the bag and takes the
 * price, Draw adds the prizes to the role's pending list, and HandOver grants them at once.
 * GoldSeconds and DiamondSeconds decide whether a draw is free and also supply the times sent to
 * the client, so both follow from the same saved state and daily counter.
 */
namespace Realm;

/// <summary>When the next free draws are due, as Unix times by <see cref="Server.UnixTime"/>.</summary>
[Saved("lottery")]
sealed class LotteryState
{
    public uint GoldDue { get; set; }
    public uint DiamondDue { get; set; }
}

/// <summary>The chests for gold and for diamonds, and the magic box. Their prizes are handed over at once.</summary>
static class Lottery
{
    /// <summary>
    /// In seconds: 10 minutes for gold and 48 hours for diamonds.
    /// </summary>
    const uint GoldWait = 600, DiamondWait = 48 * 3600;
    public const int BoxPrice = 30, TenBoxesPrice = 270;

    static readonly Counter freeGoldDraws = Counter.Daily("lottery.free");

    [Answers(eC2GType.C2G_AskLotteryInfo)]
    public static Result AskTimers(Player player, ref FrameReader r) => TellTimers(player);

    /// <summary>Tells the client of the new day's free draws, because an open window would otherwise go on showing yesterday's count.</summary>
    [OnNewDay]
    public static void RenewFreeDraws(Player player) => TellTimers(player);

    [Answers(eC2GType.C2G_AskLotteryDraw)]
    public static Result OpenChests(Player player, ref FrameReader r)
    {
        var (server, draw) = (player.Server, (eLotteryType)r.U8());
        // The cast accepts any byte, so undefined values must be turned away before a price is
        // looked up.
        if (!Enum.IsDefined(draw)) return Result.Invalid;
        if (player.Level < server.Tables.LevelOfFunction(FunctionName.Chests)) return Result.LevelTooLow;
        var (currency, amount) = LotteryRules.PriceOf(draw);
        // Only single draws can be free. Once the day's free gold draws are used, GoldSeconds
        // stays above ClientAhead: half a second before midnight it gives 2 + 1 = 3, so the
        // tolerance of 2 does not open another one.
        bool freeGold = draw == eLotteryType.eLT_SingleGold && GoldSeconds(player) <= Draws.ClientAhead;
        bool freeDiamond = draw == eLotteryType.eLT_SingleDiamond && DiamondSeconds(player) <= Draws.ClientAhead;
        int times = draw is eLotteryType.eLT_MulGold or eLotteryType.eLT_MulDiamond ? LotteryRules.ManyChests : 1;
        // A free draw passes null as its cost but still needs a free place in the bag.
        if (player.PayForDraws(freeGold || freeDiamond ? null : Money.Of(currency, amount), times) is { } refusal) return refusal;

        // The waits start only after PayForDraws has accepted, so a full bag does not use up a
        // free draw. A paid draw leaves timers and counter alone.
        var state = player.Role.State<LotteryState>();
        if (freeDiamond) state.DiamondDue = server.UnixTime + DiamondWait;
        if (freeGold)
        {
            state.GoldDue = server.UnixTime + GoldWait;
            player.Counters.Add(freeGoldDraws);
        }
        var won = player.Draw(currency == eGoldType.gold ? DrawKind.GoldChest : DrawKind.DiamondChest, times);
        // The pending list is shared with the wheels, so this also grants prizes of a wheel that
        // is still spinning.
        Draws.HandOver(player);
        player.Send(new FrameWriter(eG2CType.G2C_LotteryGetItem).I32(won.Length).All(won, (w, prize) => w.U32(prize.Item).I32(prize.Count)));
        return TellTimers(player);
    }

    [Performs(EventActions.AskMagicBox)]
    public static Result DescribeBox(Player player, uint first, uint second)
    {
        // The text is both prices, a bar, then the item ids in the order of the prize rows, as in
        // "30,270|" followed by ids parted by commas.
        player.Send(ScriptMessages.Of(ScriptType.OfferBoxes, text: $"{BoxPrice},{TenBoxesPrice}|{player.Server.PrizesOf(DrawKind.MagicBox).Ids()}"));
        return Result.Answered;
    }

    [Performs(EventActions.OpenBox)]
    public static Result OpenBox(Player player, uint first, uint second) => OpenBoxes(player, 1, BoxPrice);

    [Performs(EventActions.OpenTenBoxes)]
    public static Result OpenTenBoxes(Player player, uint first, uint second) => OpenBoxes(player, LotteryRules.ManyChests, TenBoxesPrice);

    static Result OpenBoxes(Player player, int times, int price)
    {
        if (player.Level < LotteryRules.BoxLevel) return Result.LevelTooLow;
        if (player.PayForDraws(Money.Diamonds(price), times) is { } refusal) return refusal;
        var won = player.Draw(DrawKind.MagicBox, times);
        Draws.HandOver(player);
        player.Send(ScriptMessages.Of(ScriptType.ShowBoxPrizes, text: won.Ids()));
        return Result.Answered;
    }

    static int FreeGoldLeft(Player player) => LotteryRules.FreeGoldDraws - player.Counters[freeGoldDraws];
    /// <summary>
    /// The subtraction is done in long because unsigned numbers would wrap once the time has
    /// passed. A time 60 seconds ahead gives 60, and one 60 seconds ago gives 0.
    /// </summary>
    static int SecondsUntil(Player player, uint time, uint longest) => (int)Math.Max((long)player.Server.Credible(time, longest) - player.Server.UnixTime, 0);
    static int DiamondSeconds(Player player) => SecondsUntil(player, player.Role.State<LotteryState>().DiamondDue, DiamondWait);

    /// <summary>Seconds until the next free draw for gold. When the day's draws are used, it waits for the new day; this includes the time by which a
    /// client may be ahead.</summary>
    static int GoldSeconds(Player player) => Math.Max(SecondsUntil(player, player.Role.State<LotteryState>().GoldDue, GoldWait),
        FreeGoldLeft(player) > 0 ? 0 : Draws.ClientAhead + (int)Math.Ceiling((TimeSpan.FromDays(1) - player.Server.Clock.TimeOfDay).TotalSeconds));

    static Result TellTimers(Player player)
    {
        player.Send(new FrameWriter(eG2CType.G2C_SendLotteryInfo).I32(GoldSeconds(player)).I32(DiamondSeconds(player)).I32(FreeGoldLeft(player)));
        return Result.Answered;
    }
}
