namespace Qinglan;

// Buffs that lie on the map pass through here, so that scripts can handle them before they are placed.
partial class LoadMMOObjects
{
    public void AddHomeMapBuffObj(NetBuffVo buff) => BuffManager.Instance.spawnBuffNetElse(buff, null);
}
