namespace Realm;

/// <summary>Calling pets out and back, naming and releasing them.</summary>
static class PetRequests
{
    extension(Player player)
    {
        public PetState Pets => player.Role.State<PetState>();

        /// <summary>Lets a change of a pet take effect: in the fight if the pet is out, and on its master if the pet is a partner.</summary>
        public void UpdatePet(OwnedPet pet)
        {
            var companion = player.Retinue.CompanionOf(pet);
            companion.Recompute();
            if (companion.IsOut) player.Send(PetMessages.FightValues(companion));
            if (companion.IsOut) player.Retinue.Clone?.UpdateAttributes(player);
            if (player.Pets.Partners.Contains(pet.Id)) player.UpdateAttributes();
        }
    }

    [OnEnter]
    public static void Tell(Player player)
    {
        var state = player.Pets;
        if (state.Kind != 0) state.Out = Hatching.AddGrown(player.Server, player.Role, state.Kind, player.Level, Dice.Shared).Id;
        state.Kind = 0;
        if (state.Out == 0 && state.Find(state.Fallen) is { } fallen) state.Out = fallen.Id;
        // Older saved games may hold a partner that is out, which could be neither called back nor taken off.
        if (state.Partners.Contains(state.Out)) state.Out = 0;
        state.Fallen = 0;
        player.Send(PetMessages.List(player));
        player.Send(Partners.Message(state));
        if (player.Retinue.Pet is not { IsOut: true } pet || player.Server.Maps[player.Role.Place.Map] is not { } map) return;
        pet.StandBeside(map.Grid);
        pet.TellMaster(player);
    }

    /// <summary>Calls a pet out or back. The server itself chooses the cell on which the pet comes out.</summary>
    [Answers(eC2GType.C2G_GCRequestSetPetStatus, Skips = 12)]
    public static Result Call(Player player, ref FrameReader r)
    {
        var (owned, status) = (player.Pets.Find(r.U64()), (PetStatus)r.U8());
        if (owned is null) return PetRefusal.NoSuchPet;
        var pet = player.Retinue.CompanionOf(owned);
        if (status == PetStatus.Back) return pet.GoBack() ? Result.Answered : Result.Invalid;
        // A pet that had fallen may have come back by itself just before this request arrived.
        if (status == PetStatus.Out && pet.IsOut) return Result.Answered;
        if (status != PetStatus.Out || !player.Alive) return Result.Invalid;
        if (player.Pets.Partners.Contains(owned.Id)) return PetRefusal.IsPartner;
        if (pet.Status == PetStatus.Fallen) return PetRefusal.Unconscious;
        player.Retinue.Pet?.GoBack();
        pet.ComeOut();
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCRequestPetAskMove, Skips = 16)]
    public static Result Move(Player player, ref FrameReader r)
    {
        ulong key = r.U64();
        int x = r.I32();
        r.I32();   // height
        int z = r.I32();
        if (player.Retinue.Pet is { } pet && pet.Key == key) pet.SetOut(x, z);
        return Result.Answered;
    }

    [Answers(eC2GType.G2C_GCReportPetHurm)]
    public static Result Strike(Player player, ref FrameReader r) => Companion.Answer(player, player.Retinue.Pet, ref r);

    [Answers(eC2GType.C2G_GCPETRENAME)]
    public static Result Rename(Player player, ref FrameReader r)
    {
        var (pet, place, name) = (player.Pets.Find(r.U64()), r.U16(), r.Text(Role.NameLength).Trim());
        if (pet is null) return PetRefusal.NoSuchPet;
        if (pet.Id == player.Pets.Out) return PetRefusal.IsOut;
        if (name.Length is < PetRules.ShortestName or > PetRules.LongestName || !Names.IsValid(name)) return PetRefusal.BadName;
        if (player.ItemAt(place)?.Id != PetRules.NameTag) return Result.NoSuchItem;
        if (player.Pay(Goods.At(place)) is { Refused: true } refusal) return refusal;
        pet.Name = name;
        player.Send(PetMessages.Named(pet));
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCPetManagerFree)]
    public static Result Release(Player player, ref FrameReader r)
    {
        if (player.Pets.Find(r.U64()) is not { } pet) return PetRefusal.NoSuchPet;
        if (WhyItMustStay(player, pet) is { } reason) return reason;
        if (pet.Row(player.Server).Type == PetRow.Divine) return PetRefusal.IsDivine;
        player.Pets.Pets.Remove(pet);
        player.Send(PetMessages.Gone(pet, sold: false));
        return Result.Answered;
    }

    /// <summary>Why a pet cannot be released, fused or sold; null if it can.</summary>
    public static Result? WhyItMustStay(Player player, OwnedPet pet) =>
        pet.Id == player.Pets.Out ? PetRefusal.IsOut
        : player.Pets.Partners.Contains(pet.Id) ? PetRefusal.IsPartner
        : pet.Worn.Count > 0 ? PetRefusal.WearsEquipment
        : null;
}

static class PetLinks
{
    /// <summary>Shows anybody's pet to a player who has tapped its link.</summary>
    public static Result Show(Player player, ulong petId)
    {
        foreach (var state in player.Server.Roles.All.Select(role => role.State<PetState>()))
        {
            if (state.Find(petId) is not { } pet) continue;
            player.Send(PetMessages.Record(new(eG2CType.GS_GCNotifyConSalePetGroundingResult), player.Server, pet, state.Out == petId));
            return Result.Answered;
        }
        return PetRefusal.NoSuchPet;
    }
}
