namespace Qinglan;

/// <summary>The left half of the clone's window: who the clone is, and what it wears.</summary>
sealed class FenShenEquipView : WearerPage
{
    [Child("fenshendanDisc")] Node eggHint = null!;
    [Child("lable_MenPai")] Label school = null!;
    [Child("lable_ZhenYing")] Label camp = null!;

    protected override Dictionary<eEquipPart, EquipmentStruct> Worn => BagManager.Instance.FenShenEquipData;

    static FenShenDataVo Clone => FenShenManager.Clone;

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        // This layout is shared with the role's page. Only that page needs the stand and the realm of the inner arts.
        F("bg/fazhen").Active = F("xinFaJinJie").Active = false;
    }

    public override void OnOpneUI(object? args)
    {
        base.OnOpneUI(args);
        RefreshName();
        RefreshLevel();
        RefreshSchool();
        RefreshFightPowerValue();
        RefreshPartnerName();
        RefreshMnePai();
    }

    public void RefreshName() => name.Text = FenShenManager.NameOf(clone: true);
    public void RefreshLevel() => level.Text = $"{Clone.fenshen_property.getLevel()}级";

    public void RefreshSchool() =>
        careerBadge.Sprite = FenShenManager.HasBody ? ViewHelper.GetMenPaiIcon(Clone.fenshen_property.career) ?? "" : "";

    public void RefreshMnePai()
    {
        school.Text = FenShenManager.HasBody ? Clone.fenshen_property.getMenPaiName() + LanguageManager.GetText("fenshen_master") : "";
        camp.Text = CampLine;
    }

    public void RefreshFightPowerValue()
    {
        eggHint.Active = CharacterPlayer.character_property.GetFenShenZhuanShengLv() == CharacterFenShen.EggRebirths;
        power.Node.Parent!.Active = !eggHint.Active;
        power.Text = $"{Clone.nFenShenPower}";
    }

    public void RefreshEquipments() => ShowEquip();
}
