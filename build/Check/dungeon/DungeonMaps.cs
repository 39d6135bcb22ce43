/*
 * Picks the rows of Map that count as dungeons and tests each against Room and against the other
 * maps. Check builds both lookups first, then its local functions Cell and Need read and report
 * for the current row.
 */
using System.Xml.Linq;

namespace Check;

/// <summary>Checks what the windows expect of the maps that they list: gates, team dungeons and tales.</summary>
sealed class DungeonMaps : Rule
{
    const string TeamDungeon = "4", Tale = "6", NoPicture = "map_jade";

    public override void Check(Report report)
    {
        var withRooms = GameTables.Table("Room").Rows.Select(row => row.Cells.Attribute("MapID")?.Value).ToHashSet();
        var maps = GameTables.Table("Map").Rows.ToDictionary(row => long.Parse(row.Id), row => row.Cells);
        foreach (var (id, cells) in maps)
        {
            // A whichChapter cell alone makes a gate, whatever mapCate says.
            bool isGate = Cell("whichChapter") is not null;
            if (!isGate && Cell("mapCate") is not (TeamDungeon or Tale)) continue;
            Need(withRooms.Contains($"{id}"), "is listed among the dungeons by its kind, but has no rows in Room.xml");
            Need(Cell("mapicon1") != NoPicture, "is listed among the dungeons, but has no monster's figure in mapicon1");
            // Gates count up in tens: 200100030 needs a map 200100020. The two IDs named here
            // begin their series and need none.
            if (isGate) Need(id is 200100010 or 200200011 || maps.ContainsKey(id - 10), "is a gate without one before it");

            string? Cell(string column) => cells.Attribute(column)?.Value;

            void Need(bool holds, string fault)
            {
                if (!holds) report.Add($"Map.xml: row {id} {fault}");
            }
        }
    }
}
