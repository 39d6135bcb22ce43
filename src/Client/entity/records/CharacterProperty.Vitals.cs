namespace Qinglan;

// Health, mana, anger, experience and level. Windows are told of every change.
partial class CharacterProperty
{
    long experience;
    int _angerValue, _angerValue_Max = 100;

    public override void setHP(int h)
    {
        base.setHP(h);
        EDispatcher.GetInstance().OnPlayerHpChange();
    }

    public override void setMP(int m)
    {
        base.setMP(m);
        EDispatcher.GetInstance().OnPlayerMpChange();
    }

    public override void setHPMax(int h)
    {
        hp_max = h;
        EDispatcher.GetInstance().OnPlayerHpChange();
    }

    public override void setMPMax(int m)
    {
        mp_max = m;
        EDispatcher.GetInstance().OnPlayerMpChange();
    }

    public int GetAngerValue() => _angerValue;
    public int GetMaxAngerValue() => _angerValue_Max;
    public float GetAngerRatio() => Ratio(_angerValue, _angerValue_Max);
    public void SetAngerValue(int value) => SetAnger(ref _angerValue, value);
    public void SetMaxAngerValue(int value) => SetAnger(ref _angerValue_Max, value);

    static void SetAnger(ref int field, int value)
    {
        field = Math.Max(value, 0);
        Gate.instance.sendNotification(MsgConstant.MSG_MAIN_ANGERVALUE_UPDATE);
        EDispatcher.GetInstance().OnPlayerAngerChange();
    }

    public override int getFightPower() => m_nFightPower;

    public long getExperience() => experience;

    /// <exception cref="ArgumentOutOfRangeException">The server has sent a negative number.</exception>
    public void setExperience(long e)
    {
        experience = e;
        ArgumentOutOfRangeException.ThrowIfNegative(e);
        EDispatcher.GetInstance().OnPlayerExp();
    }

    /// <summary>Sets the level. The first one after the login does not count as progress.</summary>
    public override void setLevel(int l)
    {
        int old = level;
        if (old != 0 && old != l && CharacterPlayer.sPlayerMe is { } player && player.Exists)
        {
            if (old < l) player.OnUpgrade();
            player.preLevel = old;
        }
        level = l;
        if (old != 0 && old < l) GuideInfoManager.Instance.OnLevelUp(old, l);
        TaskManager.Instance.deleteLateralTasks(l);
    }
}
