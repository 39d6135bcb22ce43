namespace Qinglan;

/// <summary>What the player owns besides items.</summary>
sealed class CharacterAsset
{
    int honor, cangkuJiFen;

    public int gold, diamond, binddiamond, uELO;
    public int Crystal { get; set; }
    public int Repute { get; set; }
    /// <summary>Spent by crafts and gathering.</summary>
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

    /// <summary>Points in the warehouse of the guild.</summary>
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
