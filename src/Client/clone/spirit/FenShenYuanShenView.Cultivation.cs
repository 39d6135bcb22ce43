/*
 * Fills the cultivation panel of the spirit window and asks the server for the next level.
 * Spirit.uXiuXing picks the current row of the table, and the same number plus one picks the next
 * row. A missing next row means that the highest level is reached, which hides the preview and the
 * price check alike.
 */
namespace Qinglan;

// Cultivation, which costs experience of the clone and gold of the player.
partial class FenShenYuanShenView
{
    [Child("xiuweipanel/rightPanel")] Node cultivation = null!;
    [Child("xiuweipanel/rightPanel/btnImportXiuWei")] Node cultivate = null!;

    static FenShenXiuWeiInfo? CurrentCultivation => Clones.GetFenShenXiuWeiByLevel((int)Spirit.uXiuXing);
    static FenShenXiuWeiInfo? NextCultivation => Clones.GetFenShenXiuWeiByLevel((int)Spirit.uXiuXing + 1);
    /// <summary>
    /// At the highest level there is no next row, so the experience price of the current row stays
    /// on show.
    /// </summary>
    static FenShenXiuWeiInfo? PricedCultivation => NextCultivation ?? CurrentCultivation;
    static long Experience => FenShenManager.Clone.fenshen_property.getExp();

    public void RefreshXiuWeiPanel()
    {
        RefreshXiuWeiAttribute();
        RefreshExp();
        RefreshCostPlayerAssetNum();
    }

    public void RefreshXiuWeiAttribute()
    {
        if (CurrentCultivation is not { } current) return;
        ShowAttributes(cultivation, Clones.GetFenShenXiuWeiAttributeByCareer(current), Clones.GetFenShenXiuWeiAttributeByCareer(NextCultivation));
        cultivation.Get<Label>("curlevel").Text = Bold(Words("xiuwei_level", current.level));
        ShowButtonOrMaximum(cultivate, NextCultivation is not null);
    }

    void InitXiuWei()
    {
        InitPricedPanel(cultivation, cultivate, OnClickImportXiuWeiLevel);
        cultivation.Get<Label>("titleicon/label_attr").Text = Bold(Words("xiuwei_attribute_title"));
        cultivation.Get<Label>("othercostPrice/Label").Text = Words("cost");
        cultivation.Get<Label>("otherown/Label").Text = Words("had");
        cultivate.Get<Label>("Label").Text = Words("xiuwei_xiuxing");
    }

    void RefreshExp() => ShowPrice(cultivation, "", PricedCultivation?.need_exp, Experience);

    /// <summary>
    /// The first condition that fails gives the key of the refusal, and null means that none does.
    /// The test for a next row must come first, because the later ones read its prices.
    /// </summary>
    static void OnClickImportXiuWeiLevel() => Ask(SpiritRequest.Cultivate, 0,
        NextCultivation is not { } next ? "fenshen_xiuwei_level_is_max"
        : Experience < next.need_exp ? "fenshen_yuanshen_exp_is_not_enough"
        : Gold < next.need_gold ? LacksGold
        : null);
}
