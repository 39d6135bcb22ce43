using static Qinglan.GuideInfoTrigger;

namespace Qinglan;

/// <summary>A hint that waits to be shown.</summary>
/// <param name="Id">The id of the item, skill or talent.</param>
/// <param name="instanceID">The item's place in the bag.</param>
sealed record GuideInfoData(GuideInfoTrigger Type, GuideInfoVo? Vo, int Id = 0, string Name = "", string Icon = "",
    eItemQuality Quality = eItemQuality.eOrange, int instanceID = 0);

/// <summary>The hints of the HUD's card, such as to wear better equipment. They block nothing, and the server knows nothing of them.</summary>
sealed partial class GuideInfoManager
{
    const int SkillsPerLine = 1000;

    /// <summary>True until the player has entered a map for the first time since the client was started. Until then no hint is added, and no item is
    /// offered.</summary>
    public bool IsFristLogin = true;

    /// <summary>The pending hints. The last one that does not wait for gold is shown.</summary>
    readonly List<GuideInfoData> _triggers = [];
    /// <summary>The hints since the card was last empty, except those that the player has refused and those that were shown for long
    /// enough.</summary>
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

    /// <summary>Called when a piece in the bag may have become worth wearing: it is new or improved, the player has reached its level, or he has put
    /// on another ring. Only the best piece for each part of the body keeps its hint.</summary>
    public void AddGuideTrigger(ItemStruct item, ItemTemplate template)
    {
        // Equipment that the player takes out of the warehouse is not new.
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

    /// <summary>Gives another ring a hint. The player wears two rings, but only the best ring of the bag has a hint at any time.</summary>
    public void OfferNextRing()
    {
        if (!Bag.IsFristGetBagItems) return;
        foreach (var item in Bag.items.Values.Where(item => ItemManager.RecordAt(item.instanceId) is { equipPart: eEquipPart.eRing }))
            AddGuideTrigger(item, item.Template);
    }

    public void AddGuideTrigger(SkillVo skill) => PushUnlock(UnLockSkill, skill.XmlID, skill.Name, skill.Icon);
    public void AddGuideTrigger(TalentVo talent) => PushUnlock(UnLockTelent, talent.XmlId, talent.Name, talent.Icon);

    public bool OffersToWear(int place) => _triggers.Exists(hint => hint.Type == Power && PieceOf(hint)?.instanceId == place);

    /// <summary>The newest hint that does not wait for gold. Hints for pieces that are gone, or that are no longer better than the worn ones, are
    /// dropped.</summary>
    public GuideInfoData? FindTop()
    {
        weighedGold = GrowthChecks.OwnedGold;
        if (Bag.IsFristGetBagItems) _triggers.RemoveAll(hint => hint.Type == Power && !IsStillBetter(PieceOf(hint)));
        return Top;
    }

    GuideInfoData? Top => _triggers.FindLast(hint => !AwaitsGold(hint));

    /// <summary>Called when the equipment in the bag or on the body has changed, or the player's level or gold. What the card offers may be gone, or
    /// no longer the best.</summary>
    public void OnPiecesChanged()
    {
        if (FindTriggerByOnlyType(Power)) Gate.Send(MsgConstant.MSG_MAIN_PUSH_TRIGGER);
    }

    /// <summary>Called when the player's purse or bag has changed, so that the cards stop offering what is gone or too expensive. In a hunt this
    /// happens all the time, and comparing all pieces takes long. So they are compared only when the gold makes a difference.</summary>
    public void OnWealthChanged()
    {
        if (GoldDecidesAnew) OnPiecesChanged();
        if (UIManager.Instance.isWindowOpen(UiNameConst.ui_quickUse) && _triggersQuickItem is [var offered, ..] && FindFirst() != offered)
            Gate.Send(MsgConstant.MSG_QUICK_USE);
    }

    /// <summary>Called when the server has sent the bag. After a lost connection, hints for its pieces may still be waiting.</summary>
    public void ShowWaiting()
    {
        if (_triggers.Count > 0) Gate.Send(MsgConstant.MSG_MAIN_PUSH_TRIGGER);
        if (_triggersQuickItem.Count > 0) Gate.Send(MsgConstant.MSG_QUICK_USE);
    }

    /// <summary>Called when the card has shown a hint for long enough, or the player has refused it. Another hint of this kind can be shown after
    /// that, even if a hint for equipment has kept the card open.</summary>
    public void Forget(GuideInfoData hint)
    {
        _triggers.Remove(hint);
        _triggerComplates.Remove(hint);
        Gate.Send(MsgConstant.MSG_MAIN_PUSH_TRIGGER);
    }

    /// <summary>Called when the player presses the card's button.</summary>
    public void ProcessTrigger()
    {
        if (Top is not { } top) return;
        // The hint stays, as the player may close the page without moving the levels and then still wear the piece.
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

    /// <summary>Called when the player has closed the card. Its hint does not come back, and the next one is shown. But if the card offered to move
    /// levels to a piece that is better even without them, it then offers to wear this piece.</summary>
    public void RefuseTrigger()
    {
        if (Top is not { } top) return;
        bool getsLevels = GiverTo(top) is not null;
        // If the player does not want to wear the piece, he will not pay for moving levels to it later either.
        if (top.Type == Power) settled.UnionWith(getsLevels ? [(top.Id, true)] : [(top.Id, true), (top.Id, false)]);
        // The piece may be better even without the levels. Its hint stays and offers to wear it.
        if (getsLevels) Gate.Send(MsgConstant.MSG_MAIN_PUSH_TRIGGER);
        else Forget(top);
    }

    /// <summary>Called when the player has put on a piece from its tips, or has given it to his clone, so that its hint is removed.</summary>
    public void CloseStrengthenEquipTips(uint templateId, int instanceId)
    {
        if (_triggers.RemoveAll(hint => hint.Type == Power && hint.Id == templateId && hint.instanceID == instanceId) > 0)
            Gate.Send(MsgConstant.MSG_MAIN_PUSH_TRIGGER);
    }

    /// <summary>Called when the card has nothing to show. Hints that wait for gold are kept.</summary>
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

    /// <summary>The piece of a hint. It is found again even if the bag has been sorted.</summary>
    static ItemStruct? PieceOf(GuideInfoData hint) =>
        Bag.GetItemByInstanceId(hint.instanceID) is { } item && item.tempId == hint.Id ? item : Bag.GetItemByTempId(hint.Id);

    bool IsStillBetter(ItemStruct? piece) => piece is not null && (IsBetterThanWorn(piece) || GiverTo(piece) is not null);

    /// <summary>Whether a piece is better than the worn one. A piece of a suit may cost an effect of the old suit, as the new suit will make up for
    /// it. For a piece without a suit, the lost effect counts.</summary>
    static bool IsBetterThanWorn(ItemStruct item)
    {
        int gain = BagManager.Instance.GetPowerCompareValue(new ItemInfo(item));
        if (gain <= 0 || ConfigDataManager.GetInstance().getEquipSuit().CurrentItemIsSuitChildren(item.Template.param1)) return gain > 0;
        return EquipmentManager.GetInstance().GetDataByItemId(item.instanceId) is { } piece && gain > EquipmentManager.GetInstance().SuitPowerLostBy(piece);
    }

    /// <summary>What the player loses if he wears the piece of a hint; null if he loses nothing.</summary>
    public static string? LossOf(GuideInfoData hint)
    {
        if (hint.Type != Power || PieceOf(hint) is not { } item) return null;
        if (EquipmentManager.GetInstance().GetDataByItemId(item.instanceId) is not { } piece) return null;
        string[] kinds = [.. EquipmentManager.GetInstance().LostBy(piece, onClone: false).Select(effect => effect.Kind).Distinct()];
        return kinds is [var first, ..] ? ColorConst.Format(ColorConst.Color_Red, $"失去{first}{(kinds.Length > 1 ? "等" : "")}") : null;
    }

    /// <summary>Puts on the piece of a hint. If the piece is valuable, the player is asked first, as it will be bound to him for good.</summary>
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
