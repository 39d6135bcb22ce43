/*
 * Lists resolving, advancing and promoting pet equipment as trades. The last two multiply what
 * each try costs by the average number of tries, while the piece itself is counted once.
 */
using Realm;
using Rules;

namespace Check;

sealed class PetTrades : Trades
{
    /// <summary>
    /// Promotion is reckoned with this many spare pieces in each try. At a chance of 50 that makes
    /// 2 tries and 1 + 4 * 2 = 9 pieces.
    /// </summary>
    const int MostMaterials = 4;
    const double Percent = 100;

    public override IEnumerable<Trade> All =>
    [
        .. from row in ById<PetPieceRow>()
           let piece = new Lot((uint)row.Key, 1)
           select new Trade($"petequipment.xml: resolving {row.Key}", [piece, Money.Gold(row.Value.DisintegrateGold)], [.. row.Value.Remains]),
        .. from row in ById<PetPieceRow>()
           where row.Value.EquipmentUp != 0
           let tries = Percent / row.Value.UpRate
           select new Trade($"petequipment.xml: advancing {row.Key}",
               [new((uint)row.Key, 1), Money.Gold(row.Value.EquipmentUpGold) * tries, .. row.Value.EquipmentUpItem.Select(item => item * tries)],
               [new(row.Value.EquipmentUp, 1)]),
        .. from row in ById<PetPieceRow>()
           where row.Value.QualityPromote != 0
           let tries = Percent / PetRules.PromotionChance(MostMaterials)
           select new Trade($"petequipment.xml: promoting {row.Key}",
               [new((uint)row.Key, 1 + MostMaterials * tries), Money.Gold(row.Value.QualityPromoteGold) * tries], [new(row.Value.QualityPromote, 1)]),
    ];
}
