/*
 * Maps each row to a PetZhanLiVo by ID. The lookup goes through RowOrNew, whose result is not
 * nullable, so callers need no null check.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The strength that partners add.</summary>
sealed class DataReadPetZhanLi() : TableReader<PetZhanLiVo>(columns)
{
    static readonly Columns<PetZhanLiVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "Per", (row, text) => row.precence = Float(text) },
        { "Power", (row, text) => row.power = Int(text) },
    };

    public PetZhanLiVo getPetZhanLi(int key) => RowOrNew(key);
}

sealed class PetZhanLiVo
{
    public int id, power;
    public float precence;
}
