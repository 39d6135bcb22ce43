/*
 * Builds the frames that tell clients about teams: membership, leadership, looks, places,
 * applicants and the search for members. Each method starts a new FrameWriter with its message
 * type and appends the fields in a fixed order; nothing is sent or changed here. Callers pass the
 * result to Player.Send, or pass a lambda to Team.Tell, which builds a separate frame for each
 * recipient. Values are read at the moment of the call, so a caller must update the team first if
 * the message is to show the new state.
 */
using static Rules.eFighintPropertyCate;

namespace Realm;

static class TeamMessages
{
    public static FrameWriter Created(Team team) => new FrameWriter(eG2CType.G2C_NotifyCreateTeamResult).I32(0).U32(team.Id);

    /// <summary>
    /// The count includes members who are offline, and must equal the number of entries after it.
    /// The team needs at least one seat with its leader online, as Leader reads the first seat.
    /// </summary>
    public static FrameWriter Whole(Team team) => new FrameWriter(eG2CType.GSNotifyTeamInfo)
        .U32(team.Id).U32(team.Leader.Role.Id).U16((ushort)team.Seats.Count).All(team.Seats, (w, seat) => Member(w, seat));

    public static FrameWriter Joined(Seat seat) => Member(new(eG2CType.G2C_NotifyAddTeamMemberInfo), seat);

    /// <summary>
    /// Takes a role, as the member may be offline. Team.Unseat sends this before it removes the
    /// seat, so that the one who leaves hears it too.
    /// </summary>
    public static FrameWriter Left(Role role, bool expelled) => new FrameWriter(eG2CType.G2C_TeamQuitTeam).U32(role.Id).I32(expelled ? 1 : 0);

    public static FrameWriter NewLeader(Player before, Player now) =>
        new FrameWriter(eG2CType.G2C_TeamLeaderUpdate).U32(before.Role.Id).U32(now.Role.Id);

    /// <summary>
    /// The team is looked up by role at the time of the call. Once Unseat has removed that entry,
    /// the badge carries team 0 and false, which clears it.
    /// </summary>
    public static FrameWriter Badge(Player player) =>
        new FrameWriter(eG2CType.G2C_TeamShow).U32(player.Role.Id).U32(player.Team?.Id ?? 0).Bool(player.LeadsTeam);

    public static FrameWriter Online(Seat seat) =>
        new FrameWriter(eG2CType.G2C_TeamMemberChangeState).U32(seat.Role.Id).Bool(seat.Player is not null);

    public static FrameWriter Level(Player player) => new FrameWriter(eG2CType.GS_GCNotifyPetPointEX)
        .U32(player.Role.Id).U16((ushort)player.Level).I32(player.Hp).I32(player.Mp).I32(player.Value(eFPC_MaxHP)).I32(player.Value(eFPC_MaxMP));

    /// <summary>
    /// The part is an index into the array of Seat.WornBy, so 1 is the suit. Reordering that array
    /// changes what clients are told.
    /// </summary>
    public static FrameWriter Dressed(Role role, byte part, (uint Item, ulong Colour) worn) =>
        new FrameWriter(eG2CType.GSNotifyTeamDisplayInfo).U32(role.Id).U8(part).U32(worn.Item).U64(worn.Colour);

    /// <summary>Tells a player where another member is. Map 0 means that the two cannot meet, because they are on different maps or on different
    /// lines of one map.</summary>
    public static FrameWriter Whereabouts(Player player, Player other) => new FrameWriter(eG2CType.S2C_BEGIN_MAKE_MSG_CLASS_429)
        .U32(player.Role.Id).U32(player.Instance == other.Instance ? player.Role.Place.Map : 0)
        .U32(player.Instance?.SceneId ?? 0).I32(player.X).I32(player.Z);

    public static FrameWriter Invitation(Player from, Player to) => new FrameWriter(eG2CType.G2C_NotifyTeamTransInvite)
        .U32(to.Role.Id).U32(from.Role.Looks.Guild).U32(from.Role.Id).Text(from.Role.Name, Role.NameLength);

    public static FrameWriter Application(Player from) => new FrameWriter(eG2CType.G2C_NotifyTeamTransApple).U32(from.Role.Id);

    /// <summary>
    /// Hair is written here in 32 bits, but in 16 bits by Member, so the two tails cannot be
    /// merged.
    /// </summary>
    public static FrameWriter Applicants(Team team) => new FrameWriter(eG2CType.G2C_NotifyTeamAppleListRes)
        .U16((ushort)team.Applicants.Count).All(team.Applicants.Select(one => one.Role), (w, role) => Person(w, role)
            .U32(role.Looks.Weapon).U32(role.Looks.Coat).U32(role.Looks.Fashion).U32(role.Hair).U32(role.Looks.Wing).U32(role.Power));

    public static FrameWriter FollowState(Seat seat) =>
        new FrameWriter(eG2CType.GS_GCNotifyTeamFollowChangeState).U32(seat.Role.Id).Bool(seat.Follows);

    /// <summary>
    /// The count and the entries use the same filter and must stay alike. With five seats of which
    /// two follow, it writes 2 and then two pairs.
    /// </summary>
    public static FrameWriter FollowStates(Team team) => new FrameWriter(eG2CType.GS_GCNotifyTeamFollowAllState)
        .U8((byte)team.Seats.Count(seat => seat.Follows)).All(team.Seats.Where(seat => seat.Follows), (w, seat) => w.U32(seat.Role.Id).Bool(true));

    /// <summary>The list of the teams for an activity. In the list for all activities, each team also names its own.</summary>
    public static FrameWriter Listing(byte target, List<Team> teams) => new FrameWriter(eG2CType.G2C_GSPlatformTeamInfo)
        .U8(target).U8((byte)teams.Count).All(teams, (w, team) =>
        {
            w.U8((byte)team.Seats.Count).U32(team.Leader.Role.Id).All(team.Seats, (w, seat) => Person(w, seat.Role).U32(seat.Role.Power));
            // Written after the members of each team, and only if the requested target is 0.
            if (target == Matching.AnyTarget) w.U8(team.Target);
        });

    /// <param name="team">The ID of the team; 0 for a player who looks for a team alone.</param>
    public static FrameWriter MatchState(uint team, byte target, TeamWish? wish, bool matching) =>
        new FrameWriter(eG2CType.G2C_GSSetTeamAtuoMatchRes).U32(team).U8(target).U8(wish?.LowestLevel ?? 0).U8(wish?.HighestLevel ?? 0)
            .All(wish?.Careers ?? new bool[3], (w, wanted) => w.Bool(wanted)).Bool(matching).Bool(matching);

    /// <summary>
    /// The common start of each entry in Applicants, Listing and Member; a change here alters all
    /// of them.
    /// </summary>
    static FrameWriter Person(FrameWriter w, Role role) =>
        w.Text(role.Name, Role.NameLength).U32(role.Id).U16((ushort)role.Level).I32(role.Career).U8(role.Sex);

    static FrameWriter Member(FrameWriter w, Seat seat)
    {
        // Read from the role, which the seat keeps during an absence. Only the VIP level needs the
        // player, and is 0 while he is offline.
        var (role, looks) = (seat.Role, seat.Role.Looks);
        return Person(w, role).U32(looks.Weapon).U32(looks.Coat).U32(looks.Fashion).U32(looks.FashionHair).U32(looks.Wing)
            .U8((byte)(seat.Player?.Vip.Level ?? 0)).U32(role.Power).U16(role.Hair).U16(role.Face).U32(looks.PortraitFrame).U32(looks.Portrait)
            .U64(looks.FashionColour).U64(looks.HairColour).Bool(seat.Player is not null).Zeros(16);
    }
}
