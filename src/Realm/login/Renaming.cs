namespace Realm;

/// <summary>A new name for a rename card. Strangers see it once the role has logged in again, as its client then does.</summary>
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
            TellAcquaintances(player.Server, player.Role);
        }
        player.Send(new FrameWriter(eG2CType.s2c_468).U8(isFree ? Renamed : Refused));
        return Result.Answered;
    }

    /// <summary>Their clients tell him apart by his name.</summary>
    static void TellAcquaintances(Server server, Role renamed)
    {
        foreach (var other in server.Players.Values)
        {
            var contacts = other.Role.Contacts;
            if (other.Role.IsFriendOf(renamed) || contacts.Enemies.Contains(renamed.Id) || contacts.Ignored.Contains(renamed.Id))
                FriendRequests.TellLists(other);
            if (other.Role.Mentorship.Master == renamed.Id || renamed.Mentorship.Master == other.Role.Id)
                other.Send(MentorMessages.Relations(server, other.Role));
        }
    }
}
