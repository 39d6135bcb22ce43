using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The activities with a schedule.</summary>
sealed class DataReadEvent() : TableReader<EventVo>(columns, EventManager.Instance.DictionaryEvent)
{
    static readonly Columns<EventVo> columns = new()
    {
        { "huodong_name", (row, text) => row.Name = text },
        { "huodong_icon", (row, text) => row.Icon = text },
        { "huodong_type", (row, text) => row.Type = (ActivityType)Int(text) },
        { "huodong_time", (row, text) => XmlHelper.CallTry(() => SplitStringByColon(text, row.Schedule)) },
        { "huodong_jiangli", (row, text) => row.Award = text },
    };

    readonly EventManager events = EventManager.Instance;

    public override string getRootNodeName() => "AIConfig";

    protected override void Other(EventVo row, string name, string value)
    {
        if (name == "ID") events.KeyList.Add(row.Id = Int(value));
        else base.Other(row, name, value);
    }

    /// <summary>Appends the entries of a schedule: "[*][*][*][1,3,5][20:00-21:00];[2018][5-6][*][*][10:00-12:00]" is open
    /// on three days of every week, and daily from May to June 2018.</summary>
    public static void SplitStringByColon(string pInputString, List<SActivityTime> kParseData)
    {
        foreach (string entry in Texts(pInputString, ';'))
        {
            var time = new SActivityTime();
            if (FormatActivityScheduleTime(entry, ref time) == 1) kParseData.Add(time);
        }
    }

    /// <summary>Reads "[year][month][day][weekday][time]". Empty groups and what stands outside of groups don't count.</summary>
    /// <returns>0 if the text is empty, else 1.</returns>
    public static int FormatActivityScheduleTime(string pActivityTime, ref SActivityTime kFormatedTime)
    {
        if (string.IsNullOrEmpty(pActivityTime)) return 0;
        int group = 0;
        foreach (string piece in Texts(pActivityTime, ']'))
        {
            if (piece.Length < 2 || piece[0] != '[') continue;
            string content = piece[1..];
            switch (group++)
            {
                case 0: ParseScheduleTimeCell(content, ref kFormatedTime.kYearUnit); break;
                case 1: ParseScheduleTimeCell(content, ref kFormatedTime.kMonthUnit); break;
                case 2: ParseScheduleTimeCell(content, ref kFormatedTime.kDayUnit); break;
                case 3: ParseScheduleTimeCell(content, ref kFormatedTime.kWeekUnit); break;
                case 4: ParseScheduleDayTime(content, ref kFormatedTime.kDayTime); break;
            }
        }
        return 1;
    }

    /// <summary>Reads one unit of a schedule: "*" for always, or numbers and ranges such as "1-3,7".</summary>
    public static void ParseScheduleTimeCell(string pContent, ref STimeUnit kTimeUnit)
    {
        if (pContent == "") return;
        kTimeUnit.bLoop = pContent == "*";
        if (kTimeUnit.bLoop) return;
        foreach (string cell in Texts(pContent))
        {
            bool range = cell.IndexOf('-') > 0;
            string[] bounds = range ? Texts(cell, '-') : [cell, cell];
            var duration = new STimeDuration(range, Number(bounds[0]), Number(bounds[1]));
            (kTimeUnit.kTimeCell ??= []).Add(duration);
        }
    }

    /// <summary>Reads the times of a day, such as "20:00-21:00".</summary>
    public static void ParseScheduleDayTime(string pDayTime, ref SDayTimeFormat kDayTime)
    {
        if (pDayTime == "") return;
        string[] bounds = Texts(pDayTime, '-');
        string[] begin = Texts(bounds[0], ':'), end = Texts(bounds[1], ':');
        kDayTime = new(Byte(begin[0]), Byte(begin[1]), Byte(end[0]), Byte(end[1]));
    }

    static ushort Number(string text) => checked((ushort)Int(text));
}

enum ActivityType { Dungeon = 1, Boss }

/// <summary>When an activity is open: the year, the month, the day, the weekday and the time of day must all fit.</summary>
struct SActivityTime
{
    public STimeUnit kYearUnit, kMonthUnit, kDayUnit, kWeekUnit;
    public SDayTimeFormat kDayTime;
}

struct STimeUnit
{
    /// <summary>True if every value fits.</summary>
    public bool bLoop;
    public List<STimeDuration>? kTimeCell;
}

record struct STimeDuration(bool bDuration, ushort u16Begin, ushort u16End);
record struct SDayTimeFormat(byte u8BeginHour, byte u8BeginMinute, byte u8EndHour, byte u8EndMinute);
