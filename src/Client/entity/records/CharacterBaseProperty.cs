namespace Qinglan;

enum ServerState { ServerState_blindName }

/// <summary>The data of a character in a scene. Each kind has a derived class with more data. For data that a kind lacks, this class returns harmless
/// values.</summary>
class CharacterBaseProperty
{
    /// <summary>1 while the character is transformed.</summary>
    public byte BianShenStatus { get; set; }
    /// <summary>One bit for each <see cref="ServerState"/>.</summary>
    public byte stateInServer { get; set; }
    /// <summary>The server's time at which a crime is forgiven. Until then the character's name blinks.</summary>
    public uint CrimeEndTime { get; set; }
    public ushort pkValue { get; set; }
    /// <summary>The number of the team; 0 without a team. In the same way <see cref="wingID"/> is 0 without wings.</summary>
    public uint teamID { get; set; }
    public uint wingID;

    public int hp, mp, hp_max, mp_max, defence, attack_power, fight_power, level;
    public float move_speed, attack_range;
    /// <summary>The player's fight power, as computed by the server; 0 for all other characters.</summary>
    public int m_nFightPower;
    /// <summary>How the character was hit last.</summary>
    public DAMAGE_TYPE m_eDamageReason;
    public CharacterFightProperty fightProperty = new();

    protected Character? property_owner;

    /// <summary>Sets the character to whom these data belong. Windows are told of changes through him.</summary>
    public void SetPropertyOwner(Character owner) => property_owner = owner;

    public virtual bool isInServerState(ServerState state) => false;
    public void resetServerSteate(ServerState state) => stateInServer &= (byte)~(1 << (int)state);

    // ---- health and mana

    public virtual int getHP() => hp;
    public virtual int getMP() => mp;
    public virtual int getHPMax() => hp_max;
    public virtual int getMPMax() => mp_max;
    public virtual void setHPMax(int h) => hp_max = h;
    public virtual void setMPMax(int m) => mp_max = m;
    public virtual float GetHpRatio() => Ratio(hp, hp_max);
    public virtual float GetMpRatio() => Ratio(mp, mp_max);

    /// <summary>Sets the health. Unlike mana it may exceed the maximum, as a new maximum often arrives later.</summary>
    public virtual void setHP(int h)
    {
        hp = Math.Max(h, 0);
        if (hp_max <= 0 || !property_owner.Exists) return;
        TellOwner();
        ArenaCoreView.Instance?.updateHpbar(property_owner, 0);
    }

    public virtual void setMP(int m)
    {
        mp = Math.Max(m, 0);
        if (mp_max <= 0) return;
        mp = Math.Min(mp, mp_max);
        TellOwner();
        if (property_owner.Exists) ArenaCoreView.Instance?.updateHpbar(property_owner, 0);
    }

    /// <summary>Sets health and mana with their maxima. The maxima are set first, as they limit the other values.</summary>
    public void SetVitals(int health, int mostHealth, int mana, int mostMana)
    {
        setHPMax(mostHealth);
        setHP(health);
        setMPMax(mostMana);
        setMP(mana);
    }

    /// <summary>The filled share of a bar. A full bar counts as not quite full.</summary>
    protected static float Ratio(int value, int max) => value == max ? 0.9999f : (float)value / max;

    /// <summary>Limits a value to at least 0, and to the maximum if that is known.</summary>
    protected static int Capped(int value, int max) => max > 0 ? Math.Clamp(value, 0, max) : Math.Max(value, 0);

    void TellOwner()
    {
        if (!property_owner.Exists) return;
        Gate.instance.sendNotification(MsgConstant.MSG_UPDATE_TARGET_HP, property_owner);
        EDispatcher.GetInstance().OnPlayerDetailProperty(property_owner);
    }

    // ---- strength and speed

    public virtual int getAttackPower() => attack_power;
    public virtual void setAttackPower(int power) => attack_power = power;
    public virtual float getAttackRange() => attack_range;
    public virtual void setAttackRange(float range) => attack_range = range;
    public virtual int getDefence() => defence;
    public virtual void setDefence(int value) => defence = value;
    public virtual int getFightPower() => fight_power;
    public virtual void setFightPower(int power) => fight_power = power;
    public virtual int getLevel() => level;
    public virtual void setLevel(int l) => level = l;
    public virtual void setMoveSpeed(float speed) => move_speed = speed;

    /// <summary>The speed with all buffs, and with the mount if that makes its rider faster.</summary>
    public virtual float getMoveSpeed()
    {
        float speed = move_speed * fightProperty.GetBuffSpeed();
        return property_owner?.mountvo is { Change_attrtype2: (int)eFighintPropertyCate.eFPC_MoveSpeed } mount
            ? speed * (1 + mount.Change_attr2 * 0.01f)
            : speed;
    }

    // ---- who the character is

    public virtual CHARACTER_CAREER getCareer() => CHARACTER_CAREER.CC_WUXUAN;
    public virtual CHARACTER_CAMP getZenYing() => CHARACTER_CAMP.CC_BEGIN;
    public virtual int getSex() => 0;
    public virtual bool IsDuiZhang() => false;
    public virtual string? GetName() => null;
    public virtual int GetInstanceID() => 0;
    /// <summary>The character's kind in the upper half, and its number in the lower half.</summary>
    public virtual long GetInstance64ID() => 0;

    // ---- what the character wears

    public virtual int getWeapon() => 0;
    public virtual void setWeapon(int w) { }
    public virtual byte GetChenghao() => 0;
    public virtual void SetChenghao(byte id) { }
    public virtual int getArmor() => 0;
    public virtual uint getFashionClothId() => 0;
    public virtual uint getHairId() => 0;
    public virtual uint getFashionHairId() => 0;
    public virtual int getFaceId() => 0;
}
