namespace Qinglan;

// Putting equipment on and taking it off.
partial class ItemManager
{
    /// <summary>True once the player has put equipment on or taken it off in this run of the game.</summary>
    public bool IsUpOffItem;

    /// <summary>True if the role, or the clone while windows show it, may put the piece on at once. If not, the player is told why.</summary>
    /// <param name="b">True asks the player first if wearing would bind the piece. His answer then puts it on.</param>
    public bool CheckCanNetPutEquip(ItemInfo? selectItem, bool b)
    {
        if (selectItem is not { Id: not 0 }) return false;
        bool clone = FenShenManager.Instance.isFenShen;
        if (WhyNotWearable(selectItem, FenShenManager.RecordOf(clone)) is { } reason)
        {
            ViewHelper.DisplayMessageLanguage(reason);
            return false;
        }
        if (!b || selectItem.isBind) return true;
        var purpose = clone ? eDialogSureType.eRequestFenShenTakeUpEquip : eDialogSureType.eEquipChange;
        UIManager.Instance.ShowDialog(purpose, LanguageManager.GetText("eChange_Equip_Make_Sure"));
        return false;
    }

    /// <summary>Asks to put a piece on. Its record in the bag is deleted at once; the server sends it again if it refuses.</summary>
    public void NetPutEquip(ushort instanceId)
    {
        new GCAskEquipGoods(instanceId).Send();
        EquipmentManager.GetInstance().Delete(instanceId);
    }

    public void NetTakeOffEquip(uint partNum) => new TakeOffEquipment(partNum).Send();
    public void NetPutFashion(uint fashionId) => new GCAskEquipGoods(0, fashionId).Send();
    public void RequestFenShenTakeUpEquip(int instanceId) => new C2S_706_GCReqFSEquip { u16BagPos = (ushort)instanceId }.Send();
    public void RequestFenShenTakeOffEquip(int equipPart) => new C2S_707_GCReqFSUnEquip { equipPart = (ushort)equipPart }.Send();

    /// <summary>The key of the text that says why the piece cannot be worn; null if it can.</summary>
    static string? WhyNotWearable(ItemInfo piece, CharacterBaseProperty wearer)
    {
        var item = piece.Item;
        if (EquipmentManager.GetInstance().GetDataByItemId(piece.InstanceId) is { IsWornOut: true }) return "EndureNotEnough";
        if (!Careers.Admits(item.career, wearer.getCareer())) return "-99999852";
        if (item.eUseSex != eUseSex.NotLimit && (int)item.eUseSex != wearer.getSex()) return "msg_equip_not_equal_useSex";
        return wearer.getLevel() < item.usedLevel ? "msg_equip_not_enough_level" : null;
    }
}
