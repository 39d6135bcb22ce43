/*
 * Shows a pet's skill slots, lets the player pick a skill book, and plays the effect of learning.
 * Draw covers the slots and the key that opens one, while the book at the top is drawn by
 * DisplayLearnSkillInfo, which Redraw does not call. The picked book is shared through the
 * manager's _SelectSkillBook. SetLearnSkillEffect holds back the skill cells until its effect has
 * reached the slot.
 */
namespace Qinglan;

/// <summary>The eight slots of a pet's skills, and the book from which it shall learn.</summary>
sealed class PetSkillPage : PetPage
{
    const int MarketCategoryRow = 6023095;
    /// <summary>
    /// The slot is redrawn at 0.9 seconds and the book at 1, both before the effects are cleared at
    /// 2.
    /// </summary>
    const float SlotDelay = 0.9f, BookDelay = 1, EffectSeconds = 2;

    [Child("doubleRowskills/grid")] Node _doubleRow_skills = null!;
    [Child("skillunLockSure")] Node skillunLockSure = null!;
    [Child("skillunLockSure/cancelBtn")] Node skillunLockCanBtn = null!;
    [Child("skillunLockSure/ItemUse")] ItemCell ItemUse = null!;
    [Child("top/btnSkillBook/ADD")] Node _LearnSkillAdd = null!;
    [Child("top/btnSkillBook/quality")] Image _learnSkillBookQuality = null!;
    [Child("learnSkillList")] Node _learnSkillListObj = null!;
    [Child("learnSkillList/list")] ScrollView _learnSkillList = null!;
    [Child("learnSkillList/list/grid")] Node _learnSkillGrid = null!;
    [Child("learnSkillList/list/item")] Node _learnSkillTemplate = null!;
    ResultEffect? skillEffect1, skillEffect2;
    /// <summary>
    /// The rows of the list are numbered by position here, so SelectLearnSkill finds the right book
    /// only while this is the list from which the rows were drawn.
    /// </summary>
    List<ItemInfo> SkillBookList = [];
    /// <summary>The book that was picked last, which tells in which slot the new skill appears.</summary>
    ItemInfo? currentSelectSkill;
    /// <summary>True while the effect of learning moves to the slot. The new skill appears when it has arrived.</summary>
    bool awaitsEffect;

    public static List<ItemInfo> Books() => BagManager.Instance.GetItemListByType(eItemType.ePetSkillBook);

    public static void AddMoreSkillCall() => UIManager.Instance.OpenAlone(() =>
    {
        var market = ConSaleManager.Instance;
        market.OpenWindow(eDialogSureType.ePetSkillBook);
        market.SelectConSaleID = 0;
        // If the table has no such row, the category falls back to 0.
        int category = (int)(ViewHelper.FindPublicById(MarketCategoryRow)?.type2Data ?? 0);
        market.AskItemNum(category);
        ConSaleView._consaleView?.DragLeftItem(category);
    });

    public override void Wake()
    {
        InitalTraningInfoSkill();
        InitStudySkill();
    }

    void InitalTraningInfoSkill()
    {
        foreach (var slot in _doubleRow_skills.Children) PetWidgets.OnTap(slot.Find("lock"), ClickCall);
        RegistUIButton(skillunLockCanBtn, _ => CancelUnlockSkillSlot());
    }

    void InitStudySkill() => RegistUIButton("learnSkillList/add", AddMoreSkillCall);

    public override void OnEnable()
    {
        base.OnEnable();
        DisplayLearnSkillInfo();
    }

    /// <summary>
    /// The question about unlocking closes for any pet, but the slots are redrawn only if the pet
    /// is the selected one.
    /// </summary>
    public void RefreshSkillLock(PetDataVo vo)
    {
        skillunLockSure.Active = false;
        if (vo == Pets.SelectPetData) Redraw();
    }

    public void DisplayLearnSkillInfo()
    {
        // A null skill puts the top into its empty state: the ADD sign, no skill icon, a white
        // frame if no book is set, and the two prompts.
        var skill = PetManager.SkillOfBook(Pets._SelectSkillBook);
        PetWidgets.Paint(Node, "top/btnSkillBook/icon", PetSkillCells.IconOf(skill));
        _learnSkillBookQuality.Sprite = BagManager.Instance.getItemBgByType(Pets._SelectSkillBook?.Item.quality ?? eItemQuality.eWhite)!;
        _LearnSkillAdd.Active = skill is null;
        Reveal("top/LearnSkillIcon", skill is not null);
        Write("top/name", skill?.Name ?? "选择技能书");
        Write("top/desc", skill?.SzDesc ?? "休息中的宠物才能学习");
    }

    /// <summary>
    /// The book is read when the delay ends, so a selection changed in the meantime is what
    /// appears.
    /// </summary>
    public void DelayExecuteMethod() => After(BookDelay, DisplayLearnSkillInfo);

    public void DisplayLearnSkillList()
    {
        SkillBookList = Books();
        _learnSkillListObj.Active = SkillBookList.Count > 0;
        // The list is fetched afresh on opening. Without books it stays hidden and a dialog opens
        // instead.
        if (SkillBookList.Count == 0)
        {
            UIManager.Instance.ShowDialog(eDialogSureType.ePetSkillBook, LanguageManager.GetText("pet_skillbook_notenough"));
            return;
        }
        ShowBooks();
        _learnSkillList.Reset();
    }

    public void CloseLearnSkillList() => _learnSkillListObj.Active = false;

    /// <param name="name">The name of the book's row, which is its number.</param>
    public void SelectLearnSkill(string name)
    {
        // The name must be a whole number, or int.Parse throws. A number past the end of the list
        // clears both selections.
        currentSelectSkill = Pets._SelectSkillBook = SkillBookList.ElementAtOrDefault(int.Parse(name));
        ShowBooks();
        DisplayLearnSkillInfo();
    }

    public void SetLearnSkillEffect()
    {
        if (!Node.ActiveInTree) return;
        // Needed before playing, since skillEffect2 is not replaced when no slot matches and would
        // keep the earlier effect.
        ResetLearnSkillEffect();
        skillEffect1 = Play(F("top/btnSkillBook/effect"), "cw_xxjn/xxjn_01_tx");
        // The pet's skills must already contain the new one. If its tpl_id equals the book's
        // itemloot at index 2, the effect plays at 2/learnt; with no pet, no book or no match the
        // slot is -1 and the second effect is left out.
        int slot = Pets.SelectPetData?.SkillIdList.FindIndex(skill => skill.tpl_id == currentSelectSkill?.Item.itemloot) ?? -1;
        if (slot >= 0) skillEffect2 = Play(_doubleRow_skills.Find($"{slot}/learnt"), "cw_xxjn/xxjn_02_tx");
        DelayCancelEffect();
        awaitsEffect = true;
        After(SlotDelay, () =>
        {
            // Must come before Redraw, or Draw would skip the skill cells once more.
            awaitsEffect = false;
            Redraw();
        });
    }

    void DelayCancelEffect() => Postpone(EffectSeconds, ResetLearnSkillEffect);

    void ResetLearnSkillEffect()
    {
        skillEffect1?.Clear();
        skillEffect2?.Clear();
    }

    protected override void Draw(PetDataVo pet) => DisplayDoubleRowSkills(pet);

    void DisplayDoubleRowSkills(PetDataVo pet)
    {
        if (!awaitsEffect) PetSkillCells.Show(_doubleRow_skills, pet.SkillIdList, PetSkillCells.OnShowSkillTipNotActive);
        // Locks are updated even while the effect runs. If the larger of the two counts is 5,
        // slots numbered 5 and up show a lock.
        foreach (var slot in _doubleRow_skills.Children) PetWidgets.Reveal(slot, "lock", slot.Number() >= Math.Max(pet.SlotNum, PetRules.OpenSkillSlots));
        ItemUse.ShowNeed(PetRules.SlotKey, 1);
    }

    void ClickCall() => skillunLockSure.Active = true;
    void CancelUnlockSkillSlot() => skillunLockSure.Active = false;

    void ShowBooks() => ViewHelper.FormatTemplate(_learnSkillTemplate, _learnSkillGrid, SkillBookList, (book, row) =>
    {
        // A book without a known skill still gets a row, filled from a blank SkillVo.
        var skill = PetManager.SkillOfBook(book) ?? new();
        PetWidgets.Paint(row, "icon", PetSkillCells.IconOf(skill));
        PetWidgets.Write(row, "name", skill.Name);
        PetWidgets.Write(row, "desc", skill.SzDesc);
        PetWidgets.Write(row, "num", $"剩余{book.Num}个");
        PetWidgets.Reveal(row, "select", book.InstanceId == Pets._SelectSkillBook?.InstanceId);
        PetWidgets.OnTap(row.Find("icon"), () => OnShowLearnSkillTip(skill));
    });

    static void OnShowLearnSkillTip(SkillVo skill) => TipsManager.Instance.ShowSkillTips(skill.Data, PetSkillCells.OnlyInformation);
}
