/*
 * Shows the pet and the clone with their pictures, levels and bars. UpdatePetInfo and
 * UpdateFenShenInfo set up a whole panel and then call the bar methods, which also work alone when
 * only a value has changed. Live values come from the character in the world. Without one, the
 * pet's bars fall back on the values in PetManager, while the clone's bar methods change nothing.
 * A live update of a clone's bar may end in drinking a potion, unless the clone is an egg.
 */
namespace Qinglan;

// The pet and the clone beside the player.
partial class TopLeftView
{
    [Child("pet")] Node pet = null!;
    [Child("pet/icon")] Image petIcon = null!;
    [Child("pet/level")] Label petLevel = null!;
    [Child("pet/Healt Bar_HP")] HealthBar petHp = null!;
    [Child("pet/Healt Bar_EXP")] HealthBar petMp = null!;
    [Child("fenshen")] Node fenshen = null!;
    [Child("fenshen/icon")] Image fenshenIcon = null!;
    [Child("fenshen/Texture")] Node fenshenAway = null!;
    [Child("fenshen/level")] Label fenshenLevel = null!;
    [Child("fenshen/Healt Bar_HP")] HealthBar fenshenHp = null!;
    [Child("fenshen/Healt Bar_EXP")] HealthBar fenshenMp = null!;

    static CharacterBaseProperty? CloneRecord => CharacterPlayer.sPlayerMe?.m_kFenShen is { Exists: true } clone ? clone.GetProperty() : null;
    /// <summary>Before its second rebirth the clone is an egg, and cannot be hurt.</summary>
    static bool CloneIsEgg => Me.GetFenShenZhuanShengLv() < 2;

    public void UpdatePetInfo()
    {
        // Without a pet, or in the arena, the panel stays as it was. Hiding it is left to
        // HidePetInfo.
        if (PetManager.Instance.CurrentPet is not { } current || Global.bInArena) return;
        (pet.Active, petLevel.Active, petLevel.Text) = (true, true, $"{current.PetLv}");
        (petIcon.Active, petIcon.Texture) = (true, TargetInfoView.PetPicture(current.Id));
        // This must follow the setting of pet.Active, because live values are used only while the
        // panel is active.
        UpdatePetHP();
    }

    /// <summary>Updates the bars of the pet. While it is not in the world, they may show old values.</summary>
    public void UpdatePetHP()
    {
        var pets = PetManager.Instance;
        if (pet.Active && CharacterPlayer.sPlayerMe?.m_kPet is { Exists: true } present && present.GetProperty() is { } record)
        {
            /// <summary>
            /// These marks are cleared only when live values are shown. The fallback below leaves
            /// them alone.
            /// </summary>
            pets.isAddHP = false;
            pets.isAddMP = false;
            /// <summary>
            /// Only the current value is live. The maximum comes from PetManager in both cases.
            /// </summary>
            petHp.Set(record.getHP(), pets.mypetHP);
            petMp.Set(record.getMP(), pets.mypetMP);
            return;
        }
        petHp.Set(pets.mypetCurHP, pets.mypetHP);
        petMp.Set(pets.mypetCurMp, pets.mypetMP);
    }

    /// <summary>
    /// Despite the name, true shows the panel and false hides it.
    /// </summary>
    public void HidePetInfo(bool isShow) => pet.Active = isShow;
    public void HideFenShenInfo() => fenshen.Active = false;

    public void UpdateFenShenInfo()
    {
        // At rebirth level 0 the panel is hidden, at 1 it can show an egg, and from 2 on the clone
        // itself.
        fenshen.Active = Me.GetFenShenZhuanShengLv() > 0 && FastOpenManager.Instance.CheckFunctionIsOpen(FunctionName.roleFenShen, false);
        if (!fenshen.Active) return;
        // Null while the clone is away or there is no player. Then fenshenAway replaces the icon,
        // and both bars are set to 0.
        var record = FenShenManager.Instance.fenshenIsOutOrBack ? CharacterPlayer.sPlayerMe?.fsv.fenshen_property : null;
        (fenshenIcon.Active, fenshenAway.Active) = (record is not null, record is null);
        (fenshenLevel.Active, fenshenLevel.Text) = (record is not null, $"{record?.getLevel()}");
        if (record is null)
        {
            fenshenHp.Set(0, 0);
            fenshenMp.Set(0, 0);
            return;
        }
        fenshenIcon.Sprite = CloneSprite(record);
        UpdateFenShenHP();
        UpdateFenShenMP();
    }

    public void UpdateFenShenHP()
    {
        // The bar is set first, because the potion check reads its Fill. An egg stops here, so it
        // gets no potion.
        if (CloneRecord is not { } record || !ShowCloneBar(fenshenHp, record.getHP(), record.getHPMax())) return;
        FenShenManager.Instance.isChangeHp = false;
        // MayDrink looks at the player's health, not at the clone's.
        if (MayDrink && Habits.IsOpenFenShenHp) Habits.CheckAutoUseFenShenHpMedicine(fenshenHp.Fill);
    }

    public void UpdateFenShenMP()
    {
        if (CloneRecord is not { } record || !ShowCloneBar(fenshenMp, record.getMP(), record.getMPMax())) return;
        FenShenManager.Instance.isChangeMp = false;
        if (MayDrink && Habits.IsOpenFenShenMp) Habits.CheckAutoUseFenShenMpMedicine(fenshenMp.Fill);
    }

    /// <summary>Updates a bar of the clone. False for an egg, whose bars are always full.</summary>
    static bool ShowCloneBar(HealthBar bar, int value, int most)
    {
        if (CloneIsEgg) bar.Set(1, 1);
        else bar.Set(value, most);
        return !CloneIsEgg;
    }

    /// <summary>
    /// Sex 0 gives the ending nv, any other value nan. A career without a name gives an empty
    /// string.
    /// </summary>
    static string CloneSprite(CharacterBaseProperty clone) => CloneIsEgg ? "fenshen_fenshendan"
        : ViewHelper.NameOf(clone.getCareer()) is { } career ? $"fenshen_{career}{(clone.getSex() == 0 ? "nv" : "nan")}"
        : "";
}
