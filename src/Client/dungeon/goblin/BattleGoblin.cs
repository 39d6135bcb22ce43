namespace Qinglan;

/// <summary>What the player has won and lost in the hunt for the golden goblins, and the gold that rises over the fighters.</summary>
sealed class BattleGoblin
{
    const string Layout = "Model/prefab/BattlePref/gold_gbl/gold_gbl";

    public int m_nKilledNum, m_nKilledGaintNum;
    /// <summary>The gold won by kills, by kills with a bonus for greed, which only scripts count, and by hits; and the gold lost to the goblins'
    /// hits.</summary>
    public int m_nKilledGoblin, m_nKilledGoblinWithGreed, m_nHitGoblinMoney, m_nGoblinHitMeMoney;
    /// <summary>The gold for killing a small goblin, as the server has told it.</summary>
    public int m_nOneMoney;

    public bool IsGameOver { get; set; }

    public static BattleGoblin GetInstance() => One<BattleGoblin>.Instance;

    public void Init()
    {
        var stage = LevelStage.Current.Node;
        BundleMemManager.Instance.loadTemplate(Layout, template =>
        {
            if (stage.Exists) template?.Create(stage);
        });
    }

    public void ResetData()
    {
        m_nKilledNum = m_nKilledGaintNum = m_nKilledGoblin = m_nKilledGoblinWithGreed = m_nHitGoblinMoney = m_nGoblinHitMeMoney = 0;
        IsGameOver = false;
    }

    /// <summary>Replaces the client's count by the server's at the end of the hunt, as the server pays by its own.</summary>
    public void Settle(int small, int giants, int hitGold, int lostGold)
    {
        m_nKilledNum = small;
        m_nKilledGaintNum = giants;
        m_nHitGoblinMoney = hitGold;
        m_nGoblinHitMeMoney = lostGold;
        m_nKilledGoblin = (small + giants * GoblinRules.GOBLIN_MONEY_MULTIPLE) * m_nOneMoney;
        IsGameOver = true;
    }

    public int CalGainedMoney() => GoblinRules.Gain(m_nKilledGoblin + m_nKilledGoblinWithGreed + m_nHitGoblinMoney - m_nGoblinHitMeMoney);

    public void ShowHeadGainGold(Character? goblin, int gold) => ShowGold(goblin, -gold);
    public void ShowHeadLostGold(int gold) => ShowGold(CharacterPlayer.sPlayerMe, gold);

    static void ShowGold(Character? over, int gold)
    {
        if (over.Exists && over.getTagPoint("help_hp") is { } point)
            FloatBloodNum.Instance.PlayFloatBood(over is CharacterPlayer, gold, point, eHurtType.goblinMoney, over);
    }
}
