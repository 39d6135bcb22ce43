namespace Qinglan;

enum FlagType { EFlagTypeMain, EFlagTypeVice0, EFlagTypeVice1 }

/// <summary>The castellan's edicts: the imperial one, grace, pardon, silence and arrest.</summary>
enum EDroitType { eDT_None, eDT_HUANGQUAN, eDT_TIANEN, eDT_SHEMIAN, eDT_JINYAN, eDT_JIYA }

/// <summary>The lord of the royal city. All times are Unix seconds. The time of an edict is that of its last use; 0 for never. A new lord takes over
/// these times, except that of the imperial edict, which is 0 again.</summary>
sealed class CastellanVo
{
    /// <summary>The role of the lord; 0 while the city has none.</summary>
    public int ID { get; set; }
    public int Lv { get; set; }
    public string name { get; set; } = "";
    public int guildID { get; set; }
    public string guildName { get; set; } = "";
    public int sex { get; set; }
    public bool canGetAward { get; set; }
    public CHARACTER_CAREER career { get; set; }
    public uint coatID { get; set; }
    public uint weaponID { get; set; }
    public uint fashionID { get; set; }
    public byte wingLv { get; set; }
    public uint hairID { get; set; }
    public ushort CreatHairId { get; set; }
    public ushort CreatfaceId { get; set; }
    public byte mountLv { get; set; }
    public int occupyTime { get; set; }
    public uint huangquanTime { get; set; }
    public uint tianenTime { get; set; }
    public uint shemianTime { get; set; }
    public uint jinyanTime { get; set; }
    public uint jiyaTime { get; set; }
    public uint curUsedTitleKuangID { get; set; }
    public uint curUsedTitleID { get; set; }
    /// <summary>On how many days in a row the player has worshipped, and whether he has done so today.</summary>
    public int worShipDayCount { get; set; }
    public bool bWorShipDay { get; set; }

    /// <summary>The look of the lord's figure, which is shown without wings.</summary>
    public HeroLook Look => new(career, sex)
    {
        Weapon = (int)weaponID, Coat = (int)coatID, Fashion = fashionID, FashionHair = hairID, Hair = CreatHairId, Face = CreatfaceId,
    };

    public HeroLook WingedLook => Look with { Wing = wingLv == 0 ? 0 : (uint)career * 1000 + wingLv };

    /// <summary>Whether the lord can use an edict: the imperial one only once, each of the others once a day.</summary>
    public bool IsKingPowerValid(EDroitType type) => type switch
    {
        EDroitType.eDT_HUANGQUAN => huangquanTime == 0,
        EDroitType.eDT_TIANEN => IsNotToday(tianenTime),
        EDroitType.eDT_SHEMIAN => IsNotToday(shemianTime),
        EDroitType.eDT_JINYAN => IsNotToday(jinyanTime),
        EDroitType.eDT_JIYA => IsNotToday(jiyaTime),
        _ => false,
    };

    static bool IsNotToday(uint time) => time == 0 || Global.GetCreatTime(time).Date != Global.getServetDatime().Date;
}

/// <summary>A guild that has signed up for the next war.</summary>
sealed record GuildBid(int ID, string GuildName, string Bankroll);

sealed record CityHistoryOwner(CHARACTER_CAREER ChairmanCareer, string ChairmanName, string GuildName, int OccupyTime, uint OccupyDays, uint GuildID)
{
    public string TimeString => Global.GetDataTime(OccupyTime);
}

/// <summary>The score of a guild or of a player. A player's score has no chairman.</summary>
sealed record WarGrade(int ID, string Name, string ChairManName, int Grade);

/// <param name="ownGuildID">The guild that holds the flag; 0 if none does.</param>
sealed record WarFlag(FlagType type, int ownGuildID, string ownGuildName);

/// <summary>The number of offerings that the player has made to the castellan today, and the daily limit.</summary>
/// <param name="AdoreValue">The prices of an offering in gold, diamonds and crystals, followed by the experience that each of them gives.</param>
sealed record AdoreInfo(int NowAdoreNumb, int AdoreNumbSum, List<int> AdoreValue);
