using static Qinglan.EGiftState;

namespace Qinglan;

/// <summary>Draws the parts that all cells of awards have in common.</summary>
static class AwardCells
{
    public const int LastCurrency = 10;
    const string CopyName = "award(Clone)";

    /// <summary>Returns the item that shows an award. Tables name a currency by its kind, and each kind has an item of its own.</summary>
    public static long ItemOf(long id) => id <= LastCurrency ? CurrencyItems.First + id : id;

    public static ItemInfo AsItem(ItemInfo currency) => new((uint)ItemOf(currency.Id), 0, currency.Num, 0);

    /// <summary>All awards of a gift, the currencies first.</summary>
    public static IEnumerable<ItemInfo> AwardsOf(GiftVo vo) => vo.award_asset.Select(AsItem).Concat(vo.award_item);

    public static Node Copy(Node template, Node parent, string name, Vector3 place)
    {
        var copy = template.Clone(parent);
        (copy.Name, copy.LocalPosition, copy.Active) = (name, place, true);
        return copy;
    }

    /// <summary>Shows each award in a copy of the cell's child "award", in place of earlier copies.</summary>
    public static void ShowAwards(Node cell, GiftVo vo, float firstX, float step)
    {
        foreach (var old in cell.Children.Where(child => child.Name == CopyName).ToList()) old.Destroy();
        var template = cell.Find("award");
        foreach (var (k, award) in AwardsOf(vo).Index())
            Copy(template, cell, CopyName, template.LocalPosition with { X = firstX + k * step }).Get<ItemCell>().Show(award.Id, award.Num);
    }

    /// <summary>Shows the state of an award: the claim button, or the mark that stands in its place.</summary>
    public static void ShowState(EGiftState state, Node button, Node notYet, Node claimed)
    {
        if (state == eGiftState_ReReceive) return;
        (button.Active, notYet.Active, claimed.Active) = (state == eGiftState_CanReceive, state == eGiftState_None, state == eGiftState_HaveReceived);
    }
}
