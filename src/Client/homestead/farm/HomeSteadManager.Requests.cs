/*
 * Turns the player's wishes about homesteads into requests, after checks on the client such as
 * level, cost, bag space or map. When a check fails, no request goes out. The methods set no state
 * themselves: the results arrive as server messages, and a negative code comes back to
 * showErrorMessage for its text.
 */
namespace Qinglan;

// The player's requests about homesteads, and the messages for refusals.
partial class HomeSteadManager
{
    /// <summary>
    /// The code of the first entry in homeErrors. The others count up from it, so the order of that
    /// array matters: -99999731 gives index 2, "eEC_ItemNotEnough".
    /// </summary>
    const int FirstHomeError = -99999733;

    static readonly string[] homeErrors =
    [
        "eEC_NotFoundEquip", "eEC_NotFoundPeiFang", "eEC_ItemNotEnough", "eEC_HomeNotSelf", "eEC_HomeEquipOnly", "eEC_HomeEquipCanNotDestroy",
        "eEC_HomeEquipPeiFangNotMatch", "eEC_HomePlantNotFound", "eEC_HomeObjectIsTopLev", "eEC_HomeObjectTooMuch", "eEC_HomeTargetNotFound",
        "eEC_LearnedPetSkill",
    ];

    public void SendAskBuildLevelUp(HomeBuildVo vo)
    {
        if (CanRaise(vo) && GetNetBuildVoById(vo.Id) is { } building) new GCAskHomeEquipSelfUp(building.equipId, (ushort)building.equipPos).Send();
    }

    public void SendAskHomeUpLev(HomeBuildVo home)
    {
        if (CanRaise(home)) new GCAskHomeUpLev().Send();
    }

    /// <summary>
    /// The level is compared first, so at the highest level the player gets that message and the
    /// cost is not checked.
    /// </summary>
    bool CanRaise(HomeBuildVo vo)
    {
        if (vo.level < GetBuildMaxLevel(vo.type)) return CanPay(vo, Consume_Type.Type_All);
        showMessage("eHomeStead_BuildLevel_IsMax");
        return false;
    }

    public void SendAskHomePlantMake(int cropId, ushort fieldId)
    {
        if (FindFarmCropByID(cropId) is { } crop && checkIsHave((uint)crop.useItemID, crop.useNum, Consume_Type.Type_All))
            new GCAskHomePlantMake((uint)cropId, fieldId).Send();
    }

    public void SendAskHomePlantGet(ushort fieldId)
    {
        var crop = _collectionList.TryGetValue(fieldId, out var grown) ? FindFarmCropByID((int)grown.Id) : null;
        // A known crop needs bag room for one product. Without an entry for the field or a row for
        // the crop, the request goes out unchecked and the server's answer decides.
        if (crop is null || CheckBagHasRoom(crop.getItemID, 1, [], false)) new GCAskHomePlantGet(fieldId).Send();
    }

    public void Harvest(CharacterCollection crop)
    {
        // The request needs the field number, which is the key here, so the object is looked up by
        // value. A crop that is not on the map sends nothing.
        foreach (var (field, grown) in _collectionItemList)
            if (grown == crop) SendAskHomePlantGet((ushort)field);
    }

    public void SendAskHomeVisit(uint targetId, string targetName)
    {
        if (!FastOpenManager.Instance.CheckFunctionIsOpen(FunctionName.Home, true)) return;
        if (InHomeMap) ViewHelper.DisplayMessageLanguage("eHomeStead_Already_In_Home_Map");
        else if (MessageManager.Instance.CheckChangeScene()) new GCAskHomeVisit(targetId, targetName).Send();
    }

    public static void showMessage(string key) => ViewHelper.DisplayLanguage(key);

    /// <summary>Shows the message for a refusal or a lost product. Nothing is shown for any other code.</summary>
    public static void showErrorMessage(int result)
    {
        if (result is >= ResultCodes.ProductLost and <= ResultCodes.ProductLost + 2) ViewHelper.DisplayMessageLanguage($"{result}");
        else if (result < 0 && homeErrors.ElementAtOrDefault(result - FirstHomeError) is { } key) showMessage(key);
    }
}
