/*
 * Opens the window ui_open, after ItemManager.UseItem has checked the player's level.
 */
namespace Qinglan;

[Unbuilt]
sealed class SaleManager
{
    public static SaleManager Instance => One<SaleManager>.Instance;

    [Unbuilt] public void ShowOpenInfo(ItemInfo item, uint endTime) => FastOpenManager.Open("ui_open");
}
