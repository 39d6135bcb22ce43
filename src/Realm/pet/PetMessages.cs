namespace Realm;

enum PetStatus : byte { Back, Fallen, Out }

static class PetMessages
{
    const int UnusedPointKinds = 5;
    static readonly int[] aptitudesOnWire = [0, 3, 2, 5, 1, 4, 6, 8, 7];

    public static FrameWriter List(Player player) =>
        Records(new FrameWriter(eG2CType.GS2G_NotifyPetList).U16((ushort)player.Pets.Pets.Count), player.Server, player.Pets);

    /// <summary>The pets of a role, for another player who looks at them.</summary>
    /// <param name="chosen">The pet for which the client opens its window; 0 for the best one. It is sent last, because the client shows the last of
    /// the list. Null if no window shall open.</param>
    public static FrameWriter Inspected(Server server, Role role, ulong? chosen = null)
    {
        var state = role.State<PetState>();
        var shown = chosen > 0 ? state.Find(chosen.Value) : state.Pets.MaxBy(pet => pet.Score(server));
        // The pet may have been released or sold since. Then the list is empty.
        List<OwnedPet> pets = shown is null ? [] : chosen is null ? state.Pets : [.. state.Pets.OrderBy(pet => pet == shown)];
        return new FrameWriter(eG2CType.G2C_NotifyQueriedOtherRolePetList).I32(pets.Count).Bool(chosen is not null)
            .All(pets, (w, pet) => Record(w, server, pet, pet.Id == state.Out));
    }

    public static FrameWriter Gained(Player player, OwnedPet pet) => Record(new(eG2CType.G2C_GCNotifyAddPet), player.Server, pet);
    public static FrameWriter Gone(OwnedPet pet, bool sold) => new FrameWriter(eG2CType.GS_GCNotifyPetFree).U64(pet.Id).U8(sold ? (byte)2 : (byte)1);

    public static FrameWriter Named(OwnedPet pet) => new FrameWriter(eG2CType.G2C_GCNotifyPetRename).U64(pet.Id).Text(pet.Name, Role.NameLength);

    /// <summary>Tells the master whether his pet is out, and where it is.</summary>
    public static FrameWriter Status(Pet pet) =>
        new FrameWriter(eG2CType.G2C_GCNotifyPetStatus).U64(pet.Key).U8((byte)pet.Status).I32(pet.X).I32(0).I32(pet.Z);

    /// <summary>Tells everybody who sees the master all about his pet. The master's own client takes its health and mana from this message.</summary>
    public static FrameWriter Whole(Pet pet, PetStatus status) => new FrameWriter(eG2CType.G2C_GCNotifyPlayerSetPetStatus)
        .U32(pet.Owner.Role.Id).U64(pet.Key).U32(pet.Owned.Kind).U32(pet.Owned.Look).U16((ushort)pet.Level).U8((byte)status)
        .I32(pet.X).I32(0).I32(pet.Z).I32(pet.Hp).I32(pet.Mp).I32(pet.MaxHp).I32(pet.MaxMp);

    public static FrameWriter FightValues(Pet pet) => new FrameWriter(eG2CType.s2c_902_GSNotifyPetFightProperty).U64(pet.Key).I32(pet.Hp).I32(pet.Mp)
        .All(Enumerable.Range(0, PetSlot.OfProperty.Length), (w, index) => w.I32(pet.Value(eFighintPropertyCate.eFPC_MaxHP + index)));

    /// <summary>A step of the pet. The message has two cells, of which clients use only the first.</summary>
    public static FrameWriter Step(Pet pet) => new FrameWriter(eG2CType.G2C_GSNotifyPetMove)
        .U64(pet.Key).U16((ushort)pet.X).U16((ushort)pet.Z).U16((ushort)pet.X).U16((ushort)pet.Z);

    /// <summary>Writes the pet's part of the message by which its master appears.</summary>
    public static void Beside(FrameWriter w, Pet pet) => w
        .U32(pet.Owned.Kind).U32(pet.Owned.Look).Text(pet.Name, Role.NameLength).U16((ushort)pet.Level)
        .I32(pet.Hp).I32(pet.MaxHp).I32(pet.Mp).I32(pet.MaxMp).I16((short)pet.X).I16((short)pet.Z);

    public static FrameWriter Record(FrameWriter w, Server server, OwnedPet pet, bool isOut = false)
    {
        w.U64(pet.Id).U32(pet.Kind).Text(pet.Name, Role.NameLength).I64(pet.Exp).U16((ushort)pet.Level)
            .U8((byte)pet.Evolutions).U8((byte)pet.Fusions).Bool(pet.Look != 0).U32(pet.Look).F32(pet.Growth)
            .All(aptitudesOnWire, (w, kind) => w.U16((ushort)pet.Aptitudes[kind])).I32(pet.FreePoints);
        PointsOfKinds(w, server, pet).U8((byte)pet.Slots)
            .All(ItemMessages.Padded(pet.Skills, PetRules.SkillSlots), (w, skill) => Skill(w, server, pet, skill));
        return Strengthening(w, server, pet).Bool(isOut).U8(0 /* feathers */)
            .All(Enumerable.Range(0, PetRules.EquipmentEntries), (w, part) => PetPieces.Write(w, (ushort)part, pet.Worn.GetValueOrDefault(part), true));
    }

    public static FrameWriter Points(FrameWriter w, Server server, OwnedPet pet) => PointsOfKinds(w, server, pet).I32(pet.FreePoints);

    /// <param name="skill">The skill in the slot; 0 if the slot is empty.</param>
    public static FrameWriter Skill(FrameWriter w, Server server, OwnedPet pet, uint skill)
    {
        var (code, amount) = OwnedPet.BonusOf(server, skill);
        return w.U32(skill).U8((byte)(skill % 100)).U32(0 /* growth bonus */).Bool(skill != 0 && skill == pet.CastSkill(server))
            .I32(code).I32(amount).Zeros(8);
    }

    public static FrameWriter Strengthening(FrameWriter w, Server server, OwnedPet pet) =>
        w.All(pet.Strengthening.Concat(pet.Percents(server)), (w, value) => w.U16((ushort)value));

    static FrameWriter PointsOfKinds(FrameWriter w, Server server, OwnedPet pet) =>
        w.All(pet.Points(server), (w, points) => w.I32(points)).Zeros(UnusedPointKinds * sizeof(uint));

    static FrameWriter Records(FrameWriter w, Server server, PetState state) =>
        w.All(state.Pets, (w, pet) => Record(w, server, pet, pet.Id == state.Out));
}
