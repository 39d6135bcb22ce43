using static Qinglan.MsgConstant;

namespace Qinglan;

// The partners: pets in five slots that give the player a share of their attributes.
partial class PetManager
{
    /// <summary>The pet in each slot; 0 for none.</summary>
    public ulong[] severPetlists = new ulong[PetRules.PartnerSlots];
    /// <summary>The slot that is being filled, and the position of the pet that is picked for it.</summary>
    public int _currentAddinde, selectpetindex;
    public PetDataVo? _cureSelePet;

    public bool IsPartner(PetDataVo pet) => severPetlists.Contains(pet.InstanceId);

    /// <summary>What all partners give together, by <see cref="PetSlot"/>.</summary>
    public int[] PartnerTotals()
    {
        int[] totals = new int[PetSlot.Count];
        foreach (var pet in severPetlists.Select(GetPetDataByID).OfType<PetDataVo>())
        {
            double share = getaddlabel(pet);
            foreach (var (slot, value) in SetPetAttribute(pet).Totals.Index()) totals[slot] += PetRules.PartnerGives(share, value);
        }
        return totals;
    }

    /// <param name="petId">The pet for the slot; 0 empties the slot.</param>
    public static void SendAskSZpet(ulong petId, int slot) => new GC_ASKSZPet(petId, slot).Send();

    public static void CloseHBWindows() => Gate.Send(MSG_PETCOROSELECT_H, false);
    public static void ShowHBAddWindows(ulong[] list) => Gate.Send(MSG_PETSHOWADD_HB, list);
}
