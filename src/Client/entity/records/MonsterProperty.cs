namespace Qinglan;

/// <summary>The data of a monster. For monsters that look like players, this includes what they wear.</summary>
sealed class MonsterProperty : CharacterBaseProperty
{
    public enum MONSTER_SURFACE_LIGHT { MSL_NONE, MSL_ELITE, MSL_BOSS }

    /// <summary>The ranks of monsters. The table also has higher numbers, for flags and for the monsters of guilds.</summary>
    public enum MONSTER_LEVEL_TYPE { MLT_COMMON, MLT_ELITE, MLT_BOSS }

    public int instance_id, template_id;
    public string name = "", broken_template = "", pszDisplayName = "", pszDisplayIcon = "";
    public MONSTER_LEVEL_TYPE type;
    public MONSTER_SURFACE_LIGHT surface_type;
    /// <summary>For scripts: the most and the fewest seconds between two attacks, as the table says.</summary>
    public float attack_interval_upper, attack_interval_low;
    public float repel_speed, fly_speed;
    public int attack_type, broken, exp, gold, lastDis;
    public uint faction;

    public CHARACTER_CAREER career;
    public int weapon, faceId, armor, sex;
    public uint hairId, fashionClothId, fashionHairId;
    public ulong fashionClothColor, fashionHairColor;

    /// <summary>The team and the player to whom the monster belongs, and who cannot attack it.</summary>
    public int FairyTeamId { get; set; }
    public uint MasterRoleId { get; set; }

    public void setInstanceId(int id) => instance_id = id;
    public int getInstanceId() => instance_id;
    public void setTemplateId(int id) => template_id = id;
    public int getTemplateId() => template_id;
    public void setName(string value) => name = value;
    public string getName() => name;
    public void setType(MONSTER_LEVEL_TYPE value) => type = value;
    public MONSTER_LEVEL_TYPE getType() => type;
    public void SetSurfaceType(MONSTER_SURFACE_LIGHT value) => surface_type = value;
    public MONSTER_SURFACE_LIGHT GetSurfaceType() => surface_type;
    public void setAttackType(int value) => attack_type = value;
    public int getAttackType() => attack_type;
    public void setRepelSpeed(float value) => repel_speed = value;
    public float getRepelSpeed() => repel_speed;
    public void setBroken(int value) => broken = value;
    public int getBroken() => broken;
    public void setBrokenTemplate(string value) => broken_template = value;
    public string getBrokenTemplate() => broken_template;
    public void setExp(int value) => exp = value;
    public int getExp() => exp;
    public void setGold(int value) => gold = value;
    public int getGold() => gold;
    public void setCareer(CHARACTER_CAREER value) => career = value;
    public void setSex(int value) => sex = value;
    public void setArmor(int value) => armor = value;

    public override void setHP(int h)
    {
        hp = Capped(h, hp_max);
        if (hp_max > 0 && property_owner.Exists) Gate.instance.sendNotification(MsgConstant.MSG_UPDATE_TARGET_HP, property_owner);
    }

    public override string GetName() => name;
    public override int GetInstanceID() => instance_id;
    public override long GetInstance64ID() => ObjectId.Whole64(ObjectKind.Monster, instance_id);
    public override CHARACTER_CAREER getCareer() => career;
    public override int getSex() => sex;
    public override int getWeapon() => weapon;
    public override void setWeapon(int w) => weapon = w;
    public override int getArmor() => armor;
    public override int getFaceId() => faceId;
    public override uint getHairId() => hairId;
    public override uint getFashionClothId() => fashionClothId;
    public override uint getFashionHairId() => fashionHairId;

    /// <summary>Takes over the values from the table row of the monster's kind.</summary>
    public void Describe(MonsterDataItem row)
    {
        template_id = row.id;
        name = row.desName;
        level = row.level;
        type = (MONSTER_LEVEL_TYPE)row.type;
        surface_type = row.surfaceLight;
        (attack_power, attack_range, defence, move_speed) = (row.attack_power, row.attack_range, row.defence, row.move_speed);
        (attack_interval_low, attack_interval_upper) = (row.attack_interval_low, row.attack_interval_upper);
        (attack_type, repel_speed, lastDis) = (row.attack_type, row.repel_speed, row.lastDis);
        (broken, broken_template, pszDisplayName) = (row.broken, row.broken_template, row.pszDisplayName);
    }

    /// <summary>Takes over the looks of a monster that looks like a player.</summary>
    public void Dress(GSNotifyObjectAppear look)
    {
        (career, sex, name, wingID) = ((CHARACTER_CAREER)look.m_u8Career, look.m_u8Gender, look.strRoleName, look.m_u32MaxWingModel);
        (weapon, armor) = ((int)look.m_u32WeaponTypeID, (int)look.m_u32CoatTypeID);
        (fashionClothId, fashionHairId) = (look.m_u32FashionTypeID, look.m_u32HairTypeID);
        (fashionClothColor, fashionHairColor) = (look.fashionClothColor, look.fashionHairColor);
        (hairId, faceId) = (look.un16Hair, look.un16Face);
    }
}
