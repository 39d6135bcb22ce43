using static Qinglan.GuideInfoTrigger;

namespace Qinglan;

/// <summary>A hint that waits to be shown.</summary>
/// <param name="Id">The item, skill or talent.</param>
/// <param name="instanceID">The item's place in the bag.</param>
sealed record GuideInfoData(GuideInfoTrigger Type, GuideInfoVo? Vo, int Id = 0, string Name = "", string Icon = "",
    eItemQuality Quality = eItemQuality.eOrange, int instanceID = 0);

/// <summary>The hints of the HUD's card, such as to wear better equipment. They block nothing, and the server knows nothing of them.</summary>
sealed partial class GuideInfoManager
{
    const int SkillsPerLine = 1000;

    /// <summary>Until the main window is up: what the role brings along is neither hinted at nor offered.</summary>
    public bool IsFristLogin = true;

    /// <summary>The pending hints; the last one is shown.</summary>
    readonly List<GuideInfoData> _triggers = [];
    /// <summary>All hints since the card was last empty.</summary>
    readonly List<GuideInfoData> _triggerComplates = [];

    public static GuideInfoManager Instance => One<GuideInfoManager>.Instance;

    public Dictionary<int, GuideInfoVo> InfoHash { get; } = [];

    static ItemManager Bag => ItemManager.GetInstance();

    public GuideInfoVo? FindVoByType(GuideInfoTrigger kind) => FindVosByType(kind).FirstOrDefault();
    public List<GuideInfoVo> FindVosByType(GuideInfoTrigger kind) => [.. InfoHash.Values.Where(row => row.Trigger == kind)];
    public GuideInfoData? FindTriggerByType(GuideInfoTrigger kind) => _triggers.Find(hint => hint.Type == kind);
    public bool FindTriggerByType(GuideInfoTrigger kind, int id) => _triggers.Exists(hint => hint.Type == kind && hint.Id == id);
    public bool FindTriggerComplateByTypeId(GuideInfoTrigger kind, int id) => _triggerComplates.Exists(hint => hint.Type == kind && hint.Id == id);
    public bool FindTriggerByOnlyType(GuideInfoTrigger kind) => FindTriggerByType(kind) is not null;
    public bool FindTriggerComplateByOnlyType(GuideInfoTrigger kind) => _triggerComplates.Exists(hint => hint.Type == kind);

    public void PushTrigger(GuideInfoData hint)
    {
        if (IsFristLogin || hint.Vo is not { } row) return;
        int level = CharacterPlayer.character_property.getLevel();
        if (level < row.CheckLevelMin || level > row.CheckLevelMax) return;
        _triggers.Add(hint);
        _triggerComplates.Add(hint);
        Gate.Send(MsgConstant.MSG_MAIN_PUSH_TRIGGER);
    }

    /// <summary>Equipment has come into the bag. Only the best piece for each part keeps its hint.</summary>
    public void AddGuideTrigger(ItemStruct item, ItemTemplate template)
    {
        // What he takes out of the warehouse is not new.
        if (DepotManager.Instance.BISInDepotPanel || AwaitsLevel(template) || !IsMadeForMe(template)) return;
        var receiver = ReceiverInPlaceOf(item);
        if (receiver is not null) (item, template) = (receiver, receiver.Template);
        else if (!IsBetterThanWorn(item) || settled.Contains(((int)item.tempId, false))) return;
        foreach (var hint in _triggers.Where(hint => hint.Type == Power))
        {
            if (hint.Id == item.tempId) return;
            if (Bag.GetItemByTempId(hint.Id) is not { } rival) break;
            if (rival.Template.DetailedType != template.DetailedType) continue;
            if (receiver is null && !IsBetter(item, rival)) return;
            _triggers.Remove(hint);
            break;
        }
        PushTrigger(new(Power, FindVoByType(Power), (int)item.tempId, template.name, template.icon, template.quality, item.instanceId));
    }

    /// <summary>He wears two rings, but only the best one of the bag had a hint.</summary>
    public void OfferNextRing()
    {
        if (!Bag.IsFristGetBagItems) return;
        foreach (var item in Bag.items.Values.Where(item => ItemManager.RecordAt(item.instanceId) is { equipPart: eEquipPart.eRing }))
            AddGuideTrigger(item, item.Template);
    }

    public void AddGuideTrigger(SkillVo skill) => PushUnlock(UnLockSkill, skill.XmlID, skill.Name, skill.Icon);
    public void AddGuideTrigger(TalentVo talent) => PushUnlock(UnLockTelent, talent.XmlId, talent.Name, talent.Icon);

    public bool OffersToWear(int place) => _triggers.Exists(hint => hint.Type == Power && PieceOf(hint)?.instanceId == place);

    /// <summary>The newest hint. Those about pieces that are gone, or are no longer better than the worn ones, are dropped.</summary>
    public GuideInfoData? FindTop()
    {
        weighedGold = GrowthChecks.OwnedGold;
        if (Bag.IsFristGetBagItems) _triggers.RemoveAll(hint => hint.Type == Power && !IsStillBetter(PieceOf(hint)));
        return Top;
    }

    GuideInfoData? Top => _triggers.FindLast(hint => !AwaitsGold(hint));

    /// <summary>Equipment of the bag or of the body has changed, or the level. What the cards offer may be gone, or no longer the best.</summary>
    public void OnPiecesChanged()
    {
        if (FindTriggerByOnlyType(Power)) Gate.Send(MsgConstant.MSG_MAIN_PUSH_TRIGGER);
    }

    /// <summary>The cards may not go on offering what is gone or too dear. A hunt brings gold and spoils all the time, and comparing all pieces takes
    /// long: so it waits until the gold decides something.</summary>
    public void OnWealthChanged()
    {
        if (GoldDecidesAnew) OnPiecesChanged();
        if (UIManager.Instance.isWindowOpen(UiNameConst.ui_quickUse) && _triggersQuickItem is [var offered, ..] && FindFirst() != offered)
            Gate.Send(MsgConstant.MSG_QUICK_USE);
    }

    /// <summary>The bag has come. After a lost link its pieces may still be hinted at.</summary>
    public void ShowWaiting()
    {
        if (_triggers.Count > 0) Gate.Send(MsgConstant.MSG_MAIN_PUSH_TRIGGER);
        if (_triggersQuickItem.Count > 0) Gate.Send(MsgConstant.MSG_QUICK_USE);
    }

    /// <summary>The card has shown a hint for long enough. The next of its kind is shown, even if a better piece has kept the card up.</summary>
    public void Forget(GuideInfoData hint)
    {
        _triggers.Remove(hint);
        _triggerComplates.Remove(hint);
        Gate.Send(MsgConstant.MSG_MAIN_PUSH_TRIGGER);
    }

    /// <summary>The card's button.</summary>
    public void ProcessTrigger()
    {
        if (Top is not { } top) return;
        // Whoever comes back without having moved the levels may still wear the piece.
        if (GiverTo(top) is { } giver)
        {
            OpenTransfer(giver, top);
            return;
        }
        _triggers.Remove(top);
        if (top.Type == Power) Wear(top);
        else if (FindVoByType(top.Type) is { } row)
            FastOpenManager.Instance.OpenWindow(row.FunctionId, true, top.Type == UnLockSkill ? top.Id / SkillsPerLine : 0);
        Gate.Send(MsgConstant.MSG_MAIN_PUSH_TRIGGER);
    }

    /// <summary>The player has closed the card: what it said does not come back, and what waits below it shows.</summary>
    public void RefuseTrigger()
    {
        if (Top is not { } top) return;
        bool getsLevels = GiverTo(top) is not null;
        // Whoever does not want to wear it will not pay for it later, either.
        if (top.Type == Power) settled.UnionWith(getsLevels ? [(top.Id, true)] : [(top.Id, true), (top.Id, false)]);
        // Without the levels the piece may be better, too.
        if (getsLevels) Gate.Send(MsgConstant.MSG_MAIN_PUSH_TRIGGER);
        else Forget(top);
    }

    /// <summary>The player has put a piece on by its tips.</summary>
    public void CloseStrengthenEquipTips(uint templateId, int instanceId)
    {
        if (_triggers.RemoveAll(hint => hint.Type == Power && hint.Id == templateId && hint.instanceID == instanceId) > 0)
            Gate.Send(MsgConstant.MSG_MAIN_PUSH_TRIGGER);
    }

    /// <summary>The card shows nothing. What waits for gold is kept.</summary>
    public void OnCardEmpty() => _triggerComplates.Clear();

    public void clearGuideData()
    {
        _triggers.Clear();
        _triggerComplates.Clear();
    }

    static bool IsBetter(ItemStruct item, ItemStruct rival) =>
        EquipmentManager.GetInstance() is var pieces && pieces.GetDataByItemId(item.instanceId) is { } piece
        && pieces.GetDataByItemId(rival.instanceId) is { } other && BagManager.Instance.GetPowerCompareValueOfTwo(piece, other);

    static bool AwaitsLevel(ItemTemplate template) => CharacterPlayer.character_property.getLevel() < template.usedLevel;

    public static bool IsMadeForMe(ItemTemplate template) => CharacterPlayer.character_property is var me && Careers.Admits(template.career, me.getCareer())
        && (template.eUseSex == eUseSex.NotLimit || (int)template.eUseSex == me.sex);

    /// <summary>The piece may lie elsewhere since the bag was sorted.</summary>
    static ItemStruct? PieceOf(GuideInfoData hint) =>
        Bag.GetItemByInstanceId(hint.instanceID) is { } item && item.tempId == hint.Id ? item : Bag.GetItemByTempId(hint.Id);

    bool IsStillBetter(ItemStruct? piece) => piece is not null && (IsBetterThanWorn(piece) || GiverTo(piece) is not null);

    /// <summary>A new suit begins with a piece that costs the old one an effect. For a piece of no suit, nothing makes up for it later.</summary>
    static bool IsBetterThanWorn(ItemStruct item)
    {
        int gain = BagManager.Instance.GetPowerCompareValue(new ItemInfo(item));
        if (gain <= 0 || ConfigDataManager.GetInstance().getEquipSuit().CurrentItemIsSuitChildren(item.Template.param1)) return gain > 0;
        return EquipmentManager.GetInstance().GetDataByItemId(item.instanceId) is { } piece && gain > EquipmentManager.GetInstance().SuitPowerLostBy(piece);
    }

    /// <summary>What ends when the player wears the piece of the hint; null if nothing does.</summary>
    public static string? LossOf(GuideInfoData hint)
    {
        if (hint.Type != Power || PieceOf(hint) is not { } item) return null;
        if (EquipmentManager.GetInstance().GetDataByItemId(item.instanceId) is not { } piece) return null;
        string[] kinds = [.. EquipmentManager.GetInstance().LostBy(piece, onClone: false).Select(effect => effect.Kind).Distinct()];
        return kinds is [var first, ..] ? ColorConst.Format(ColorConst.Color_Red, $"失去{first}{(kinds.Length > 1 ? "等" : "")}") : null;
    }

    /// <summary>A valuable piece is asked about before it is bound for good.</summary>
    static void Wear(GuideInfoData hint)
    {
        if (PieceOf(hint) is not { } item)
        {
            ViewHelper.DisplayMessageLanguage("msg_equip_not_find_in_bag");
            return;
        }
        var info = TipsManager.Instance.Iteminfo = new(item);
        if (Bag.CheckCanNetPutEquip(info, hint.Quality >= eItemQuality.ePurple)) Bag.NetPutEquip(item.instanceId);
    }

    void PushUnlock(GuideInfoTrigger kind, int id, string name, string icon)
    {
        if (!FindTriggerComplateByOnlyType(kind)) PushTrigger(new(kind, FindVoByType(kind), id, name, icon));
    }
}
