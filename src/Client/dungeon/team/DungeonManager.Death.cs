/*
 * Opens the window for a death or failure in a dungeon, tells it by notification which case to
 * show, and sends the player's request to revive or to return to the city.
 */
namespace Qinglan;

// Death and failure in a dungeon.
partial class DungeonManager
{
    public void ShowDead() => ShowDeathWindow(MsgConstant.MSG_OPEN_DUNGEONDEAD, DeathManager.PriceInLevel);
    public void ShowFail() => ShowDeathWindow(MsgConstant.MSG_DUNGEON_FAIL);
    public void ShowMainPlayerDrop() => ShowDeathWindow(MsgConstant.MSG_DUNGEON_MAIN_PLAYER_DROP);
    public void DiamondNotEnough() => Gate.instance.sendNotification(MsgConstant.MSG_DUNGEONDEAD_ERROR, "dungeon_diamond_not_enough");

    /// <param name="face">The notification that tells the window what to show.</param>
    public static void ShowDeathWindow(int face, object? body = null)
    {
        // The window is opened before the notification goes out, as that tells it what to show. A
        // window that is already open stays and only gets the new face.
        if (!UIManager.Instance.isWindowOpen(DungeonDeadView.Window)) UIManager.Instance.openWindow(DungeonDeadView.Window, isCloseAll: true);
        Gate.instance.sendNotification(face, body);
    }

    public void BuyRevive()
    {
        int price = DeathManager.PriceInLevel;
        // The revival limit is checked before the price. With a BornCount of 2 and two revivals
        // used, the player is refused; missing asset data counts as 0 diamonds.
        if (VipManager.Instance.BornCount <= RevivalManager.Instance.RevivalTimes) ViewHelper.DisplayMessageLanguage("vip_broncount");
        else if ((CharacterPlayer.character_asset?.diamond ?? 0) < price) DiamondNotEnough();
        else
        {
            MessageManager.Instance.sendMessageBorn(ReliveType.Asset, eGoldType.zuanshi, (uint)price);
            Global.requestBornNum++;
        }
    }

    public void BackCity()
    {
        MessageManager.Instance.sendMessageReturnCity(true);
        UIManager.Instance.showWaitting();
    }
}
