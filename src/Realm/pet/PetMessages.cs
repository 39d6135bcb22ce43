namespace Realm;

enum PetStatus : byte { Back, Fallen, Out }

static class PetMessages
{
    public static FrameWriter List(Pet pet) => Record(new FrameWriter(eG2CType.GS2G_NotifyPetList).U16(1), pet);
    public static FrameWriter Gained(Pet pet) => Record(new FrameWriter(eG2CType.G2C_GCNotifyAddPet), pet);

    public static FrameWriter Level(Pet pet) =>
        new FrameWriter(eG2CType.G2C_GCNotifyUpatePetLevel).U64(pet.Key).U8((byte)pet.Level).Zeros(10 * sizeof(uint) /* points */);

    /// <summary>For its master.</summary>
    public static FrameWriter Status(Pet pet) =>
        new FrameWriter(eG2CType.G2C_GCNotifyPetStatus).U64(pet.Key).U8((byte)pet.Status).I32(pet.X).I32(0).I32(pet.Z);

    /// <summary>For those who see its master; he himself takes health and mana from it.</summary>
    public static FrameWriter Whole(Pet pet, PetStatus status) => new FrameWriter(eG2CType.G2C_GCNotifyPlayerSetPetStatus)
        .U32(pet.Owner.Role.Id).U64(pet.Key).U32(pet.Kind).U32(0 /* look */).U16((ushort)pet.Level).U8((byte)status)
        .I32(pet.X).I32(0).I32(pet.Z).I32(pet.Hp).I32(pet.Mp).I32(pet.MaxHp).I32(pet.MaxMp);

    /// <summary>Clients lead it to the first of the two cells.</summary>
    public static FrameWriter Step(Pet pet) => new FrameWriter(eG2CType.G2C_GSNotifyPetMove)
        .U64(pet.Key).U16((ushort)pet.X).U16((ushort)pet.Z).U16((ushort)pet.X).U16((ushort)pet.Z);

    /// <summary>Its part of the message by which its master appears.</summary>
    public static void Beside(FrameWriter w, Pet pet) => w
        .U32(pet.Kind).U32(0 /* look */).Text(pet.Name, Role.NameLength).U16((ushort)pet.Level)
        .I32(pet.Hp).I32(pet.MaxHp).I32(pet.Mp).I32(pet.MaxMp).I16((short)pet.X).I16((short)pet.Z);

    static FrameWriter Record(FrameWriter w, Pet pet) => w
        .U64(pet.Key).U32(pet.Kind).Text(pet.Name, Role.NameLength).U64(0 /* experience */).U16((ushort)pet.Level)
        .Zeros(3 /* evolutions, fusions, mutation */).U32(0 /* look */).F32(1 /* growth */).Zeros(9 * 2 /* aptitudes */)
        .Zeros(10 * 4 /* points */).U8(0 /* places for skills */).Zeros(8 * 26 /* skills */).Zeros(12 * 2 /* strengthening */)
        .U8(pet.IsOut ? (byte)1 : (byte)0).U8(0 /* feathers */).Zeros(7 * 15 /* equipment */);
}
