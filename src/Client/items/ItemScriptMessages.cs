namespace Qinglan;

/// <summary>Items whose use a script of the server goes on with.</summary>
sealed class ItemScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All => [new(42, ShowSpecialItem), new(64, OfferChoice), new(69, UseItem)];

    static void ShowSpecialItem(NotifyClientLuaMsg m)
    {
        const uint sameName = 3;
        var bag = BagManager.Instance;
        (bag.Bgu32Param2, bag.Bgu32Param3, bag.Bgu32Param4) = (m.param2, m.param3, m.param4);
        if (m.param2 != sameName) bag.BgotherPlayerName = m.text;
        bag.ShowZSFitemInfo();
    }

    static void OfferChoice(NotifyClientLuaMsg m)
    {
        var (chest, items) = (ChestManager.instance, ItemManager.GetInstance());
        chest.selectItems.Clear();
        chest.selectItems.AddRange(m.Numbers('|').Select(id => items.GetTemplateByTempId((uint)id)).Where(item => item.id != 0));
        (chest.actionId, chest.useNumMax, chest.remainNum) = (m.param2, (int)m.param3, items.GetItemNumById(m.param4));
        UIManager.Instance.openWindow("ui_chest");
    }

    static void UseItem(NotifyClientLuaMsg m)
    {
        const uint kind = 16;
        if ((m.param2, m.param3) is not (1, kind) || ItemManager.GetInstance().GetItemStructByType((eItemType)kind) is not { } item) return;
        NetBase.GetInstance().Send(new GCAskUseGoods(UseGoodsStatus.Use, 1).ToBytes([new() { instanceId = item.instanceId, num = 1 }]), true);
    }
}

partial class BagManager
{
    public uint Bgu32Param2, Bgu32Param3, Bgu32Param4;
    public string BgotherPlayerName = "";

    /// <summary>Shows the gift that another player has sent, or begins the exercise that it allows.</summary>
    public void ShowZSFitemInfo()
    {
        const uint gift = 1, exercise = 3;
        const float seconds = 7.3f;
        if (Bgu32Param2 == gift)
            UIManager.Instance.openWindowAsy("ui_ItemFriends", static () => Gate.instance.sendNotification(MsgConstant.MSG_SHOW_ZSFITEMINF), false, true);
        else if (Bgu32Param2 == exercise)
            CharacterPlayer.sPlayerMe?.GetAI()?.SendStateMessage(CharacterAI.CHARACTER_STATE.CS_XIULIAN, [seconds, (int)Bgu32Param4]);
    }

    /// <summary>The exercise is done.</summary>
    public void AskLuaId() => LuaAction.sendAction(Bgu32Param4, Bgu32Param3, 0);
}

/// <summary>A chest out of which the player chooses.</summary>
[Unbuilt]
sealed class ChestManager
{
    public static ChestManager instance => One<ChestManager>.Instance;

    public readonly List<ItemTemplate> selectItems = [];
    /// <summary>Takes the choice to the server.</summary>
    public uint actionId;
    /// <summary>How many he may open at once.</summary>
    public int useNumMax;
    public uint remainNum;
}
