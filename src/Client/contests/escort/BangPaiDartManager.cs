namespace Qinglan;

/// <summary>The cart that the player escorts for his guild. The server controls the escort.</summary>
sealed class BangPaiDartManager
{
    public const string Window = "ui_bangpai_ya_biao";

    public static BangPaiDartManager Instance => One<BangPaiDartManager>.Instance;

    public FairyLevel ConvoyQuality { get; private set; }
    /// <summary>How many free refreshes of the cart's quality are left.</summary>
    public int LeftTimes { get; private set; }

    public void refresh_Dart(FairyLevel fairylevel, int _lefttimes)
    {
        ConvoyQuality = fairylevel;
        LeftTimes = _lefttimes;
    }

    public static void AskOffer() => LuaAction.sendAction(ContestActions.OfferEscort, 0, 0);
    public static void sendRefresh() => LuaAction.sendAction(LuaAction.ACTION_REFRESH_BANGPAI, 0, 0);
    public static void sendStartYaBiao() => LuaAction.sendAction(LuaAction.ACTION_START_BANGPAI, 0, 0);

    public void PursueNpc(uint npcId) => TaskManager.Instance.WalkThroughDoors(npcId, talkIfNear: false);
}
