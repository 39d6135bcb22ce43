/*
 * Reacts to result codes about pets: one handler ends the wait for a pet that can't be shown, the
 * other passes equipment results to PetManager.
 */
namespace Qinglan;

partial class NetErrorMessage
{
    /// <summary>Closes the window that waits for a linked or listed pet, as it would stay empty.</summary>
    [ResultOf(eC2GType.C2G_GCAskLink), ResultOf(eC2GType.GC_AskConSalePetMsg)]
    public static bool LinkedPetIsGone(int code)
    {
        // The flag is cleared along with the window, so that no request still counts as pending.
        ConSaleManager.Instance.isAskPetMsg = false;
        UIManager.Instance.closeWindow(PetShowView.Window);
        return false;
    }

    [ResultCode(PetEquipmentCode.Worn), ResultCode(PetEquipmentCode.TakenOff), ResultCode(PetEquipmentCode.Resolved)]
    [ResultCode(PetEquipmentCode.Promoted), ResultCode(PetEquipmentCode.NotPromoted), ResultCode(PetEquipmentCode.Strengthened)]
    [ResultCode(PetEquipmentCode.Advanced), ResultCode(PetEquipmentCode.NotAdvanced)]
    public static bool PetEquipmentChanged(int code)
    {
        // All eight codes share this handler, so the code itself must go along to tell the results
        // apart.
        PetManager.Instance.TakeEquipmentResult(code);
        return false;
    }
}
