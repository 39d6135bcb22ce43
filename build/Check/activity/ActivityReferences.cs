/*
 * Lists the cells of the activity tables that must name a row of Item, NPC or richang, and hands
 * them to the base class TableReferences through one property.
 */
namespace Check;

sealed class ActivityReferences : TableReferences
{
    /// <summary>
    /// Columns that share a table and a group size stand in one string, separated by spaces.
    /// duobaoduihuan needs two entries, as Spend has groups of 2 and ItemID has none.
    /// </summary>
    protected override Reference[] References =>
    [
        .. Items("duobaoduihuan", "ItemID"),
        .. Items("Convoy", "Item1 AwardID1 AwardID2 AwardID3"),
        .. Items("seven_day_award", "award_item", of: 2),
        .. Items("new_role_award", "award_item", of: 2),
        .. Items("level_award", "award_item", of: 2),
        .. Items("power_award", "award_item", of: 2),
        .. Items("online_reward", "award_item", of: 2),
        .. Items("richanghuoyue", "Award", of: 2),
        .. Items("duobaoduihuan", "Spend", of: 2),
        .. Items("month_award", "award_item", of: 3),
        .. Items("leijiqiandao_award", "award_item", of: 3),
        .. Items("sevenday", "Award", of: 3),
        .. Items("richang", "Award", of: 3),
        .. Items("richang", "VictoryAward FailAward", of: 3),
        .. Items("QuestionAward", "ItemID1 ItemID2"),
        new("huodongzhouli", "week", "richang"),
        new("Convoy", "StarNpc", "NPC"),
        new("Convoy", "FinishNpc", "NPC"),
    ];
}
