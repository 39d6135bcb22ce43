namespace Qinglan;

/// <summary>A pet's aptitudes and skills, and the rebirth that rolls the aptitudes anew.</summary>
sealed class PetRebirthPage : PetPage
{
    public override void Wake() => Pets.BRebornUseBook = false;

    public void ChangeUseBookState()
    {
        if (Pets.BRebornUseBook || FeebManager.Instance.CheckIsHave(PetRules.RebirthBook, 1)) Pets.BRebornUseBook = !Pets.BRebornUseBook;
        Redraw();
    }

    /// <param name="atFigure">Where the pet stands.</param>
    public void SetRebornEffect(Node atFigure)
    {
        if (!Global.isReborn || Pets.PetEvolutionFlag != PetManager.Reborn || !Node.ActiveInTree) return;
        (Global.isReborn, Pets.PetEvolutionFlag) = (false, 0);
        Play(atFigure, "cw_chongsheng/chongsheng_tx");
        Play(F("reborn/petJP/bg"), "cw_chongsheng/biankuang_shanshuo");
    }

    protected override void Draw(PetDataVo pet)
    {
        DisplayAptitude(pet);
        DisplayTraningInfoRenascence(pet);
    }

    void DisplayAptitude(PetDataVo pet)
    {
        PetWidgets.ShowAptitudes(F("aptitudes"), pet);
        PetSkillCells.Show(F("skills"), pet.SkillIdList);
    }

    void DisplayTraningInfoRenascence(PetDataVo pet)
    {
        F<ItemCell>("reborn/petJP").ShowNeed(pet.SG_petItem.needItemID, pet.SG_petItem.needItemNum);
        F<ItemCell>("reborn/book").ShowNeed(PetRules.RebirthBook, 1);
        Reveal("reborn/check1/Sprite", Pets.BRebornUseBook);
    }
}
