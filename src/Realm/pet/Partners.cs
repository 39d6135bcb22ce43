/*
 * Keeps which pets fill the partner slots and turns them into attributes of their master. Place
 * checks the slot, the level and the pet before it writes the id into PetState.Partners, then
 * updates the player's attributes and sends the slots. AddShare reads the same array from the
 * role, so it needs no Player.
 */
namespace Realm;

/// <summary>Pets in the five slots give their master a share of their attributes.</summary>
static class Partners
{
    public static FrameWriter Message(PetState state) => new FrameWriter(eG2CType.GS_GSNotifySZPetResult).All(state.Partners, (w, id) => w.U64(id));

    /// <summary>Puts a pet into one of the slots; pet 0 empties the slot.</summary>
    [Answers(eC2GType.GC_GCReqSZPet)]
    public static Result Place(Player player, ref FrameReader r)
    {
        var (slot, id, state) = (r.U8(), r.U64(), player.Pets);
        if (slot >= PetRules.PartnerSlots) return Result.Invalid;
        // Without a setting for the slot the level needed is double.MaxValue, so the slot stays
        // closed.
        if (player.Level < player.Server.Tables.Setting(PetRules.PartnerLevelsRow, double.MaxValue, slot)) return Result.LevelTooLow;
        if (id != 0)
        {
            if (state.Find(id) is null) return PetRefusal.NoSuchPet;
            if (id == state.Out) return PetRefusal.IsOut;
            if (state.Partners.Contains(id)) return PetRefusal.IsPartner;
        }
        state.Partners[slot] = id;
        if (state.Fallen == id) state.Fallen = 0;
        player.UpdateAttributes();
        player.Send(Message(state));
        return Result.Answered;
    }

    [AddsAttributes]
    public static void AddShare(Server server, Role role, AttributeSum sum)
    {
        var state = role.State<PetState>();
        // An empty slot holds 0, for which Find gives null, and OfType drops it.
        foreach (var pet in state.Partners.Select(state.Find).OfType<OwnedPet>())
        {
            double share = PetRules.PartnerShare(pet.Aptitudes, pet.Growth, pet.Level, pet.Strengthening.Sum(), pet.Row(server).IsDivine);
            // The sheet is made as for a pet that is not out, so skill bonuses add nothing to the
            // master.
            var sheet = pet.Sheet(server, isOut: false);
            for (var kind = eFighintPropertyCate.eFPC_MaxHP; kind <= eFighintPropertyCate.eFPC_Dodge; kind++)
                sum.Add(kind, PetRules.PartnerGives(share, sheet.Value(kind)));
            sum.ExtraPower += server.Row<PartnerPowerRow>(PetRules.PartnerPowerRow(share))?.Power ?? 0;
        }
    }
}
