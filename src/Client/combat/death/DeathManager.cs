namespace Qinglan;

/// <summary>The ways back into the game that windows and count-downs offer to a defeated player.</summary>
sealed partial class DeathManager
{
    public static DeathManager Instance => One<DeathManager>.Instance;

    /// <summary>Of a revival on the spot, in crystals.</summary>
    public int Price { get; set; }
    public string Tips { get; set; } = "";

    /// <summary>He rises in town, or where he lies if a buff allows it.</summary>
    public void ToCity()
    {
        SyncManager.GetInstance().ChangeScene(true);
        if (Global.AutoFight) OnHookSettingManager.Instance.MoveToFlag = true;
        ShortcutManager.Instance.ChangeFightAutoState(false, true);
        if (RevivalManager.Instance.BuffRevival == 0) MessageManager.Instance.sendMessageBorn(ReliveType.Time, eGoldType.none, 0);
        else
        {
            new ReqLocalRelive().Send();
            RevivalManager.Instance.BuffRevival = 0;
        }
    }

    /// <summary>Paid for, with a price that rises each time.</summary>
    public void Revival()
    {
        if (!CanPay()) return;
        MessageManager.Instance.sendMessageBorn(ReliveType.Asset, eGoldType.shuijing, (uint)Price);
        Global.requestBornNum++;
    }

    /// <summary>Tells the player if he cannot.</summary>
    public bool CanPay()
    {
        if ((CharacterPlayer.character_asset?.Crystal ?? 0) >= Price) return true;
        ShowError("dungeon_diamond_not_enough");
        return false;
    }

    /// <param name="pos">0 at the gate, 1 left, 2 right, 3 inside.</param>
    public void SendCityBattleAskRelive(int pos) => new GCCityBattleAskRelive((uint)pos).Send();

    public void ShowError(string msg) => ViewHelper.DisplayMessageLanguage(msg);
}
