using System.Globalization;
using Realm;
using Rules;

namespace Check;

/// <summary>Some activities are counted by a number of their own. The list must promise as many runs, else the points of the last ones cannot be
/// earned, or nobody looks for them.</summary>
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
