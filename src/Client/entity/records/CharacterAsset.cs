namespace Qinglan;

/// <summary>All currencies and points that the player owns.</summary>
sealed class CharacterAsset
{
    int honor, cangkuJiFen;

    public int gold, diamond, binddiamond, uELO;
    public int Crystal { get; set; }
    public int Repute { get; set; }
    /// <summary>The energy that crafts and gathering use up.</summary>
    public int Energy { get; set; }
    public int CurFortuneExp { get; set; }
    public int MaxFortuneExp { get; set; }
    public int MarryLoveNum { get; set; }
    public int BattleAchievement { get; set; }

    public int Honor
    {
        get => honor;
        set
        {
            honor = value;
            Gate.instance.sendNotification(MsgConstant.MSG_SHENGWANG_NOTIFY);
        }
    }

    /// <summary>The player's points in the warehouse of his guild.</summary>
    public int SG_cangkuJiFen
    {
        get => cangkuJiFen;
        set
        {
            cangkuJiFen = value;
            CangKuView.Instance?.SetHuoBi(value);
        }
    }

    public void SetGold(int value)
    {
        gold = value;
        Gate.instance.sendNotification(MsgConstant.MSG_MAIN_SHOW_EQUIP_NOTIFY);
    }

    public void SetDiamond(int value) => diamond = value;
}
