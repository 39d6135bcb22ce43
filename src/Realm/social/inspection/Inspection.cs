/*
 * Answers a client's request to look at another role, taking the form of the request from its
 * length. Show finds the role and sends either one pet, or an overview of the pets followed by the
 * skills and the description. Skills and Description build their frames from the role's saved
 * state, and Piece and Sharpening write one entry each. Fields stand in a fixed order, and empty
 * places are written too, so that later fields keep their positions.
 */
namespace Realm;

/// <summary>Shows a player the equipment, pets and skills of another one, who may be offline.</summary>
static class Inspection
{
    const int NamedLength = 26, PetLength = 14;
    const int GemEntries = 48, UnusedBytes = 29, SharpeningEntries = 12;
    /// <summary>The length of a list of skills that clients mistake for an empty one.</summary>
    const int MisreadCount = 3;

    [Answers(eC2GType.C2G_AskOtherPlayerInfoReq)]
    public static Result Show(Player player, ref FrameReader r)
    {
        // The length is taken before the ID is read, so it counts the whole request: a pet request
        // is 4 + 2 + 8 = 14 bytes.
        var (server, length, id) = (player.Server, r.Left, r.U32());
        var other = length == NamedLength && id == 0 ? server.Roles.Find(r.Text(Role.NameLength)) : server.Roles.Find(id);
        if (other is null) return Friendships.NoSuchPlayer;
        // A request of this length whose second byte is not 1 falls through to the full answer.
        if (length == PetLength && r.Bytes(2) is [_, 1])
        {
            player.Send(PetMessages.Inspected(server, other, r.U64()));
            return Result.Answered;
        }
        r.Skip(r.Left);   // the other player's name and the purpose of the request
        player.Send(PetMessages.Inspected(server, other));
        player.Send(Skills(other));
        player.Send(Description(server, other));
        return Result.Answered;
    }

    static FrameWriter Skills(Role role)
    {
        // This is a copy, so the filler added below never reaches the role's own skills.
        List<uint> skills = [.. role.Learned.Skills];
        // Repeating the first skill turns a count of 3 into 4.
        if (skills.Count == MisreadCount) skills.Add(skills[0]);
        // A skill that is in no slot is sent with slot -1, which is what IndexOf returns.
        return new FrameWriter(eG2CType.G2C_NotifyQueriedRoleSkillList).All(role.State<InnerArtsState>().Arts, (w, level) => w.U16(level))
            .I32(skills.Count).All(skills, (w, skill) => w.U32(skill).I8((sbyte)Array.IndexOf(role.Learned.Slots, skill)));
    }

    static FrameWriter Description(Server server, Role role)
    {
        var (looks, worn) = (role.Looks, role.State<Outfits>().Of(EquipmentRules.RolePlaces));
        return new FrameWriter(eG2CType.G2C_NotifyRoleInfoByName)
            .U32(role.Id).Text(role.Name, Role.NameLength).Text(looks.GuildName, Role.NameLength)
            .I32(role.Career).U8(role.Sex).U8(role.Camp).U32(role.Level).U32(Medals.MedalOf(role)).U32(looks.Wing)
            .U8((byte)server.VipOf(role).Level).U32(server.PowerOf(role))
            .U16((ushort)role.State<InnerArtsState>().Arts.Sum(level => level)).U16(RidingStageOf(role)).U32(role.State<WingState>().WingId())
            .All(EquipmentRules.Parts.Order(), (w, part) => Piece(w, part, worn.GetValueOrDefault(part)))
            .U32(looks.Fashion).U64(looks.FashionColour).U32(looks.FashionHair).U64(looks.HairColour).U16(role.Hair).U16(role.Face)
            .All(ItemMessages.Padded(role.State<GemSockets>().Of(EquipmentRules.RolePlaces), GemEntries),
                (w, socket) => w.U32(socket.Gem).U8((byte)socket.Part).U8((byte)socket.Index))
            .Text(server.SpouseOf(role)?.Name ?? "", Role.NameLength).U32(looks.DivineWeapon).Zeros(UnusedBytes)
            .All(ItemMessages.Padded(EquipmentRules.Parts.Order().Select(part => worn.GetValueOrDefault(part)?.Equipment), SharpeningEntries), Sharpening);
    }

    static void Piece(FrameWriter w, eEquipPart part, Goods? piece) =>
        ItemMessages.WritePublic(w, Outfits.PlaceOf(EquipmentRules.RolePlaces, part), piece ?? new(0, 0), worn: true);

    static void Sharpening(FrameWriter w, EquipmentRecord? record)
    {
        // A part without equipment still gets an entry, filled from a new record.
        record ??= new();
        w.U32(record.Sharpening).U8(record.Element).U32(record.UniqueAttribute).U32(record.UniqueValue).U32(0);
    }

    static ushort RidingStageOf(Role role) => role.State<Stable>() is { IsOpen: true } stable ? (ushort)stable.Stage : (ushort)0;
}
