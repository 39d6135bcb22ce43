namespace Qinglan;

enum GuildLogType { eGuildLogBuild = 1, eGuildLogMember, eGuildLogFight }

enum GuildApplyAgree { NOT_AGREE, AGREE }

/// <summary>A member of the guild, or an applicant.</summary>
sealed class GuildMemberVo : IComparable<GuildMemberVo>
{
    public uint Id { get; set; }
    public string Name { get; set; } = "";
    public int Level { get; set; }
    public CHARACTER_CAREER Career { get; set; }
    public eUseSex Sex { get; set; }
    public int Power { get; set; }
    public int VipLevel { get; set; }
    public GuildOffice Office { get; set; }
    /// <summary>The contribution that the member has not spent yet.</summary>
    public int TotalContribution { get; set; }
    public int AllContribution { get; set; }
    public bool IsOnline { get; set; }
    /// <summary>The server time of the member's last logout; 0 while he is online, or if it is unknown.</summary>
    public uint LastOutLine { get; set; }

    public static GuildMemberVo ReadMember(ref FrameReader r)
    {
        var member = ReadRole(ref r);
        r.Skip(sizeof(uint));
        (member.TotalContribution, member.AllContribution, member.Office) = (r.I32(), r.I32(), (GuildOffice)r.I16());
        (member.IsOnline, member.Power, member.LastOutLine) = (r.I16() != 0, r.I32(), r.U32());
        return member;
    }

    public static GuildMemberVo ReadApplicant(ref FrameReader r)
    {
        var applicant = ReadRole(ref r);
        applicant.Power = r.I32();
        return applicant;
    }

    /// <summary>Sorts the members: first those who are online, then by contribution, office and level.</summary>
    public int CompareTo(GuildMemberVo? other) => other is null ? -1
        : (other.IsOnline, other.TotalContribution, Office, other.Level).CompareTo((IsOnline, TotalContribution, other.Office, Level));

    /// <summary>Converts the member into the record that the lists of friends and of invitations use.</summary>
    public FriendVo ToContact() =>
        new() { RoleId = (int)Id, Name = Name, Level = Level, Career = Career, Sex = Sex, Fighter = Power, IsOnline = IsOnline };

    static GuildMemberVo ReadRole(ref FrameReader r) => new()
    {
        Id = r.U32(), Name = r.Text(Global.NameLength), Level = r.I16(), Career = (CHARACTER_CAREER)r.I16(), Sex = (eUseSex)r.U8(),
    };
}

sealed class GuildLogVo
{
    /// <summary>The row of the line's text in the table of log texts.</summary>
    public int Id { get; set; }
    public string name1 { get; set; } = "";
    public string name2 { get; set; } = "";
    public DateTime Time { get; set; }
    /// <summary>The text of the line. It is empty until the line is shown for the first time.</summary>
    public string Log { get; set; } = "";

    public static GuildLogVo Read(ref FrameReader r) =>
        new() { Id = r.I32(), name1 = r.Text(Global.NameLength), name2 = r.Text(Global.NameLength), Time = Global.GetCreatTime(r.U32()) };

    public string GetLog()
    {
        if (Log.Length > 0) return Log;
        var row = ConfigDataManager.GetInstance().GetGuildLogConig().GetGuildLogData(Id);
        return Log = row.index switch { 0 => row.Log, 1 or 2 => ViewHelper.Format(row.Log, name1, name2), _ => "" };
    }

    /// <summary>The age of the line in years, months, days, hours or minutes: the largest unit in which the two dates differ.</summary>
    public override string ToString()
    {
        var (key, age) = Age(Time, Global.getServetDatime());
        return ViewHelper.FormatLanguage(key, age);
    }

    public static (string Key, int Age) Age(DateTime then, DateTime now) =>
        now.Year != then.Year ? ("guild_time_year", now.Year - then.Year)
        : now.Month != then.Month ? ("guild_time_month", now.Month - then.Month)
        : now.Day != then.Day ? ("guild_time_day", now.Day - then.Day)
        : now.Hour != then.Hour ? ("guild_time_hour", now.Hour - then.Hour)
        : ("guild_time_minute", Math.Max(now.Minute - then.Minute, 1));
}

/// <summary>One of the guild's three logs.</summary>
sealed class GuildLogBook
{
    /// <summary>The lines of the log, the newest first.</summary>
    public List<GuildLogVo> List { get; } = [];
    public bool alreadyAsked { get; set; }

    public void Clear()
    {
        List.Clear();
        alreadyAsked = false;
    }
}

static class GuildTexts
{
    /// <summary>Cuts a text to a width. A character outside ASCII counts as two.</summary>
    public static string CutToWidth(string text, int width)
    {
        int used = 0;
        return string.Concat(text.TakeWhile(sign => (used += char.IsAscii(sign) ? 1 : 2) <= width));
    }

    public static string Presence(GuildMemberVo member, uint now) =>
        member.IsOnline ? "当前在线" : member.LastOutLine == 0 ? "--" : (now - Math.Min(member.LastOutLine, now)) switch
        {
            < 7200 => "小于1小时",
            < 10800 => "1小时前",
            < 21600 => "2小时前",
            < 90000 => "5小时前",
            < 176400 => "1天前",
            < 262800 => "2天前",
            _ => "3天前",
        };

    /// <summary>Writes a text into the label at this path, which starts from the given node.</summary>
    public static void SetLabel(this Node node, string path, object? value) => node.Get<Label>(path).Text = $"{value}";

    public static void SetPicture(this Node node, string path, string? icon, string folder = "") =>
        node.Get<Image>(path).Texture = SourceManager.Instance.getTextByIconName(icon, folder);
}
