/*
 * Holds a team member in two forms and turns the first into the second. PeopleInfo is filled from
 * a server message by its readers, or from the player's own character by OfPlayerAsLeader. tempMem
 * copies it into a TeamMemVo, the form that TeamManager keeps and the side panel shows. The
 * readers take the fields in the order in which they arrive, so the order of their statements is
 * the message format. They read no health or mana; those fields stay 0 until another source fills
 * them.
 */
namespace Qinglan;

enum TeamFollowState { TFS_NONE, TFS_FOLLOW, TFS_LEADER }

/// <summary>A member of a team as the server describes him. The windows of dungeons use these records.</summary>
sealed class PeopleInfo
{
    public string name = "";
    public uint id, battlePower;
    public ushort level;
    public CHARACTER_CAREER career;
    public byte gender, vipLev, onlineStates, teamType;
    public bool leader;
    /// <summary>
    /// u32HairTypeID is the hair worn as a fashion, with fashionHairColor as its colour, while
    /// hairid is the role's plain hair.
    /// </summary>
    public uint weaponId, coatId, fashionId, u32HairTypeID, wingId, hairid, faceid, curUsedTitleKuangID, curUsedTitleID;
    public ulong fashionClothColor, fashionHairColor;
    public uint hp, maxHP, mp, maxMP;

    /// <summary>Reads the fields with which the records of members, applicants and listed teams begin.</summary>
    public static PeopleInfo ReadPerson(ref FrameReader r) => new()
    {
        name = r.Text(Global.NameLength), id = r.U32(), level = r.U16(), career = (CHARACTER_CAREER)r.U32(), gender = r.U8(),
    };

    public static PeopleInfo ReadMember(ref FrameReader r)
    {
        var one = ReadPerson(ref r);
        one.weaponId = r.U32();
        one.coatId = r.U32();
        one.fashionId = r.U32();
        one.u32HairTypeID = r.U32();
        one.wingId = r.U32();
        one.vipLev = r.U8();
        one.battlePower = r.U32();
        // Hair and face take 16 bits each here, though the fields hold 32; reading them with U32
        // would shift all that follows.
        one.hairid = r.U16();
        one.faceid = r.U16();
        one.curUsedTitleKuangID = r.U32();
        one.curUsedTitleID = r.U32();
        one.fashionClothColor = r.U64();
        one.fashionHairColor = r.U64();
        one.onlineStates = r.U8();
        // The next member in a list is read from where this one stops, so without the skip each
        // later record would start in the wrong place.
        r.Skip(16);
        return one;
    }

    /// <summary>
    /// An applicant's record is shorter than a member's, and its hair has 32 bits instead of 16. It
    /// brings no online state, so tempMem gives an applicant an onLineState of false.
    /// </summary>
    public static PeopleInfo ReadApplicant(ref FrameReader r)
    {
        var one = ReadPerson(ref r);
        one.weaponId = r.U32();
        one.coatId = r.U32();
        one.fashionId = r.U32();
        one.hairid = r.U32();
        one.wingId = r.U32();
        one.battlePower = r.U32();
        return one;
    }

    public static PeopleInfo OfPlayerAsLeader()
    {
        var me = CharacterPlayer.character_property;
        return new()
        {
            name = me.nick_name, id = (uint)me.role_id, level = (ushort)me.getLevel(), career = me.career, gender = (byte)me.sex,
            vipLev = (byte)VipManager.Instance.VipLevel, battlePower = (uint)me.getFightPower(), onlineStates = 1, leader = true,
            weaponId = (uint)me.weapon, coatId = (uint)me.armor, fashionId = me.fashionClothId, u32HairTypeID = me.fashionHairId,
            hairid = me.hairId, faceid = (uint)me.faceId, wingId = WingManager.Instance.CurrentWingModelId,
            curUsedTitleKuangID = me.curUsedTitleKuangID, curUsedTitleID = me.curUsedTitleID,
            fashionClothColor = me.fashionclothColor, fashionHairColor = me.fashionhairColor,
        };
    }
}

/// <summary>A member of the player's team, or an applicant.</summary>
sealed class TeamMemVo
{
    public string name = "";
    public uint roleID, score;
    public int lev, sex, vipLev;
    public CHARACTER_CAREER careerID;
    public bool onLineState, isLeader;
    public uint weaponId, coatId, fashionId, hairId, hairTypeID, faceId, wingId, curUsedTitleKuangID, curUsedTitleID;
    public ulong fashionClothColor, fashionHairColor;
    public int hp, maxHP, mp, maxMP;
    public TeamFollowState followState;

    /// <summary>
    /// Built anew on each access, so it shows clothes that TeamDisplayInfo has changed since.
    /// </summary>
    public HeroLook Look => new(careerID, sex)
    {
        Face = (int)faceId, Hair = (int)hairId, Weapon = (int)weaponId, Coat = (int)coatId, Fashion = fashionId, FashionHair = hairTypeID,
        FashionColor = fashionClothColor, HairColor = fashionHairColor, Wing = wingId,
    };

    /// <summary>
    /// The copy is independent, so a later change must be made in both records, as
    /// NotifyTeamFollowUpdateLevel does with the level. Any onlineStates but 0 counts as online,
    /// and followState starts as TFS_NONE.
    /// </summary>
    public static TeamMemVo tempMem(PeopleInfo people) => new()
    {
        name = people.name, roleID = people.id, lev = people.level, careerID = people.career, sex = people.gender, vipLev = people.vipLev,
        score = people.battlePower, onLineState = people.onlineStates != 0, isLeader = people.leader,
        weaponId = people.weaponId, coatId = people.coatId, fashionId = people.fashionId, wingId = people.wingId,
        hairId = people.hairid, hairTypeID = people.u32HairTypeID, faceId = people.faceid,
        curUsedTitleKuangID = people.curUsedTitleKuangID, curUsedTitleID = people.curUsedTitleID,
        fashionClothColor = people.fashionClothColor, fashionHairColor = people.fashionHairColor,
        hp = (int)people.hp, maxHP = (int)people.maxHP, mp = (int)people.mp, maxMP = (int)people.maxMP,
    };

    public T AsContact<T>() where T : ContactVo, new() => new()
    {
        RoleId = (int)roleID, Name = name, Level = lev, Career = careerID, Sex = (eUseSex)sex, IsOnline = true,
        curUsedTitleKuangID = curUsedTitleKuangID, curUsedTitleID = curUsedTitleID,
    };
}
