namespace Rules;

/// <summary>The currencies. Currency k is shown and awarded as item 1000000 + k.</summary>
public enum eGoldType
{
    none = 0,
    gold,
    zuanshi,
    rongyu,
    fushi,
    exp,
    tili,
    shuijing,
    gongxiandu,
    gonghuicaifu,
    battleAchievement,
    lovenum = 12,
    bindDiamond,
    uELO = 15,
    BangPaiGongXian = 17,
    num,
    spiritDust = 20,
    prestige,
    salary,
}
