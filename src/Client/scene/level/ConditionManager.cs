namespace Qinglan;

/// <summary>Judges who may enter a map, to be written: everybody for now.</summary>
sealed partial class ConditionManager
{
    public static ConditionManager Instance => One<ConditionManager>.Instance;

    public bool CheckByConditionFomulationId(int id) => true;
}
