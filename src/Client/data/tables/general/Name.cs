/*
 * Turns a table of name parts into a NamesVo: each column has an action that splits its text into
 * an array. The reader hands the hashtable of RandomNameManager to its base class and offers no
 * lookup of its own.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The parts of random role names, all in one row with ID 0.</summary>
sealed class DataReadName() : TableReader<NamesVo>(columns, RandomNameManager.GetInstance().NamesHashtable)
{
    static readonly Columns<NamesVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "FamilyName", (row, text) => row.FamilyNames = Texts(text) },
        { "MidNameMale", (row, text) => row.MidNameMales = Texts(text) },
        { "LastNameMale", (row, text) => row.LastNameMales = Texts(text) },
        { "MidNameFemale", (row, text) => row.MidNameFemales = Texts(text) },
        { "LastNameFemale", (row, text) => row.LastNameFemales = Texts(text) },
    };
}

sealed class NamesVo
{
    public int id;
    /// <summary>
    /// The arrays start empty and not null, so code that draws a random index must allow for a
    /// length of 0.
    /// </summary>
    public string[] FamilyNames = [], MidNameMales = [], LastNameMales = [], MidNameFemales = [], LastNameFemales = [];
}
