namespace Qinglan;

/// <summary>The player's standing in the arena. A place of 0 means that he has none.</summary>
sealed class ArenaInfo
{
    public uint currentRank, lastRank, continuousWin, currentHonor, totalHonor, honorLevel, remainChallengeNum, buyChallengNum, remainTime;
    /// <summary>True if there is no award for yesterday's place that the player can still take.</summary>
    public bool isReceiveed;

    public static ArenaInfo Read(ref FrameReader r) => new()
    {
        currentRank = r.U32(), lastRank = r.U32(), continuousWin = r.U32(), currentHonor = r.U32(), totalHonor = r.U32(),
        honorLevel = r.U32(), remainChallengeNum = r.U32(), buyChallengNum = r.U32(), remainTime = r.U32(), isReceiveed = !r.Bool(),
    };
}

/// <summary>A player who can be challenged.</summary>
sealed class ChallengeRoleInfo
{
    public uint rank, roleId, level, suitID, weaponID, fashionID, u32Hair, wingID, power, curUsedTitleKuangID, curUsedTitleID;
    public string roleName = "";
    public eUseSex sex;
    public CHARACTER_CAREER career;

    /// <summary>Sorts players by their places, the worst place first.</summary>
    public static int compare(ChallengeRoleInfo a, ChallengeRoleInfo b) => b.rank.CompareTo(a.rank);

    public static ChallengeRoleInfo Read(ref FrameReader r) => new()
    {
        rank = r.U32(), roleId = r.U32(), roleName = r.Text(Global.NameLength), level = r.U32(), sex = (eUseSex)(r.Bool() ? 1 : 0),
        suitID = r.U32(), weaponID = r.U32(), fashionID = r.U32(), u32Hair = r.U32(), wingID = r.U32(),
        career = (CHARACTER_CAREER)r.I32(), power = r.U32(), curUsedTitleKuangID = r.U32(), curUsedTitleID = r.U32(),
    };
}

/// <summary>One of the best players of the arena.</summary>
sealed record HeroListInfo(string challengerName, uint level, uint powerStrength, int trend, CHARACTER_CAREER career)
{
    public int rank { get; init; }

    public static HeroListInfo Read(ref FrameReader r) => new(r.Text(Global.NameLength), r.U32(), r.U32(), r.I32(), (CHARACTER_CAREER)r.I32());
}

/// <summary>A past duel.</summary>
/// <param name="beFight">True if the other player has challenged this one.</param>
sealed record ResultInfo(string roleName, bool beFight, bool fightResult, int varyRank, uint newRank, DateTime Time)
{
    public static ResultInfo Read(ref FrameReader r) =>
        new(r.Text(Global.NameLength), r.Bool(), r.Bool(), r.I16(), r.U32(), DateTime.UnixEpoch.ToLocalTime().AddSeconds(r.U32()));

    public override string ToString() => AgeAt(Global.getServetDatime());

    /// <summary>Tells how long ago the duel was, in the largest unit that differs: years, months, days, hours or minutes.</summary>
    public string AgeAt(DateTime now)
    {
        var (unit, count) = now.Year != Time.Year ? ("year", now.Year - Time.Year)
            : now.Month != Time.Month ? ("month", now.Month - Time.Month)
            : now.Day != Time.Day ? ("day", now.Day - Time.Day)
            : now.Hour != Time.Hour ? ("hour", now.Hour - Time.Hour)
            : ("minute", now.Minute == Time.Minute ? 1 : now.Minute - Time.Minute);
        return ViewHelper.FormatLanguage($"guild_time_{unit}", Math.Max(count, 0));
    }
}

/// <summary>The opponent's looks, skills and attributes, and the cell on which he waits. The message that names the opponent does not hold
/// them.</summary>
sealed class ChallengerSheet(string text, short x, short z)
{
    /// <summary>The order of the numbers in the text. The attributes follow the skills, beginning with the maximum health.</summary>
    enum Field { Career, Sex, Level, Hair, Face, Weapon, Coat, Fashion, FashionHair, Wing, Frame, Portrait, Skills, Attributes = Skills + 4 }

    readonly string[] parts = text.Split('|', 2);

    public (short X, short Z) Cell => (x, z);

    public void Fill(GSNotifyChallegerInfo opponent)
    {
        uint[] numbers = [.. parts[0].Split(',').Select(number => uint.TryParse(number, out uint value) ? value : 0)];
        (opponent.roleName, opponent.career, opponent.sex) = (parts[^1], (CHARACTER_CAREER)Of(Field.Career), (eUseSex)Of(Field.Sex));
        (opponent.level, opponent.u16hair, opponent.u16face) = (Of(Field.Level), (ushort)Of(Field.Hair), (ushort)Of(Field.Face));
        (opponent.weaponID, opponent.suitID, opponent.wingId) = (Of(Field.Weapon), Of(Field.Coat), Of(Field.Wing));
        (opponent.fashionID, opponent.hairID) = (Of(Field.Fashion), Of(Field.FashionHair));
        (opponent.curUsedTitleKuangID, opponent.curUsedTitleID) = (Of(Field.Frame), Of(Field.Portrait));
        opponent.skillIds = [.. numbers.Take((int)Field.Attributes).Skip((int)Field.Skills)];
        foreach (var (i, value) in numbers.Skip((int)Field.Attributes).Index())
            opponent.m_fightProperty.SetBaseValue(eFighintPropertyCate.eFPC_MaxHP + i, (int)value);

        uint Of(Field field) => numbers.ElementAtOrDefault((int)field);
    }
}
