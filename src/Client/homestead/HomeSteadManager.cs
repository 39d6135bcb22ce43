namespace Qinglan;

/// <summary>Holds the tables of the homestead for now.</summary>
sealed partial class HomeSteadManager
{
    public static HomeSteadManager Instance => One<HomeSteadManager>.Instance;

    public Dictionary<int, HomeBuildVo> XmlHomeBase { get; } = [];
    public Dictionary<int, HomeBuildVo> XmlHomeBuild { get; } = [];
    public Dictionary<int, HomePrescriptionVo> XmlHomePrescription { get; } = [];
    public Dictionary<int, HomeSteadFarmVo> XmlHomeFarm { get; } = [];
    public Dictionary<int, HomeSteadFarmCropVo> XmlHomeFarmCrop { get; } = [];

    /// <summary>The player leaves his home.</summary>
    [Unbuilt] public void destoryHomeSteadDatas() { }

    [Unbuilt] public void openWindowHomeHeChengWindow(int page) => FastOpenManager.Open("ui_homeSteadProduce");

    [Unbuilt] public void openHomeConsoleWindow() => FastOpenManager.Open("ui_home");
    [Unbuilt] public void PlantOnSelectedField(int crop) => FastOpenManager.TellNotOpen();

    // Called at the logout.
    [Unbuilt] public void ClearList() { }

    [Unbuilt] public bool isMyHome => false;
}
