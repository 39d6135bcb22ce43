/*
 * Lists the cells that hold the ID of a map or an NPC, for the inherited check to look up in those
 * tables.
 */
namespace Check;

sealed class SceneReferences : TableReferences
{
    /// <summary>
    /// A column is listed only where its table has it, so that several spellings can be tried on
    /// each table.
    /// </summary>
    protected override Reference[] References =>
    [
        new("WorldMap", "ID", "Map"),
        new("MapTips", "ID", "Map"),
        .. from n in Enumerable.Range(1, 6)
           from way in ((string Column, string To)[])[($"transferPoint{n}", "Map"), ($"transferPos{n}", "NPC")]
           where GameTables.Table("Map").Has(way.Column)
           select new Reference("Map", way.Column, way.To),
        .. from table in GameTables.Names
           from column in new[] { "MapID", "mapID", "mapid", "map_ID" }
           where GameTables.Table(table).Has(column)
           select new Reference(table, column, "Map"),
    ];
}
