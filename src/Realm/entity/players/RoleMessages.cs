namespace Realm;

static class RoleMessages
{
    /// <summary>All that a client must know of the role that it plays.</summary>
    public static FrameWriter Info(Player player)
    {
        var role = player.Role;
        int[] fight = role.Fight();
        return new FrameWriter(eG2CType.G2C_RoleInfo)
            .U32(role.Id).I32(player.Session.Account!.Id).I32(0 /* channel */).U32(1 /* server */)
            .Text(role.Name, Role.NameLength)
            .I32(role.Career).U8(role.Sex).U8(role.Camp).U16(role.Hair).U16(role.Face)
            .U32(role.Coat).U32(0 /* legs */).U32(0 /* shoes */).U32(0 /* necklace */).U32(0 /* ring */).U32(role.Weapon)
            .Zeros(16)
            .U32(0 /* fashion */).U32(0 /* fashion hair */).U64(0).U64(0 /* their colours */)
            .U32(role.Level).U64(role.Exp)
            .U32((uint)player.Hp).U32((uint)player.Mp)
            .All(fight, (w, value) => w.I32(value))
            .U32(Role.BagPlaces).U32(0 /* wing */)
            .U32(0 /* guild */).U32(0 /* contribution */)
            .U64(0 /* pet */).Zeros(8 /* its medicine */)
            .U32(role.Created)
            .U8(0 /* depot */).U8(0 /* art effect */)
            .Zeros(12 /* chat bubble, frame, portrait */);
    }
}
