/*
 * Shows the realm's level, price and chance of success, and sends the attempt at the next level.
 * Whether a lucky stone is added is stored only in stoneMark.Active, which both the displayed rate
 * and the request read. Rows of the table are picked by Spirit.uJingJie, and a missing next row
 * means the highest level.
 */
namespace Qinglan;

// The realm, whose next level is a matter of chance.
partial class FenShenYuanShenView
{
    [Child("jingjiepanel/rightPanel")] Node realm = null!;
    [Child("jingjiepanel/rightPanel/btnImportJingJie")] Node attempt = null!;
    [Child("jingjiepanel/rightPanel/itemGrid/otherItem")] Node stoneCell = null!;
    [Child("jingjiepanel/rightPanel/itemGrid/otherItem/advanceJingJieSlec/slect")] Node stoneMark = null!;

    static FenShenJingJieInfo? CurrentRealm => Clones.GetFenShenJingJieByLevel((int)Spirit.uJingJie);
    static FenShenJingJieInfo? NextRealm => Clones.GetFenShenJingJieByLevel((int)Spirit.uJingJie + 1);
    /// <summary>
    /// At the highest level the price and the rate of the current row stay on show, since no next
    /// row exists.
    /// </summary>
    static FenShenJingJieInfo? PricedRealm => NextRealm ?? CurrentRealm;

    public void RefreshJingJieAttribute()
    {
        if (CurrentRealm is not { } current) return;
        ShowAttributes(realm, Clones.GetFenShenJingJieAttributeByCareer(current), Clones.GetFenShenJingJieAttributeByCareer(NextRealm));
        realm.Get<Label>("jingjielevel/num").Text = Bold(Words("level_num", current.level));
        ShowButtonOrMaximum(attempt, NextRealm is not null);
        RefreshJingJieCostItem();
        RefreshJingJieSuccessRate();
    }

    void InitJingJie()
    {
        InitPricedPanel(realm, attempt, OnClickImportJingJieLevel);
        realm.Get<Label>("jingjielevel/name").Text = Bold(Words("jingjie_level"));
        realm.Get<Label>("successrate/name").Text = Bold(Words("jingjie_successrate"));
        stoneCell.Get<Label>("importdesc ").Text = Words("jingjie_import_rate");
        attempt.Get<Label>("Label").Text = Words("jingjie_import_jingjie");
        stoneMark.Parent!.Events.Click = _ => OnClickSelectLuckyStone();
    }

    void RefreshJingJiePanel()
    {
        RefreshJingJieAttribute();
        RefreshCostPlayerAssetNum();
    }

    void RefreshJingJieSuccessRate()
    {
        if (PricedRealm is not { } row) return;
        // With a weight of 40 and a stone_weight of 15, the rate is 55 while the stone is marked
        // and 40 otherwise. The warning about lost levels is left empty if failure costs none or
        // if the rate reaches 100.
        int rate = row.weight + (stoneMark.Active ? row.stone_weight : 0);
        realm.Get<Label>("successrate/num").Text = Bold(Words("jingjie_successrate_num", rate));
        realm.Get<Label>("faildesc").Text = row.drop_grade == 0 || rate >= 100 ? "" : Bold(Words("jingjie_failed", row.drop_grade));
    }

    void RefreshJingJieCostItem()
    {
        if (PricedRealm is not { } row) return;
        RefreshItemInfo(realm.Find("itemGrid/itempre"), row.need_item);
        RefreshItemInfo(stoneCell, new(row.lucky_stoneID, row.stone_num));
    }

    void OnClickSelectLuckyStone()
    {
        // The rate depends on the mark, so it is drawn again after each switch.
        stoneMark.Active = Input.Switched(stoneMark.Active);
        RefreshJingJieSuccessRate();
    }

    void OnClickImportJingJieLevel()
    {
        var next = NextRealm;
        // The mark alone is not enough: a next row whose lucky_stoneID is 0 takes no stone, and
        // the request then carries 0.
        bool withStone = stoneMark.Active && next is { lucky_stoneID: not 0 };
        // The needed item is checked for every attempt, the stones only if one is to be used. The
        // checks stop at the first refusal, and a missing next row comes first because the others
        // read its prices.
        Ask(SpiritRequest.AttemptRealm, withStone ? 1 : 0,
            next is null ? "fenshen_jingjie_level_is_max"
            : Gold < next.need_gold ? LacksGold
            : !FenShenManager.HasItems(next.need_item) || withStone && !FenShenManager.HasItems(new(next.lucky_stoneID, next.stone_num)) ? LacksItems
            : null);
    }
}
