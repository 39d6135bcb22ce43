using Realm;
using Showcase;

namespace Bench;

/// <summary>
/// An ordinary player fights through the instances and contests automatically, at the lowest level that each admits and five levels above. For each
/// fight this prints how it ended, its minutes, the player's lowest and last health in percent, and his potions and defeats. The run fails if he wins
/// a contest less often than his opponents do.
/// </summary>
static partial class Instances
{
    const int Higher = 5, LastLevel = 100;
    const float Glance = 0.5f, BeforeHome = 12;

    /// <param name="Enter">Begins the fight, which the player enters soon afterwards. Before, he stands in the city with his mates.</param>
    sealed record Contest(string Name, int Level, Action<Playing> Enter)
    {
        /// <summary>How many residents fight on the player's side.</summary>
        public int Mates { get; init; }
        public string? Date { get; init; }
        public Action<Player>? With { get; init; }
        /// <summary>How many times the contest is fought, to count the player's victories.</summary>
        public int Times { get; init; } = 1;
        /// <summary>How many sides fight each other. The monsters are one of them.</summary>
        public int Sides { get; init; } = 2;
        /// <summary>What the player does when no monster is left.</summary>
        public Action<Playing>? Go { get; init; }
        /// <summary>How the fight has ended; null while it goes on. Needed where the instance itself goes on after the fight.</summary>
        public Func<PrivateInstance, Ending?> EndingOf { get; init; } = fight => fight.Ending;
        public float Longest { get; init; } = 1000;
        /// <summary>False for contests that nobody can win, where everybody only gets as far as he can.</summary>
        public bool HasVictory { get; init; } = true;
    }

    /// <param name="names">Parts of the names of contests. All contests are played if none is named.</param>
    public static int Print(string[] names)
    {
        List<string> unfair = [];
        Console.WriteLine($"{"",-22} level end        min least left potions falls");
        foreach (var contest in All().Where(one => names.Length == 0 || names.Any(one.Name.Contains)))
            foreach (int level in new[] { contest.Level, Math.Min(contest.Level + Higher, LastLevel) }.Distinct())
            {
                var (line, won) = Play(contest, level);
                Console.WriteLine($"{contest.Name,-22} {level,5} {line}");
                if (contest.HasVictory && contest.Sides * won < contest.Times) unfair.Add($"{contest.Name} at {level}");
            }
        if (unfair.Count > 0) Console.WriteLine($"Lost more often than won: {string.Join(", ", unfair)}");
        return unfair.Count > 0 ? 1 : 0;
    }

    static (string Line, int Won) Play(Contest contest, int level)
    {
        try
        {
            using var game = new Playing(new() { Lenient = true });
            game.Enter(OrdinaryPlayer.Of(level, contest.Date, with: contest.With));
            if (contest.Mates > 0)
            {
                game.Found().Press(Key.Escape);
                foreach (var mate in game.Server.Residents.Pick(contest.Mates, level, role => role.Level >= level)) game.OnRealm.Team!.Admit(mate);
            }
            return Fight(game, contest, level);
        }
        catch (Exception fault) when (fault is Trouble or InvalidOperationException or NullReferenceException)
        {
            return (fault.Message.ReplaceLineEndings(" "), 0);
        }
    }

    static (string Line, int Won) Fight(Playing game, Contest contest, int level)
    {
        var player = game.OnRealm;
        SettingManager.Instance._EatHpMedicineID = OrdinaryPlayer.Potion(level);
        var tally = new Tally();
        double seconds = 0;
        int won = 0;
        string end = "";
        for (int time = 0; time < contest.Times; time++)
        {
            contest.Enter(game);
            game.Await(() => player.Instance is PrivateInstance && Playing.IsInWorld, 60).Wait(1);
            var fight = (PrivateInstance)player.Instance!;
            fight = FightOut(game, contest, fight, tally);
            var ending = contest.EndingOf(fight);
            end = fight switch
            {
                SiegeField => game.Server.Cities.HolderOf(Cities.Capital) == player.Guild ? "Won" : "Lost",
                Match { Ending: not null } match => match.Winner == match.ContestantOf(player)?.Camp ? "Won" : "Lost",
                _ => $"{ending}",
            };
            if (end == "Won") won++;
            seconds += fight.SecondsPlayed;
            // After the fight the player's chest with the awards opens, and then he goes home.
            game.Wait(BeforeHome);
            fight.Close();
            game.Await(() => player.Instance is not PrivateInstance && Playing.IsInWorld).Wait(1);
        }
        return ($"{(contest.Times > 1 ? $"{won} of {contest.Times}" : end),-9} {seconds / 60 / contest.Times,5:0.0}"
            + $" {tally.Least,5} {tally.Left,4} {tally.Potions,7} {tally.Falls,5}", won);
    }

    /// <summary>The button by which the player begins to fight. Around the life trees there is no automatic fight, so he attacks by hand.</summary>
    static string ButtonOf(PrivateInstance fight) => fight switch
    {
        Duel => "handoperation",
        LifeTreeBattle => "Skill_Attack",
        _ => "Skill_Auto_Attack",
    };

    sealed class Tally
    {
        public int Least = 100, Left, Potions, Falls;
    }

    /// <summary>Plays until the fight ends. Returns the instance in which it has ended, as a siege has two maps.</summary>
    static PrivateInstance FightOut(Playing game, Contest contest, PrivateInstance fight, Tally tally)
    {
        var (player, stood) = (game.OnRealm, true);
        uint potion = SettingManager.Instance._EatHpMedicineID;
        int bottles = player.Role.Owns(potion);
        for (float spent = 0; contest.EndingOf(fight) is null && spent < contest.Longest; spent += Glance, game.Wait(Glance), Follow())
        {
            // Monsters may drop new potions meanwhile, so only losses are counted.
            tally.Potions += Math.Max(bottles - player.Role.Owns(potion), 0);
            bottles = player.Role.Owns(potion);
            // The wounds of a duel are known only to the client, so its numbers are read.
            var health = CharacterPlayer.character_property;
            tally.Left = (int)(100L * health.getHP() / Math.Max(health.getHPMax(), 1));
            tally.Least = Math.Min(tally.Least, tally.Left);
            if (stood && !player.Alive) tally.Falls++;
            stood = player.Alive;
            if (spent % 20 == 0) game.Unlock();
            // Closes the question whether the one who has killed the player shall be noted as his enemy.
            if (Playing.Find("ui_dialog") is not null) game.Press(Key.Escape);
            if (!stood && Playing.Find("Function/btnObj/Btn_GoCity") is { } home && Playing.CanTap(home)) game.Tap(home);
            else if (contest.Go is { } go && (fight is SiegeField || !fight.Monsters.Any())) go(game);
            else if (stood && !Global.AutoFight && (fight is not Duel || ArenaCoreControl.IsFighting)
                && Playing.Find(ButtonOf(fight)) is { } button && Playing.CanTap(button)) game.Tap(button);
        }
        return fight;

        void Follow() => fight = player.Instance as SiegeField ?? fight;
    }
}
