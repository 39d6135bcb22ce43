/*
 * Builds the frames that tell onlookers about a player: his whole appearance, a change in what he
 * wears, and a step. Nothing is sent or kept here; Player and Stranger pass the frames on to those
 * around them. The order of the calls on the writer is the order of the fields in the frame, so it
 * must stay as it is.
 */
namespace Realm;

/// <summary>The messages about a player to those who see him.</summary>
static class PlayerMessages
{
    /// <summary>The faction of a player who is in no camp. It differs from the viewer's own, because the viewer's client would otherwise not let him
    /// strike back.</summary>
    const uint Stranger = uint.MaxValue;
    const byte FacesViewer = 5;

    /// <summary>
    /// Serves both kinds of player. A Player passes his retinue and himself; a Stranger passes
    /// neither, so mode, team, outlaw time, pet and buffs are written as 0, and the faction as
    /// uint.MaxValue.
    /// </summary>
    public static FrameWriter Appear(Role role, int x, int z, int hp, Retinue? retinue = null, IFighter? fighter = null)
    {
        int[] attributes = role.Attributes();
        var looks = role.Looks;
        var player = fighter as Player;
        var (pet, clone) = (retinue?.Out.OfType<Pet>().FirstOrDefault(), retinue?.Out.OfType<Clone>().FirstOrDefault());
        var w = new FrameWriter(eG2CType.G2C_RoleAppear)
            .U32(role.Id).Text(role.Name, Role.NameLength)
            .U8((byte)role.Career).U8(role.Sex).U8(role.Camp).U16(role.Hair).U16(role.Face)
            .U32(role.Level).I16((short)x).I16((short)z).U8(FacesViewer)
            .U8((byte)(player?.Mode ?? 0)).U16(role.Guilt).Bool(player is { OutlawUntil: > 0 }).U32(player?.OutlawUntil ?? 0)
            .U32(player?.Team?.Id ?? 0).Bool(player is { LeadsTeam: true }).U32(player is { Faction: > 0 } ? player.Faction : Stranger)
            .Bool(player is { Fights: true }).U32(looks.Wing).U32(looks.Medal).U8(player is { IsTransformed: true } ? (byte)1 : (byte)0)
            .U32(looks.Weapon).U32(looks.Coat).U32(looks.Fashion).U32(looks.FashionHair).U64(looks.FashionColour).U64(looks.HairColour)
            .Riders(player?.Ride)
            .U16(looks.Aura).U8(looks.Title).Text(looks.MasterName, Role.NameLength)
            .U32(looks.DivineWeapon).U32(looks.Marriage)
            .I32(attributes[0]).I32(attributes[1]).I32(attributes[10]).I32(hp).I32(attributes[1])
            .U32(looks.PortraitFrame).U32(looks.Portrait)
            .Bool(looks.ShowsChild).I32(looks.Child).I32(looks.ChildLevel)
            .U32(looks.Guild).U64(pet?.Key ?? 0).U8(fighter?.Buffs.Count ?? 0).U8(clone is null ? (byte)0 : (byte)1);
        // The optional blocks follow what was announced above: the guild's id, the pet's key, the
        // count of buffs and the clone's byte. Each condition must agree with its announcement, or
        // a reader would take the bytes of one block for another.
        if (looks.Guild != 0) w.I16(looks.GuildOffice).Text(looks.GuildName, Role.NameLength);
        if (pet is not null) PetMessages.Beside(w, pet);
        fighter?.Buffs.Write(w);
        if (clone is not null) CloneMessages.Beside(w, clone);
        return w;
    }

    public static FrameWriter Wears(Player player, eEquipPart part)
    {
        // Weapon and coat have colour 0, and a part that At does not know gives 0 for the item as
        // well.
        var (item, colour) = player.Role.Looks.At(part);
        return new FrameWriter(eG2CType.GSNotifyUpdateRoleProp)
            .U32(player.Role.Id).U8((byte)part).U32(item).I32(player.Hp).I32(player.Value(eFighintPropertyCate.eFPC_MaxHP)).U64(colour);
    }

    /// <summary>A step of a player. The cell is the one that he leaves.</summary>
    public static FrameWriter Step(uint role, int x, int z, byte code) =>
        new FrameWriter(eG2CType.G2C_ObjectMove).U32(role).U16((ushort)x).U16((ushort)z).U8(code).U8(0);
}
