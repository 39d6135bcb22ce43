/*
 * Lists advancing a piece of equipment as a trade that uses the piece once, but gold and materials
 * for the average number of tries: a first UpRate of 25 gives 100 / 25 = 4.
 */
using Realm;

namespace Check;

sealed class EquipmentTrades : Trades
{
    const double Percent = 100;

    public override IEnumerable<Trade> All =>
    [
        .. from row in ById<EquipmentRow>()
           let piece = row.Value
           where piece.Next != 0
           let tries = Percent / piece.UpRate[0]
           select new Trade($"Equipment.xml: advancing {row.Key}",
               [new((uint)row.Key, 1), Money.Gold(piece.UpGold) * tries, .. piece.UpItems.Select(item => item * tries)], [new(piece.Next, 1)]),
    ];
}
