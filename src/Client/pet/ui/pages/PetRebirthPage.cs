/*
 * Draws the selected pet's aptitudes and skills with the cost of a rebirth, and plays the effect
 * when one has happened. The choice to use a book is kept in the manager, not here, and Wake
 * clears it. SetRebornEffect acts on flags set elsewhere, and a timer clears what it played.
 */
namespace Qinglan;

/// <summary>A pet's aptitudes and skills, and the rebirth that rolls the aptitudes anew.</summary>
sealed class PetRebirthPage : PetPage
{
    const float EffectSeconds = 2;

    [Child("reborn/petJP/bg")] Node _reboreBg = null!;
    [Child("reborn/check1/Sprite")] Node _train_useBook = null!;
    [Child("skills")] Node _aptitude_skills = null!;
    ResultEffect? txEffect, shanshuoEffect;

    public override void Wake() => Pets.BRebornUseBook = false;

    public void ChangeUseBookState()
    {
        // Switching on takes a book in the bag, but switching off is possible even after the last
        // book is gone.
        if (Pets.BRebornUseBook || FeebManager.Instance.CheckIsHave(PetRules.RebirthBook, 1))
            Pets.BRebornUseBook = Input.Switched(Pets.BRebornUseBook);
        Redraw();
    }

    /// <param name="atFigure">The node at which the pet's figure stands.</param>
    public void SetRebornEffect(Node atFigure)
    {
        // A hidden page returns before the flags are cleared, so the effect can still play on a
        // later call.
        if (!Global.isReborn || Pets.PetEvolutionFlag != PetManager.Reborn || !Node.ActiveInTree) return;
        Global.isReborn = false;
        Pets.PetEvolutionFlag = 0;
        txEffect = Play(atFigure, "cw_chongsheng/chongsheng_tx");
        shanshuoEffect = Play(_reboreBg, "cw_chongsheng/biankuang_shanshuo");
        // Postpone starts the wait anew: a second effect one second after the first is cleared at
        // three seconds, not two.
        Postpone(EffectSeconds, ResetRebornEffect);
    }

    void ResetRebornEffect()
    {
        txEffect?.Clear();
        shanshuoEffect?.Clear();
    }

    protected override void Draw(PetDataVo pet)
    {
        DisplayAptitude(pet);
        DisplayTraningInfoRenascence(pet);
    }

    void DisplayAptitude(PetDataVo pet)
    {
        PetWidgets.ShowAptitudes(F("aptitudes"), pet);
        PetSkillCells.Show(_aptitude_skills, pet.SkillIdList);
    }

    void DisplayTraningInfoRenascence(PetDataVo pet)
    {
        F<ItemCell>("reborn/petJP").ShowNeed(pet.SG_petItem.needItemID, pet.SG_petItem.needItemNum);
        F<ItemCell>("reborn/book").ShowNeed(PetRules.RebirthBook, 1);
        _train_useBook.Active = Pets.BRebornUseBook;
    }
}
