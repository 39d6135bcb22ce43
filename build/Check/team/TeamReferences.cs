/*
 * Covers a dailyID without a row in richang, which TeamTargets skips.
 */
namespace Check;

sealed class TeamReferences : TableReferences
{
    protected override Reference[] References =>
    [
        new("TeamPlatform", "dailyID", "richang"),
    ];
}
