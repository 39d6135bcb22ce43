namespace Qinglan;

// The buildings and the crops of a homestead have the same parent node as the monsters.
partial class LoadMMOObjects
{
    public void AddHomeSteadBuildObj(NetHomeBuildVo building)
    {
        Init();
        HomeSteadManager.Instance.spawnHomeSteadBuildNetElse(building, newMMOObjs!);
    }

    public void AddHomeSteadFarmObj(NetHomeSteadCrop crop)
    {
        Init();
        HomeSteadManager.Instance.spawnCollectionNetElse(crop, newMMOObjs!);
    }
}
