/*
 * Shows what the next evolution of the selected pet brings and needs, and sends the request for
 * it. Draw fills in the values from the pet and its template, and EvolutionPet checks the stone,
 * the limit and the stars before it sends anything. EvolutionPet and the star switch share
 * HasStars, which both ask only below MostEvolutions.
 */
using static Qinglan.PetWidgets;

namespace Qinglan;

/// <summary>An evolution raises a pet's aptitudes and the level up to which it can grow.</summary>
sealed class PetEvolutionPage : PetPage
{
    const string TooFewStars = "幸运星不足";

    [Child("evolution")] Node _evolution = null!;
    [Child("evolutionNumber/number")] Label number = null!;
    [Child("aptitudes")] Node evolutionAptitude = null!;
    [Child("aptitudes/growUp/currentLevel")] Label currentEvolutionLevel = null!;
    [Child("aptitudes/growUp/nextLevel")] Label nextEvolutionLevel = null!;
    [Child("aptitudes/growUp/Sprite")] Node upSprite = null!;
    [Child("UpLevelTip")] Node _UpLevelTip = null!;
    [Child("luckyStarUse")] Node luckyStarUse = null!;
    [Child("luckyStarUse/check/Sprite")] Node luckySprite = null!;
    [Child("luckyStarUse/LuckyStar")] ItemCell luckyStar = null!;
    [Child("evolution/evolution/petJP")] ItemCell angerRock = null!;

    /// <summary>True if the player adds lucky stars. The choice stays when they run out: otherwise the next attempt would be riskier without his
    /// knowing.</summary>
    bool isUseLuckyStar;

    public override void Wake() => InitEvolution();

    void InitEvolution() => RegistUIButton("luckyStarUse/check", luckySpriteCall);

    public void EvolutionPet()
    {
        if (Pets.SelectPetData is not { } pet) return;
        // The limit is tested before the stars, because HasStars reads evolutionStarNumber at
        // EvTimes.
        if (Owned(PetRules.EvolutionStone) == 0) Tell("怒灵之石不足！");
        else if (pet.EvTimes >= PetRules.MostEvolutions) Tell("已达上限");
        else if (isUseLuckyStar && !HasStars(pet)) Tell(TooFewStars);
        else Pets.SendRequestPetEvolution(pet.InstanceId, isUseLuckyStar);
    }

    protected override void Draw(PetDataVo pet) => ShowEvolutionAptitude(pet);

    void ShowEvolutionAptitude(PetDataVo pet)
    {
        bool goesOn = pet.EvTimes < PetRules.MostEvolutions;
        number.Text = $"{pet.EvTimes}";
        ShowGrade(evolutionAptitude, pet);
        currentEvolutionLevel.Text = $"{pet.LevelCap}";
        // A pet that has evolved twice reads entry 3, the cap after its next evolution. At the
        // limit there is no next evolution, so nothing is read.
        nextEvolutionLevel.Text = goesOn ? $"{pet.SG_petItem.UplevelLimit[pet.EvTimes + 1]}" : "";
        foreach (int kind in PetSlot.Shown)
        {
            Write($"aptitudes/{kind}/value", pet.aptitudeData[kind]);
            Write($"aptitudes/{kind}/add", goesOn ? EvolutionGain(pet.SG_petItem, kind, pet.EvTimes, pet.aptitudeData[kind]) : "");
            Reveal($"aptitudes/{kind}/Sprite", goesOn);
        }
        upSprite.Active = _evolution.Active = luckyStarUse.Active = goesOn;
        _UpLevelTip.Active = !goesOn;
        // The needs below concern a next evolution, so they are filled in only if there is one.
        if (!goesOn) return;
        angerRock.ShowNeed(PetRules.EvolutionStone, 1);
        luckyStar.ShowNeed(PetRules.LuckyStar, pet.SG_petItem.evolutionStarNumber[pet.EvTimes]);
        luckySprite.Active = isUseLuckyStar;
    }

    void luckySpriteCall()
    {
        if (Pets.SelectPetData is not { EvTimes: < PetRules.MostEvolutions } pet) return;
        // Switching off needs no stars, so a player who has run out can still give up the choice.
        if (isUseLuckyStar || HasStars(pet)) isUseLuckyStar = Input.Switched(isUseLuckyStar);
        else Tell(TooFewStars);
        Redraw();
    }

    /// <summary>
    /// At least one star must be owned even where the table asks for 0: then 0 owned gives false
    /// and 1 gives true.
    /// </summary>
    static bool HasStars(PetDataVo pet) => Owned(PetRules.LuckyStar) >= Math.Max(pet.SG_petItem.evolutionStarNumber[pet.EvTimes], 1);
}
