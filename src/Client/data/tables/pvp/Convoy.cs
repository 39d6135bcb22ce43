using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The escorts. The ID is level * 10 + kind of escort.</summary>
sealed class DataReadChargeDartConfig() : TableReader<ChargeDart>(columns)
{
    static readonly Columns<ChargeDart> columns = new()
    {
        { "Item1", (row, text) => row.itemId = Int(text) },
        { "Num1", (row, text) => row.itemNum = Int(text) },
        { "StarNpc", (row, text) => row.startNpc = Int(text) },
        { "AwardID1", (row, text) => row.awardId1 = Int(text) },
        { "AwardID2", (row, text) => row.awardId2 = Int(text) },
        { "AwardID3", (row, text) => row.awardId3 = Int(text) },
        { "resetneed", (row, text) => row.needyuanbao = Int(text) },
        { "Time", (row, text) => row.times = Int(text) },
        { "Time1", (row, text) => row.freeTimes = Int(text) },
        { "ResourceType1", (row, text) => row.resourceType1 = Int(text) },
        { "ResourceType2", (row, text) => row.resourceType2 = Int(text) },
        { "ID", SetId },
        { "Chance#", 1, 3, (row, n, text) => row.success![n - 1] = Int(text) },
        { "AwardNum1#", 1, 4, (row, n, text) => row.awardNum1![n - 1] = Int(text) },
        { "AwardNum2#", 1, 4, (row, n, text) => row.awardNum2![n - 1] = Int(text) },
        { "AwardNum3#", 1, 3, (row, n, text) => row.awardNum3![n - 1] = Int(text) },
        { "needAssetNum#", 1, 3, (row, n, text) => row.needAssetNum![n - 1] = Int(text) },
        { "FinishNpc", (row, text) => XmlHelper.CallTry(() => SetGoals(row, text)) },
        { "Doubletime1", SetDoubleTime },
        { "Doubletime2", (row, text) => row.doubleTime2 = DayTimes(text) },
    };

    /// <summary>The row of an escort. For an unknown escort, the row has no arrays.</summary>
    public ChargeDart getBagData(int key) => RowOrNew(key);

    protected override void Added(ChargeDart row)
    {
        row.success = new int[3];
        row.finishNpcArr = new int[4];
        row.awardNum1 = new int[4];
        row.awardNum2 = new int[4];
        row.awardNum3 = new int[4];
        row.needAssetNum = new int[3];
    }

    static void SetId(ChargeDart row, string text)
    {
        int id = Int(text);
        row.level = id / 10;
        row.fairytype = (FairyType)(id % 10);
    }

    static void SetGoals(ChargeDart row, string text)
    {
        int i = 0;
        foreach (string npc in Texts(text).Take(row.finishNpcArr!.Length)) row.finishNpcArr[i++] = Int(npc);
    }

    static void SetDoubleTime(ChargeDart row, string text)
    {
        row.doubleTime1 = DayTimes(text);
        row.canFairyTime = text.Replace(',', '~');
    }

    /// <summary>Reads times such as "12:00,14:30" as seconds of the day.</summary>
    static int[] DayTimes(string text)
    {
        var times = new int[2];
        int i = 0;
        foreach (string time in Texts(text))
        {
            string[] pieces = Texts(time, ':');
            times[i++] = Int(pieces[0]) * 3600 + Int(pieces[1]) * 60;
        }
        return times;
    }
}

sealed class ChargeDart
{
    public int level, resourceType3, itemId, itemNum, startNpc, awardId1, awardId2, awardId3, needyuanbao, times,
        freeTimes, needAssetTypeId, resourceType1, resourceType2;
    public FairyType fairytype;
    /// <summary>The chance in percent that a refresh improves an escort, for each grade of the escort.</summary>
    public int[]? success;
    public int[]? finishNpcArr, awardNum1, awardNum2, awardNum3, needAssetNum;
    /// <summary>The times of day, from and to, at which the awards count double.</summary>
    public int[]? doubleTime1, doubleTime2;
    /// <summary>For scripts: the first period of the day in which the awards count double, as a text.</summary>
    public string canFairyTime = "";
}

enum FairyType { FT_NONE, FT_PERSON, FT_TEAM, FT_GUILD }
