/*
 * Fills the suit panel and the moon panel from the role's own equipment in BagManager, whichever
 * wearer the page shows, and shows or hides them through their Active flags.
 */
namespace Qinglan;

// The two panels that tell what the role's whole outfit gives.
partial class PersonaeEquipView
{
    [Child("SuitAttrUi")] Node suitPanel = null!;
    [Child("starToMoonAttrUi")] Node moonPanel = null!;

    public void ClickSuitAttr() => OutfitPanels.ShowSuit(suitPanel, moonPanel, BagManager.Instance.EquipData.Values);
    public void ClickSuitAttiUi() => suitPanel.Active = false;
    public void ClickStarToMoonPanel() => OutfitPanels.ShowMoons(moonPanel, suitPanel, BagManager.Instance.EquipData.Values);
    public void OpenStarToMoonAttr() => moonPanel.Active = !moonPanel.Active;
}
