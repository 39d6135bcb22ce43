namespace Qinglan;

// Scripts can take the thing over before it stands on the map.
partial class LoadMMOObjects
{
    public void AddHomeMapBuffObj(NetBuffVo buff) => BuffManager.Instance.spawnBuffNetElse(buff, null);
}
