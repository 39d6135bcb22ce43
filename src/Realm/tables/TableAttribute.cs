namespace Realm;

/// <summary>
/// Marks a record as the row of a table. Its parameters are the columns that the feature reads. Their names are those of the
/// table, except for capitals and "_". A column whose parameter has no default value must be filled in every row.
/// <c>build/Check</c> reads all such tables.
/// <code>
/// [Table("Shop")]
/// sealed record ShopRow(int Id, uint ItemId, [Column("ResourceNum")] int Price, int TimeLimit = 0);
/// </code>
/// A cell can be a text, a number, a bool, an enum, <see cref="Goods"/> ("item,count"), a <see cref="GridCell"/>,
/// or an array, separated by "," or "|".
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
sealed class TableAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>Gives the name that a parameter's column has in the table. If the name contains "#", the columns numbered from 1 make an array.</summary>
[AttributeUsage(AttributeTargets.Parameter)]
sealed class ColumnAttribute(string name) : Attribute
{
    public string Name => name;
}
