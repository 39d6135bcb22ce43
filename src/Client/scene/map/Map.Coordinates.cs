namespace Qinglan;

// Four ways to tell a place: units of the world, pixels of the map, tiles from the top left and cells from the lower left.
partial class Map
{
    public void IndexToTile(int idx, out int tileX, out int tileY) => (tileY, tileX) = Math.DivRem(idx, TileW);

    /// <summary>The position of a tile in the list of tiles; 0 for a tile outside the map.</summary>
    public int TileToIndex(int tileX, int tileY) => HasTile(tileX, tileY) ? tileY * TileW + tileX : 0;

    /// <summary>Converts the column and row of a tile to the map's pixel at its lower left corner.</summary>
    public void TileToWorld(ref int x, ref int y) => (x, y) = (x * TILE_PIXEL_X, (TileH - y - 1) * TILE_PIXEL_Y);
    public void WorldToTile(ref int x, ref int y) => (x, y) = (x / TILE_PIXEL_X, TileH - y / TILE_PIXEL_Y - 1);
    public void WorldToCell(ref int x, ref int y) => (x, y) = (x / CELL_PIXEL_X, y / CELL_PIXEL_Y);
    public void CellToWorld(ref int x, ref int y) => (x, y) = (x * CELL_PIXEL_X, y * CELL_PIXEL_Y);

    public static int CellToWorldSingle(float f) => (int)(f * CELL_PIXEL_X);
    public static int UnitToWorld(float u) => (int)(u * UNIT_PIXELS);
    public static float WorldToUnit(int v) => v * (1f / UNIT_PIXELS);

    public bool HasTile(int tileX, int tileY) => tileX >= 0 && tileX < TileW && tileY >= 0 && tileY < TileH;
}
