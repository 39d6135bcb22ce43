using static Rules.eItemType;

namespace Rules;

/// <summary>What may be sold on the market, and on which terms.</summary>
public static class MarketRules
{
    public const int PageSize = 8, MostListings = 8;
    /// <summary>The lowest and the highest price of an item, in percent of its reference price. They don't apply to items with a free
    /// price.</summary>
    public const int LeastPercent = 50, MostPercent = 150;
    public const int MostFreePrice = 99999999;
    public const int WrongPrice = -99999784, WrongCount = -99999783, TooFast = -99999782, OwnListing = -99999781;

    public static bool IsTradable(eItemType type) => type is eEquip or eExpend or eMaterial or ePetSkillBook or eHPMedicine
        or eAngerMedicine or eAbidanceHPMedicine or ePetForage or eMPMedicine or eMediciLua or eJiaJu or ePetEquip;

    public static bool MayBeListed(eItemType type, int level, int quality, int detailedType) =>
        IsTradable(type) && detailedType < 301 && (type != eEquip || level switch
        {
            <= 20 => false,
            < 30 => true,
            30 => quality >= 4,
            _ => quality >= 3,
        });

    /// <summary>The market's fee for a sale. A sale for 1 is free, as something must be left for the seller.</summary>
    public static long Fee(long total) => total <= 1 ? 0 : Math.Max(1, total / 20);

    /// <summary>The price of one item at this percentage of its reference price. It is at least 1, as nothing can be sold for nothing.</summary>
    public static long UnitPrice(int reference, int percent) => Math.Max(1, (long)reference * percent / 100);
}
