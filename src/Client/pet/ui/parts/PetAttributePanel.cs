using static Qinglan.PetWidgets;

namespace Qinglan;

/// <summary>The part pet_attributes: health, mana, experience with the items that raise it, and the other attributes.</summary>
sealed class PetAttributePanel : HelperView
{
    static readonly uint[] PetExpItemList = [PetManager.PETITEM_1, PetManager.PETITEM_2, PetManager.PETITEM_3];

    /// <summary>The names of the rows in the window of pets' equipment. The pet window names a row by its slot instead.</summary>
    static readonly Dictionary<int, string> rowNames = new()
    {
        [PetSlot.Hp] = "hp",
        [PetSlot.Mp] = "mp",
        [PetSlot.PAttackUpper] = "physicalAttack",
        [PetSlot.MAttackUpper] = "magicAttack",
        [PetSlot.PDefense] = "physicalDefence",
        [PetSlot.MDefense] = "magicDefence",
        [PetSlot.Precise] = "hit",
        [PetSlot.Dodge] = "dodge",
    };

    PetDataVo? shown;

    Node addPetExpPanel => Node.Find("ExpPanel");

    public override void Wake()
    {
        OnTap(Node.Find("jinyan/addExp"), AddPetExpPanel);
        OnTap(addPetExpPanel.Find("closeExp"), () => addPetExpPanel.Active = false);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        WhileShown(() => Dispatcher.PetHpChange += ShowVitals, () => Dispatcher.PetHpChange -= ShowVitals);
        FollowLevel(ShowExperience);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        addPetExpPanel.Active = false;
    }

    public void Show(PetDataVo pet)
    {
        shown = pet;
        int[] totals = PetManager.Instance.ShownAttributes(pet);
        ShowVitals();
        foreach (int slot in (int[])[PetSlot.PAttackUpper, PetSlot.MAttackUpper])
            Write(Node, $"{RowOf(slot)}/minLabel", AttributeText(totals, slot));
        foreach (int slot in (int[])[PetSlot.PDefense, PetSlot.MDefense, PetSlot.Precise, PetSlot.Dodge])
            Write(Node, $"{RowOf(slot)}/numberLabel", totals[slot]);
        RefrashExp(pet);
        RefreshPetAddExpItem();
    }

    /// <summary>Shows health and mana. For a pet that is not out they are unknown, so both bars are full.</summary>
    void ShowVitals()
    {
        if (shown is not { } pet) return;
        int[] totals = PetManager.Instance.ShownAttributes(pet);
        var live = CharacterPlayer.sPlayerMe?.m_kPet is { Exists: true } figure && figure.Is(pet.InstanceId) ? figure.pet_property : null;
        ShowBar(RowOf(PetSlot.Hp), live?.getHP() is > 0 and var hp ? hp : totals[PetSlot.Hp], totals[PetSlot.Hp]);
        ShowBar(RowOf(PetSlot.Mp), live?.getMP() is > 0 and var mp ? mp : totals[PetSlot.Mp], totals[PetSlot.Mp]);
    }

    public void RefrashExp(PetDataVo pet)
    {
        int needed = PetManager.ExpOfLevel(pet.PetLv);
        ShowBar("jinyan", needed == 0 ? 0 : pet.pet_property.getExp(), needed, WhyItCannotGrow(pet)?.Mark);
    }

    /// <summary>Why a pet cannot gain experience: the text that refuses an experience item, and the mark beside the experience. Null if the pet
    /// can.</summary>
    public static (string Words, string Mark)? WhyItCannotGrow(PetDataVo pet) =>
        pet.PetLv >= CharacterPlayer.character_property.getLevel() + PetRules.LevelLead ? ("pet_level_rolelv_limit", "（需主人升级）")
        : pet.PetLv < pet.LevelCap ? null
        : pet.EvTimes < PetRules.MostEvolutions ? ("pet_level_jinhua_limit", "（需进化）")
        : ("已达上限", "（满级）");

    public void RefreshPetAddExpItem()
    {
        if (!addPetExpPanel.Active) return;
        foreach (var (index, item) in PetExpItemList.Index()) addPetExpPanel.Get<AddExpItem>($"Grid/{index}").DisplayItem(item);
    }

    void AddPetExpPanel()
    {
        addPetExpPanel.Active = Input.Switched(addPetExpPanel.Active);
        RefreshPetAddExpItem();
    }

    void ShowExperience()
    {
        if (shown is { } pet) RefrashExp(pet);
    }

    string RowOf(int slot) => Node.FindOrNull($"{slot}")?.Name ?? rowNames[slot];

    void ShowBar(string row, long value, int most, string? mark = null)
    {
        Write(Node, $"{row}/currentLabel", $"{value}/{most}{mark}");
        Node.Get<Slider>($"{row}/slider").Value = most > 0 ? (float)value / most : 0;
    }
}

/// <summary>An experience item. A tap feeds it to the pet on show, or tells where to get it.</summary>
sealed class AddExpItem : Component
{
    uint itemId;

    static PetDataVo? Pet => UIManager.Instance.isWindowOpen(PetEquipView.Window) ? PetManager.Instance.currentSelectPetEquipPDV
        : PetView.petView is null ? null : PetManager.Instance.SelectPetData;

    public override void Wake() => Node.GetOrAdd<HitBox>();

    public static void Feed(uint item)
    {
        if (Pet is { } pet) PetManager.Instance.SendAskPetAddExp(pet.InstanceId, item);
    }

    public void DisplayItem(uint id)
    {
        itemId = id;
        var (item, count) = (ItemTemplate.Of(id), Owned(id));
        Write(Node, "name", item.name);
        Write(Node, "description", $"经验 +{item.param1}");
        Write(Node, "num", ColorConst.Format(count > 0 ? ColorConst.Color_Green : ColorConst.Color_Red, $"{count}"));
        Paint(Node, "icon", SourceManager.Instance.getTextByIconName(item.icon));
        Node.Get<Image>("quality").Sprite = BagManager.Instance.getItemBgByType(item.quality) ?? "";
        Reveal(Node, "mask", count == 0);
        Reveal(Node, "getpath", count == 0);
    }

    public override void OnClick()
    {
        if (Pet is not { } pet) return;
        if (Owned(itemId) == 0) TipsManager.Instance.ShowSources(itemId, Node);
        else if (PetAttributePanel.WhyItCannotGrow(pet) is { } reason) Tell(reason.Words);
        else if (!IsGetMaxLevel(pet)) Feed(itemId);
        else
        {
            PetManager.Instance.SelectAddExpItemId = itemId;
            UIManager.Instance.ShowDialog(eDialogSureType.ePetAddExp, LanguageManager.GetText("OutOfMyPetLevel"));
        }
    }

    /// <summary>True if the item would give more experience than the pet can take before it evolves.</summary>
    bool IsGetMaxLevel(PetDataVo pet) => pet.pet_property.getExp() + ItemTemplate.Of(itemId).param1
        > Enumerable.Range(pet.PetLv, pet.LevelCap - pet.PetLv + 1).Sum(level => (long)PetManager.ExpOfLevel(level));
}
