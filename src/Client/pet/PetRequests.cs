/*
 * Writes the player's requests about pets, one class for each message type. The constructor takes
 * the values and Write puts them into the frame; the order and width of the fields are the wire
 * format, so neither can change on this side alone. The values are not checked here, which leaves
 * it to the callers to pass numbers that fit the narrower fields.
 */
namespace Qinglan;

sealed class GSNotifyRequestPetOpen(int place) : ClientRequest(eC2GType.C2G_GCRequestOpenPetEgg)
{
    protected override void Write(FrameWriter w) => w.I32(place);
}

sealed class GSNotifySetPetStatus(ulong petId, byte status, Global.MoveGrid cell) : ClientRequest(eC2GType.C2G_GCRequestSetPetStatus)
{
    /// <summary>
    /// The 0 between the two indices fills the place where GSNotifyPetStatus carries the height.
    /// </summary>
    protected override void Write(FrameWriter w) => w.U64(petId).U8(status).I32(cell.nIndexX).I32(0).I32(cell.nIndexZ);
}

sealed class GSRequestPetRename(ulong petId, int place, string name) : ClientRequest(eC2GType.C2G_GCPETRENAME)
{
    /// <summary>
    /// The place is narrowed to 16 bits, so only 0 to 65535 arrives unchanged.
    /// </summary>
    protected override void Write(FrameWriter w) => w.U64(petId).U16((ushort)place).Text(name, Global.NameLength);
}

sealed class GCPetManagerFree(ulong petId) : ClientRequest(eC2GType.C2G_GCPetManagerFree)
{
    protected override void Write(FrameWriter w) => w.U64(petId);
}

sealed class GSAskConSalePetGrounding(ulong petId, uint price) : ClientRequest(eC2GType.GC_AskConSalePetGrounding)
{
    protected override void Write(FrameWriter w) => w.U64(petId).U32(price);
}

sealed class GSAskConSalePetMsg(ulong listing) : ClientRequest(eC2GType.GC_AskConSalePetMsg)
{
    protected override void Write(FrameWriter w) => w.U64(listing);
}

sealed class GSRequestPetAddPoint(ulong petId, int[] added) : ClientRequest(eC2GType.C2G_GCAskAddPetPoint)
{
    const int UnusedKinds = 5;

    /// <summary>
    /// The points go out in the order of the array, followed by 5 * 4 = 20 zero bytes for the kinds
    /// that are not used.
    /// </summary>
    protected override void Write(FrameWriter w) => w.U64(petId).All(added, (w, points) => w.I32(points)).Zeros(UnusedKinds * sizeof(uint));
}

sealed class GCRequestOpenSkillSlot(ulong petId) : ClientRequest(eC2GType.C2G_GCRequestOpenSkillSlot)
{
    protected override void Write(FrameWriter w) => w.U64(petId);
}

sealed class GCStudyPetSkill(ulong petId, int place) : ClientRequest(eC2GType.C2G_GCRequestStudyPetSkill)
{
    protected override void Write(FrameWriter w) => w.U64(petId).U16((ushort)place);
}

/// <summary>
/// One message serves both wishes: deletes set to false activates the skill in the slot, true
/// deletes it. The slot must fit into a byte.
/// </summary>
sealed class GCAskPetSkillActive(ulong petId, int slot, bool deletes) : ClientRequest(eC2GType.C2G_GCRequestPetSkillActive)
{
    protected override void Write(FrameWriter w) => w.U64(petId).U8((byte)slot).Bool(deletes);
}

sealed class GSAskAddPetExp(ulong petId, uint itemId) : ClientRequest(eC2GType.C2G_GCAskAddPetExpByItem)
{
    protected override void Write(FrameWriter w) => w.U64(petId).U32(itemId);
}

sealed class GCRequestRenascence(ulong petId, bool withBook) : ClientRequest(eC2GType.C2G_GCRequestRenascence)
{
    protected override void Write(FrameWriter w) => w.U64(petId).U16(withBook ? (ushort)1 : (ushort)0);
}

/// <summary>
/// These numbers go over the wire as a byte: 1, 2 and 3. A new member put between them would shift
/// the ones behind it.
/// </summary>
enum PetTraining : byte { Forage = 1, ResetPoints, Strengthen }

/// <summary>
/// The three trainings share one layout, so kind and lucky are sent even where the caller leaves
/// them at 0 and false.
/// </summary>
sealed class GSNotifyRequestPetTrain(ulong petId, PetTraining training, int place, int kind = 0, bool lucky = false)
    : ClientRequest(eC2GType.C2G_GCRequestPetTrain)
{
    protected override void Write(FrameWriter w) => w.U64(petId).I32(place).U8((byte)training).U8((byte)kind).Bool(lucky);
}

sealed class GSNotifyRequestPetEvolution(ulong petId, bool lucky) : ClientRequest(eC2GType.ToGSFromGC_GCRequestPetEvolve)
{
    protected override void Write(FrameWriter w) => w.U64(petId).Bool(lucky);
}

sealed class GSAskPetCrasis(ulong mainpetID, ulong fupetID, bool isCheck) : ClientRequest(eC2GType.C2G_GCPetCrasis)
{
    /// <summary>
    /// The main pet comes first, and isCheck takes four bytes here, not the single flag that other
    /// requests write with Bool.
    /// </summary>
    protected override void Write(FrameWriter w) => w.U64(mainpetID).U64(fupetID).I32(isCheck ? 1 : 0);
}

sealed class GC_ASKSZPet(ulong petId, int slot) : ClientRequest(eC2GType.GC_GCReqSZPet)
{
    /// <summary>
    /// The slot is written before the pet, the reverse of the constructor's order. A petId of 0
    /// empties the slot.
    /// </summary>
    protected override void Write(FrameWriter w) => w.U8((byte)slot).U64(petId);
}
