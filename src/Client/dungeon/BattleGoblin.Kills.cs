namespace Qinglan;

// The goblins that have fallen, and the gold that rises over the fighters.
partial class BattleGoblin
{
    /// <summary>A giant is worth so many small ones.</summary>
    public const int GOBLIN_MONEY_MULTIPLE = 5;

    public int m_nKilledNum, m_nKilledGaintNum;
    /// <summary>Gold for a small one. Scripts set it.</summary>
    public int m_nOneMoney;

    public bool IsGameOver { get; set; }

    public void ShowHeadGainGold(Character? goblin, int gold) => ShowGold(goblin, -gold);
    public void ShowHeadLostGold(int gold) => ShowGold(CharacterPlayer.sPlayerMe, gold);

    static void ShowGold(Character? over, int gold)
    {
        if (over.Exists && over.getTagPoint("help_hp") is { } point)
            FloatBloodNum.Instance.PlayFloatBood(over is CharacterPlayer, gold, point, eHurtType.goblinMoney, over);
    }
}
