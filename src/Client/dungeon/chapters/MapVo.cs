namespace Qinglan;

/// <summary>A map as the chapters show it, with the player's progress.</summary>
sealed class MapVo
{
    public uint mapID;
    public string gateName = "", gateIcon = "";
    /// <summary>The ID of the chapter that holds the map; 0 for a map that is no gate.</summary>
    public int whichChapter;
    /// <summary>For scripts: set if the quest that the player follows leads to this map when he opens the chapters.</summary>
    public bool isTaskGate;
    public bool isPass, canEnter, isHard;
    public int starNum;

    public int FormatStarNum => Math.Min(starNum, GateRules.MostStars);
    public MapDataItem Map => ConfigDataManager.GetInstance().getMapConfig().getMapData((int)mapID);
}

/// <summary>The record of a gate that the player has passed.</summary>
/// <param name="mapID">The ID of the gate, which is the ID of its map without the last digit.</param>
/// <param name="easy">The stars in the normal mode: 0 before the first pass, and 4 at the last gate of a chapter whose award is taken.</param>
/// <param name="normal">The same for the elite mode.</param>
readonly record struct sPassMap(uint mapID, byte easy, byte normal)
{
    public static sPassMap Read(ref FrameReader r)
    {
        const int thirdModeAndTimes = 13;
        var record = new sPassMap(r.U32(), r.U8(), r.U8());
        r.Skip(thirdModeAndTimes);
        return record;
    }
}

[ServerMessage(eG2CType.G2C_NotifyRoleMapScheduleList)]
sealed class GSNotifyRoleMapScheduleList : ServerMessage
{
    List<sPassMap> records = [];

    protected override void Read(ref FrameReader r) => records = r.List((int)Math.Min(r.U32(), ushort.MaxValue), sPassMap.Read);
    protected override void Apply() => records.ForEach(record => RaidManager.Instance.PassMapHash[record.mapID] = record);
}
