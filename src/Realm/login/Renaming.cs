namespace Realm;

/// <summary>Gives a role a new name for a rename card. Strangers see the new name once the role has logged in again, which its client does at
/// once.</summary>
static class Renaming
{
    const byte Renamed = 1, Refused = 2;

    [Answers(eC2GType.c2s_470)]
    public static Result Rename(Player player, ref FrameReader r)
    {
        string name = r.Text(Role.NameLength);
        var verdict = Names.CheckForRole(player.Server, name);
        if (verdict == Result.NameRefused) return verdict;
        bool isFree = verdict == Result.Done;
        if (isFree)
        {
            if (player.Pay(new Goods(RenamingRules.Card)) is { Refused: true } refusal) return refusal;
            player.Role.Name = name;
            TellAcquaintances(player);
        }
        player.Send(new FrameWriter(eG2CType.s2c_468).U8(isFree ? Renamed : Refused));
        return Result.Answered;
    }

    /// <summary>Tells the new name to the player's team and to all who are tied to him, such as friends, enemies, his master, his pupils and his
    /// spouse, because their clients hold his old name.</summary>
    static void TellAcquaintances(Player player)
    {
        var (server, renamed) = (player.Server, player.Role);
        foreach (var other in server.Players.Values)
        {
            var contacts = other.Role.Contacts;
            if (other.Role.IsFriendOf(renamed) || contacts.Enemies.Contains(renamed.Id) || contacts.Ignored.Contains(renamed.Id))
                FriendRequests.TellLists(other);
            var mentorship = other.Role.Mentorship;
            if (mentorship.Master == renamed.Id || renamed.Mentorship.Master == other.Role.Id || mentorship.Applications.ContainsKey(renamed.Id))
                Mentoring.Tell(other);
            if (other.Role.Looks.Spouse == renamed.Id) Marriages.Tell(other);
        }
        if (player.Team is { } team) team.Tell(() => TeamMessages.Joined(team.SeatOf(renamed.Id)!), but: player);
    }
}
