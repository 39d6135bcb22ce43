using static Qinglan.MsgConstant;
using static Qinglan.UIMusicEffect_Type;

namespace Qinglan;

/// <summary>Keeps the sockets of the role, its clone and the player last inspected, and sets gems of the bag into them.</summary>
sealed class InlayManager
{
    public static InlayManager Instance => One<InlayManager>.Instance;

    /// <summary>The types of gems that fit each part of the body, filled from the table of gems.</summary>
    public readonly Dictionary<eEquipPart, List<GemType>> _equipPartGem = [];
    /// <summary>The gems that fit the chosen piece, grouped by type.</summary>
    public readonly Dictionary<GemType, List<InlayVo>> _selectGemsType = [];

    /// <summary>The type of gems whose row is unfolded.</summary>
    public GemType _selectType;
    /// <summary>True if the tab of gems was the last one opened in the equipment window, which may be closed by now.</summary>
    public bool _beSelect;
    /// <summary>True while the page shows the role's own equipment, false while it shows the clone's.</summary>
    public bool isRouShenOrFenShenEquip = true;
    /// <summary>The position of <see cref="SelectVo"/> in <see cref="ShownPieces"/>.</summary>
    public int currentSelectInInlayView;

    InlayVo? _selectGemVo;

    public Dictionary<eEquipPart, InlayEquipVo> InlayInfo { get; } = EmptySockets();
    public Dictionary<eEquipPart, InlayEquipVo> InlayFenShenInfo { get; } = EmptySockets();
    public Dictionary<eEquipPart, InlayEquipVo> OtherInlayInfo { get; } = EmptySockets();

    public EquipmentVo? SelectVo { get; set; }
    /// <summary>The stacks of gems in the bag that the role's level allows.</summary>
    public List<InlayVo> AllGems { get; private set; } = [];
    /// <summary>The stacks of gems that fit the chosen piece.</summary>
    public List<InlayVo> SelectGems { get; private set; } = [];

    /// <summary>The worn pieces of the role or of the clone, whichever the page shows.</summary>
    public List<EquipmentVo> ShownPieces =>
    [
        .. (StrengthenEquipManager.Instance.GetRouShenOrFenShenEquipData(isRouShenOrFenShenEquip) ?? [])
            .Select(piece => isRouShenOrFenShenEquip
                ? Growth.GetVoByInstanceIdInEquip(piece.instanceId) : Growth.GetVoByInstanceIdInFenShenEquip(piece.instanceId))
            .OfType<EquipmentVo>(),
    ];

    static StrengThenManager Growth => StrengThenManager.Instance;

    // ---- sockets

    public InlayEquipVo? GetInlayVoByPart(eEquipPart part) => InlayInfo.GetValueOrDefault(part);
    public InlayEquipVo? GetFenShenInlayVoByPart(eEquipPart part) => InlayFenShenInfo.GetValueOrDefault(part);
    public InlayEquipVo? GetOtherInlayVoByPart(eEquipPart part) => OtherInlayInfo.GetValueOrDefault(part);

    public InlayEquipVo? SocketsOf(EquipmentVo piece) => (IsOfRole(piece) ? InlayInfo : InlayFenShenInfo).GetValueOrDefault(WornPart(piece));

    /// <summary>The part of the body that wears a piece. Which hand wears a ring can only be told from the ring's place.</summary>
    public static eEquipPart WornPart(EquipmentVo piece) =>
        (eEquipPart)(piece.InstanceId - (IsOfRole(piece) ? EquipmentRules.RolePlaces : EquipmentRules.ClonePlaces));

    public int GetInlayNumInPart(List<BoolStruct> gems) => gems.Count(socket => socket.Id != 0);

    /// <summary>The first empty socket; -1 if there is none.</summary>
    public int GetEmptyInlayNum(List<BoolStruct> gems) => gems.FindIndex(socket => socket.Id == 0);

    /// <summary>True if the bag has a gem for this part of the body, and the part a free socket. The role or the clone counts, whichever the page
    /// shows.</summary>
    public bool CheckCanAddGemByPart(eEquipPart part) =>
        AllGems.Exists(stack => stack.Gem.Equips.Contains(EquipmentRules.TablePart(part)))
        && (isRouShenOrFenShenEquip ? InlayInfo : InlayFenShenInfo).GetValueOrDefault(part) is { } sockets
        && GetInlayNumInPart(sockets.Gems) < Growth.GetGemSlotByEquipPart(part);

    public void SetSockets(List<SocketContent> contents, bool ofRole)
    {
        foreach (var content in contents) content.PutInto(ofRole ? InlayInfo : InlayFenShenInfo);
        Gate.Send(MSG_INLAY_EQUIP_SHOW);
        Gate.Send(MSG_INLAY_SELECT_GEM_INFO, false);
        EDispatcher.GetInstance().OnEquipItemChange();
    }

    // ---- choosing

    public string GetGemNameByType(GemType type) =>
        type is > GemType.None and <= GemType.GemType_13 ? LanguageManager.GetText($"gem_type_{(int)type}") : "";

    public void Initial() => _selectGemVo = null;

    /// <summary>Fills the page of gems when it opens.</summary>
    public void UpdateView()
    {
        if (Growth.GetFirstVoByEquiped() is null)
        {
            Gate.Send(MSG_INLAY_NULL_PANEL);
            return;
        }
        if (SelectVo is null) SelectPiece(0);
        Gate.Send(MSG_INLAY_EQUIP_SHOW);
        Gate.Send(MSG_INLAY_SELECT_GEM_INFO, true);
    }

    public void SelectPiece(int index)
    {
        currentSelectInInlayView = index;
        SelectVo = ShownPieces.ElementAtOrDefault(index) ?? SelectVo;
    }

    /// <summary>Selects the first piece on show that takes the gem, if possible one with a free socket.</summary>
    public void SelectPieceFor(int gem)
    {
        SortGems();
        var parts = MergeManager.Instance.GetGemVoById(gem)?.Equips ?? [];
        var fitting = ShownPieces.Index().Where(piece => parts.Contains(piece.Item.EquipType)).ToList();
        if (fitting.Count == 0) return;
        SelectPiece(fitting.Find(piece => CheckCanAddGemByPart(WornPart(piece.Item))) is { Item: not null } free ? free.Index : fitting[0].Index);
        Gate.Send(MSG_INLAY_EQUIP_SHOW);
        Gate.Send(MSG_INLAY_SELECT_GEM_INFO, true);
    }

    public void ResetData()
    {
        SortGems();
        SortCurSelectGem();
    }

    public void SortGems() => AllGems =
    [
        .. from stack in ItemManager.GetInstance().items.Values
           let gem = MergeManager.Instance.GetGemVoById((int)stack.tempId)
           where stack.Template.itemType == eItemType.eGem && gem?.useLevel <= CharacterPlayer.character_property.level
           select new InlayVo(gem, stack.Template, new(stack.tempId, stack.instanceId, stack.num, stack.bind)),
    ];

    public void SortCurSelectGem()
    {
        SelectGems = AllGems.FindAll(stack => SelectVo is not null && stack.Gem.Equips.Contains(SelectVo.EquipType));
        SortGemType();
    }

    public void SortGemType()
    {
        _selectGemsType.Clear();
        foreach (var stacks in SelectGems.GroupBy(stack => stack.Gem.Type)) _selectGemsType[stacks.Key] = [.. stacks];
    }

    public void SelectGemItem(int instanceId) => _selectGemVo = FindInlayVoById(instanceId);
    public InlayVo? FindInlayVoById(int instanceId) => SelectGems.Find(stack => stack.ItemInfo.InstanceId == instanceId);

    // ---- requests

    /// <summary>Sets the chosen gem into the first empty socket of the chosen piece.</summary>
    public void InlayGem()
    {
        if (SelectVo is null || SocketsOf(SelectVo) is not { } sockets) ViewHelper.DisplayMessageLanguage("inlay_no_gemEquipPart");
        else if (_selectGemVo is null) Refuse("inlay_no_select_gem");
        else if (GetInlayNumInPart(sockets.Gems) >= Growth.GetGemSlotByEquipPart(SelectVo.EquipType)) Refuse("inlay_no_gemCount");
        else if (GetEmptyInlayNum(sockets.Gems) is >= 0 and var index) Ask(SelectVo, index, _selectGemVo.Gem.Id);
    }

    public void RemoveGem(int index)
    {
        if (SelectVo is not null) Ask(SelectVo, index, 0);
    }

    static void Ask(EquipmentVo piece, int index, int gem)
    {
        SocketRequest request = IsOfRole(piece) ? new GCAskInlayGem() : new C2S_708_GCReqFSEmbedGem();
        (request.part, request.index, request.id) = ((byte)WornPart(piece), (byte)index, (uint)gem);
        request.Send();
        AudioManager.Instance.PlayUIAudio(UIMusicType_Strength_Success);
    }

    static void Refuse(string key)
    {
        ViewHelper.DisplayMessageLanguage(key);
        AudioManager.Instance.PlayUIAudio(UIMusicType_Strength_Failed);
    }

    // ---- when the player leaves the world

    public void clearInlayData()
    {
        SelectVo = null;
        _selectGemVo = null;
        AllGems.Clear();
    }

    public void ResertInlayInfo() => Empty(InlayInfo);
    public void ResertInlayFenShenInfo() => Empty(InlayFenShenInfo);

    static void Empty(Dictionary<eEquipPart, InlayEquipVo> parts)
    {
        foreach (var sockets in parts.Values) sockets.ResertGems();
    }

    static bool IsOfRole(EquipmentVo piece) => piece.InstanceId < EquipmentRules.ClonePlaces;
    static Dictionary<eEquipPart, InlayEquipVo> EmptySockets() => EquipmentRules.Parts.ToDictionary(part => part, _ => new InlayEquipVo());
}
