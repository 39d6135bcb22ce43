/*
 * Lets the player choose one of six kinds of strengthening, shows the cost and gain of its next
 * level, and requests it. The chosen kind and the use of lucky stars are kept in the page, and a
 * tap changes them and redraws. Next works out the coming step from the selected pet's current
 * level, and drawing, the checks and the star switch all rely on it. StrengthenPet only sends the
 * request and changes no level itself.
 */
using static Qinglan.PetWidgets;

namespace Qinglan;

/// <summary>Six kinds of strengthening, each of which raises one attribute by a percentage.</summary>
sealed class PetStrengthenPage : PetPage
{
    const string TooFewStars = "幸运星不足";
    /// <summary>
    /// The place in this array is the number of the kind. shuXing, slotOfKind, the pet's
    /// strengthenLevel and the numbers of the buttons must keep the same order: kind 2 is physical
    /// attack in all of them.
    /// </summary>
    static readonly string[] qiangHua = ["气血强化", "物防强化", "物攻强化", "魔攻强化", "魔防强化", "魔法强化"];
    static readonly string[] shuXing = ["气血上限", "物理防御", "物理攻击", "魔法攻击", "魔法防御", "魔法上限"];
    public static readonly int[] slotOfKind = [PetSlot.Hp, PetSlot.PDefense, PetSlot.PAttackUpper, PetSlot.MAttackUpper, PetSlot.MDefense, PetSlot.Mp];

    [Child("expendableShow/qianghuaLabel")] Label qiangHuaLabel = null!;
    [Child("expendableShow/qianghuaLabel/number")] Label currentStrengthenLevel = null!;
    [Child("expendableShow/shuxingLabel")] Label shuXingLabel = null!;
    [Child("expendableShow/shuxingLabel/Label")] Label shuXingCurrentLabel = null!;
    [Child("expendableShow/shuxingLabel/number")] Label shuXingLabelNumber = null!;
    [Child("expendableShow/sign")] Node sign = null!;
    [Child("expendableShow/yaoshui")] ItemCell potion = null!;
    [Child("itemButton")] Node itemButton = null!;
    [Child("decs/LuckyStar/luckyLabel")] Node luckyLabel = null!;
    [Child("decs/LuckyStar/normalLabel")] Node normalLabel = null!;
    [Child("decs/check")] Node checkButton = null!;
    [Child("decs/check/Sprite")] Node checkSprite = null!;
    [Child("decs/LuckyStar")] ItemCell _luckyStar = null!;
    int currentStrenthenIndex = 2;
    bool isUseLucky;

    /// <summary>
    /// Next reads the table's arrays at the current level, so entry 0 holds the step from level 0
    /// to 1. It is also null without a selected pet or a table row.
    /// </summary>
    sealed record Step(int Percent, int Gold, int Potions, int Stars);

    /// <summary>The costs and the effect of the next level; null at the highest level.</summary>
    Step? Next => Pets.SelectPetData is { } pet && pet.strengthenLevel[currentStrenthenIndex] is < PetRules.HighestStrengthening and var level
        && Pets.GetPetIntensifyData(pet.SG_petItem.SPID[currentStrenthenIndex], false) is { } row
        ? new(row.SPNumber[level], row.goldNumber[level], row.liquidNumber[level], row.starNumber[level])
        : null;

    public override void Wake() => InitStrenthen();

    void InitStrenthen()
    {
        RegistUIButton(checkButton, _ => CheckButtonCall());
        foreach (var button in itemButton.Children) OnTap(button, () => ItemButtonCall(button.Number()));
    }

    /// <summary>
    /// The checks run in order and the first that fails gives the one message. Having exactly the
    /// price is enough. Stars count only if the player chose to use them. A step that is not null
    /// implies a selected pet, which is why the request can use it without a check.
    /// </summary>
    public void StrengthenPet()
    {
        if (Next is not { } step) Tell("等级已达上限");
        else if (Gold < step.Gold) Tell("pet_gold_not_enoughj");
        else if (Owned(PetRules.StrengthenPotion) < step.Potions) Tell("三界之气不足！");
        else if (isUseLucky && Owned(PetRules.LuckyStar) < step.Stars) Tell(TooFewStars);
        else Pets.SendRequestPetStrengthen(Pets.SelectPetData!.InstanceId, currentStrenthenIndex, isUseLucky);
    }

    protected override void Draw(PetDataVo pet) => SetStrenthenData(pet);

    void SetStrenthenData(PetDataVo pet)
    {
        foreach (var button in itemButton.Children) ShowKind(button, pet, button.Number());
        SetStrenthenAddNumber(pet);
        // Stands before the early return so that the price falls to 0 at the highest level instead
        // of keeping that of another kind.
        RefreshGoldNumber();
        var step = Next;
        Reveal("decs", step is not null);
        potion.Node.Active = step is not null;
        if (step is null) return;
        potion.ShowNeed(PetRules.StrengthenPotion, step.Potions);
        _luckyStar.ShowNeed(PetRules.LuckyStar, step.Stars);
        checkSprite.Active = isUseLucky;
        // The mark can be set while the stars fall short: with 2 owned and 3 needed, the normal
        // label shows.
        luckyLabel.Active = isUseLucky && Owned(PetRules.LuckyStar) >= step.Stars;
        normalLabel.Active = !luckyLabel.Active;
    }

    /// <summary>Shows the attribute of the chosen kind now, and after the next level.</summary>
    void SetStrenthenAddNumber(PetDataVo pet)
    {
        var (kind, step, traits) = (currentStrenthenIndex, Next, PetManager.TraitsOf(pet));
        // The step's percentage replaces the old one and is not added to it: if kind 2 stands at 6
        // and the step says 9, entry 2 becomes 9 and the others stay. Without a step nothing
        // changes.
        int[] raised = [.. traits.Percents.Select((percent, index) => index == kind ? step?.Percent ?? percent : percent)];
        qiangHuaLabel.Text = LanguageManager.GetText(qiangHua[kind]);
        currentStrengthenLevel.Text = $"{pet.strengthenLevel[kind]}级";
        shuXingLabel.Text = LanguageManager.GetText(shuXing[kind]);
        shuXingCurrentLabel.Text = AttributeText(new PetSheet(traits).Totals, slotOfKind[kind]);
        shuXingLabelNumber.Text = step is null ? "已达上限" : AttributeText(new PetSheet(traits with { Percents = raised }).Totals, slotOfKind[kind]);
    }

    void RefreshGoldNumber() => ShowGold("expendableUse", Next?.Gold ?? 0);

    void ShowKind(Node button, PetDataVo pet, int kind)
    {
        // PetWidgets is named here because the Write and Reveal inherited from PetPage hide the
        // statically imported ones.
        PetWidgets.Write(button, "level", $"{pet.strengthenLevel[kind]}级 [37e532]+{pet.strengthenPercent[kind]}%[-]");
        PetWidgets.Reveal(sign, button.Name, kind == currentStrenthenIndex);
        InitStrengthenEffect(button, "qianghuaqiu_te_0", true);
        InitStrengthenEffect(button, "qianghuaqiu_te_up_0", kind == currentStrenthenIndex);
    }

    /// <summary>
    /// The button's name completes the effect's name, so button 3 gets qianghuaqiu_te_03.
    /// </summary>
    static void InitStrengthenEffect(Node button, string path, bool setActive) =>
        Glow(button.Find("effect"), $"{Effects}cw_qianghua_tx/{path}{button.Name}", setActive);

    void ItemButtonCall(int kind)
    {
        currentStrenthenIndex = kind;
        Redraw();
    }

    void CheckButtonCall()
    {
        // Without a next level the star option is hidden, and the switch does nothing.
        if (Next is not { } step) return;
        if (!isUseLucky && Owned(PetRules.LuckyStar) < step.Stars) Tell(TooFewStars);
        isUseLucky = Input.Switched(isUseLucky);
        Redraw();
    }
}
