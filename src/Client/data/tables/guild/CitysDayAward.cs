using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The five cities that guilds can take, and what holding one gives every day.</summary>
sealed class ReadCitysDayAward() : TableReader<CitysDayAward>(columns)
{
    static readonly Columns<CitysDayAward> columns = new()
    {
        { "DayReward", SetRewards },
    };

    public CitysDayAward getStorageReward(int key) => RowOrNew(key);

    /// <summary>Reads the daily awards: "item,count,bound|item,count,bound".</summary>
    static void SetRewards(CitysDayAward row, string text)
    {
        row.DayRewards = [];
        foreach (string reward in Texts(text, '|'))
        {
            if (Texts(reward) is [var item, var count, var bind, ..]) row.DayRewards.Add(new(Int(item), Int(count), Int(bind)));
            else Log.Error("DayReward少配置一个参量");
        }
    }
}

/// <summary>How the rulers of the cities look: rows 0 to 4 are the owners, rows 5 to 9 the elders of the same cities.</summary>
sealed class CityModel() : TableReader<CitysDayAward>(owners)
{
    const int cities = 5;

    static readonly Columns<CitysDayAward> owners = new()
    {
        { "manHead", (city, text) => city.manHead = text },
        { "manHair", (city, text) => city.manHair = text },
        { "manBody", (city, text) => city.manBody = text },
        { "womanHead", (city, text) => city.womanHead = text },
        { "womanHair", (city, text) => city.womanHair = text },
        { "womanBody", (city, text) => city.womanBody = text },
        { "Anim_man1", (city, text) => city.Anim_man1 = text },
        { "Anim_man2", (city, text) => city.Anim_man2 = text },
        { "Anim_woman1", (city, text) => city.Anim_woman1 = text },
        { "rAnim_woman2", (city, text) => city.Anim_woman2 = text },
    };

    static readonly Columns<CitysDayAward> elders = new()
    {
        { "manHead", (city, text) => city.manHead_ZL = text },
        { "manHair", (city, text) => city.manHair_ZL = text },
        { "manBody", (city, text) => city.manBody_ZL = text },
        { "womanHead", (city, text) => city.womanHead_ZL = text },
        { "womanHair", (city, text) => city.womanHair_ZL = text },
        { "womanBody", (city, text) => city.womanBody_ZL = text },
        { "Anim_man1", (city, text) => city.Anim_man1_ZL = text },
        { "Anim_man2", (city, text) => city.Anim_man2_ZL = text },
        { "Anim_woman1", (city, text) => city.Anim_woman1_ZL = text },
        { "rAnim_woman2", (city, text) => city.Anim_woman2_ZL = text },
    };

    readonly ReadCitysDayAward awards = ConfigDataManager.GetInstance().getCitydaysAward();

    public override Type[] Needs => [typeof(ReadCitysDayAward)];

    public override void appendAttribute(int key, string name, string value) =>
        (key < cities ? owners : elders).Line(name)?.Invoke(awards.getStorageReward(key % cities), value);
}

/// <summary>A city, its awards, and its owners as the server names them.</summary>
sealed class CitysDayAward
{
    public int ID = -1;
    /// <summary>The city's map.</summary>
    public int Scene = -1;
    public string Name = "", Picture = "";
    /// <summary>The lines of a text, separated by "|".</summary>
    public string Dec_1 = "", Dec_2 = "";
    public List<DayReward> DayRewards = [];

    public string manHead = "", manHair = "", manBody = "", womanHead = "", womanHair = "", womanBody = "",
        Anim_man1 = "", Anim_man2 = "", Anim_woman1 = "", Anim_woman2 = "";
    public string manHead_ZL = "", manHair_ZL = "", manBody_ZL = "", womanHead_ZL = "", womanHair_ZL = "", womanBody_ZL = "",
        Anim_man1_ZL = "", Anim_man2_ZL = "", Anim_woman1_ZL = "", Anim_woman2_ZL = "";

    public string guildname = "", ownername = "", ownermateName = "", genderelderName1 = "", genderelderName2 = "";
    /// <summary>The sex of the owner and of the elders: 1 for a man.</summary>
    public uint ownersex, genderelderSex1 = 1, genderelderSex2 = 1;
    /// <summary>The state of the daily award and of the award for the occupation: 1 can be claimed, 2 has been claimed since the last message of the
    /// server.</summary>
    public uint dailyReward, successReward;
}

record struct DayReward(int itemId, int itemNum, int bind);
