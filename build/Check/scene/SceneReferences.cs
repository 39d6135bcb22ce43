namespace Check;

sealed class SceneReferences : TableReferences
{
    protected override Reference[] References =>
    [
        new("WorldMap", "ID", "Map"),
        new("MapTips", "ID", "Map"),
        .. from n in Enumerable.Range(1, 6) select new Reference("Map", $"transferPoint{n}", "Map"),
        .. from n in Enumerable.Range(1, 5) select new Reference("Map", $"transferPos{n}", "NPC"),
        .. from table in GameTables.Names
           from column in new[] { "MapID", "mapID", "mapid", "map_ID" }
           select new Reference(table, column, "Map"),
    ];
}
