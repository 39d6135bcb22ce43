using static Rules.eFighintPropertyCate;

namespace Realm;

/// <param name="Percent">By how many percent a player's attack and defence rise while such a friend is in his team.</param>
[Table("Zuduiadd")]
sealed record FriendshipGrade([Column("FriendDegree")] int From, [Column("level")] string Name, int Percent = 0);

/// <summary>Friends in one team: each is strengthened according to his closest friendship there, and hunting together deepens their
/// friendships.</summary>
static class TeamFriendship
{
    const int KillsOfDay = 100;

    static readonly eFighintPropertyCate[] raised = [eFPC_PAttackDL, eFPC_PAttackUL, eFPC_MAttackDL, eFPC_MAttackUL, eFPC_PDefense, eFPC_MDefense];
    static readonly Counter hunted = Counter.Daily("friend.hunted");

    sealed class Bonus
    {
        public int Percent;
    }

    /// <summary>Works out the player's bonus anew. This must be called when his team or one of his friendships has changed.</summary>
    public static void Refresh(Player player)
    {
        int closest = player.Team?.Members.Select(mate => player.Role.FriendshipWith(mate.Role)).DefaultIfEmpty().Max() ?? 0;
        var grade = player.Server.Rows<FriendshipGrade>().LastOrDefault(row => row.From <= closest);
        var bonus = player.Transient<Bonus>();
        if (bonus.Percent == (grade?.Percent ?? 0)) return;
        bonus.Percent = grade?.Percent ?? 0;
        player.UpdateAttributes();
        if (grade is { Percent: > 0 }) player.Tell($"好友并肩作战（{grade.Name}），攻击和防御提高{grade.Percent}%");
    }

    [AddsAttributes]
    public static void AddShare(Server server, Role role, AttributeSum sum)
    {
        if (server.Roles.PlayerOf(role.Id)?.Transient<Bonus>() is not { Percent: > 0 } bonus) return;
        foreach (var kind in raised) sum.AddPercent(kind, bonus.Percent);
    }

    [OnKill]
    public static void GrowCloser(Kill kill)
    {
        if (kill is not { Victim: Monster, Victor: { Team: not null } victor }) return;
        foreach (var mate in victor.MatesNearby.Where(mate => victor.Role.IsFriendOf(mate.Role)).ToList())
            if (victor.Counters.Add(hunted.For(mate.Role.Id)) <= KillsOfDay) kill.Server.AddFriendship(victor.Role, mate.Role, 1);
    }
}
