namespace Qinglan;

// The pet and the clone beside the player.
partial class TopLeftView
{
    const int CloneFunction = 900619;

    [Child("pet")] Node pet = null!;
    [Child("pet/level")] Label petLevel = null!;
    [Child("pet/Healt Bar_HP")] HealthBar petHp = null!;
    [Child("pet/Healt Bar_EXP")] HealthBar petMp = null!;
    [Child("fenshen")] Node fenshen = null!;
    [Child("fenshen/icon")] Image fenshenIcon = null!;
    [Child("fenshen/Texture")] Node fenshenAway = null!;
    [Child("fenshen/level")] Label fenshenLevel = null!;
    [Child("fenshen/Healt Bar_HP")] HealthBar fenshenHp = null!;
    [Child("fenshen/Healt Bar_EXP")] HealthBar fenshenMp = null!;

    public void UpdatePetInfo()
    {
        if (PetManager.Instance.CurrentPet is null || Global.bInArena) return;
        pet.Active = true;
        UpdatePetHP();
    }

    public void UpdatePetHP()
    {
        if (CharacterPlayer.sPlayerMe?.m_kPet is not { Exists: true } out_ || out_.GetProperty() is not { } record) return;
        petLevel.Text = $"{record.getLevel()}";
        petHp.Set(record.getHP(), record.getHPMax());
        petMp.Set(record.getMP(), record.getMPMax());
    }

    public void HidePetInfo(bool isShow) => pet.Active = isShow;

    public void UpdateFenShenInfo()
    {
        fenshen.Active = Me.GetFenShenZhuanShengLv() > 0 && FastOpenManager.Instance.CheckFunctionIsOpen(CloneFunction, false);
        if (!fenshen.Active) return;
        var clone = CharacterPlayer.sPlayerMe?.m_kFenShen;
        fenshenIcon.Active = clone.Exists;
        fenshenAway.Active = !clone.Exists;
        if (clone.Exists)
        {
            fenshenIcon.Sprite = ViewHelper.GetHeadIcon(Me.getCareer())!;
            fenshenLevel.Text = $"{clone.GetProperty()?.getLevel()}";
            UpdateFenShenHP();
            UpdateFenShenMP();
            return;
        }
        fenshenLevel.Text = "";
        fenshenHp.Set(0, 0);
        fenshenMp.Set(0, 0);
    }

    public void HideFenShenInfo() => fenshen.Active = false;

    /// <summary>Before its second birth the clone cannot be hurt.</summary>
    public void UpdateFenShenHP()
    {
        if (!fenshen.Active || CharacterPlayer.sPlayerMe?.m_kFenShen is not { Exists: true } clone || clone.GetProperty() is not { } record) return;
        FenShenManager.Instance.isChangeHp = false;
        if (Me.GetFenShenZhuanShengLv() > 1) fenshenHp.Set(record.getHP(), record.getHPMax());
        else fenshenHp.Set(1, 1);
    }

    public void UpdateFenShenMP()
    {
        if (!fenshen.Active || CharacterPlayer.sPlayerMe?.m_kFenShen is not { Exists: true } clone || clone.GetProperty() is not { } record) return;
        FenShenManager.Instance.isChangeMp = false;
        if (Me.GetFenShenZhuanShengLv() > 1) fenshenMp.Set(record.getMP(), record.getMPMax());
        else fenshenMp.Set(1, 1);
    }
}
