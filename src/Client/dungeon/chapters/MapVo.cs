namespace Qinglan;

/// <summary>A map as the chapters see it.</summary>
sealed class MapVo
{
    public uint mapID;
    public string gateName = "", gateIcon = "";
    /// <summary>The key of its chapter; 0 for a map that is no gate.</summary>
    public int whichChapter;
    /// <summary>The quest that is being followed leads here.</summary>
    public bool isTaskGate;
    public bool isPass, canEnter, isHard;
    public int starNum;

    public int FormatStarNum => Math.Min(starNum, GateRules.MostStars);
    public MapDataItem Map => ConfigDataManager.GetInstance().getMapConfig().getMapData((int)mapID);
}

/// <summary>How a gate was passed.</summary>
/// <param name="mapID">The gate: its map without the last digit.</param>
/// <param name="easy">Stars in the normal mode, 0 if it was not passed so.</param>
/// <param name="normal">The same in the elite mode.</param>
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
