/*
 * Fills one row object per map from the text cells of a table, through a dictionary that pairs
 * each column name with a setter. Callers then fetch a row by its map ID with getWorldMapData.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Where each map stands on the world map.</summary>
sealed class DataReadWorldMap() : TableReader<worldMapData>(columns)
{
    static readonly Columns<worldMapData> columns = new()
    {
        { "ID", (row, text) => row.mapID = Int(text) },
        { "PosX", (row, text) => row.btnPos.X = Float(text) },
        { "PosY", (row, text) => row.btnPos.Y = Float(text) },
        { "Width", (row, text) => row.width = Int(text) },
        { "Height", (row, text) => row.height = Int(text) },
        { "SpriteName", (row, text) => row.spriteName = text },
        { "SpritePosX", (row, text) => row.spritePos.X = Float(text) },
        { "SpritePosY", (row, text) => row.spritePos.Y = Float(text) },
        { "SpriteWidth", (row, text) => row.spriteWidth = Int(text) },
        { "SpriteHeight", (row, text) => row.spriteHeight = Int(text) },
    };

    public worldMapData getWorldMapData(int key) => RowOrNew(key);
}

sealed class worldMapData
{
    public int mapID, width, height, spriteWidth, spriteHeight;
    /// <summary>
    /// These must stay fields: the setters write X and Y separately, straight into the struct held
    /// by the row, and a property would only hand out a copy.
    /// </summary>
    public Vector2 btnPos, spritePos;
    public string spriteName = "";
}
