using static Rules.eItemType;

namespace Qinglan;

// What the player picks up while he fights by himself, and what he sells to make room for it.
partial class OnHookSettingManager
{
    /// <summary>Cells at which a drop is too far to be fetched.</summary>
    const int TooFar = 8;
    /// <summary>Seconds. By then whatever lay there at first is gone.</summary>
    const float LongestStay = 120;
    /// <summary>Seconds. The player hears of the last enemy's death, and of the end of his task, before he sees what has fallen.</summary>
    const float LootComes = 0.5f;

    /// <summary>Seconds.</summary>
    const float SpareHolds = 1;

    /// <summary>Offered for sale, and not answered yet.</summary>
    readonly List<EquipmentStruct> offered = [];

    /// <summary>He had something to sell when that was worked out last.</summary>
    bool hasSpare;
    double asksForSpareAt;

    /// <summary>Since when he would have left, but for what lies there or may still come.</summary>
    double? staysSince;

    /// <summary>The thing to which he walks; the origin for none.</summary>
    public Vector3 SearchPoint;
    /// <summary>Something has fallen that he wants: it comes before the next enemy.</summary>
    public bool PickAIPath;
    public bool isCanPickNext = true;

    public bool IsCanPick(uint itemId)
    {
        var item = ItemManager.GetInstance().GetTemplateByTempId(itemId);
        return (itemId == DropItemManager.c_u32DropGoldItemType ? eCurrency : item.itemType) switch
        {
            eCurrency => GoldOpen,
            eHPMedicine or eMPMedicine => MedicineOpen,
            eGem => StoneOpen,
            eEquip => Fits(SelectOne) || Fits(SelectTwo),
            _ => OtherItemOpen,
        };

        bool Fits(EquipPickData rule) => rule.IsSelect && item.usedLevel >= rule.Level && item.quality >= rule.ItemQuality;
    }

    /// <summary>He has chosen such things and can stow one. Without room he would walk from drop to drop and never fight again.</summary>
    public bool WantsNow(DropItem drop) => IsCanPick(drop.dropItemType)
        && (drop.Fits || CanMakeRoom);

    /// <summary>PERF: asked in each frame while something lies there for which the bag has no room. What he can spare takes long to find out, so the
    /// answer holds for a while.</summary>
    bool CanMakeRoom
    {
        get
        {
            if (Time.Now >= asksForSpareAt) (hasSpare, asksForSpareAt) = (PieceVo.InBag.Any(IsPoor) && Spare().Any(), Time.Now + SpareHolds);
            return IsAutoSale && hasSpare;
        }
    }

    /// <summary>A monster that has struck him stands near, or an elite or a lord who is hurt: what lies on the ground waits until that fight
    /// is over.</summary>
    public static bool FightComesFirst()
    {
        if (CharacterPlayer.sPlayerMe is not { } me) return false;
        // PERF: a plain loop, as this is asked in each frame.
        foreach (var monster in MonsterManager.Instance.getAllMonsterList())
            if (MonsterManager.HasStruckPlayer(monster)
                || monster.monster_property is { type: not MonsterProperty.MONSTER_LEVEL_TYPE.MLT_COMMON } enemy && enemy.getHP() > 0
                && enemy.getHP() < enemy.getHPMax() && AStarAlgorithm.GetInstance().vecDisGrid(me.mirroPos, monster.mirroPos) < TooFar) return true;
        return false;
    }

    /// <summary>The nearest drop that he wants and can reach.</summary>
    public DropItem? AutoPick()
    {
        if (CharacterPlayer.sPlayerMe is not { } me) return null;
        var grid = AStarAlgorithm.GetInstance();
        DropItem? nearest = null;
        int least = TooFar;
        foreach (var drop in DropItemManager.Instance.dropItemList)
        {
            if (!drop.Exists || drop.m_hasTrigger || !drop.iSPickUP(false) || !drop.CanBeWalk()) continue;
            int distance = grid.vecDisGrid(me.mirroPos, drop.keepPos.MapPos);
            if (distance < least && grid.CanReach(me.mirroPos, drop.keepPos.MapPos) && WantsNow(drop))
                (nearest, least) = (drop, distance);
        }
        return nearest;
    }

    public bool IsAutoPick() => Global.AutoFight && AutoPick() is not null;

    /// <summary>Something lies there that he wants: he does not leave before he has it. Where monsters never stop coming, he does so in the
    /// end.</summary>
    public bool StaysForLoot() => (PickAIPath = IsAutoPick()) && Stay < LongestStay;

    public bool AwaitsLoot => Stay < LootComes;

    double Stay => Time.Now - (staysSince ??= Time.Now);

    /// <summary>Something has fallen.</summary>
    public void PickEvent() => PickAIPath |= IsAutoPick();

    public void PickPathFinding()
    {
        if (AutoPick() is not { } drop || CharacterPlayer.sPlayerMe is not { } me) return;
        // He comes back to whom he fights: a lord who is left for others heals.
        if (me.FightPropert?.m_kLockedEnemy is not { Exists: true } enemy || CharacterAI.IsInState(enemy, CharacterAI.CHARACTER_STATE.CS_DIE))
            me.FightPropert?.SetLockedEnemy(null);
        isCanPickNext = true;
        SearchPoint = drop.keepPos.MapPos;
        me.GetAI().m_kPursueState?.PursurNPC = null;
        me.GetAI().SendStateMessage(CharacterAI.CHARACTER_STATE.CS_PURSUE, SearchPoint);
    }

    /// <summary>The fight has ended.</summary>
    public void StateChangeDate()
    {
        SearchPoint = default;
        PickAIPath = false;
        isCanPickNext = true;
        staysSince = null;
    }

    /// <summary>Sells all poor equipment. Its records go at once: the places will soon hold other things, which a second sale
    /// must not name.</summary>
    /// <returns>False if there is none.</returns>
    public bool CheckAutoSale()
    {
        if (!Global.AutoFight || !IsAutoSale || Spare().ToList() is not { Count: > 0 } pieces) return false;
        var goods = pieces.ConvertAll(piece => new ItemStruct { instanceId = piece.instanceId, tempId = piece.templateId, num = 1 });
        new GCAskUseGoods(UseGoodsStatus.Sale, goods).Send();
        foreach (var piece in pieces) EquipmentManager.GetInstance().Delete(piece.instanceId);
        offered.AddRange(pieces);
        return true;
    }

    /// <summary>What the server has not taken is still the player's. He is told what is gone.</summary>
    public void EndSale()
    {
        var (kept, sold) = (offered.FindAll(IsStillThere), offered.FindAll(piece => !IsStillThere(piece)));
        offered.Clear();
        foreach (var piece in kept) EquipmentManager.GetInstance().Change(piece);
        long gold = sold.Sum(piece => ItemManager.GetInstance().GetTemplateByTempId(piece.templateId).silivePrice);
        if (sold.Count > 0) ViewHelper.DisplayMessageLanguage("auto_sale_done", sold.Count, gold);

        static bool IsStillThere(EquipmentStruct piece) => ItemManager.GetInstance().GetItemByInstanceId(piece.instanceId)?.tempId == piece.templateId;
    }

    IEnumerable<EquipmentStruct> Spare() => BagManager.SparePieces().Where(IsPoor);

    bool IsPoor(EquipmentStruct piece) => piece.Item.quality < SelectQuality;
}
