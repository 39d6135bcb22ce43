namespace Realm;

/// <summary>The races of new players. Their numbers are those of their pages.</summary>
enum Race { Level = 3, Power, Pet, Pair }

sealed record RaceWinner(uint Role, string Name, ulong Pet = 0, uint PetKind = 0, string Partner = "");

[Saved("races")]
sealed class RaceState
{
    /// <summary>The winners of each race; empty until the races are judged.</summary>
    public Dictionary<Race, RaceWinner[]> Winners { get; } = [];
}

/// <summary>Each new role races the residents whom it can catch up with. The places are fixed when the role's fourth day begins.</summary>
static class Races
{
    const int RacingDays = 3, Places = 3, HighestRival = 40;

    public static bool AreJudged(Player player) => player.Role.State<RaceState>().Winners.Count > 0;

    public static RaceWinner? Placed(Player player, Race race, int position) =>
        (player.Role.State<RaceState>().Winners.GetValueOrDefault(race) ?? Standings(player, race)).ElementAtOrDefault(position);

    public static void JudgeIfDue(Player player)
    {
        if (AreJudged(player) || player.Server.Today < player.FirstDay.AddDays(RacingDays)) return;
        foreach (var race in Enum.GetValues<Race>()) player.Role.State<RaceState>().Winners[race] = Standings(player, race);
    }

    /// <summary>The leading places of a race. The player wins a tie.</summary>
    static RaceWinner[] Standings(Player player, Race race)
    {
        var own = Runner.Of(player.Server, player.Role, race);
        return
        [
            .. Rivals(player.Server, race).Prepend(own).OfType<Runner>().DistinctBy(runner => runner.First)
                .OrderByDescending(runner => runner.Score).Take(Places).Select(runner => runner.Winner),
        ];
    }

    /// <param name="Spouse">The role id of the husband or wife, only in the race of pairs.</param>
    sealed record Runner(long Score, RaceWinner Winner, uint Spouse = 0)
    {
        /// <summary>The role's entry in a race; null if it has nothing to race with, such as a pet.</summary>
        public static Runner? Of(Server server, Role role, Race race) => race switch
        {
            Race.Level => new(role.Level, new(role.Id, role.Name)),
            Race.Power => new(role.Power, new(role.Id, role.Name)),
            Race.Pet => role.State<PetState>().Pets.Select(pet => new Runner(pet.Score(server), new(role.Id, role.Name, pet.Id, pet.Kind)))
                .MaxBy(runner => runner.Score),
            _ => server.SpouseOf(role) is { } spouse
                ? new(role.FriendshipWith(spouse), new(role.Id, role.Name, Partner: spouse.Name), spouse.Id) : null,
        };

        /// <summary>The id under which a runner is counted. For a pair it is the lower of the two, so that the pair races only once.</summary>
        public uint First => Spouse == 0 ? Winner.Role : Math.Min(Winner.Role, Spouse);
    }

    /// <summary>The best residents of a race. They are one more than there are places, because the player's own pair may be among them.</summary>
    static Runner[] Rivals(Server server, Race race) => server.Service<KeptAnswers>().Get(race, () => (Runner[])
    [
        .. server.Residents.All.Where(role => race == Race.Pair || role.Level <= HighestRival).Select(role => Runner.Of(server, role, race))
            .OfType<Runner>().DistinctBy(runner => runner.First).OrderByDescending(runner => runner.Score).Take(Places + 1),
    ]);
}
