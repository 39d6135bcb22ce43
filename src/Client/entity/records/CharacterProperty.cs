namespace Qinglan;

/// <summary>The player's own data, as the server reports them. They outlive his character in the world. The other files of this class hold health and
/// levels, maps, titles, and who is friend or foe.</summary>
sealed partial class CharacterProperty : CharacterBaseProperty
{
    public int role_id, account_id, server_id;
    public EPlatformID m_ePlatform;
    public string nick_name = "";
    public CHARACTER_CAREER career;
    public CHARACTER_CAMP zenyin;
    public int sex, weapon, armor, faceId;
    public uint hairId, fashionHairId;
    public ulong fashionclothColor, fashionhairColor;
    public uint guild_id;
    public string guild_name = "", office_name = "";
    /// <summary>True if the player leads his team, and also until he has joined one; false after he has left it. In battles that scripts make, the
    /// leader's client computes the fights.</summary>
    public bool host_computer = true;
    public int currentEngery, buyEngeryNum, engeryTime;
    public uint maxPackages;
    /// <summary>How close to the player his skills can pull a monster.</summary>
    public float extrusion_range;

    public bool isShowFashion { get; set; }
    public uint fashionClothId { get; set; }
    public uint fashionWeaponId { get; set; }
    /// <summary>How often the player's clone has been reborn.</summary>
    public uint uZhuanShengLv { get; set; }
    /// <summary>The player's decorations: his chat bubble, his portrait and its frame.</summary>
    public uint curUsedTalkID { get; set; }
    public uint curUsedTitleID { get; set; }
    public uint curUsedTitleKuangID { get; set; }
    public uint m_createTime { get; set; }
    public bool ism_u8IsLeader { get; set; }

    // ---- who the player is

    public void setRoleID(int id) => role_id = id;
    public int getRoleID() => role_id;
    public void setAccountID(int id) => account_id = id;
    public int getAccountID() => account_id;
    public void setPlatformID(EPlatformID id) => m_ePlatform = id;
    public EPlatformID getPlatformID() => m_ePlatform;
    public void setSeverID(int id) => server_id = id;
    public int getSeverID() => server_id;
    public void setNickName(string name) => nick_name = name;
    public string getNickName() => nick_name;
    public void setCareer(CHARACTER_CAREER value) => career = value;
    public void setSex(int value) => sex = value;
    public bool isDuiZhang() => ism_u8IsLeader;

    public void setZenying(CHARACTER_CAMP value) => Global.currentCamp = zenyin = value;

    public override CHARACTER_CAREER getCareer() => career;
    public override CHARACTER_CAMP getZenYing() => zenyin;
    public override int getSex() => sex;
    public override bool IsDuiZhang() => isDuiZhang();
    public override string GetName() => nick_name;
    public override int GetInstanceID() => role_id;
    public override long GetInstance64ID() => ObjectId.Player(role_id);
    public override bool isInServerState(ServerState state) => stateInServer >> (int)state == 1;

    public string getCareerCNName() => career switch
    {
        CHARACTER_CAREER.CC_MOMEI => "法师",
        CHARACTER_CAREER.CC_JIANXIAN => "刺客",
        _ => "战士",
    };

    public string getMenPaiName() => career switch
    {
        CHARACTER_CAREER.CC_MOMEI => "魔魅",
        CHARACTER_CAREER.CC_JIANXIAN => "剑仙",
        _ => "武玄",
    };

    // ---- what the player wears

    public override int getWeapon() => weapon;
    public override void setWeapon(int w) => weapon = w;
    public override int getArmor() => armor;
    public void setArmor(int id) => armor = id;
    public override uint getHairId() => hairId;
    public void setHairId(uint id) => hairId = id;
    public override uint getFashionHairId() => fashionHairId;
    public void setFashionHairId(uint id) => fashionHairId = id;
    public override uint getFashionClothId() => fashionClothId;
    public ulong getFashionClothColor() => fashionclothColor;
    public void setFashionClothColor(ulong color) => fashionclothColor = color;
    public ulong getFashionHairColor() => fashionhairColor;
    public void setFashionHairColor(ulong color) => fashionhairColor = color;
    public override int getFaceId() => faceId;
    public void setFaceId(int id) => faceId = id;

    // ---- guild, team and clone

    public void setGuildID(uint id) => guild_id = id;
    public uint getGuildID() => guild_id;
    public void setGuildName(string name) => guild_name = name;
    public string getGuildName() => guild_name;
    public void setOfficeName(string name) => office_name = name;
    public string getOfficeName() => office_name;

    /// <summary>Removes the player from his guild. The name of his office stays until another guild gives him one.</summary>
    public void ExitGuild() => (guild_id, guild_name) = (0, "");

    public void setHostComputer(bool host) => host_computer = host;
    public bool getHostComputer() => host_computer;
    public void SetFenShenZhuanShengLv(uint value) => uZhuanShengLv = value;
    public int GetFenShenZhuanShengLv() => (int)uZhuanShengLv;

    public void setExtrusionRange(float range) => extrusion_range = range;
    public float getExtrusionRange() => extrusion_range;

    /// <summary>The part of the player's fight power that comes from his skills.</summary>
    public int GetSkillPower()
    {
        int power = 0;
        foreach (var skill in SkillTalentManager.Instance.ActiveSkills) power += skill.Skill_Power;
        return power;
    }
}
