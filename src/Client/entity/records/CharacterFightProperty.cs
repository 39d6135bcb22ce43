namespace Qinglan;

/// <summary>What a character fights with: the values that the server names, and the buffs that change them.</summary>
sealed class CharacterFightProperty
{
    const float SlowestRate = 0.1f, AttackSpeedUnit = 10000;

    // PERF: everybody who comes into sight brings a record, so it is small.

    /// <summary>By type.</summary>
    int[] fightData = new int[(int)eFighintPropertyCate.eFpc_End];
    /// <summary>A bit for each type whose value has been told.</summary>
    ulong told;
    readonly List<speedVo> speedBuffList = [];
    Character? m_Character;
    /// <summary>What each percentage buff has added, so that its end takes just that back.</summary>
    Dictionary<BUFF_TYPE, List<(eFighintPropertyCate Type, int Amount)>>? buffState;

    public CharacterFightProperty() => ResetProperty();

    /// <summary>Changes of attack speed reach this character's movements. The first one stays.</summary>
    public Character? SGCharacter
    {
        get
        {
            if (m_Character is null) Log.Error("人物为空");
            return m_Character;
        }
        set => m_Character ??= value;
    }

    /// <summary>Fills an empty record.</summary>
    public void ResetProperty()
    {
        for (var type = eFighintPropertyCate.eFPC_MaxHP; type <= eFighintPropertyCate.eFPC_MoveSpeed; type++) told |= Bit(type);
    }

    /// <summary>0 also for a number that is no type: rows may name any.</summary>
    public int GetBaseValue(eFighintPropertyCate type) => fightData.ElementAtOrDefault((int)type);
    public int GetValue(eFighintPropertyCate type) => GetBaseValue(type);

    /// <param name="report">Gains of the player are shown to him, except for the first values after the login.</param>
    public void SetBaseValue(eFighintPropertyCate type, int value, bool report = false)
    {
        if (report && (told & Bit(type)) != 0 && PowerManager.Instance.IsFristGetAttibute)
            PowerManager.Instance.PushAttribute(type, value - fightData[(int)type]);
        (fightData[(int)type], told) = (value, told | Bit(type));
        if (type == eFighintPropertyCate.eFPC_AttackSpeed && value != 0 && m_Character.Exists)
            m_Character.SGanimLength = AttackSpeedUnit / value;
    }

    /// <summary>Changes a value by so many percent until <see cref="RemoveBuff"/>. One buff may change several.</summary>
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

    public float GetBuffSpeed() => m_fBuffSpeed;

    /// <summary>The factor on the pace. Only the strongest haste and the strongest slowness count.</summary>
    float m_fBuffSpeed
    {
        get
        {
            float haste = 0, slowness = 0;
            foreach (var buff in speedBuffList) (haste, slowness) = (MathF.Max(haste, buff.speed), MathF.Min(slowness, buff.speed));
            return MathF.Max(1 + haste + slowness, SlowestRate);
        }
    }

    /// <param name="speed">Percent; 0 ends the buff.</param>
    public void SetBuffSpeed(bool speedUp, float speed, int buffId)
    {
        if (speed != 0) speedBuffList.Add(new(buffId, speedUp ? speed / 100 : -speed / 100));
        else if (speedBuffList.FindIndex(b => b.buffId == buffId) is var at and >= 0) speedBuffList.RemoveAt(at);
    }

    public void ResetBuffData() => speedBuffList.Clear();

    /// <summary>For fights that change the values only while they last. Buffs of speed go on meanwhile, so both records share them.</summary>
    public CharacterFightProperty Clone()
    {
        var copy = (CharacterFightProperty)MemberwiseClone();
        copy.fightData = [.. fightData];
        copy.buffState = null;
        return copy;
    }

    static ulong Bit(eFighintPropertyCate type) => 1UL << (int)type;
}

/// <param name="speed">0.3 is 30 percent faster, -0.5 half as fast.</param>
readonly record struct speedVo(int buffId, float speed);
