namespace Realm;

/// <summary>Numbered as their pages.</summary>
enum Race { Level = 3, Power, Pet, Pair }

sealed record RaceWinner(uint Role, string Name, ulong Pet = 0, uint PetKind = 0, string Partner = "");

[Saved("races")]
sealed class RaceState
{
    /// <summary>The best of each race; empty until they are judged.</summary>
    public Dictionary<Race, RaceWinner[]> Winners { get; } = [];
}

/// <summary>Each new role races the residents whom he can catch up with. The places are fixed when his fourth day begins.</summary>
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

    /// <summary>The player wins a tie.</summary>
    static RaceWinner[] Standings(Player player, Race race)
    {
        var server = player.Server;
        var runners = server.Residents.All.Where(role => race == Race.Pair || role.Level <= HighestRival).Prepend(player.Role);
        var ranked = race switch
        {
            Race.Level => runners.OrderByDescending(role => role.Level).Select(role => new RaceWinner(role.Id, role.Name)),
            Race.Power => runners.OrderByDescending(role => role.Power).Select(role => new RaceWinner(role.Id, role.Name)),
            Race.Pet =>
                from role in runners
                from pet in role.State<PetState>().Pets.OrderByDescending(pet => pet.Score(server)).Take(1)
                orderby pet.Score(server) descending
                select new RaceWinner(role.Id, role.Name, pet.Id, pet.Kind),
            _ => Pairs(server, runners),
        };
        return [.. ranked.Take(Places)];
    }

    /// <summary>By their friendship. The player stands first in his pair.</summary>
    static IEnumerable<RaceWinner> Pairs(Server server, IEnumerable<Role> runners) =>
        from role in runners.Where(role => role.Looks.Spouse != 0).DistinctBy(role => Math.Min(role.Id, role.Looks.Spouse))
        let spouse = server.SpouseOf(role)
        where spouse is not null
        orderby role.FriendshipWith(spouse) descending
        select new RaceWinner(role.Id, role.Name, Partner: spouse.Name);
}
