namespace Qinglan;

/// <summary>A map as the raids see it.</summary>
sealed class MapVo
{
    public uint mapID;
    public string gateName = "", gateIcon = "";
    public bool isHard;
}
