using static Rules.eItemType;

namespace Qinglan;

// What the player picks up while he fights by himself, and what he sells to make room for it.
partial class OnHookSettingManager
{
    /// <summary>Cells at which a drop is too far to be fetched.</summary>
    const int TooFar = 8;
    /// <summary>For how many seconds drops keep the player from leaving, at most.</summary>
    const float LongestStay = 120;
    /// <summary>For how many seconds the player waits for drops after the last enemy of a task: the server reports that enemy's death, and the end of
    /// the task, before the drops.</summary>
    const float LootComes = 0.5f;

    /// <summary>For how many seconds the answer holds whether the player has equipment to sell.</summary>
    const float SpareHolds = 1;
    /// <summary>Seconds in which the player is told only once that his bag has no room for a drop.</summary>
    const float SilentAboutBag = 60;

    /// <summary>Equipment that was offered for sale, which the server has not answered yet.</summary>
    readonly List<EquipmentStruct> offered = [];

    /// <summary>Whether the player had equipment to sell when this was last worked out.</summary>
    bool hasSpare;
    double asksForSpareAt;
    double toldOfFullBag = double.NegativeInfinity;

    /// <summary>Since when the player has been staying only for drops that lie there or may still fall.</summary>
    double? staysSince;

    /// <summary>The place of the drop to which the player walks; the origin for none.</summary>
    public Vector3 SearchPoint;
    /// <summary>Something that the player wants has fallen: he picks it up before he turns to the next enemy.</summary>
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

    /// <summary>Whether the player has chosen to pick up such things, and has room for this one. Without room he would walk from drop to drop and
    /// never fight again. He is then told why the drop stays on the ground.</summary>
    public bool WantsNow(DropItem drop)
    {
        if (!IsCanPick(drop.dropItemType)) return false;
        if (drop.Fits || CanMakeRoom) return true;
        // Equipment that is being sold makes room as soon as the server answers.
        if (offered.Count == 0 && Time.Now - toldOfFullBag >= SilentAboutBag)
        {
            toldOfFullBag = Time.Now;
            ViewHelper.DisplayMessageLanguage("bag_space_not_enough");
        }
        return false;
    }

    /// <summary>Whether selling equipment would make room in the bag. PERF: this is asked in each frame while a drop lies there that does not fit,
    /// and takes long to find out, so the answer holds for a while.</summary>
    bool CanMakeRoom
    {
        get
        {
            if (Time.Now >= asksForSpareAt) (hasSpare, asksForSpareAt) = (PieceVo.InBag.Any(IsPoor) && Spare().Any(), Time.Now + SpareHolds);
            return IsAutoSale && hasSpare;
        }
    }

    /// <summary>Whether the player must finish a fight before he picks up drops: a monster that has struck him is near, or a wounded elite or
    /// boss.</summary>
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

    /// <summary>The nearest drop that the player wants. A drop across a river counts as too far if the way around is long: a newcomer would leave his
    /// monsters again and again for a coin.</summary>
    public DropItem? AutoPick()
    {
        if (CharacterPlayer.sPlayerMe is not { } me) return null;
        var grid = AStarAlgorithm.GetInstance();
        DropItem? nearest = null;
        int least = int.MaxValue;
        foreach (var drop in DropItemManager.Instance.dropItemList)
        {
            if (!drop.Exists || drop.m_hasTrigger || !drop.iSPickUP(false) || !drop.CanBeWalk()) continue;
            if (grid.vecDisGrid(me.mirroPos, drop.keepPos.MapPos) < TooFar
                && grid.StepsBetween(me.mirroPos, drop.keepPos.MapPos) is { } steps && steps < least && WantsNow(drop)) (nearest, least) = (drop, steps);
        }
        return nearest;
    }

    public bool IsAutoPick() => Global.AutoFight && AutoPick() is not null;

    /// <summary>Whether the player stays because something that he wants lies there. Where monsters never stop coming, he leaves after a while all
    /// the same.</summary>
    public bool StaysForLoot() => (PickAIPath = IsAutoPick()) && Stay < LongestStay;

    public bool AwaitsLoot => Stay < LootComes;

    double Stay => Time.Now - (staysSince ??= Time.Now);

    /// <summary>Called when something has fallen, or when the player has nothing to fight: if there is a drop that he wants, he picks it up
    /// next.</summary>
    public void PickEvent() => PickAIPath |= IsAutoPick();

    public void PickPathFinding()
    {
        if (AutoPick() is not { } drop || CharacterPlayer.sPlayerMe is not { } me) return;
        // An enemy who is alive stays locked, so that the player comes back to him: a boss who is left for another enemy heals.
        if (me.FightPropert?.m_kLockedEnemy is not { Exists: true } enemy || CharacterAI.IsInState(enemy, CharacterAI.CHARACTER_STATE.CS_DIE))
            me.FightPropert?.SetLockedEnemy(null);
        isCanPickNext = true;
        SearchPoint = drop.keepPos.MapPos;
        me.GetAI().m_kPursueState?.PursurNPC = null;
        me.GetAI().SendStateMessage(CharacterAI.CHARACTER_STATE.CS_PURSUE, SearchPoint);
    }

    /// <summary>Called when the automatic fight has ended: no drop is waited for or picked up any more.</summary>
    public void StateChangeDate()
    {
        SearchPoint = default;
        PickAIPath = false;
        isCanPickNext = true;
        staysSince = null;
    }

    /// <summary>Sells all poor equipment. Its records are deleted at once: other things will soon take its places in the bag, and a second sale must
    /// not name those.</summary>
    /// <returns>False if there is nothing to sell.</returns>
    public bool CheckAutoSale()
    {
        if (!Global.AutoFight || !IsAutoSale || Spare().ToList() is not { Count: > 0 } pieces) return false;
        var goods = pieces.ConvertAll(piece => new ItemStruct { instanceId = piece.instanceId, tempId = piece.templateId, num = 1 });
        new GCAskUseGoods(UseGoodsStatus.Sale, goods).Send();
        foreach (var piece in pieces) EquipmentManager.GetInstance().Delete(piece.instanceId);
        offered.AddRange(pieces);
        return true;
    }

    /// <summary>Called when the server has answered the use or the sale of any items. If equipment was offered for sale, this restores the records of
    /// the pieces that the server has not taken, and tells the player what was sold.</summary>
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
