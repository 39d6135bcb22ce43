namespace Qinglan;

// Checks whether an item is still where a window shows it. Requests name only its place, and another item may come to lie there while the window is
// open: a sale frees a place of the bag, and the next gain takes it. So check here before you send a request about an item that the player has
// chosen.
partial class ItemManager
{
    /// <summary>The record of the piece at a place: in the bag, on the role or on the clone.</summary>
    public static EquipmentStruct? RecordAt(int place) =>
        EquipmentManager.GetInstance().GetDataByItemId(place) ?? PetManager.Instance.GetPetEquipMentInBagByInstanceId(place);

    /// <summary>True if the item is still where the window shows it; if not, the player is told. Always true for an item without a place.</summary>
    public static bool IsStillThere(ItemInfo shown) => shown.Piece is { } piece ? IsAt(shown.InstanceId, piece)
        : shown.InstanceId == 0 || Tell(shown.InstanceId, GetInstance().GetItemByInstanceId(shown.InstanceId)?.tempId == shown.Id);

    /// <inheritdoc cref="IsStillThere(ItemInfo)"/>
    public static bool IsStillThere(EquipmentStruct shown) => IsAt(shown.instanceId, shown);

    /// <summary>The stack that a window has shown, wherever sorting has put it since; null if it is gone.</summary>
    public ItemStruct? FindAgain(ItemInfo shown) => items.Values.Where(item => item.tempId == shown.Id
            && (shown.Piece is null || shown.Piece.IsLike(RecordAt(item.instanceId))))
        .MaxBy(item => item.instanceId == shown.InstanceId);

    static bool IsAt(int place, EquipmentStruct piece) => Tell(place, piece.IsLike(RecordAt(place)));

    static bool Tell(int place, bool isThere)
    {
        if (!isThere && place >= EquipmentRules.RolePlaces) ViewHelper.DisplayMessageLanguage("这件装备已经换下");
        else if (!isThere) NetErrorMessage.Show(ResultCodes.NoSuchItem);
        return isThere;
    }
}
