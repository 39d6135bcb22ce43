namespace Qinglan;

// What blows and kills bring: among the golden goblins gold, elsewhere experience.
partial class BattleManager
{
    const string Coins = "Effect/Effect_Prefab/Monster/Act/DZgbl_JinBi", Sparks = "Effect/Effect_Prefab/Monster/shouji";
    const int SmallGoblin = 400101, LeastGold = 5, MoreByHit = 5, MoreByTheft = 10;
    const float CoinSeconds = 20;

    static BattleGoblin Goblins => BattleGoblin.GetInstance();

    public void OnMonsterBeHit(Character monster)
    {
        bool goblin = Global.inGoldenGoblin();
        EffectManager.Instance.Strike(goblin ? Coins : Sparks, monster.getTagPoint(goblin ? "body" : "help_body"), CoinSeconds);
        if (!goblin) return;
        int gold = Worth(monster) * (LeastGold + Dice.Shared.Next(MoreByHit + 1));
        Goblins.m_nHitGoblinMoney += gold;
        Goblins.ShowHeadGainGold(monster, gold);
    }

    public void OnPlayerBeHit()
    {
        if (!Global.inGoldenGoblin()) return;
        EffectManager.Instance.Strike(Coins, CharacterPlayer.sPlayerMe?.getTagPoint("armor"), CoinSeconds);
        int gold = LeastGold + Dice.Shared.Next(MoreByTheft + 1);
        Goblins.m_nGoblinHitMeMoney += gold;
        Goblins.ShowHeadLostGold(gold);
    }

    /// <summary>Experience that this client has counted is reported when it makes a level.</summary>
    public void onPlayerkillMonster(CharacterMonster theMonster)
    {
        if (Global.inGoldenGoblin() && !Goblins.IsGameOver)
        {
            CountGoblin(theMonster);
            return;
        }
        const int levelsOfCareer = 10000;
        var rows = ConfigDataManager.GetInstance().getRoleConfig();
        int key = (int)Mine.getCareer() * levelsOfCareer + Mine.getLevel();
        if (rows.HasRecord(key) && (long)Mine.getExperience() >= rows.getRoleData(key).upgrade_exp) MessageManager.Instance.sendExpChange();
    }

    static void CountGoblin(CharacterMonster goblin)
    {
        if (IsSmall(goblin))
            (MonsterArea.m_bGoblinDieNum, Goblins.m_nKilledNum) = (MonsterArea.m_bGoblinDieNum + 1, Goblins.m_nKilledNum + 1);
        else (MonsterArea.m_bGaintGoblinDieNum, Goblins.m_nKilledGaintNum) = (MonsterArea.m_bGaintGoblinDieNum + 1, Goblins.m_nKilledGaintNum + 1);
        int gold = Worth(goblin) * Goblins.m_nOneMoney;
        Goblins.m_nKilledGoblin += gold;
        Goblins.ShowHeadGainGold(goblin, gold);
    }

    static bool IsSmall(Character goblin) => goblin.GetProperty() is MonsterProperty { template_id: SmallGoblin };
    static int Worth(Character goblin) => IsSmall(goblin) ? 1 : BattleGoblin.GOBLIN_MONEY_MULTIPLE;
}
