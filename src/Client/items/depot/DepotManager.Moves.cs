using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>A slot that has received part of a moved stack, and the count that the slot holds now.</summary>
readonly record struct SIndexCount(int index, ushort count);

// What the server has moved between bag and warehouse. It sends only slots and counts, so the items and their equipment records are moved here.
partial class DepotManager
{
    /// <summary>The equipment in the warehouse, by page and slot.</summary>
    public readonly Dictionary<int, Dictionary<int, EquipmentStruct>> DepotEquipDictionary = [];

    public EquipmentStruct? GetDepotEquipDataById(int instanced, int page) =>
        DepotEquipDictionary.GetValueOrDefault(page)?.GetValueOrDefault(instanced);

    /// <summary>The record of the piece in the warehouse whose tips are open; null for any other tips.</summary>
    public EquipmentStruct? TappedEquipment => bIsDepotGrid ? GetDepotEquipDataById(SelectIndex, CurSelectDepotPage) : null;

    public void AddDepotEquip(EquipmentStruct equip, int page)
    {
        DepotEquipDictionary.TryAdd(page, []);
        DepotEquipDictionary[page][equip.instanceId] = equip;
    }

    /// <param name="places">The places in the bag that have received the stack, counted from 1. If there are none, the item has expired.</param>
    public void moveToBag(int depotPage, int depotIndex, ushort itemCount, List<SIndexCount> places)
    {
        IsClick = true;
        if (places.Count == 0)
        {
            Gate.Send(MSG_DELETE_BANK_ITEM, depotIndex);
            ViewHelper.DisplayMessageLanguage("itemOutTime");
            return;
        }
        if (Data.GetItemByItemId(depotIndex, depotPage) is not { } item) return;
        if (itemCount >= item.num) MoveEquipToBag(depotPage, depotIndex, places[0].index);
        Data.change(item.CopyTo(depotIndex, Rest(item, itemCount)), depotPage);
        ItemManager.GetInstance().ChangeAll(places.ConvertAll(place => item.CopyTo(place.index, place.count)));
        TellBagChanged();
    }

    /// <param name="bagIndex">The place in the bag, counted from 1.</param>
    public void moveToDepot(int bagIndex, int depotPage, ushort itemCount, List<SIndexCount> slots)
    {
        IsClick = true;
        if (slots.Count == 0 || ItemManager.GetInstance().GetItemByInstanceId(bagIndex) is not { } item) return;
        if (itemCount >= item.num) MoveEquipToDepot(bagIndex, slots[0].index, depotPage);
        ItemManager.GetInstance().Change(item.CopyTo(bagIndex, Rest(item, itemCount)));
        foreach (var (slot, count) in slots) Data.change(item.CopyTo(slot, count), depotPage);
        TellBagChanged();
    }

    void MoveEquipToBag(int page, int depotIndex, int bagIndex)
    {
        if (!DepotEquipDictionary.TryGetValue(page, out var pieces) || !pieces.Remove(depotIndex, out var piece)) return;
        piece.instanceId = (ushort)bagIndex;
        if (piece.IsForPets) PetManager.Instance.ChangePetEquipment(piece);
        else EquipmentManager.GetInstance().Change(piece);
        EDispatcher.GetInstance().OnEquipItemChange();
    }

    /// <summary>Hands the record of a piece of equipment to the warehouse. The bag deletes its entry when the place is emptied.</summary>
    void MoveEquipToDepot(int bagIndex, int depotIndex, int page)
    {
        if (ItemManager.RecordAt(bagIndex) is not { } piece) return;
        piece.instanceId = (ushort)depotIndex;
        AddDepotEquip(piece, page);
    }

    static uint Rest(ItemStruct stack, uint moved) => stack.num - Math.Min(moved, stack.num);

    /// <summary>The server sends no list of changed places after a move, so windows that count items are told here.</summary>
    static void TellBagChanged()
    {
        EDispatcher.GetInstance().OnBagItemChange();
        Gate.Send(MSG_UPDATE_BLOOD_NUM);
        Gate.Send(MSG_MAIN_UPDATE_BAG_FULL_NOTIFY);
        TaskFollowListView.Instance?.updateTask(false);
    }
}
