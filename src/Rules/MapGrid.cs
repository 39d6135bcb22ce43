using System.Globalization;
using System.Xml;

namespace Rules;

/// <summary>The content of a map's grid file: the map's size, its walkable cells, its lights, and the areas where players cannot fight each
/// other.</summary>
public sealed class MapGrid
{
    /// <summary>The known kinds of cells. Any other value stands for a blocked cell.</summary>
    public const int Free = 0, Shaded = 2, Wall = 3;
    public const int CellsPerTile = 4;
    const int LargestMap = 490;

    MapGrid(int across, int up, string version)
    {
        (Across, Up, Version) = (across, up, version);
        Cells = new int[up * CellsPerTile, across * CellsPerTile];
    }

    /// <summary>The map's size in tiles.</summary>
    public int Across { get; }
    public int Up { get; }
    public string Version { get; }
    /// <summary>The kind of each cell, by row and column from the lower left.</summary>
    public int[,] Cells { get; }
    public List<MapLight> Lights { get; } = [];
    /// <summary>The areas where players cannot fight each other.</summary>
    public List<CellArea> Safe { get; } = [];

    public bool Has(int x, int z) => x >= 0 && z >= 0 && x < Cells.GetLength(1) && z < Cells.GetLength(0);

    /// <summary>Whether a cell is free to walk on. Nobody can walk in column 0 and row 0, as messages use 0 for no place at all.</summary>
    public bool Walkable(int x, int z) => x > 0 && z > 0 && Has(x, z) && Cells[z, x] is Free or Shaded;

    /// <summary>Reads a grid file. Elements that are damaged or lie outside the map are skipped.</summary>
    /// <exception cref="InvalidDataException">The file does not contain a map.</exception>
    public static MapGrid Read(Stream file)
    {
        try
        {
            using var xml = XmlReader.Create(file);
            xml.MoveToContent();
            if (Number(xml, "CountX") is not (> 0 and <= LargestMap and var across) || Number(xml, "CountY") is not (> 0 and <= LargestMap and var up))
                throw new InvalidDataException("The grid has no size");
            var grid = new MapGrid(across, up, xml.GetAttribute("Version") ?? "");
            while (xml.Read())
                if (xml.NodeType == XmlNodeType.Element) grid.Add(xml);
            return grid;
        }
        catch (XmlException e)
        {
            throw new InvalidDataException(e.Message, e);
        }
    }

    void Add(XmlReader xml)
    {
        switch (xml.Name)
        {
            case "Obstacle" when Number(xml, "GridX") is { } x && Number(xml, "GridY") is { } z && Number(xml, "ObsType") is { } kind:
                if (Has(x, z)) Cells[z, x] = kind;
                break;
            case "Effect" when Number(xml, "Id") is { } id && Number(xml, "GridX") is { } x && Number(xml, "GridY") is { } z:
                Lights.Add(new(id, xml.GetAttribute("Name") ?? "", x, z));
                break;
            case "Region" when Number(xml, "Mask") == 1 && Number(xml, "SGridX") is { } x && Number(xml, "SGridY") is { } z
                && Number(xml, "EGridX") is { } toX && Number(xml, "EGridY") is { } toZ:
                Safe.Add(new(x, z, toX, toZ));
                break;
        }
    }

    static int? Number(XmlReader xml, string name) =>
        int.TryParse(xml.GetAttribute(name), NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : null;
}

/// <param name="Effect">The number of the light's effect among the shared resources.</param>
/// <param name="X">The light's place in pixels from the lower left corner, 256 to a tile. Z is given in the same way.</param>
public sealed record MapLight(int Effect, string Name, int X, int Z);

/// <summary>A rectangle of cells between two corners, both of which belong to it.</summary>
public readonly record struct CellArea(int X, int Z, int ToX, int ToZ)
{
    public bool Holds(int x, int z) => x >= X && x <= ToX && z >= Z && z <= ToZ;
}
