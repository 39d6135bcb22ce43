/*
 * Answers the requests to learn, choose and delete a pet's skills and to open slots for them. A
 * skill's index in Skills is its slot, and Slots limits how many can be learnt. What is paid for
 * is checked first, then paid, then changed. Learning and deleting both end in TellChange, while a
 * new cast skill is reported by TellActive.
 */
namespace Realm;

static class PetSkills
{
    const byte Learnt = 0, Deleted = 2;

    [Answers(eC2GType.C2G_GCRequestStudyPetSkill)]
    public static Result Learn(Player player, ref FrameReader r)
    {
        var (pet, place) = (player.Pets.Find(r.U64()), r.U16());
        if (pet is null) return PetRefusal.NoSuchPet;
        if (player.ItemAt(place) is not { Type: eItemType.ePetSkillBook } book) return Result.NoSuchItem;
        if (pet.Id == player.Pets.Out) return PetRefusal.IsOut;
        if (pet.Skills.Contains((uint)book.Loot)) return PetRefusal.KnowsSkill;
        if (pet.Skills.Count >= pet.Slots) return PetRefusal.NoFreeSlot;
        if (player.Pay(Goods.At(place)) is { Refused: true } refusal) return refusal;
        pet.Skills.Add((uint)book.Loot);
        player.Finish(Deed.Improvement, FunctionName.Pet);
        // The new skill was added at the end, so its slot is the last index.
        return TellChange(player, pet, Learnt, pet.Skills.Count - 1, (uint)book.Loot);
    }

    [Answers(eC2GType.C2G_GCRequestPetSkillActive)]
    public static Result ActivateOrDelete(Player player, ref FrameReader r)
    {
        var (pet, slot, deletes) = (player.Pets.Find(r.U64()), r.U8(), r.Bool());
        if (pet is null) return PetRefusal.NoSuchPet;
        // The slot comes from the client and indexes Skills below; as a byte it cannot be
        // negative.
        if (slot >= pet.Skills.Count) return Result.Invalid;
        return deletes ? Delete(player, pet, slot) : Activate(player, pet, pet.Skills[slot]);
    }

    [Answers(eC2GType.C2G_GCRequestOpenSkillSlot)]
    public static Result OpenSlot(Player player, ref FrameReader r)
    {
        if (player.Pets.Find(r.U64()) is not { } pet) return PetRefusal.NoSuchPet;
        if (pet.Slots >= PetRules.SkillSlots) return Result.AtMaximum;
        if (player.Pay(new Goods(PetRules.SlotKey)) is { Refused: true } refusal) return refusal;
        pet.Slots++;
        player.Send(new FrameWriter(eG2CType.G2C_GCNotifyPetSkillSlot).U64(pet.Id).U8((byte)pet.Slots));
        return Result.Answered;
    }

    static Result Activate(Player player, OwnedPet pet, uint skill)
    {
        // The pattern refuses a skill without a row as well as a passive one.
        if (player.Server.Row<PetSkillRow>(skill) is not { IsPassive: false }) return Result.Invalid;
        pet.ActiveSkill = skill;
        return TellActive(player, pet, skill);
    }

    /// <summary>Deletes a skill. The last skill takes its place, as in the client.</summary>
    static Result Delete(Player player, OwnedPet pet, int slot)
    {
        // Read before the list changes, to be compared with the skill cast afterwards.
        uint cast = pet.CastSkill(player.Server);
        // The pet goes on casting the same skill, whatever the new order of the skills is.
        pet.ActiveSkill = cast == pet.Skills[slot] ? 0 : cast;
        // Deleting slot 1 of A, B, C, D leaves A, D, C. For the last slot this assigns the skill
        // to itself, and only the removal counts.
        pet.Skills[slot] = pet.Skills[^1];
        pet.Skills.RemoveAt(pet.Skills.Count - 1);
        TellChange(player, pet, Deleted, slot, 0);
        uint next = pet.CastSkill(player.Server);
        // The client hears of the cast skill only if the deletion changed it and there is still
        // one to cast.
        return next == cast || next == 0 ? Result.Answered : TellActive(player, pet, next);
    }

    static Result TellActive(Player player, OwnedPet pet, uint skill)
    {
        player.Send(new FrameWriter(eG2CType.G2C_GCNotifyPetSkillActive).U64(pet.Id).U32(skill));
        return Result.Answered;
    }

    /// <summary>
    /// Refreshes the pet's values before it reports the slot. A skill of 0 reports the slot as
    /// empty, even if Delete has moved another skill into it.
    /// </summary>
    static Result TellChange(Player player, OwnedPet pet, byte result, int slot, uint skill)
    {
        player.UpdatePet(pet);
        var w = new FrameWriter(eG2CType.G2C_GCNotifyPetAddSkill).U8(result).U64(pet.Id).U8((byte)slot);
        player.Send(PetMessages.Skill(w, player.Server, pet, skill));
        return Result.Answered;
    }
}
