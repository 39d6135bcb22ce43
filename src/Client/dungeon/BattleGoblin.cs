namespace Qinglan;

/// <summary>What the player has won and lost in the battle with the golden goblins. Holds only the sums for now.</summary>
[Unbuilt]
sealed partial class BattleGoblin
{
    const int LeastGain = 100, MostGain = 50000;

    /// <summary>Gold won by kills, by kills under greed and by hits, and gold lost to the goblins' hits.</summary>
    public int m_nKilledGoblin, m_nKilledGoblinWithGreed, m_nHitGoblinMoney, m_nGoblinHitMeMoney;

    public static BattleGoblin GetInstance() => One<BattleGoblin>.Instance;

    public int CalGainedMoney() =>
        Math.Clamp(m_nKilledGoblin + m_nKilledGoblinWithGreed + m_nHitGoblinMoney - m_nGoblinHitMeMoney, LeastGain, MostGain);
}
