namespace Qinglan;

// Whether what a window shows is still where it was. Requests name only its place, and the game goes on behind the window: a sale frees
// a place of the bag, and the next find takes it. So whoever asks for something that the player has chosen asks here first.
partial class ItemManager
{
    /// <summary>The record of the piece at a place: in the bag, on the role or on the clone.</summary>
    public static EquipmentStruct? RecordAt(int place) =>
        EquipmentManager.GetInstance().GetDataByItemId(place) ?? PetManager.Instance.GetPetEquipMentInBagByInstanceId(place);

    /// <summary>Tells the player if it is false. What has no place can't leave it.</summary>
    public static bool IsStillThere(ItemInfo shown) => shown.Piece is { } piece ? IsAt(shown.InstanceId, piece)
        : shown.InstanceId == 0 || Tell(shown.InstanceId, GetInstance().GetItemByInstanceId(shown.InstanceId)?.tempId == shown.Id);

    /// <inheritdoc cref="IsStillThere(ItemInfo)"/>
    public static bool IsStillThere(EquipmentStruct shown) => IsAt(shown.instanceId, shown);

    /// <summary>Where the thing lies now that the bag may have been sorted; null if it is gone.</summary>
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
