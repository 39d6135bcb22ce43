namespace Realm;

/// <summary>The other roles that a role knows, by their IDs.</summary>
[Saved("friends")]
sealed class FriendState
{
    /// <summary>The role's friends with their points of friendship, which are the same on both sides.</summary>
    public Dictionary<uint, int> Friends { get; } = [];
    public List<uint> Applicants { get; } = [];
    public List<uint> Enemies { get; } = [];
    public List<uint> Ignored { get; } = [];
    /// <summary>The friends who have sent stamina that is not taken yet.</summary>
    public List<uint> StaminaFrom { get; } = [];
}

/// <summary>Strangers whose log-ins and log-outs a player is told: those he has asked about and those he has whispered with.</summary>
sealed class Acquaintances
{
    public HashSet<uint> Roles { get; } = [];
}

/// <summary>Begins, deepens and ends friendships, and tells both sides. Limits are checked by the methods that answer the requests.</summary>
static class Friendships
{
    public const Result NoSuchPlayer = (Result)(-99992200), NotAFriend = (Result)(-99992201), IsIgnored = (Result)(-99992202);
    const int HighestFriendship = 999_999;

    extension(Role role)
    {
        public FriendState Contacts => role.State<FriendState>();

        public bool IsFriendOf(Role other) => role.Contacts.Friends.ContainsKey(other.Id);
        public bool Ignores(Role other) => role.Contacts.Ignored.Contains(other.Id);

        /// <summary>The points of friendship with another role; 0 if the two are not friends.</summary>
        public int FriendshipWith(Role other) => role.Contacts.Friends.GetValueOrDefault(other.Id);
    }

    extension(Server server)
    {
        public void Befriend(Role one, Role other) => OnBothSides(server, one, other, (role, friend, online) =>
        {
            role.Contacts.Applicants.Remove(friend.Id);
            if (!role.Contacts.Friends.TryAdd(friend.Id, 0)) return;
            online?.Send(FriendMessages.NewFriend(server, role, friend));
            online?.Finish(Deed.Friend);
        });

        public void EndFriendship(Role one, Role other) => OnBothSides(server, one, other, (role, friend, online) =>
        {
            role.Contacts.StaminaFrom.Remove(friend.Id);
            if (role.Contacts.Friends.Remove(friend.Id)) online?.Send(new FrameWriter(eG2CType.G2C_NotifyDeleteFriendInfo).U32(friend.Id));
        });

        /// <summary>Adds points to the friendship of two roles. Nothing happens if they are not friends.</summary>
        public void AddFriendship(Role one, Role other, int points) => OnBothSides(server, one, other, (role, friend, online) =>
        {
            if (!role.IsFriendOf(friend)) return;
            int now = role.Contacts.Friends[friend.Id] = Math.Clamp(role.FriendshipWith(friend) + points, 0, HighestFriendship);
            online?.Send(new FrameWriter(eG2CType.G2C_NotifyUpdateFriendValue).U32(friend.Id).I32(now));
        });

        /// <summary>Returns the roles with these IDs, as far as they still exist.</summary>
        public List<Role> RolesOf(IEnumerable<uint> ids) => [.. ids.Select(server.Roles.Find).OfType<Role>()];
    }

    [OnEnter]
    public static void TellAll(Player player)
    {
        TellStatus(player, online: true);
        if (player.Resident is null) FriendRequests.TellLists(player);
    }

    [OnLeave]
    public static void TellLeaving(Player player) => TellStatus(player, online: false);

    [OnRoleDeleted]
    public static void Forget(Server server, Role role)
    {
        foreach (var other in server.Roles.All.Where(other => other != role).ToList())
        {
            if (other.IsFriendOf(role)) server.EndFriendship(other, role);
            var contacts = other.Contacts;
            foreach (var list in (List<uint>[])[contacts.Applicants, contacts.Enemies, contacts.Ignored]) list.Remove(role.Id);
        }
    }

    static void TellStatus(Player player, bool online)
    {
        var (role, players) = (player.Role, player.Server.Players);
        HashSet<uint> told =
        [
            .. role.Contacts.Friends.Keys, role.Mentorship.Master, .. role.Mentorship.Apprentices,
            .. players.Values.Where(other => other.Transient<Acquaintances>().Roles.Contains(role.Id)).Select(other => other.Role.Id),
        ];
        foreach (uint id in told)
            players.GetValueOrDefault(id)?.Send(new FrameWriter(eG2CType.G2C_NotifyRoleStatus).U32(role.Id).Bool(online));
    }

    static void OnBothSides(Server server, Role one, Role other, Action<Role, Role, Player?> change)
    {
        foreach (var (role, friend) in ((Role, Role)[])[(one, other), (other, one)])
        {
            var online = server.Roles.PlayerOf(role.Id);
            change(role, friend, online);
            if (online is not null) TeamFriendship.Refresh(online);
        }
    }
}
