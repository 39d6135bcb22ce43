namespace Realm;

/// <summary>What is told of a player to those who see him.</summary>
static class PlayerMessages
{
    const byte OnFoot = 255, FacesViewer = 5;

    public static FrameWriter Appear(Role role, int x, int z, int hp, Retinue? retinue = null, IFighter? fighter = null)
    {
        int[] attributes = role.Attributes();
        var player = fighter as Player;
        var (pet, clone) = (retinue?.Out.OfType<Pet>().FirstOrDefault(), retinue?.Out.OfType<Clone>().FirstOrDefault());
        var w = new FrameWriter(eG2CType.G2C_RoleAppear)
            .U32(role.Id).Text(role.Name, Role.NameLength)
            .U8((byte)role.Career).U8(role.Sex).U8(role.Camp).U16(role.Hair).U16(role.Face)
            .U32(role.Level).I16((short)x).I16((short)z).U8(FacesViewer)
            .U8((byte)(player?.Mode ?? 0)).U16(role.Guilt).Zeros(5 /* crimes */)
            .U32(0 /* team */).U8(0 /* leads it */).U32(0 /* side */).U8(0 /* fights */)
            .U32(0 /* wing */).U32(0 /* medal */).U8(player is { IsTransformed: true } ? (byte)1 : (byte)0)
            .U32(role.Weapon).U32(role.Coat).U32(0 /* fashion */).U32(0 /* fashion hair */).U64(0).U64(0 /* their colours */)
            .U8(OnFoot).U32(0).Zeros(16 /* further mounts */)
            .U16(0 /* arts */).U8(0 /* title */).Text("", Role.NameLength /* master */)
            .U32(0 /* divine weapon */).U32(0 /* married */)
            .I32(attributes[0]).I32(attributes[1]).I32(attributes[10]).I32(hp).I32(attributes[1])
            .U32(0).U32(0 /* title and frame */)
            .U8(0).I32(0).I32(0 /* child companion */)
            .U32(0 /* guild */).U64(pet?.Key ?? 0).U8(fighter?.Buffs.Count ?? 0).U8(clone is null ? (byte)0 : (byte)1);
        if (pet is not null) PetMessages.Beside(w, pet);
        fighter?.Buffs.Write(w);
        if (clone is not null) CloneMessages.Beside(w, clone);
        return w;
    }

    /// <summary>From the cell that he leaves.</summary>
    public static FrameWriter Step(uint role, int x, int z, byte code) =>
        new FrameWriter(eG2CType.G2C_ObjectMove).U32(role).U16((ushort)x).U16((ushort)z).U8(code).U8(0);

    public static FrameWriter Say(Role role, ChatChannel channel, string text)
    {
        byte[] words = System.Text.Encoding.UTF8.GetBytes(text);
        uint speaker = Math.Min(role.Level, 255) | (uint)role.Sex << 8 | (uint)role.Career << 9;
        return new FrameWriter(eG2CType.G2C_NotifyChatInfo)
            .U32(speaker).Zeros(12 /* bubble, frame, title */)
            .U8((byte)channel).U32(role.Id).Text(role.Name, Role.NameLength)
            .U16((ushort)words.Length).U8(0).U8(0 /* no notice */).Bytes(words);
    }
}

enum ChatChannel : byte { World = 1, System = 8, Nearby = 13 }
