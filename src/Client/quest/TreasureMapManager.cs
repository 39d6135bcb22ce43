namespace Qinglan;

/// <summary>Leads to the places of treasure maps, to be written.</summary>
[Unbuilt]
sealed partial class TreasureMapManager
{
    public static TreasureMapManager Instance => One<TreasureMapManager>.Instance;

    /// <param name="param">The map among the player's items.</param>
    [Unbuilt] public void moveTo(int mapid, Vector3 des, int param) { }

    /// <summary>The player has finished something that takes its time.</summary>
    /// <param name="param">The map to which he goes, or the action that brings his catch.</param>
    public void OnPlayerIdle(Appear.BATTLE_STATE bs, int param)
    {
        if (bs == Appear.BATTLE_STATE.BS_TRANSFER) MessageManager.Instance.sendMessageChangeScene(param, true, false);
        else if (bs == Appear.BATTLE_STATE.BS_FISHING) LuaAction.sendAction((uint)param, 0, 0);
        else if (bs == Appear.BATTLE_STATE.BS_XIULIAN) BagManager.Instance.AskLuaId();
    }

    [Unbuilt] public bool CheckTreasureMapRMTime() => false;
}
