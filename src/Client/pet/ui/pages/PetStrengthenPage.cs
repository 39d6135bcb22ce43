using static Qinglan.PetWidgets;

namespace Qinglan;

/// <summary>Six kinds of strengthening, each of which raises one attribute by a percentage.</summary>
sealed class PetStrengthenPage : PetPage
{
    const string TooFewStars = "幸运星不足";
    static readonly string[] qiangHua = ["气血强化", "物防强化", "物攻强化", "魔攻强化", "魔防强化", "魔法强化"];
    static readonly string[] shuXing = ["气血上限", "物理防御", "物理攻击", "魔法攻击", "魔法防御", "魔法上限"];
    public static readonly int[] slotOfKind = [PetSlot.Hp, PetSlot.PDefense, PetSlot.PAttackUpper, PetSlot.MAttackUpper, PetSlot.MDefense, PetSlot.Mp];

    [Child("expendableShow/qianghuaLabel")] Label qiangHuaLabel = null!;
    [Child("expendableShow/shuxingLabel")] Label shuXingLabel = null!;
    [Child("expendableShow/shuxingLabel/Label")] Label shuXingCurrentLabel = null!;
    [Child("expendableShow/shuxingLabel/number")] Label shuXingLabelNumber = null!;
    [Child("decs/check/Sprite")] Node checkSprite = null!;
    [Child("decs/LuckyStar")] ItemCell _luckyStar = null!;
    int currentStrenthenIndex = 2;
    bool isUseLucky;

    sealed record Step(int Percent, int Gold, int Potions, int Stars);

    /// <summary>Null at the highest level.</summary>
    Step? Next => Pets.SelectPetData is { } pet && pet.strengthenLevel[currentStrenthenIndex] is < PetRules.HighestStrengthening and var level
        && Pets.GetPetIntensifyData(pet.SG_petItem.SPID[currentStrenthenIndex], false) is { } row
        ? new(row.SPNumber[level], row.goldNumber[level], row.liquidNumber[level], row.starNumber[level])
        : null;

    public override void Wake() => InitStrenthen();

    void InitStrenthen()
    {
        RegistUIButton("decs/check", CheckButtonCall);
        foreach (var button in F("itemButton").Children) OnTap(button, () => ItemButtonCall(button.Number()));
    }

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
        var (kind, step, traits) = (currentStrenthenIndex, Next, PetManager.TraitsOf(pet));
        foreach (var button in F("itemButton").Children) ShowKind(button, pet, button.Number());
        int[] raised = [.. traits.Percents.Select((percent, index) => index == kind ? step?.Percent ?? percent : percent)];
        qiangHuaLabel.Text = $"{qiangHua[kind]}　{pet.strengthenLevel[kind]}级";
        shuXingLabel.Text = shuXing[kind];
        shuXingCurrentLabel.Text = AttributeText(new PetSheet(traits).Totals, slotOfKind[kind]);
        shuXingLabelNumber.Text = step is null ? "已达上限" : AttributeText(new PetSheet(traits with { Percents = raised }).Totals, slotOfKind[kind]);
        ShowGold("expendableUse", step?.Gold ?? 0);
        Reveal("decs", step is not null);
        if (step is null) return;
        F<ItemCell>("decs/yaoshui").ShowNeed(PetRules.StrengthenPotion, step.Potions);
        _luckyStar.ShowNeed(PetRules.LuckyStar, step.Stars);
        checkSprite.Active = isUseLucky;
        bool isSure = isUseLucky && Owned(PetRules.LuckyStar) >= step.Stars;
        Reveal("decs/luckyLabel", isSure);
        Reveal("decs/normalLabel", !isSure);
    }

    void ShowKind(Node button, PetDataVo pet, int kind)
    {
        PetWidgets.Write(button, "level", $"{pet.strengthenLevel[kind]}级 [37e532]+{pet.strengthenPercent[kind]}%[-]");
        PetWidgets.Reveal(button, "sign", kind == currentStrenthenIndex);
        Glow(button.Find("effect"), $"{Effects}cw_qianghua_tx/qianghuaqiu_te_0{kind}", true);
        Glow(button.Find("effect"), $"{Effects}cw_qianghua_tx/qianghuaqiu_te_up_0{kind}", kind == currentStrenthenIndex);
    }

    void ItemButtonCall(int kind)
    {
        currentStrenthenIndex = kind;
        Redraw();
    }

    void CheckButtonCall()
    {
        if (Next is not { } step) return;
        if (!isUseLucky && Owned(PetRules.LuckyStar) < step.Stars) Tell(TooFewStars);
        isUseLucky = !isUseLucky;
        Redraw();
    }
}
