using static Qinglan.Appear.BATTLE_STATE;

namespace Qinglan;

/// <summary>The hunt with a treasure map: the walk to its place, the dig, and the pick of a card.</summary>
sealed partial class TreasureMapManager
{
    public const int TreasureTask_Times = TreasureRules.FreeDigs, TreasureTask_Buy_Times = TreasureRules.MostBought;
    const string Window = "ui_taobao";

    /// <summary>The item that the picked card shows, and the action that takes it.</summary>
    public uint CardIndex, ActionId;
    /// <summary>The ids of the items on the cards, separated by "_".</summary>
    public string CardList = "";
    /// <summary>Today's tries: used and bought.</summary>
    public int JoinCount, BuyCount;

    CardEffect? _select;

    public static TreasureMapManager Instance => One<TreasureMapManager>.Instance;

    /// <summary>The card that the player has picked. Only the first pick counts, and null forgets it.</summary>
    public CardEffect? selectCard
    {
        set
        {
            if (_select is not null && value is not null) return;
            if ((_select = value) is null) return;
            _select.setItemId(CardIndex, false);
            LuaAction.sendAction(ActionId, CardIndex, 0);
        }
    }

    public int GetTreasurMapRMTime() => TreasureTask_Times + BuyCount - JoinCount;

    public bool CheckTreasureMapRMTime() => GetTreasurMapRMTime() > 0
        && CharacterPlayer.character_property.getLevel() >= ConfigDataManager.GetInstance().GetActivitys().getActivitysData(TreasureRules.Activity).level;

    /// <summary>Whether the player may dig once more today. If not, he gets a message.</summary>
    public bool CheckCanDig()
    {
        const string NoTriesLeft = "-99990180";
        bool can = GetTreasurMapRMTime() > 0;
        if (!can) ViewHelper.DisplayMessageLanguage(NoTriesLeft);
        return can;
    }

    public void openCard() => UIManager.Instance.OpenAlone(() => UIManager.Instance.openWindowUI(Window, null));
    public void closeCard() => UIManager.Instance.closeWindow(Window);

    /// <summary>Called when the player has finished an action that takes time.</summary>
    /// <param name="param">The map to which a teleport leads, the action that brings a caught fish, or the item id of a treasure map.</param>
    public void OnPlayerIdle(Appear.BATTLE_STATE bs, int param)
    {
        switch (bs)
        {
            case BS_TRANSFER:
                MessageManager.Instance.sendMessageChangeScene(param, true, false);
                break;
            case BS_FOLLOW when CharacterPlayer.sPlayerMe is { MSState: not MountState.MS_NULL }:
                MountManager.Instance.downMount(FlyToLeader);
                break;
            case BS_FOLLOW:
                FlyToLeader();
                break;
            case BS_XIULIAN:
                BagManager.Instance.AskLuaId();
                break;
            case BS_FISHING:
                LuaAction.sendAction((uint)param, 0, 0);
                break;
            case BS_COLLECT when ItemManager.GetInstance().GetItemByTempId(param) is { Template.itemType: eItemType.eTreasureMap } map:
                LuaAction.sendAction(map.Template.actionId, map.instanceId, 0);
                break;
        }
    }

    static void FlyToLeader()
    {
        if (CharacterPlayer.sPlayerMe?.HasBuff(BUFF_TYPE.BT_FOLLOWER_TEAM) == true) TeamManager.Instance.followFlyMapReq();
    }
}
