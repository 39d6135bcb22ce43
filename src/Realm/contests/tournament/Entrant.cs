namespace Realm;

/// <summary>Fights between teams of three, or a race for damage between two players.</summary>
enum TournamentMode : byte { Teams, Race }

/// <summary>One player's way through a tournament. Every entrant fights three bouts for points. In the teams' tournament two victories lead on to a
/// semifinal and a final, and a player who has won all three bouts has a bye in the semifinal.</summary>
sealed class Entrant(TournamentMode mode)
{
    const int Qualifiers = 3, WinsToQualify = 2, RaceStart = 100, RaceWin = 20, RaceLoss = -10;

    /// <summary>The entrant's player, which is a new object after each log-in.</summary>
    public required Player Player { get; set; }

    public enum Stages { Qualifying, Bye, Semifinal, Final, Eliminated, Over }

    public Stages Stage { get; private set; }
    public int Wins { get; private set; }
    public int Fights { get; private set; }
    public int Points { get; private set; } = mode == TournamentMode.Race ? RaceStart : 0;
    /// <summary>The place that the entrant has reached for certain in the knock-out rounds: 4, 2 or 1; 0 before them.</summary>
    public int Place { get; private set; }
    public bool IsDone => Stage is Stages.Eliminated or Stages.Over;

    /// <summary>When the entrant is sent to his next bout; null until the lounge has greeted him.</summary>
    public double? DueAt { get; set; }
    public IReadOnlyList<Role> LastOpponents { get; set; } = [];
    /// <summary>True from the moment in which the entrant is called to a bout until its result.</summary>
    public bool IsCalled { get; set; }
    /// <summary>Whether the entrant has already given a team mate the time to join him for this bout.</summary>
    public bool HasWaited { get; set; }
    /// <summary>Whether the entrant has lost his last bout because his connection failed.</summary>
    public bool LeftBout { get; set; }
    /// <summary>When the entrant was last in the world.</summary>
    public double SeenAt { get; set; }
    /// <summary>The day on which the entrant has signed up.</summary>
    public DateOnly Day { get; init; }
    /// <summary>Whether the entrant has used up his entry of that day.</summary>
    public bool HasUsedEntry { get; set; }
    /// <summary>Whether a stronger player has waited in the lounge with the entrant.</summary>
    public bool HasSeenStronger { get; set; }

    public bool IsDue(double now) => this is { IsCalled: false, IsDone: false, Player.IsOnline: true } && DueAt <= now;

    /// <param name="teamPoints">The points that the result is worth in the teams' tournament.</param>
    public void Record(bool won, int teamPoints)
    {
        (Fights, Wins) = (Fights + 1, won ? Wins + 1 : Wins);
        Points += mode == TournamentMode.Teams ? teamPoints : won ? RaceWin : RaceLoss;
        if (Stage == Stages.Final && won) Points += TournamentRules.ChampionBonus;
        (Stage, Place) = Stage switch
        {
            Stages.Semifinal => won ? (Stages.Final, 2) : (Stages.Eliminated, 4),
            Stages.Final => (Stages.Over, won ? 1 : 2),
            _ when Fights < Qualifiers => (Stages.Qualifying, 0),
            _ when mode == TournamentMode.Race => (Stages.Over, 0),
            _ when Wins < WinsToQualify => (Stages.Eliminated, 0),
            _ => (Wins == Qualifiers ? Stages.Bye : Stages.Semifinal, 4),
        };
    }

    /// <summary>Ends a bye, which counts as much as a victory.</summary>
    public void EndBye(int points) => (Stage, Place, Points) = (Stages.Final, 2, Points + points);
}
