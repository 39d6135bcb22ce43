using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Places in the arena. The game itself has no such table, but scripts may bring one.</summary>
sealed class DataArenaPos() : TableReader<ArenaPos>(columns)
{
    static readonly Columns<ArenaPos> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
    };

    public ArenaPos getArenaInfo(int key) => RowOrNew(key);
}

sealed class ArenaPos
{
    public int id;
    public Vector3 pos, rotate, scale;
    public float view;
}
