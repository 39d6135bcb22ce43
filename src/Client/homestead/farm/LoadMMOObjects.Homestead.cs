namespace Qinglan;

// The objects of a homestead stand where the monsters do.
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
