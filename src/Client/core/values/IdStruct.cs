namespace Qinglan;

/// <summary>An id with up to three numbers, mostly an item and its count.</summary>
sealed class IdStruct(int id = 0, int value = 0, int value2 = 0, int value3 = 0)
{
    public int Id = id, Value = value, Value2 = value2, Value3 = value3;
}
