namespace Realm;

static class FriendMessages
{
    public static FrameWriter List(Server server, Role role, FriendList kind)
    {
        var people = server.RolesOf(kind == FriendList.Friends ? role.Contacts.Friends.Keys : role.Contacts.Applicants);
        return new FrameWriter(eG2CType.GSNotifyFriendList).I32((int)kind).I32(people.Count)
            .All(people, (w, one) => Entry(w, server, one, role.FriendshipWith(one)));
    }

    public static FrameWriter NewFriend(Server server, Role role, Role friend) =>
        Entry(new(eG2CType.GSC_NotifyAddFriend), server, friend, role.FriendshipWith(friend));

    public static FrameWriter Application(Server server, Role applicant) => Entry(new(eG2CType.G2C_NotifyFriendApplyInfo), server, applicant, 0);

    /// <summary>The list of enemies or the black list.</summary>
    public static FrameWriter Relations(eG2CType message, Server server, IEnumerable<uint> roles)
    {
        var people = server.RolesOf(roles);
        return new FrameWriter(message).I32(people.Count).All(people, (w, one) => Entry(w, server, one));
    }

    public static FrameWriter Found(Server server, PlayerSearch kind, List<Role> people) =>
        new FrameWriter(eG2CType.GS_GSFriendRecommendRes).U8((byte)people.Count).U8((byte)kind).All(people, (w, one) => Entry(w, server, one));

    /// <param name="friendship">The points of friendship, which only the entries of friends and applicants contain.</param>
    public static FrameWriter Entry(FrameWriter w, Server server, Role one, int? friendship = null)
    {
        w.Text(one.Name, Role.NameLength).U32(one.Id).U16((ushort)one.Level).U32(server.PowerOf(one)).U8((byte)one.Career).U8(one.Sex);
        if (friendship is { } points) w.I32(points);
        return w.Bool(server.Roles.PlayerOf(one.Id) is not null).U32(one.Looks.PortraitFrame).U32(one.Looks.Portrait);
    }

    /// <summary>Returns the role's power. It is computed first if the role has not been online since the server was started.</summary>
    public static uint PowerOf(this Server server, Role role)
    {
        if (role.Power == 0) role.RecomputeAttributes(server);
        return role.Power;
    }
}
