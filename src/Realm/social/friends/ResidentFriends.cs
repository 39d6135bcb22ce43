namespace Realm;

/// <summary>What residents do about friendships. They also react outside of the hours in which they are online.</summary>
static class ResidentFriends
{
    const double Pause = 3;
    const int ApplicationsOfDay = 2;

    static readonly Counter approached = Counter.Daily("friend.approached");

    /// <summary>Lets a resident decide on an application. Nothing happens if the role that was asked is not a resident.</summary>
    public static void Consider(Server server, Role asked, Role applicant) => Later(server, asked, () =>
    {
        if (!Resident.IsSociableRole(asked) || FriendRequests.Accept(server, asked, applicant) != Result.Answered)
            FriendRequests.Refuse(server, asked, applicant);
    });

    public static void ReturnStamina(Server server, Role receiver, Role giver) => Later(server, receiver, () =>
    {
        if (receiver.Contacts.StaminaFrom.Remove(giver.Id)) FriendGifts.Deliver(server, receiver, giver);
    });

    /// <summary>When a player looks for friends for the first time on a day, some residents apply to him in turn.</summary>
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
