using static Qinglan.eDialogSureType;

namespace Qinglan;

sealed class HeroAnswers : Entries<DialogAnswer>
{
    public override IEnumerable<DialogAnswer> All =>
    [
        new(eFenJieHeroSuiPian, Decompose),
        new(eTiaoZhan, SJTiaoZhanView.Challenge, () => SJTiaoZhanView.instance?.OutThisFuBen(null)),
        new(eBuySD, () => NetBase.GetInstance().Require905(1)),
    ];

    static void Decompose()
    {
        if (DialogManager.Instance.SureParam is (int hero, int fragments)) YingXiongPuData.Ask(HeroAction.Decompose, hero, fragments);
    }
}

sealed class HeroClicks : Entries<CellClick>
{
    public override IEnumerable<CellClick> All =>
    [
        new(item.Click.TrainHero, cell => YingXiongPuData.Ask(HeroAction.Train, YXPeiYangView.instance!.NowShowHeroId, (int)cell.m_template.id)),
        new(item.Click.PlaceHero, Place),
    ];

    /// <summary>Puts the tapped hero on the chosen slot of the formation. If he stands there already, he leaves the formation.</summary>
    static void Place(item cell)
    {
        Input.MeantOnce();
        YingXiongPuData.Ask(HeroAction.Place, cell.Node.Number(), YXZhuZhenView.instance!.ZhenPos);
    }
}
