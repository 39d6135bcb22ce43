using static Rules.eItemType;

namespace Qinglan;

// The player's medicines: whether he may drink one, and which still work.
partial class BuffManager
{
    const string Dead = "-99999672", Resting = "-99999718", Whole = "HP_Is_Full", NotNow = "-99990165";

    /// <summary>A potion is strong enough if this many of them restore all of the player's health or mana.</summary>
    const int EnoughDoses = 4;

    readonly Dictionary<int, MedicineCDItem> _mediciCDEndTime = [];

    /// <summary>For scripts: the medicines that the buttons of the shortcut bar use at present.</summary>
    public MedicineItemData? _currHpMedicine, _currMpMedicine, _currAngerMedicine;
    /// <summary>Lasting medicines that still work, by their type.</summary>
    public Dictionary<int, BuffData> BuffDatas { get; set; } = [];

    static CharacterPlayer? Me => CharacterPlayer.sPlayerMe;

    // ---- what works, and what rests

    public bool IsHaveBuffByType(int type) => BuffDatas.ContainsKey(type);
    public void ClearBuff(int type) => BuffDatas.Remove(type);
    public bool IsMedicineCDByType(int type) => getMediciCDEndTimeByType(type) > 0;

    /// <summary>Raised when the server tells the cooldown of a group of medicines: when it begins, and after the login.</summary>
    public event Action? MedicineRests;

    public void AddMedicineCDItem(MedicineCDItem item)
    {
        _mediciCDEndTime[item.type] = item;
        MedicineRests?.Invoke();
    }

    /// <summary>Seconds until a medicine of this type can be drunk again.</summary>
    public int getMediciCDEndTimeByType(int type) =>
        _mediciCDEndTime.TryGetValue(type, out var rest) && rest.cdEndTime > Global.getServetTime() ? (int)(rest.cdEndTime - Global.getServetTime()) : 0;

    public void ClearMediceBuff()
    {
        BuffDatas.Clear();
        _mediciCDEndTime.Clear();
        _currHpMedicine = _currMpMedicine = _currAngerMedicine = null;
    }

    // ---- drinking

    public void SendAskUseMedicament(int bagPos) => new GCAskUseMedicament((ushort)bagPos).Send();

    public void UseMedicineItem(ItemStruct iteminfo)
    {
        if (!IsCanUseMedicine(iteminfo.tempId, true)) return;
        if (ItemManager.GetInstance().GetTemplateByTempId(iteminfo.tempId).itemType == eAngerMedicine)
        {
            string? full = ShortcutManager.Instance.AngerUnClock ? "AngerIsFull" : CharacterPlayer.character_property.BianShenStatus == 1 ? "AngerIsCD" : null;
            if (full is not null)
            {
                ViewHelper.DisplayMessageLanguage(full);
                return;
            }
        }
        SendAskUseMedicament(iteminfo.instanceId);
    }

    /// <summary>Whether the player can drink this medicine. A dead player is told so even if no other reason is shown.</summary>
    public bool IsCanUseMedicine(uint id, bool isShowError)
    {
        if ((Me is { IsHelpless: true } ? NotNow : WhyNot(id)) is not { } why) return true;
        if (isShowError || why == Dead) ViewHelper.DisplayMessageLanguage(why);
        return false;
    }

    /// <summary>A medicine is allowed on all kinds of map up to a highest one, which its row names as a bit.</summary>
    public bool IsCanUseInMap(uint itemID) => SceneManager.Instance.GetCurMapData() is { } map
        && 1 << ((int)map.mapCate & 31) <= ItemManager.GetInstance().GetTemplateByTempId(itemID).param4;

    /// <summary>The first reason against drinking this medicine, as a key of the texts; null if there is none.</summary>
    string? WhyNot(uint id)
    {
        if (!IsCanUseInMap(id) || Global.InMapType(MapCate.Glory_Field, MapCate.Arena)) return "CanNot_useItem_inMap";
        var item = ItemManager.GetInstance().GetTemplateByTempId(id);
        if (IsMedicineCDByType(item.param6)) return Resting;
        var kind = item.itemType;
        string? refusal = null;
        if (kind is eHPMedicine or eAbidanceHPMedicine) refusal = Needs(Me, IsWhole, Whole);
        // A lasting medicine also heals the player's clone, so it is allowed if either of them needs it.
        if (kind is eAbidanceHPMedicine && refusal == Whole && Me?.m_kFenShen is { Exists: true } clone && Needs(clone, IsWhole, Whole) is null)
            refusal = null;
        if (kind is eFenShenHPMedicine) refusal ??= Needs(Me?.m_kFenShen, IsWhole, Whole);
        if (kind is eMPMedicine) refusal ??= Needs(Me, static p => p.getMP() >= p.getMPMax(), "MP_Is_Full");
        if (kind is eFenShenMPMedicine) refusal ??= Needs(Me?.m_kFenShen, static p => p.getMP() >= p.getMPMax(), "MP_Is_Full");
        if (kind is eAngerMedicine)
            refusal ??= Needs(Me, static p => p is CharacterProperty own && own.GetAngerValue() >= own.GetMaxAngerValue(), "ANGER_Is_Full");
        return refusal ?? (kind != eAbidanceHPMedicine && IsHaveBuffByType(item.param6) ? "Already_useItem" : null);
    }

    static bool IsWhole(CharacterBaseProperty record) => record.getHP() >= record.getHPMax();

    static string? Needs(Character? who, Func<CharacterBaseProperty, bool> full, string text) =>
        !who.Exists || who.GetProperty() is not { } record ? null
        : who.GetState() == Appear.BATTLE_STATE.BS_DIE ? Dead
        : full(record) ? text : null;

    // ---- what is in the bag

    public Dictionary<uint, MedicineItemData> GetHpMediciInBag() => InBag(static item => item.itemType is eHPMedicine or eAbidanceHPMedicine);
    public Dictionary<uint, MedicineItemData> GetMpMediciInBag() => InBag(static item => item.itemType == eMPMedicine);
    public Dictionary<uint, MedicineItemData> GetAutoUsingItems() =>
        InBag(static item => item.itemType == eAbidanceHPMedicine && item.usedLevel <= CharacterPlayer.character_property.getLevel());

    /// <summary>All medicines of a kind. Those that the player has come first, and the weakest of them leads.</summary>
    public Dictionary<uint, MedicineItemData> GetAllConfigMedicinesByType(eItemType itemtype)
    {
        var items = ItemManager.GetInstance();
        return items.GetAllItemByItemType(itemtype).DistinctBy(static item => item.id)
            .Select(item => (item.usedLevel, Data: new MedicineItemData { id = item.id, num = (int)items.GetItemNumById(item.id) }))
            .OrderBy(static one => one.Data.num > 0 ? one.usedLevel : uint.MaxValue)
            .ToDictionary(static one => one.Data.id, static one => one.Data);
    }

    /// <summary>
    /// The medicine that the player should drink: the chosen one, or else the weakest that restores enough, or else the strongest. Only medicines in
    /// his bag that his level allows count. A slow one, which blocks all others meanwhile, is taken only if there is nothing else. PERF: asked for
    /// with every change of the bag.
    /// </summary>
    public MedicineItemData? MedicineFor(eItemType kind, uint chosen)
    {
        var items = ItemManager.GetInstance();
        var me = CharacterPlayer.character_property;
        int whole = kind switch { eHPMedicine => me.getHPMax(), eMPMedicine => me.getMPMax(), _ => 0 };
        ItemTemplate? best = null;
        foreach (var item in items.GetAllItemByItemType(kind))
        {
            if (item.usedLevel > me.getLevel() || items.GetItemNumById(item.id) == 0) continue;
            if (item.id == chosen || best is null || (best.id != chosen && Suits(item, best))) best = item;
        }
        return best is null ? null : new() { id = best.id, num = (int)items.GetItemNumById(best.id) };

        bool Suits(ItemTemplate item, ItemTemplate other) => item.itemType != other.itemType ? item.itemType == kind
            : RestoresEnough(other, whole) ? RestoresEnough(item, whole) && item.param1 < other.param1 : item.param1 > other.param1;
    }

    /// <param name="whole">The player's whole health or mana.</param>
    public static bool RestoresEnough(ItemTemplate potion, int whole) => potion.param1 * EnoughDoses >= whole;

    static Dictionary<uint, MedicineItemData> InBag(Func<ItemTemplate, bool> wanted)
    {
        var found = new Dictionary<uint, MedicineItemData>();
        foreach (var item in ItemManager.GetInstance().items.Values)
        {
            if (!wanted(ItemManager.GetInstance().GetTemplateByTempId(item.tempId))) continue;
            if (!found.TryGetValue(item.tempId, out var sum)) found.Add(item.tempId, sum = new() { id = item.tempId });
            sum.num += (int)item.num;
        }
        return found;
    }
}
