namespace Realm;

/// <summary>The residents' part in friendships. They answer also outside of their hours.</summary>
static class ResidentFriends
{
    const double Pause = 3;
    const int ApplicationsOfDay = 2;

    static readonly Counter approached = Counter.Daily("friend.approached");

    /// <summary>Nothing if he is no resident.</summary>
    public static void Consider(Server server, Role asked, Role applicant) => Later(server, asked, () =>
    {
        if (!Resident.IsSociableRole(asked) || FriendRequests.Accept(server, asked, applicant) != Result.Answered)
            FriendRequests.Refuse(server, asked, applicant);
    });

    public static void ReturnStamina(Server server, Role receiver, Role giver) => Later(server, receiver, () =>
    {
        if (receiver.Contacts.StaminaFrom.Remove(giver.Id)) FriendGifts.Deliver(server, receiver, giver);
    });

    /// <summary>When a player first looks for friends on a day, some ask him in turn.</summary>
    public static void Approach(Player player, IEnumerable<Player> strangers)
    {
        if (player.Counters.Add(approached) > 1) return;
        foreach (var one in strangers.Where(one => one.Resident is not null).Take(ApplicationsOfDay))
            player.Server.Timers.After(Pause, () => FriendRequests.Apply(one, player.Role));
    }

    static void Later(Server server, Role role, Action act)
    {
        if (server.Residents.All.Contains(role)) server.Timers.After(Pause, act);
    }
}
