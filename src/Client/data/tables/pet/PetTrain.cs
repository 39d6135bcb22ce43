using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The levels of the training of pets. The game itself has no such table, but scripts may bring one.</summary>
sealed class DataReadPetTrain() : TableReader<PetDataTrain>(columns)
{
    static readonly Columns<PetDataTrain> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
    };

    public PetDataTrain? getPetTrainByLevel(int level) => RowOrNull(level);
}

sealed class PetDataTrain
{
    public int id, train_Level, train_Exp, growth_Property, assigned_Property;
}
