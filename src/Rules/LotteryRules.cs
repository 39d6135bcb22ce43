namespace Rules;

public enum eLotteryType : byte { eLT_SingleGold = 1, eLT_MulGold, eLT_SingleDiamond, eLT_MulDiamond }

/// <summary>The prices of the draws, which the client shows and the server charges.</summary>
public static class LotteryRules
{
    public const int FreeGoldDraws = 5, ManyChests = 10, ManyTurns = 5, LuckyWheelPrice = 38;
    /// <summary>The levels from which the magic box and the wheels of the welfare hub can be used.</summary>
    public const int BoxLevel = 25, WheelLevel = 40;
    /// <summary>With this much luck, the turntable certainly gives a rare prize.</summary>
    public const int FullLuck = 100;

    public static (eGoldType Currency, int Amount) PriceOf(eLotteryType draw) => draw switch
    {
        eLotteryType.eLT_SingleGold => (eGoldType.gold, 10000),
        eLotteryType.eLT_MulGold => (eGoldType.gold, 88888),
        eLotteryType.eLT_SingleDiamond => (eGoldType.zuanshi, 288),
        _ => (eGoldType.zuanshi, 2588),
    };
}
