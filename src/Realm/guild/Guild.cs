namespace Realm;

/// <summary>The offices of a guild. A smaller number is a higher office.</summary>
enum Office : byte { None, Leader, Deputy, Statesman, Elite, Member }

/// <summary>The events that a guild's log notes, each with the ID of its text. The first digit says which of the logs holds the line, the third how
/// many names the text takes.</summary>
enum GuildEvent
{
    Founded = 10101,
    LevelRaised = 10102,
    NoticeChanged = 10103,
    Donated = 10201,
    Joined = 20101,
    Left = 20102,
    Removed = 20201,
    Appointed = 20202,
    Refused = 20203,
    WarWon = 30101,
    WarLost = 30102,
    CityTaken = 30103,
    Escorted = 30104,
    BossSummoned = 30201,
    BossKilled = 30202,
    ExpeditionOpened = 30203,
    ExpeditionWon = 30204,
}

sealed record GuildLogLine(GuildEvent Event, string First, string Second, uint Time)
{
    public int Log => (int)Event / 10000;
}

sealed class GuildMember
{
    public uint Role { get; init; }
    public Office Office { get; set; } = Office.Member;
    /// <summary>All the contribution that the member has earned in this guild, spent or not.</summary>
    public int Contributed { get; set; }
    public uint LastSeen { get; set; }
}

sealed class Guild
{
    public uint Id { get; init; }
    public string Name { get; init; } = "";
    public int Level { get; set; } = 1;
    public int Treasury { get; set; }
    /// <summary>All the wealth that has ever come into the guild's treasury.</summary>
    public int Earned { get; set; }
    public string Notice { get; set; } = "";
    public bool AcceptsAll { get; set; }
    public List<GuildMember> Members { get; } = [];
    public List<uint> Applicants { get; } = [];
    /// <summary>The guild's log, the oldest line first.</summary>
    public List<GuildLogLine> Log { get; } = [];
    public GuildStock Stock { get; init; } = new();
    public GuildBeast Beast { get; init; } = new();
    /// <summary>The IDs of the expeditions that the guild has opened.</summary>
    public HashSet<int> Expeditions { get; } = [];
    /// <summary>The open expeditions that a member has entered already. They close at midnight.</summary>
    public HashSet<int> EnteredExpeditions { get; } = [];

    public uint LeaderId => Members.Find(member => member.Office == Office.Leader)?.Role ?? 0;

    public GuildMember? Member(uint role) => Members.Find(member => member.Role == role);
    public Office OfficeOf(Role role) => Member(role.Id)?.Office ?? Office.None;
}

[Saved("guilds")]
sealed class GuildRegister : IKeepsIds, IKnowsRoles
{
    public List<Guild> Guilds { get; } = [];
    public bool HasResidentGuilds { get; set; }

    public IEnumerable<(string, ulong)> KeptIds() => Guilds.Select(guild => ("guild", (ulong)guild.Id));

    /// <summary>Makes the guilds agree with the roles: a role that its guild does not list, or whose guild is gone, may join another one.</summary>
    public void Match(IReadOnlyCollection<Role> roles, IReadOnlySet<uint> unread)
    {
        var guildOf = roles.ToDictionary(role => role.Id, role => role.Looks.Guild);
        foreach (var guild in Guilds)
            guild.Members.RemoveAll(member => !unread.Contains(member.Role) && guildOf.GetValueOrDefault(member.Role) != guild.Id);
        Guilds.RemoveAll(guild => guild.Members.Count == 0);
        foreach (var guild in Guilds.Where(guild => guild.LeaderId == 0)) guild.Members.MinBy(member => member.Office)!.Office = Office.Leader;
        foreach (var role in roles.Where(role => role.Looks.Guild != 0))
        {
            var guild = Guilds.Find(guild => guild.Id == role.Looks.Guild && guild.Member(role.Id) is not null);
            (role.Looks.Guild, role.Looks.GuildName, role.Looks.GuildOffice) =
                guild is null ? (0, "", (byte)Office.None) : (guild.Id, guild.Name, (byte)guild.OfficeOf(role));
        }
    }
}

/// <param name="Small">Currency and amount of a small donation. The yield of a donation is contribution for the member and wealth for the
/// guild.</param>
[Table("GongHuiBase")]
sealed record GuildLevelRow(
    [Column("MemberNum")] int Seats,
    [Column("UpCostCon")] int RaiseCost,
    [Column("ContributeLv1")] int[] Small,
    [Column("ContributeLv2")] int[] Medium,
    [Column("ContributeLv3")] int[] Large,
    [Column("ContributeLv1_reward")] int[] SmallYield,
    [Column("ContributeLv2_reward")] int[] MediumYield,
    [Column("ContributeLv3_reward")] int[] LargeYield);

/// <summary>What an office allows its holder. The row's ID is the number of the office.</summary>
/// <param name="Seats">How many members can hold the office; 0 for any number.</param>
[Table("GongHuiOfficer")]
sealed record GuildOfficeRow(
    string Name,
    [Column("CheckApply")] bool DecidesApplications,
    [Column("NoticeModify")] bool WritesNotice,
    [Column("OfficerModify")] int[] Appoints,
    [Column("GongHuiLeave")] bool Removes,
    [Column("CentreUp")] bool RaisesLevel,
    [Column("EventBossTime_set")] bool Commands,
    int Seats = 0);

static class GuildRefusal
{
    public const Result BadName = (Result)(-99999774), NameLength = (Result)(-99999773), HasGuild = (Result)(-99999771), NameTaken = (Result)(-99999770),
        HasApplied = (Result)(-99999769), NoGuild = (Result)(-99999768), Full = (Result)(-99999767),
        TooManyApplicants = (Result)(-99999766), OfficeTooLow = (Result)(-99999765), InGuild = (Result)(-99999764),
        LeaderStays = (Result)(-99999761), LowContribution = (Result)(-99999760), NotSoldYet = (Result)(-99999759),
        SpentForToday = (Result)(-99999758), SkillKnown = (Result)(-99999757), NoSuchSkill = (Result)(-99999756),
        LowPoints = (Result)(-99999324), StockChanged = (Result)ResultCodes.GuildStoreChanged, OnlyLeaderCleans = (Result)(-99999318);

    public const Result NoSuchGuild = (Result)(-99993300), NoSuchMember = (Result)(-99993301), OfficeFull = (Result)(-99993302),
        LowTreasury = (Result)(-99993303), LowGuildLevel = (Result)(-99993304), NothingToClean = (Result)(-99993305),
        StockFull = (Result)(-99993306), NotAccepted = (Result)(-99993307), NotSummoned = (Result)(-99993308),
        AlreadySummoned = (Result)(-99993309), NotWonYet = (Result)(-99993310), DoneForToday = (Result)(-99993311),
        LowVigour = (Result)(-99993313), NotLearned = (Result)(-99993314),
        OnlyInWar = (Result)(-99993315), DrumSounds = (Result)(-99993316), OtherHasGuild = (Result)(-99993317),
        TaskRunning = (Result)(-99993318), DoneForWeek = (Result)(-99993319), OtherTooLow = (Result)(-99993320),
        NobodyLeft = (Result)(-99993321);
}
