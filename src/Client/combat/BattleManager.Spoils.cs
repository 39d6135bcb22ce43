namespace Qinglan;

// The gold that blows and kills bring the player on the map of the golden goblins.
partial class BattleManager
{
    const string Coins = "Effect/Effect_Prefab/Monster/Act/DZgbl_JinBi", Sparks = "Effect/Effect_Prefab/Monster/shouji";
    const float CoinSeconds = 20;

    static BattleGoblin Goblins => BattleGoblin.GetInstance();

    /// <summary>Called when a blow has landed. On the map of the golden goblins each blow wins or costs gold.</summary>
    public void NoteBlow(Character target, bool slain)
    {
        if (!Global.inGoldenGoblin() || Goblins.IsGameOver) return;
        if (target is CharacterMonster) OnMonsterBeHit(target);
        else if (target is CharacterPlayer) OnPlayerBeHit();
        // The server's monsters never enter the state of death, in which the kills of monsters led by this client are counted.
        if (slain && target is CharacterMonster goblin) CountGoblin(goblin);
    }

    public void OnMonsterBeHit(Character monster)
    {
        bool goblin = Global.inGoldenGoblin();
        EffectManager.Instance.Strike(goblin ? Coins : Sparks, monster.getTagPoint(goblin ? "body" : "help_body"), CoinSeconds);
        if (!goblin) return;
        int gold = GoblinRules.GoldOfHit(KindOf(monster));
        Goblins.m_nHitGoblinMoney += gold;
        Goblins.ShowHeadGainGold(monster, gold);
    }

    public void OnPlayerBeHit()
    {
        if (!Global.inGoldenGoblin()) return;
        EffectManager.Instance.Strike(Coins, CharacterPlayer.sPlayerMe?.getTagPoint("armor"), CoinSeconds);
        int gold = GoblinRules.GoldOfTheft();
        Goblins.m_nGoblinHitMeMoney += gold;
        Goblins.ShowHeadLostGold(gold);
    }

    /// <summary>Counts a slain goblin. On other maps, once the player has enough experience for the next level, the experience that scripts have
    /// counted is reported to the server.</summary>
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
        if (KindOf(goblin) == GoblinRules.Small)
        {
            MonsterArea.m_bGoblinDieNum++;
            Goblins.m_nKilledNum++;
        }
        else
        {
            MonsterArea.m_bGaintGoblinDieNum++;
            Goblins.m_nKilledGaintNum++;
        }
        int gold = GoblinRules.Worth(KindOf(goblin)) * Goblins.m_nOneMoney;
        Goblins.m_nKilledGoblin += gold;
        Goblins.ShowHeadGainGold(goblin, gold);
    }

    static int KindOf(Character goblin) => (goblin.GetProperty() as MonsterProperty)?.template_id ?? 0;
}
