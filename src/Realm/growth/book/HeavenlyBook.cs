namespace Realm;

[Saved("heavenly-book")]
sealed class HeavenlyBookState
{
    /// <summary>How many of each character the role holds.</summary>
    public uint[] Characters { get; } = new uint[HeavenlyBookRules.Characters];
}

/// <param name="Item">The reward and its count; 0 if the reward is a currency.</param>
/// <param name="Resource">For a reward in a currency: that currency, and the kind of <see cref="BookAmountRow"/> that tells its amount.</param>
[Table("tianshu")]
sealed record CharacterSetRow([Column("Word")] uint[] Characters, [Column("Award_item")] int[] Item, [Column("Award_roleResource")] int[] Resource = null!);

/// <summary>The amount of a reward in a currency. The row's id is kind * 10000 + level of the role.</summary>
[Table("tianshu_experience")]
sealed record BookAmountRow([Column("Experience")] int Amount);

/// <summary>The price of a fragment. The row's id is the number of the purchase within the day, from 1.</summary>
[Table("tianshu_shop")]
sealed record FragmentPriceRow([Column("Resource_Type")] eGoldType Currency, [Column("currency_Resource")] int Price);

/// <summary>The keeper of the tower sells fragments, deciphers them into characters, and gives rewards for sets of characters.</summary>
static class HeavenlyBook
{
    const int TowerKeeper = 10000016, FromLevel = 20, MostOfFragment = 3;
    const Result CharactersLack = (Result)(-99990781);

    static readonly Counter bought = Counter.Daily("book.fragments");

    [OnEnter]
    public static void Tell(Player player)
    {
        TellCharacters(player);
        TellPurchases(player);
    }

    [OnNewDay]
    public static void TellPurchases(Player player) =>
        player.Send(new FrameWriter(eG2CType.GS_GSNotifyTianshuBuyNum).U8((byte)player.Counters[bought]));

    [Answers(eC2GType.GC_GCReqBuyTianshu)]
    public static Result Buy(Player player, ref FrameReader r)
    {
        uint count = r.U32();
        if (Refusal(player) is { } refusal) return refusal;
        if (count == 0) return Result.Invalid;
        if (player.Server.Row<FragmentPriceRow>(player.Counters[bought] + (int)Math.Min(count, byte.MaxValue)) is null) return Result.LimitReached;
        var prices = Enumerable.Range(player.Counters[bought] + 1, (int)count).Select(purchase => player.Server.Row<FragmentPriceRow>(purchase)!);
        Goods[] cost = [.. prices.GroupBy(row => row.Currency, (currency, rows) => Money.Of(currency, rows.Sum(row => row.Price)))];
        if (player.Exchange(cost, [new(HeavenlyBookRules.Fragment, (int)count)]) is { Refused: true } shortage) return shortage;
        player.Counters.Add(bought, (int)count);
        TellPurchases(player);
        return Result.Answered;
    }

    /// <summary>Deciphers a fragment into random characters. Each character comes up as often as the sets ask for it.</summary>
    [Answers(eC2GType.GC_GCReqMarkTianshu)]
    public static Result Decipher(Player player, ref FrameReader r)
    {
        if (Refusal(player) is { } refusal) return refusal;
        if (player.Pay(new Goods(HeavenlyBookRules.Fragment)) is { Refused: true } shortage) return shortage;
        uint[] wanted = [.. player.Server.Rows<CharacterSetRow>().SelectMany(set => set.Characters)], gained = new uint[HeavenlyBookRules.Characters];
        for (int left = 1 + Dice.Shared.Next(MostOfFragment); left > 0; left--)
        {
            uint character = wanted[Dice.Shared.Next(wanted.Length)] - HeavenlyBookRules.FirstCharacter;
            gained[character]++;
            player.Role.State<HeavenlyBookState>().Characters[character]++;
        }
        TellCharacters(player);
        player.Send(Counts(eG2CType.GS_GSNotifyTianshuMarkInfo, gained));
        return Result.Answered;
    }

    [Answers(eC2GType.GC_GCReqTianshuZiNum)]
    public static Result ExchangeSet(Player player, ref FrameReader r)
    {
        if (player.Server.Row<CharacterSetRow>(r.I32()) is not { } set) return Result.Invalid;
        if (Refusal(player) is { } refusal) return refusal;
        uint[] held = player.Role.State<HeavenlyBookState>().Characters;
        if (set.Characters.CountBy(item => item - HeavenlyBookRules.FirstCharacter).Any(needed => held[needed.Key] < needed.Value)) return CharactersLack;
        if (player.Give(RewardOf(player, set)) is { Refused: true } noRoom) return noRoom;
        foreach (uint item in set.Characters) held[item - HeavenlyBookRules.FirstCharacter]--;
        TellCharacters(player);
        return Result.Answered;
    }

    static Goods RewardOf(Player player, CharacterSetRow set) => set.Item is [> 0 and var item, var count]
        ? new Goods((uint)item, count)
        : Money.Of((eGoldType)set.Resource[0], player.Server.Row<BookAmountRow>(set.Resource[1] * 10000 + (int)player.Level)?.Amount ?? 0);

    static Result? Refusal(Player player) => player.Level < FromLevel ? Result.LevelTooLow : player.IsNearNpc(TowerKeeper) ? null : Result.TooFar;

    static void TellCharacters(Player player) =>
        player.Send(Counts(eG2CType.GS_GSNotifyTianshuZiNum, player.Role.State<HeavenlyBookState>().Characters));

    static FrameWriter Counts(eG2CType message, uint[] counts) => new FrameWriter(message).All(counts, (w, count) => w.U32(count));
}
