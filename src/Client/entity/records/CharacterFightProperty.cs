namespace Qinglan;

/// <summary>The values with which a character fights, as the server reports them, and the buffs that change them.</summary>
sealed class CharacterFightProperty
{
    const float SlowestRate = 0.1f, AttackSpeedUnit = 10000;

    // PERF: this object is kept small, as everybody who comes into sight has one.

    /// <summary>The values, by their types.</summary>
    int[] fightData = new int[(int)eFighintPropertyCate.eFpc_End];
    /// <summary>One bit for each type whose value has been reported.</summary>
    ulong told;
    readonly List<speedVo> speedBuffList = [];
    Character? m_Character;
    /// <summary>How much each percentage buff has added, so that exactly this is subtracted when the buff ends.</summary>
    Dictionary<BUFF_TYPE, List<(eFighintPropertyCate Type, int Amount)>>? buffState;

    public CharacterFightProperty() => ResetProperty();

    /// <summary>The character whose movements follow the attack speed. Only the first assignment counts.</summary>
    public Character? SGCharacter
    {
        get
        {
            if (m_Character is null) Log.Error("人物为空");
            return m_Character;
        }
        set => m_Character ??= value;
    }

    /// <summary>Marks the basic values as reported, which are 0 at first.</summary>
    public void ResetProperty()
    {
        for (var type = eFighintPropertyCate.eFPC_MaxHP; type <= eFighintPropertyCate.eFPC_MoveSpeed; type++) told |= Bit(type);
    }

    /// <summary>The value of this type. It is 0 for numbers that are no type, which tables may contain.</summary>
    public int GetBaseValue(eFighintPropertyCate type) => fightData.ElementAtOrDefault((int)type);
    public int GetValue(eFighintPropertyCate type) => GetBaseValue(type);

    /// <param name="report">Whether the player is shown the gain. The first values after the login are never shown.</param>
    public void SetBaseValue(eFighintPropertyCate type, int value, bool report = false)
    {
        if (report && (told & Bit(type)) != 0 && PowerManager.Instance.IsFristGetAttibute)
            PowerManager.Instance.PushAttribute(type, value - fightData[(int)type]);
        (fightData[(int)type], told) = (value, told | Bit(type));
        if (type == eFighintPropertyCate.eFPC_AttackSpeed && value != 0 && m_Character.Exists)
            m_Character.SGanimLength = AttackSpeedUnit / value;
    }

    /// <summary>Changes a value by a percentage until <see cref="RemoveBuff"/> is called. One buff may change several values.</summary>
    public void AddBuff(BUFF_TYPE buff, eFighintPropertyCate type, int percent)
    {
        int old = GetBaseValue(type), amount = (int)(old * (percent / 100f));
        SetBaseValue(type, old + amount);
        buffState ??= [];
        if (!buffState.TryGetValue(buff, out var changes)) buffState.Add(buff, changes = []);
        changes.Add((type, amount));
    }

    public void RemoveBuff(BUFF_TYPE buff)
    {
        if (buffState is null || !buffState.Remove(buff, out var changes)) return;
        foreach (var (type, amount) in changes) SetBaseValue(type, GetBaseValue(type) - amount);
    }

    /// <summary>How much the percentage buffs have added to a value.</summary>
    public int AddedByBuffs(eFighintPropertyCate type) =>
        buffState?.Values.Sum(changes => changes.Where(change => change.Type == type).Sum(change => change.Amount)) ?? 0;

    public float GetBuffSpeed() => m_fBuffSpeed;

    /// <summary>The factor for the speed of movement. Only the strongest buff that speeds up and the strongest that slows down count.</summary>
    float m_fBuffSpeed
    {
        get
        {
            float haste = 0, slowness = 0;
            foreach (var buff in speedBuffList) (haste, slowness) = (MathF.Max(haste, buff.speed), MathF.Min(slowness, buff.speed));
            return MathF.Max(1 + haste + slowness, SlowestRate);
        }
    }

    /// <param name="speed">The change in percent; 0 ends the buff.</param>
    public void SetBuffSpeed(bool speedUp, float speed, int buffId)
    {
        if (speed != 0) speedBuffList.Add(new(buffId, speedUp ? speed / 100 : -speed / 100));
        else if (speedBuffList.FindIndex(b => b.buffId == buffId) is var at and >= 0) speedBuffList.RemoveAt(at);
    }

    public void ResetBuffData() => speedBuffList.Clear();

    /// <summary>Copies the values, for fights that change them only while they last. Buffs of speed go on meanwhile, so both objects share
    /// them.</summary>
    public CharacterFightProperty Clone()
    {
        var copy = (CharacterFightProperty)MemberwiseClone();
        copy.fightData = [.. fightData];
        copy.buffState = null;
        return copy;
    }

    static ulong Bit(eFighintPropertyCate type) => 1UL << (int)type;
}

/// <param name="speed">The change of speed: 0.3 is 30 percent faster, -0.5 is half as fast.</param>
readonly record struct speedVo(int buffId, float speed);
