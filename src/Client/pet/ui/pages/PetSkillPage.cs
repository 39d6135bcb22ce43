namespace Qinglan;

/// <summary>The eight slots of a pet's skills, and the book from which it shall learn.</summary>
sealed class PetSkillPage : PetPage
{
    const int MarketCategoryRow = 6023095;
    const float SlotDelay = 0.9f, BookDelay = 1;

    List<ItemInfo> SkillBookList = [];
    /// <summary>The book that was picked last; it tells in which slot the new skill lands.</summary>
    ItemInfo? currentSelectSkill;
    /// <summary>A new skill appears when its effect has reached the slot.</summary>
    bool awaitsEffect;

    Node _doubleRowSkillObj => F("doubleRowskills");

    public static List<ItemInfo> Books() => BagManager.Instance.GetItemListByType(eItemType.ePetSkillBook);

    public static void AddMoreSkillCall() => UIManager.Instance.OpenAlone(() =>
    {
        var market = ConSaleManager.Instance;
        market.OpenWindow(eDialogSureType.ePetSkillBook);
        market.SelectConSaleID = 0;
        market.AskItemNum((int)(ViewHelper.FindPublicById(MarketCategoryRow)?.type2Data ?? 0));
    });

    public override void Wake() => InitStudySkill();

    void InitStudySkill()
    {
        foreach (var slot in _doubleRowSkillObj.Children) PetWidgets.OnTap(slot.Find("lock"), ClickCall);
        RegistUIButton("skillunLockSure/cancelBtn", CancelUnlockSkillSlot);
        RegistUIButton("learnSkillList/add", AddMoreSkillCall);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        DisplayLearnSkillInfo();
    }

    public void RefreshSkillLock(PetDataVo vo)
    {
        Reveal("skillunLockSure", false);
        if (vo == Pets.SelectPetData) Redraw();
    }

    public void DisplayLearnSkillInfo()
    {
        var skill = PetManager.SkillOfBook(Pets._SelectSkillBook);
        PetWidgets.Paint(Node, "top/btnSkillBook/icon", PetSkillCells.IconOf(skill));
        F<Image>("top/btnSkillBook/quality").Sprite = BagManager.Instance.getItemBgByType(Pets._SelectSkillBook?.Item.quality ?? eItemQuality.eWhite)!;
        Reveal("top/btnSkillBook/ADD", skill is null);
        Reveal("top/LearnSkillIcon", skill is not null);
        Write("top/name", skill?.Name ?? "选择技能书");
        Write("top/desc", skill?.SzDesc ?? "休息中的宠物才能学习");
    }

    public void DelayExecuteMethod() => After(BookDelay, DisplayLearnSkillInfo);

    public void DisplayLearnSkillList()
    {
        SkillBookList = Books();
        Reveal("learnSkillList", SkillBookList.Count > 0);
        if (SkillBookList.Count == 0)
        {
            UIManager.Instance.ShowDialog(eDialogSureType.ePetSkillBook, LanguageManager.GetText("pet_skillbook_notenough"));
            return;
        }
        ShowBooks();
        F<ScrollView>("learnSkillList/list").Reset();
    }

    public void CloseLearnSkillList() => Reveal("learnSkillList", false);

    /// <param name="name">That of the book's row, which is its number.</param>
    public void SelectLearnSkill(string name)
    {
        currentSelectSkill = Pets._SelectSkillBook = SkillBookList.ElementAtOrDefault(int.Parse(name));
        ShowBooks();
        DisplayLearnSkillInfo();
    }

    public void SetLearnSkillEffect()
    {
        if (!Node.ActiveInTree) return;
        Play(F("top/btnSkillBook/effect"), "cw_xxjn/xxjn_01_tx");
        int slot = Pets.SelectPetData?.SkillIdList.FindIndex(skill => skill.tpl_id == currentSelectSkill?.Item.itemloot) ?? -1;
        if (slot >= 0) Play(_doubleRowSkillObj.Find($"{slot}/learnt"), "cw_xxjn/xxjn_02_tx");
        awaitsEffect = true;
        After(SlotDelay, () =>
        {
            awaitsEffect = false;
            Redraw();
        });
    }

    protected override void Draw(PetDataVo pet) => DisplayDoubleRowSkills(pet);

    void DisplayDoubleRowSkills(PetDataVo pet)
    {
        if (!awaitsEffect) PetSkillCells.Show(_doubleRowSkillObj, pet.SkillIdList, PetSkillCells.WithDelete);
        foreach (var slot in _doubleRowSkillObj.Children) PetWidgets.Reveal(slot, "lock", slot.Number() >= Math.Max(pet.SlotNum, PetRules.OpenSkillSlots));
        F<ItemCell>("skillunLockSure/ItemUse").ShowNeed(PetRules.SlotKey, 1);
    }

    void ClickCall() => Reveal("skillunLockSure", true);
    void CancelUnlockSkillSlot() => Reveal("skillunLockSure", false);

    void ShowBooks() => ViewHelper.FormatTemplate(F("learnSkillList/list/item"), F("learnSkillList/list/grid"), SkillBookList, (book, row) =>
    {
        var skill = PetManager.SkillOfBook(book) ?? new();
        PetWidgets.Paint(row, "icon", PetSkillCells.IconOf(skill));
        PetWidgets.Write(row, "name", skill.Name);
        PetWidgets.Write(row, "desc", skill.SzDesc);
        PetWidgets.Write(row, "num", $"剩余{book.Num}个");
        PetWidgets.Reveal(row, "select", book.Id == Pets._SelectSkillBook?.Id);
        PetWidgets.OnTap(row.Find("icon"), () => TipsManager.Instance.ShowSkillTips(skill.Data, PetSkillCells.OnlyInformation));
    });
}
