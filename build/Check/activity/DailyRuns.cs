using System.Globalization;
using Realm;
using Rules;

namespace Check;

/// <summary>Checks that the list of activities promises as many daily runs as an activity counts itself. Otherwise the player could not earn the
/// points for the last runs, or would not look for them.</summary>
sealed class DailyRuns : Rule
{
    static readonly (int Activity, int Runs)[] counted =
    [
        (TaskRules.DailyActivity, TaskRules.DailyTasks), (PetRules.DreamlandActivity, PetDreamland.TimesADay),
        (TreasureRules.Activity, TreasureRules.FreeDigs), (ArenaRules.Activity, ArenaRules.FreeChallenges),
        (GuildTreasury.Activity, GuildRules.DonationsOfDay), (ExorcismRules.Activity, ExorcismRules.MostPoints / ExorcismRules.PointsEach),
        (TowerRules.Activity, int.Parse(Trades.ById<SettingRow>()[TowerRules.FreeEntriesSetting].Value, CultureInfo.InvariantCulture)),
    ];

    public override void Check(Report report)
    {
        foreach (var (activity, runs) in counted)
            if (Trades.ById<ActivityRow>()[activity].Limit != runs) report.Add($"richang.xml: row {activity} needs the Num {runs}");
    }
}
