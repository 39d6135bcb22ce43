namespace Qinglan;

/// <summary>Holds the tables of the homestead for now.</summary>
sealed partial class HomeSteadManager
{
    public static HomeSteadManager Instance => One<HomeSteadManager>.Instance;

    public Dictionary<int, HomeSteadEquipProduceVo> XmlEquipProduce { get; } = [];
}
