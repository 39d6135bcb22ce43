/*
 * Builds the messages about a role's own numbers, such as health, mana, experience and attributes,
 * for its own client or for those who see it. Info is the large one, which Player.Enter sends
 * between Entered and Change; the others are small updates. They read the player at the moment of
 * the call, so a caller changes the player first and builds the message afterwards, as Regenerate
 * does.
 */
using static Rules.eFighintPropertyCate;

namespace Realm;

static class RoleMessages
{
    /// <summary>All that a client must know of the role that it plays.</summary>
    public static FrameWriter Info(Player player)
    {
        // Needs a player with a client: the Session of a resident is null, and reading the account
        // would throw. Enter recomputes the attributes and restores health and mana before it
        // calls this, so the frame shows the values after both.
        var (role, looks) = (player.Role, player.Role.Looks);
        int[] attributes = role.Attributes();
        return new FrameWriter(eG2CType.G2C_RoleInfo)
            .U32(role.Id).I32(player.Session!.Account!.Id).I32(0 /* channel */).U32(1 /* server */)
            .Text(role.Name, Role.NameLength)
            .I32(role.Career).U8(role.Sex).U8(role.Camp).U16(role.Hair).U16(role.Face)
            .U32(looks.Coat).U32(looks.Leggings).U32(looks.Shoes).U32(looks.Necklace).U32(looks.Ring).U32(looks.Weapon)
            .Zeros(16)
            .U32(looks.Fashion).U32(looks.FashionHair).U64(looks.FashionColour).U64(looks.HairColour)
            .U32(role.Level).U64(role.Exp)
            .U32((uint)player.Hp).U32((uint)player.Mp)
            .All(attributes, (w, value) => w.I32(value))
            .I32(role.Bag.Size).U32(looks.Wing)
            .U32(looks.Guild).I32(role.Owns(eGoldType.gongxiandu))
            .U64(player.Retinue.Pet is { IsOut: true } pet ? pet.Key : 0).Zeros(8 /* the medicine of the pet */)
            .U32(role.Created)
            .U8((byte)role.State<Depot>().LastOpenPage).Bool(role.State<InnerArtsState>().ShowsAmbit)
            .U32(looks.ChatBubble).U32(looks.PortraitFrame).U32(looks.Portrait);
    }

    /// <summary>Sends the numbers that the client compares with later ones to show gains.</summary>
    [OnEnter]
    public static void TellNumbers(Player player)
    {
        // Send does nothing without a session, so for a resident this frame and the next are built
        // and dropped.
        player.Send(FightMessages.Values(player));
        player.Send(new FrameWriter(eG2CType.G2C_RoleExpChange).U64(player.Role.Exp));
        Energy.Tell(player);
    }

    public static FrameWriter Vitals(Player player) => new FrameWriter(eG2CType.G2C_RoleCurProperty).I32(player.Hp).I32(player.Mp);

    /// <summary>
    /// The gains come from the caller but the totals from the player, so the gains must be added
    /// before the call: 80 health and a gain of 12 are sent as 12 and 92.
    /// </summary>
    public static FrameWriter Recovered(Player player, int health, int mana) => new FrameWriter(eG2CType.G2C_NotifyRoleRecover)
        .U32(player.Role.Id).U16(Gain(health)).I32(player.Hp).U16(Gain(mana)).I32(player.Mp);

    public static FrameWriter Fights(Player player) =>
        new FrameWriter(eG2CType.GS_GCNotifyBattleState).U32(player.Role.Id).U8(player.Fights ? (byte)1 : (byte)0);

    /// <summary>Tells other players of a player's new level.</summary>
    public static FrameWriter LevelForOthers(Player player) => new FrameWriter(eG2CType.G2C_NotifyUpdatePlayerProperty)
        .U32(player.Role.Id).U16((ushort)player.Level).I32(player.Hp).I32(player.Mp).I32(player.Value(eFPC_MaxHP)).I32(player.Value(eFPC_MaxMP));

    public static FrameWriter AttributesForOthers(Player player) => new FrameWriter(eG2CType.s2c_906_GSNotifyOthersFightProperty).U32(player.Role.Id)
        .I32(player.Value(eFPC_MaxHP)).I32(player.Value(eFPC_MaxMP)).I32(player.Value(eFPC_AttackSpeed)).I32(player.Hp).I32(player.Mp);

    /// <summary>
    /// Fits a gain into its two bytes. A plain cast would turn 70000 into 4464; here it becomes
    /// 65535, and a negative amount becomes 0.
    /// </summary>
    static ushort Gain(int amount) => (ushort)Math.Clamp(amount, 0, ushort.MaxValue);
}
