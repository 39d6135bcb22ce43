using static Qinglan.MsgConstant;

namespace Qinglan;

// Pets in the five slots give the player a share of their attributes.
partial class PetManager
{
    /// <summary>The pet in each slot; 0 for none.</summary>
    public ulong[] severPetlists = new ulong[PetRules.PartnerSlots];
    /// <summary>The slot that is being filled, and the place of the pet that is picked for it.</summary>
    public int _currentAddinde, selectpetindex;
    public PetDataVo? _cureSelePet;

    public bool IsPartner(PetDataVo pet) => severPetlists.Contains(pet.InstanceId);

    /// <param name="petId">0 empties the slot.</param>
    public static void SendAskSZpet(ulong petId, int slot) => new GC_ASKSZPet(petId, slot).Send();

    public static void CloseHBWindows() => Gate.Send(MSG_PETCOROSELECT_H, false);
    public static void ShowHBAddWindows(ulong[] list) => Gate.Send(MSG_PETSHOWADD_HB, list);
}
