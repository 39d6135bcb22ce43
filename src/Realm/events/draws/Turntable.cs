/*
 * Answers requests to show the turntable, draw from it, or trade goods for an item. Both draw
 * requests end in Draw, which takes payment for the whole batch before the first prize. Show and
 * Draw share the lucky counter, while Exchange leaves it alone.
 */
namespace Realm;

[Table("duobaoduihuan")]
sealed record TurntableExchangeRow(uint ItemId, Goods Spend);

/// <summary>The treasure turntable. Each draw raises the lucky value. A rare prize sets it back to 0, and is certain when it is full.</summary>
static class Turntable
{
    static readonly Counter luck = Counter.Lifetime("turntable.luck");

    [Performs(EventActions.AskTurntable)]
    public static Result Show(Player player, uint first, uint second)
    {
        // Each cell reads "item,count,rare", so two of a rare item 50 become "50,2,1".
        var cells = player.Server.PrizesOf(DrawKind.Turntable).Select(prize => $"{prize.Item},{prize.Count},{(prize.Rare ? 1 : 0)}");
        player.Send(ScriptMessages.Of(ScriptType.FillTurntable, (uint)player.Counters[luck], text: string.Join('|', cells)));
        return Result.Answered;
    }

    [Performs(EventActions.TurnOnce)]
    public static Result DrawOnce(Player player, uint first, uint second) => Draw(player, 1);

    [Performs(EventActions.TurnFiveTimes)]
    public static Result DrawFiveTimes(Player player, uint first, uint second) => Draw(player, LotteryRules.ManyTurns);

    [Answers(eC2GType.c2s_444)]
    public static Result Exchange(Player player, ref FrameReader r)
    {
        if (player.Server.Row<TurntableExchangeRow>(r.U8()) is not { } row) return Result.Invalid;
        // Checked before the exchange, so that nobody pays for an item his role cannot use.
        if (Ownership.WhyUseless(player.Server, player.Role, row.ItemId) is not Result.Done and var useless) return useless;
        return player.Exchange([row.Spend], [new(row.ItemId) { Bound = true }]);
    }

    static Result Draw(Player player, int times)
    {
        if (player.PayForDraws(new(EventItems.Spade, times), times) is { } refusal) return refusal;
        var counters = player.Counters;
        for (int i = 0; i < times; i++)
        {
            // Luck is read anew for each draw, so a batch can fill it midway and make its next
            // prize rare.
            var prize = player.DrawOne(DrawKind.Turntable, rare: counters[luck] >= LotteryRules.FullLuck);
            // From 7, a common prize leaves 8 and a rare one 0.
            counters[luck] = prize.Rare ? 0 : counters[luck] + 1;
            player.Send(ScriptMessages.Of(ScriptType.StopTurntable, (uint)times, prize.Item, third: (uint)counters[luck]));
        }
        return Result.Answered;
    }
}
