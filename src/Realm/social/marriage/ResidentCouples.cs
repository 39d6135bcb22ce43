namespace Realm;

[Saved("resident couples")]
sealed class ResidentCoupleState
{
    public bool Founded { get; set; }
}

/// <summary>Marriages with residents. Some residents are married to each other. A resident who is a player's close friend proposes when the player
/// leads him to the matchmaker.</summary>
static class ResidentCouples
{
    public const int FriendshipToPropose = 1500;
    const int CheckSeconds = 5, MarriedOneIn = 4, AffectionPerLevel = 6;

    static readonly Counter courted = Counter.Daily("marriage.courted");

    [OnEnter]
    public static void Begin(Player player)
    {
        if (player.Resident is not null) return;
        Found(player.Server);
        player.Every(CheckSeconds, () => WakeSpouse(player));
        player.Every(CheckSeconds, () => Court(player));
    }

    /// <summary>Keeps a resident online while the player who is married to him plays, as the couple's daily activities need both.</summary>
    static void WakeSpouse(Player player)
    {
        var residents = player.Server.Residents;
        if (player.Server.SpouseOf(player.Role) is { } spouse && residents.All.Contains(spouse)) residents.Wake(spouse);
    }

    static void Found(Server server)
    {
        var state = server.State<ResidentCoupleState>();
        if (state.Founded) return;
        state.Founded = true;
        var grown = server.Residents.All.Where(role => role.Level >= MarriageRules.LeaderLevel).ToLookup(role => role.Sex);
        foreach (var (wife, husband) in grown[0].Zip(grown[1]).Where((_, index) => index % MarriedOneIn == 0))
        {
            (wife.Looks.Spouse, husband.Looks.Spouse) = (husband.Id, wife.Id);
            wife.State<MarriageState>().Affection = husband.State<MarriageState>().Affection = (int)husband.Level * AffectionPerLevel;
        }
    }

    static void Court(Player player)
    {
        if (player.PartnerBeside is not { Resident: not null } suitor || player.Counters.Has(courted)) return;
        if (player.Role.FriendshipWith(suitor.Role) < FriendshipToPropose || Weddings.AreBetrothed(player.Role, suitor.Role)) return;
        if (Weddings.Propose(suitor, player) == Result.Answered) player.Counters.Add(courted);
    }
}
