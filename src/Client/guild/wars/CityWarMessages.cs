/*
 * Holds the requests and server messages of the war for the city. A request writes its fields in
 * the order of the protocol; a server message takes its fields from the frame in Read and puts
 * them to use in Apply. Most results land in CityWarManager, above all in its CurCastellanVo, and
 * only then is a message or event sent, because the views draw from that shared state. S2C_450
 * instead fills an entry of the configuration data, and WarScriptMessages handles what arrives as
 * script messages.
 */
using static Qinglan.Global;
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>
/// This request and the four after it override no Write, so they add no fields of their own.
/// </summary>
sealed class GCCityBattleBidReq() : ClientRequest(eC2GType.C2G_GCCityBattleBidReq);
sealed class GCQueryCityBattleInfo() : ClientRequest(eC2GType.C2G_GCQueryCityBattleInfo);
sealed class GCQueryCityInfo() : ClientRequest(eC2GType.C2G_GCQueryCityInfo);
sealed class GCCityHistoryReq() : ClientRequest(eC2GType.C2G_GCCityHistoryReq);
sealed class GCGetCityWarAward() : ClientRequest(eC2GType.C2G_GetCityWarAward);

sealed class GCAskCityWarWorShip(bool isUseDiamond) : ClientRequest(eC2GType.C2G_GCWorshipCityOwner)
{
    protected override void Write(FrameWriter w) => w.Bool(isUseDiamond);
}

/// <param name="roleID">The role on which the edict is used; 0 for the imperial edict, which needs none.</param>
sealed class GCUseSpecialDroit(EDroitType type, int roleID) : ClientRequest(eC2GType.C2G_GCUseSpecialDroit)
{
    /// <summary>
    /// The edict travels as its number in EDroitType, so reordering that enum would change the
    /// protocol: eDT_JIYA goes out as 5.
    /// </summary>
    protected override void Write(FrameWriter w) => w.U8((byte)type).I32(roleID);
}

/// <summary>Claims an award of a city.</summary>
sealed class C2S_441(int cityId, int type) : ClientRequest(eC2GType.c2s_441)
{
    /// <summary>
    /// The values for type, which is written after the city's number.
    /// </summary>
    public const int Daily = 0, Occupation = 1;

    protected override void Write(FrameWriter w) => w.I32(cityId).I32(type);
}

abstract class CityWarMessage : ServerMessage
{
    /// <summary>
    /// Both properties look up the current object at each use, so once GSNotifyCityOwnerDetailInfo
    /// has replaced the castellan, later messages write to the new one.
    /// </summary>
    protected static CityWarManager War => CityWarManager.Instance;
    protected static CastellanVo Lord => War.CurCastellanVo;
}

[ServerMessage(eG2CType.GS_NotifyCityBattleBidInfo)]
sealed class GSNotifyCityBattleBidInfo : CityWarMessage
{
    string owner = "";
    List<GuildBid> bids = [];

    /// <summary>
    /// C# evaluates the tuple and the arguments from left to right, which gives the order of the
    /// frame: the owner's name, a byte with the count, then the bids.
    /// </summary>
    protected override void Read(ref FrameReader r) =>
        (owner, bids) = (r.Text(NameLength), r.List(r.U8(), (ref r) => new GuildBid(r.I32(), r.Text(NameLength), r.Text(NameLength))));

    protected override void Apply()
    {
        // Only the guild's name changes here. It is set before the message goes out, because
        // RefreshBidList shows the owner as well as the bids.
        Lord.guildName = owner;
        War.ContestList = bids;
        Gate.Send(MSG_BID_LIST_UPDATE);
    }
}

[ServerMessage(eG2CType.GS_NotifyCityBattleScoreRank)]
sealed class GSNotifyCityBattleScoreRank : CityWarMessage
{
    List<WarGrade> guilds = [], people = [];

    protected override void Read(ref FrameReader r)
    {
        // Both counts stand before both lists, so they have to be read together. A person's row
        // has no chairman and is one name shorter than a guild's.
        int guildCount = r.I32(), personCount = r.I32();
        guilds = r.List(guildCount, (ref r) => new WarGrade(r.I32(), r.Text(NameLength), r.Text(NameLength), r.I32()));
        people = r.List(personCount, (ref r) => new WarGrade(r.I32(), r.Text(NameLength), "", r.I32()));
    }

    protected override void Apply()
    {
        // Drops rows without an ID and splits off the guild that holds the city, so that it leads
        // the list while the others keep their order: A, B, C with B as holder becomes B, A, C. A
        // row without a name never counts as the holder, even when the city has none.
        var defends = guilds.Where(guild => guild.ID > 0).ToLookup(guild => guild.Name.Length > 0 && guild.Name == Lord.guildName);
        War.GuildGradeList = [.. defends[true].Reverse(), .. defends[false]];
        War.PersonalGradeList = people.FindAll(person => person.ID > 0);
        Gate.Send(MSG_MAIN_UPDATE_SCOREBOARD);
        EDispatcher.GetInstance().OnUpdateCityWarList();
    }
}

[ServerMessage(eG2CType.GS_GSNotifyCityOwner)]
sealed class GSNotifyCityOwner : CityWarMessage
{
    string guild = "", name = "";

    protected override void Read(ref FrameReader r) => (guild, name) = (r.Text(NameLength), r.Text(NameLength));

    /// <summary>
    /// Changes the two names in place; the lord's ID and his other data stay until
    /// GSNotifyCityOwnerDetailInfo arrives.
    /// </summary>
    protected override void Apply()
    {
        Lord.guildName = guild;
        Lord.name = name;
    }
}

[ServerMessage(eG2CType.GS_GSNotifyCityBattleInfo)]
sealed class GSNotifyCityBattleInfo : CityWarMessage
{
    /// <summary>
    /// The frame carries no count for the flags; their number is fixed and equals that of the
    /// values in FlagType.
    /// </summary>
    const int Flags = 3;

    List<WarFlag> flags = [];

    protected override void Read(ref FrameReader r)
    {
        // Passes over a number of four bytes and a name, which are not used, to reach the first
        // flag.
        r.Skip(sizeof(uint) + NameLength);
        flags = r.List(Flags, (ref r) => new WarFlag((FlagType)r.U8(), r.I32(), r.Text(NameLength)));
    }

    protected override void Apply() => War.SetFlags(flags);
}

[ServerMessage(eG2CType.GS_GSNotifyCityBattleEnd)]
sealed class GSNotifyCityBattleEnd : CityWarMessage
{
    const int BestGuilds = 4;

    int score;

    protected override void Read(ref FrameReader r)
    {
        score = r.I32();
        // Passes over four entries, each of a name and two numbers of four bytes: 32 bytes and
        // four names in all.
        r.Skip(BestGuilds * (sizeof(uint) + NameLength + sizeof(uint)));
    }

    protected override void Apply() => War.myScore = score;
}

[ServerMessage(eG2CType.GS_GSNotifyCityOwnerDetailInfo)]
sealed class GSNotifyCityOwnerDetailInfo : CityWarMessage
{
    CastellanVo lord = null!;

    /// <summary>
    /// An object initializer runs in the order in which it is written, so the order of these
    /// assignments is the order of the frame. Sorting or grouping them would put values into the
    /// wrong properties.
    /// </summary>
    protected override void Read(ref FrameReader r) => lord = new()
    {
        guildID = r.I32(), occupyTime = r.I32(),
        huangquanTime = r.U32(), tianenTime = r.U32(), shemianTime = r.U32(), jinyanTime = r.U32(), jiyaTime = r.U32(),
        guildName = r.Text(NameLength), ID = r.I32(), name = r.Text(NameLength), Lv = r.U8(), career = (CHARACTER_CAREER)r.U8(), sex = r.U8(),
        coatID = r.U32(), weaponID = r.U32(), fashionID = r.U32(), wingLv = r.U8(), mountLv = r.U8(),
        hairID = r.U32(), CreatHairId = r.U16(), CreatfaceId = r.U16(), curUsedTitleKuangID = r.U32(), curUsedTitleID = r.U32(),
        worShipDayCount = r.U16(), bWorShipDay = r.Bool(),
    };

    protected override void Apply()
    {
        // This frame does not tell whether the award can be claimed; GSNotifyCityWarAward does.
        // The flag is therefore taken over from the old object, which has to happen before the
        // next line replaces it, or it would fall back to false.
        lord.canGetAward = Lord.canGetAward;
        War.CurCastellanVo = lord;
        // The castellan's figure and the views are refreshed after the replacement, so that they
        // find the new lord.
        NPCManager.Instance.RefreshCastellan();
        Gate.Send(MSG_REFRESH_CITY_INFO);
    }
}

[ServerMessage(eG2CType.GS_GSNotifyBidSucc)]
sealed class GSNotifyBidSucc : ServerMessage
{
    protected override void Apply()
    {
        ViewHelper.DisplayMessageLanguage("siege_signed_up");
        // The success can arrive when no view is there to update; then the player only gets the
        // notice.
        if (CityWarView._Instance is { Exists: true } view) view.RefrashGuildMoney();
    }
}

[ServerMessage(eG2CType.GS_GSNotifyCityOccuptyHistory)]
sealed class GSNotifyCityOccuptyHistory : CityWarMessage
{
    List<CityHistoryOwner> owners = [];

    protected override void Read(ref FrameReader r) => owners = r.List(r.U8(), (ref r) =>
        new CityHistoryOwner((CHARACTER_CAREER)r.U8(), r.Text(NameLength), r.Text(NameLength), r.I32(), r.U32(), r.U32()));

    /// <summary>
    /// The list is stored before the event is raised, because CityWarView redraws its page from
    /// HistoryOwnerList when it hears it.
    /// </summary>
    protected override void Apply()
    {
        War.HistoryOwnerList = owners;
        EDispatcher.GetInstance().UpdateCityWarHistory();
    }
}

[ServerMessage(eG2CType.G2C_NotifyCityWarAward)]
sealed class GSNotifyCityWarAward : CityWarMessage
{
    byte state;

    protected override void Read(ref FrameReader r) => state = r.U8();
    /// <summary>
    /// Only 1 means that the award can be claimed; any other state counts as no.
    /// </summary>
    protected override void Apply() => Lord.canGetAward = state == 1;
}

[ServerMessage(eG2CType.G2C_GSNotifyWarShipInfo)]
sealed class GSNotifyWarShipInfo : CityWarMessage
{
    int days;
    bool today;

    protected override void Read(ref FrameReader r) => (days, today) = (r.U16(), r.Bool());

    /// <summary>
    /// Both values are stored before the two messages go out; the first message also carries
    /// whether the player has worshipped today.
    /// </summary>
    protected override void Apply()
    {
        Lord.worShipDayCount = days;
        Lord.bWorShipDay = today;
        Gate.Send(MSG_UPDATWARADOR_INFO, today);
        Gate.Send(MSG_CITYWAR_SHOWINFO);
    }
}

[ServerMessage(eG2CType.GC_GSNotifyDroit)]
sealed class GSNotifyDroit : ServerMessage
{
    EDroitType type;
    int result;

    protected override void Read(ref FrameReader r) => (type, result) = ((EDroitType)r.U8(), r.I32());
    protected override void Apply() => KingPowerView.ResultDroit(type, result);
}

/// <summary>Tells the player that the castellan has used an edict on him.</summary>
[ServerMessage(eG2CType.GS_GSNotifyDroitTarget)]
sealed class GSNotifyDroitTarget : ServerMessage
{
    EDroitType type;

    protected override void Read(ref FrameReader r) => type = (EDroitType)r.U8();

    protected override void Apply()
    {
        // Only pardon and arrest are announced to the target; any other edict gives null and shows
        // no box.
        string? notice = type switch
        {
            EDroitType.eDT_SHEMIAN => "您已被王城城主赦免！",
            EDroitType.eDT_JIYA => "你坏事做尽，被王城城主下令缉押！",
            _ => null,
        };
        if (notice is not null) UIManager.Instance.ShowMessageBox(notice, null, null, 0, "提示", "确定", "取消");
    }
}

/// <summary>Reports who holds a city. The server numbers the royal city as the last one, while the client's table has it first.</summary>
[ServerMessage(eG2CType.s2c_450)]
sealed class S2C_450 : ServerMessage
{
    const int Royal = 4, Names = 5;

    int number;
    List<string> names = [];
    byte ownerSex, firstSex, secondSex, daily, occupation;

    protected override void Read(ref FrameReader r)
    {
        (number, names) = (r.U8(), r.List(Names, (ref r) => r.Text(NameLength)));
        // Five single bytes follow the five names, and they must be read in this order.
        ownerSex = r.U8();
        firstSex = r.U8();
        secondSex = r.U8();
        daily = r.U8();
        occupation = r.U8();
    }

    /// <summary>
    /// The entry of the configuration data serves as the store for the city's state. The owner's
    /// name is assigned before his sex, because a city without an owner's name gets sex 1 whatever
    /// the byte says.
    /// </summary>
    protected override void Apply()
    {
        // Moves the royal city from the end to the front: 4 becomes 0, while 0 to 3 become 1 to 4.
        var city = ConfigDataManager.GetInstance().getCitydaysAward().getStorageReward(number == Royal ? 0 : number + 1);
        (city.guildname, city.ownername, city.ownermateName) = (names[0], names[1], names[2]);
        (city.genderelderName1, city.genderelderName2) = (names[3], names[4]);
        (city.ownersex, city.genderelderSex1, city.genderelderSex2) = (city.ownername == "" ? 1u : ownerSex, firstSex, secondSex);
        (city.dailyReward, city.successReward) = (daily, occupation);
    }
}

/// <summary>What the server tells of the war for the city and of the war of guilds.</summary>
sealed class WarScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All =>
    [
        new(ScriptType.TellOfferings, Offerings),
        new(ScriptType.OpenBalance, _ => CityWarManager.Instance.OpenBalanceView()),
        new(ScriptType.TellWarPoints, m => GuildWarManager.Instance.SetPoints((int)m.param2, (int)m.param3)),
        new(ScriptType.TellMerit, Merit),
    ];

    /// <summary>
    /// If the window's view is not found, the offerings are dropped. The numbers of the message
    /// become the list of prices and experience.
    /// </summary>
    static void Offerings(NotifyClientLuaMsg m) => UIManager.Instance.ViewOf<CityWarAdoreView>(CityWarAdoreView.Window)
        ?.ShowAdoreObj(new((int)m.param2, (int)m.param3, [.. m.Numbers()]));

    /// <summary>
    /// Without a character asset the merit is not kept, but the event is raised all the same.
    /// </summary>
    static void Merit(NotifyClientLuaMsg m)
    {
        CharacterPlayer.character_asset?.BattleAchievement = (int)m.param2;
        EDispatcher.GetInstance().OnPlayerAsset();
    }
}
