namespace Qinglan;

/// <summary>Holds the tables of the homestead for now.</summary>
[NoHook]
sealed class HomeSteadManager
{
    public static HomeSteadManager Instance => One<HomeSteadManager>.Instance;

    public Dictionary<int, HomeBuildVo> XmlHomeBase { get; } = [];
    public Dictionary<int, HomeBuildVo> XmlHomeBuild { get; } = [];
    public Dictionary<int, HomePrescriptionVo> XmlHomePrescription { get; } = [];
    public Dictionary<int, HomeSteadEquipProduceVo> XmlEquipProduce { get; } = [];
    public Dictionary<int, HomeSteadFarmVo> XmlHomeFarm { get; } = [];
    public Dictionary<int, HomeSteadFarmCropVo> XmlHomeFarmCrop { get; } = [];

    /// <summary>The player leaves his home.</summary>
    public void destoryHomeSteadDatas() { }

    public void OpenEquipProduceWindow() => FastOpenManager.Open("ui_equipProduce");
    public void openWindowHomeHeChengWindow(int page) => FastOpenManager.Open("ui_hecheng");
}
