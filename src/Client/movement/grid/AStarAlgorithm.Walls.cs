using System.Globalization;

namespace Qinglan;

// Walls that stand only while a certain monster of the map lives. The game's own maps have none.
partial class AStarAlgorithm
{
    const string WallFolder = "Conf/Data/MonsterGrid/";

    /// <summary>The cells of these walls on the present map.</summary>
    public readonly List<Global.MoveGrid> monsterWallGrids = [];

    /// <summary>Reads where the walls of a map stand, if it has any.</summary>
    public void ParseMonsterWallMapPathFile(int mapId)
    {
        if (ConfigDataManager.GetInstance().getMapConfig().getMapData(mapId).wallmonsterID is [var file, ..]) ParseMonsterWallMapPathFile(file);
        GenerateMonsterWallGrids();
    }

    /// <summary>Each line of the file names a column and a row; an empty line ends the list.</summary>
    public void ParseMonsterWallMapPathFile(string strFileName)
    {
        if (Pack.BuiltIn.Load<Text>(WallFolder + Path.GetFileName(strFileName)) is not { } file) return;
        foreach (var line in file.Content.AsSpan().EnumerateLines())
        {
            if (line.IsWhiteSpace()) return;
            int comma = line.IndexOf(',');
            if (comma < 0 || !int.TryParse(line[..comma], CultureInfo.InvariantCulture, out int x)
                || !int.TryParse(line[(comma + 1)..], CultureInfo.InvariantCulture, out int z))
                throw new FormatException($"{strFileName} tells no cell: {line}");
            monsterWallGrids.Add(new() { nIndexX = x, nIndexZ = z });
        }
    }

    /// <summary>Closes the walls if their monster is there already.</summary>
    public void GenerateMonsterWallGrids()
    {
        if (monsterWallGrids.Count > 0 && MonsterManager.Instance.GetMonsterByType((uint)MonsterManager.wallGridMonsterId).Count > 0)
            SetMonsterWallGrids(false);
    }

    /// <summary>Blocks the cell on which a barrier has appeared, or frees it again.</summary>
    public void Bar(Vector3 place, bool barred)
    {
        if (ConvertWorld2Indext(place) is var cell && grid.Has(cell) && KindOf(cell) is MapGrid.Free or MapGrid.Shaded) grid.Set(cell, !barred);
    }

    /// <param name="flag">Whether the cells of the walls can be walked on.</param>
    public void SetMonsterWallGrids(bool flag)
    {
        foreach (var wall in monsterWallGrids)
            if (ConvertXZCoord2OneCoord(wall.nIndexX, wall.nIndexZ) is var cell && grid.Has(cell)) grid.Set(cell, flag);
    }
}
