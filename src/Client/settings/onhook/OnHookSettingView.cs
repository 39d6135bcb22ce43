/*
 * Binds the medicine cells, sliders and toggles of the page to OnHookSettingManager, which holds
 * the settings, while the view keeps the slots and the two energy stone groups. Wake makes the
 * bindings; OnEnable then fills in what depends on the bag, the player's wealth and the stones.
 * Clicking a cell opens the shared picker, whose rows answer with a message. OnHookMediator passes
 * it to RefreshSelectMedicine, which finds the slot by the medicine's type, not by the cell that
 * was clicked. Save runs when the page is disabled, but the stone switches and automatic buying
 * are passed on by their own handlers.
 */
using static Rules.eItemType;

namespace Qinglan;

/// <summary>The page where the player chooses what is drunk, picked up and sold automatically. Changes take effect at once, and are saved when the
/// page is hidden. This file contains the medicines and the energy stones.</summary>
sealed partial class OnHookSettingView : HelperView
{
    const string USE_PERCENT_HP = "[CB9653FF]生命值低于[12eb45]{0}%[-]时，自动使用药品";
    const string USE_PERCENT_MP = "[CB9653FF]法力值低于[12eb45]{0}%[-]时，自动使用药品";
    const string USE_PERCENT_ANGER = "[CB9653FF]怒气值低于[12eb45]{0}%[-]时，自动使用药品";
    const uint FirstAngerMedicine = 23022001, AngerMedicines = 10;

    /// <summary>The medicine that is drunk for one bar, such as health. A slot can take several types of medicine; the picker lists the first of
    /// them.</summary>
    sealed record Slot(Node Cell, eItemType[] Takes, Func<uint> Chosen, Action<uint> Choose);

    /// <summary>
    /// Filled during Wake. SlotFor takes the first match, so if two slots took the same type, the
    /// later one could never receive a choice.
    /// </summary>
    readonly List<Slot> slots = [];
    EnergyStoneGroup stone = null!, cloneStone = null!;

    [Child("medicine/select_Pet")] Toggle servesPet = null!;

    static OnHookSettingManager Habits => OnHookSettingManager.Instance;
    Node Picker => Node.Parent!.Find("MedicinePanel");

    public override ViewMediator Register() => new OnHookMediator(this);

    public override void Wake()
    {
        // The two medicine steps fill slots and create stone and cloneStone, so they must be done
        // before OnEnable, where RefreshItem and RefreshStoneValue use them.
        MedicineSettingInit();
        SaleInit();
        OtherSettingInit();
        PickSettingInit();
        InitRangeHook();
        FenShenMedicineSettingInit();
        F("hookRange").Active = false;
    }

    public override void OnEnable()
    {
        base.OnEnable();
        FollowWealth(RefreshItem);
        RefreshStoneValue();
    }

    public override void OnDisable()
    {
        Save();
        base.OnDisable();
    }

    public void ShowHalf(bool medicine)
    {
        F("medicine").Active = medicine;
        F("pick").Active = F("sale").Active = F("othersetting").Active = !medicine;
    }

    /// <summary>Chooses a medicine for the slot that takes medicines of its type, if there is one.</summary>
    public void RefreshSelectMedicine(uint dataId)
    {
        // The choice is stored first, because RefreshItem reads it back through Chosen to draw the
        // cell. Without a slot for the type nothing is stored, and the old choice is drawn again.
        SlotFor(dataId)?.Choose(dataId);
        RefreshItem();
    }

    /// <summary>The slot for a medicine; null if the medicine can only be drunk by hand.</summary>
    Slot? SlotFor(uint medicine) => slots.Find(slot => slot.Takes.Contains(ItemTemplate.Of(medicine).itemType));

    /// <summary>Does nothing: after a choice the picker stays open until the player closes it.</summary>
    public void CloseMedicinePanel() { }

    public void RefreshStoneValue()
    {
        stone.Show(Habits.BEnergyStoneSwitch != 0, Habits.EnergyStoneValue);
        cloneStone.Show(Habits.BEnergyStoneFenShenSwitch != 0, Habits.EnergyStoneFenShenValue);
        // This method runs again on each opening and each refresh message, so the last handler is
        // still attached. Left there, it could answer Bind's write to On with another
        // AskSetEnergyStone.
        servesPet.Changed = null;
        Bind(servesPet, Habits.BEnergyStonePetSwitch != 0, on => SwitchStone(ref Habits.BEnergyStonePetSwitch, on));
    }

    void MedicineSettingInit()
    {
        AddSlot(F("medicine/Hp"), eHPMedicine, () => Habits.HpMedicine, Habits.ChooseHpMedicine);
        BindUse(F("medicine/Hp"), "hp", Habits.IsOpenHp, on => Habits.IsOpenHp = on, Habits.PercentHp, p => Habits.PercentHp = p);
        AddSlot(F("medicine/Mp"), eMPMedicine, () => Habits.MpMedicine, Habits.ChooseMpMedicine);
        BindUse(F("medicine/Mp"), "mp", Habits.IsOpenMp, on => Habits.IsOpenMp = on, Habits.PercentMp, p => Habits.PercentMp = p);
        AngerSettingInit(F("medicine/Angry"));
        stone = new(F("medicine/MagicStone"), OnHookSettingManager.MagicStoneId, on => SwitchStone(ref Habits.BEnergyStoneSwitch, on));
        Bind(F<Toggle>("medicine/select_auto"), Habits.IsAutoBuyMedicine, AutoBuyMedicineChange);
        Picker.Find("bg").Events.Click += _ => Picker.Active = false;
        Picker.Find("done").Events.Click += _ => Picker.Active = false;
    }

    void FenShenMedicineSettingInit()
    {
        var (hp, mp) = (F("medicine/fenshenmedicine/Hp"), F("medicine/fenshenmedicine/Mp"));
        AddSlot(hp, eFenShenHPMedicine, () => Habits.EatFenShenHpMedicineID, id => Habits.EatFenShenHpMedicineID = id);
        BindUse(hp, "hp", Habits.IsOpenFenShenHp, on => Habits.IsOpenFenShenHp = on, Habits.PercentFenShenHp, p => Habits.PercentFenShenHp = p);
        AddSlot(mp, eFenShenMPMedicine, () => Habits.EatFenShenMpMedicineID, id => Habits.EatFenShenMpMedicineID = id);
        BindUse(mp, "mp", Habits.IsOpenFenShenMp, on => Habits.IsOpenFenShenMp = on, Habits.PercentFenShenMp, p => Habits.PercentFenShenMp = p);
        cloneStone = new(F("medicine/fenshenmedicine/MagicStone"), OnHookSettingManager.FenShenMagicStoneId,
            on => SwitchStone(ref Habits.BEnergyStoneFenShenSwitch, on));
    }

    void AngerSettingInit(Node group)
    {
        // This slot takes two types, so a medicine of type eMediciLua also counts as a choice for
        // anger, although the picker is opened with eAngerMedicine.
        slots.Add(new(group.Find("item"), [eAngerMedicine, eMediciLua], () => Habits._eatAngryId, id => Habits._eatAngryId = id));
        group.Find("item/icon").Events.Click += _ => DisplayMeidcineList(eAngerMedicine);
        new OpenShutSwitch(group, null, on => Habits._openEatAngry = on).Show(Habits._openEatAngry);
        BindThreshold(group, USE_PERCENT_ANGER, Habits._AngryPercent, share =>
        {
            Habits._AngryPercent = share;
            return AngerPercent;
        });
    }

    /// <summary>
    /// Anger is kept as a share, not in whole per cent like health, and is converted here for both
    /// the caption and Save. It rounds to the nearest number, where SliderPercent rounds down:
    /// 0.357 gives 36 here and 35 there.
    /// </summary>
    static uint AngerPercent => (uint)MathF.Round(Habits._AngryPercent * 100);

    void AddSlot(Node group, eItemType type, Func<uint> chosen, Action<uint> choose)
    {
        slots.Add(new(group.Find("item"), [type], chosen, choose));
        group.Find("item").Events.Click += _ => DisplayMeidcineList(type);
    }

    static void BindUse(Node group, string bar, bool on, Action<bool> switched, uint percent, Action<uint> moved)
    {
        new OpenShutSwitch(group, bar, switched).Show(on);
        // A stored 53 becomes 0.53 for the slider, and SliderPercent.Of turns that back into 53. A
        // bar other than "hp" gets the text for mana.
        BindThreshold(group, bar == "hp" ? USE_PERCENT_HP : USE_PERCENT_MP, percent * 0.01f, share =>
        {
            moved(SliderPercent.Of(share));
            return SliderPercent.Of(share);
        });
    }

    /// <param name="keep">Stores the slider's value, and returns the percentage that is shown.</param>
    static void BindThreshold(Node group, string text, float share, Func<float, uint> keep)
    {
        var slider = group.Get<Slider>("slider");
        slider.Value = share;
        slider.Changed = value => group.Get<Label>("Label").Text = ViewHelper.FormatLanguage(text, keep(value));
        // Called once by hand so that the label is filled before the slider is moved. This also
        // stores the value through keep, so a conversion that lost one per cent would lower the
        // setting whenever the page is built.
        slider.Changed(slider.Value);
    }

    static void Bind(Toggle toggle, bool on, Action<bool> changed)
    {
        // The state is set before the handler, so that showing a setting does not count as a
        // change made by the player.
        toggle.On = on;
        toggle.Changed = changed;
    }

    static void SwitchStone(ref byte which, bool on)
    {
        // Writes 1 or 0 through the reference into the setting itself, before the request, which
        // is passed no value of its own.
        which = Convert.ToByte(on);
        Habits.AskSetEnergyStone();
    }

    static void AutoBuyMedicineChange(bool on)
    {
        Habits.IsAutoBuyMedicine = on;
        // Both are saved here because Save calls neither of them.
        Habits.SaveAutoBuyMedicine();
        Habits.SaveAutoBuyFenShenMedicine();
    }

    void RefreshItem()
    {
        var bag = ItemManager.GetInstance();
        foreach (var slot in slots)
        {
            var item = bag.GetTemplateByTempId(slot.Chosen());
            // A template with id 0 counts as no medicine; the cell then keeps its present icon and
            // number.
            if (item.id == 0) continue;
            slot.Cell.Get<Image>("icon").Texture = SourceManager.Instance.getTextByIconName(item.icon);
            slot.Cell.Get<Label>("icon/num").Text = $"{bag.GetItemNumById(item.id)}";
        }
        F<Label>("medicine/prices").Text = PurchasesAtOnce();
        stone.ShowStock();
        cloneStone.ShowStock();
    }

    /// <summary>How many of each medicine are bought automatically at a time, at most, and what they cost together. This can change with the player's
    /// gold.</summary>
    static string PurchasesAtOnce()
    {
        // A medicine is left out if the player's level is too low for it or no shop offers it.
        // With a count of 3 and a price of 50, its entry ends in "3份共150".
        var offers =
            from id in Habits.Bought
            let item = ItemTemplate.Of(id)
            where item.usedLevel <= CharacterPlayer.character_property.getLevel()
            let offer = ShopManager.Instance.FindShopVoByItemId((int)id)
            where offer is not null
            let count = OnHookSettingManager.MostAtOnce(offer)
            select $"{item.name}{count}份共{count * offer.SellPrice}";
        return $"每次至多：{string.Join("、", offers)}金币";
    }

    void DisplayMeidcineList(eItemType type)
    {
        Picker.Active = Input.Switched(Picker.Active);
        // For anger the usual medicines come first, and DistinctBy keeps the first entry of an id,
        // so their count from the bag wins over the one from BuffManager. Entries without a slot
        // are dropped, as RefreshSelectMedicine could not store them.
        var entries = (type == eAngerMedicine ? UsualAngerMedicines() : [])
            .Concat(BuffManager.Instance.GetAllConfigMedicinesByType(type).Values).DistinctBy(entry => entry.id)
            .Where(entry => SlotFor(entry.id) is not null).ToList();
        ViewHelper.FormatTemplate(Picker.Find("List/item"), Picker.Find("List/Grid"), entries,
            (MedicineItemData entry, Node row) => row.Get<MedicineSettingItemView>().DisplayItem(entry));
        Picker.Get<ScrollView>("List").Reset();
    }

    static IEnumerable<MedicineItemData> UsualAngerMedicines()
    {
        var bag = ItemManager.GetInstance();
        // Ids without a template are skipped, but a medicine that the player lacks stays in with
        // num 0, so that it can be chosen.
        for (uint id = FirstAngerMedicine; id < FirstAngerMedicine + AngerMedicines; id++)
            if (bag.GetTemplateByTempId(id).id != 0) yield return new() { id = id, num = (int)bag.GetItemNumById(id) };
    }

    static void Save()
    {
        // Reads Habits and no widgets, as the handlers have already stored the player's changes
        // there.
        Habits.SaveAutoUseHpCache(Habits.EatHpMedicineID, Habits.PercentHp, Habits.IsOpenHp);
        Habits.SaveAutoUseMpCache(Habits.EatMpMedicineID, Habits.PercentMp, Habits.IsOpenMp);
        Habits.SaveAutoUseAngerCache(Habits._eatAngryId, AngerPercent, Habits._openEatAngry);
        Habits.SaveAutoSaleCache();
        Habits.SaveSettingCache();
        Habits.SavePickCache();
        Habits.SaveAutoUseFenShenHpCache(Habits.EatFenShenHpMedicineID, Habits.PercentFenShenHp, Habits.IsOpenFenShenHp);
        Habits.SaveAutoUseFenShenMpCache(Habits.EatFenShenMpMedicineID, Habits.PercentFenShenMp, Habits.IsOpenFenShenMp);
        Habits.SaveFixedRangeHook(Habits.isFixedRangeHook, (uint)Habits.eHookRange);
    }
}

sealed class OnHookMediator(OnHookSettingView view) : ViewMediator<OnHookSettingView>(view, MediatorName.ONHOOK_SETTING)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MsgConstant.MSG_ONHOOK_SETTING_MEDICINE] = With<uint>(View.RefreshSelectMedicine),
        [MsgConstant.MSG_ONHOOK_SETTING_CLOSEMEDICINE] = _ => View.CloseMedicinePanel(),
        [MsgConstant.MSG_ONHOOK_REFRESH_STONE] = _ => View.RefreshStoneValue(),
    };
}
