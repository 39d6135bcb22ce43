namespace Qinglan;

// Putting equipment on and taking it off.
partial class ItemManager
{
    /// <summary>The player has changed his equipment at least once in this game.</summary>
    public bool IsUpOffItem;

    /// <summary>Whether the role, or the clone while windows show it, may put the piece on now. If not, the player is told why.</summary>
    /// <param name="b">A piece that wearing would bind is asked about first; the answer puts it on.</param>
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

    /// <summary>The piece's record goes at once; the server sends it again if it refuses.</summary>
    public void NetPutEquip(ushort instanceId)
    {
        new GCAskEquipGoods(instanceId).Send();
        EquipmentManager.GetInstance().Delete(instanceId);
    }

    public void NetTakeOffEquip(uint partNum) => new TakeOffEquipment(partNum).Send();
    public void NetPutFashion(uint fashionId) => new GCAskEquipGoods(0, fashionId).Send();
    public void RequestFenShenTakeUpEquip(int instanceId) => new C2S_706_GCReqFSEquip { u16BagPos = (ushort)instanceId }.Send();
    public void RequestFenShenTakeOffEquip(int equipPart) => new C2S_707_GCReqFSUnEquip { equipPart = (ushort)equipPart }.Send();

    /// <summary>The key of the text; null if nothing speaks against it.</summary>
    static string? WhyNotWearable(ItemInfo piece, CharacterBaseProperty wearer)
    {
        var item = piece.Item;
        if (EquipmentManager.GetInstance().GetDataByItemId(piece.InstanceId) is { IsWornOut: true }) return "EndureNotEnough";
        if (!Careers.Admits(item.career, wearer.getCareer())) return "-99999852";
        if (item.eUseSex != eUseSex.NotLimit && (int)item.eUseSex != wearer.getSex()) return "msg_equip_not_equal_useSex";
        return wearer.getLevel() < item.usedLevel ? "msg_equip_not_enough_level" : null;
    }
}
