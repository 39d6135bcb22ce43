/*
 * Reads CommonSourcesPath rows, giving the base reader the PathData of CommonSourcesPathManager as
 * their dictionary; the column map converts only the ID.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Paths of templates that many features share.</summary>
sealed class DataReadCommonSourcesPath() :
    TableReader<CommonSourcesPath>(columns, CommonSourcesPathManager.GetInstance().PathData)
{
    static readonly Columns<CommonSourcesPath> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
    };
}

sealed class CommonSourcesPath
{
    public int id;
    public string path = "";
}
