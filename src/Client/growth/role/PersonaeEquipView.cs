namespace Qinglan;

/// <summary>The left half of the role window and of the bag: who the player is, and what he or his clone wears.</summary>
sealed partial class PersonaeEquipView : UIBase
{
    const int DivineWeaponFunction = 900617;
    const string DivineWeaponWindow = "ui_ShenQi";

    [Child("bg_name/sprite_menpai/sprite_menpai")] Image careerBadge = null!;
    [Child("bg_name/sprite_menpai/sprite_zhuansheng")] Image rebirthBadge = null!;
    [Child("bg_name/sprite_menpai/name")] Label name = null!;
    [Child("bg_name/sprite_menpai/level")] Label level = null!;
    [Child("bg_name/sprite_banlv/name")] Label partner = null!;
    [Child("power/num")] Label power = null!;
    [Child("btnFenShenChange")] Node cloneSwitch = null!;
    // only in the role window
    [Child("lable_RoleId")] Label? roleId = null;
    [Child("lable_MenPai")] Label? school = null;
    [Child("lable_ZhenYing")] Label? camp = null;

    Dictionary<eEquipPart, WornSlot> slots = [];

    static bool ShowsClone => FenShenManager.Instance.isFenShen;
    static CharacterProperty Me => CharacterPlayer.character_property;

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        slots = WornSlot.AllBelow(F("equipList"));
        cloneSwitch.Active = GetParentUI<PersonaeView>() is { IsOpenBagPanel: true };
        if (cloneSwitch.Active) FenShenManager.Instance.isFenShen = false;
        RegistUIButton(cloneSwitch, _ => OnClickChangeFenShenOrRouShen());
        RegistUIButton("shenqi", OpenShenQiPanel);
        RegistUIButton("starToMoonAttr", ClickStarToMoonPanel);
        RegistUIButton(moonPanel, _ => OpenStarToMoonAttr());
        RegistUIButton("suitAttr", ClickSuitAttr);
        RegistUIButton(suitPanel, _ => ClickSuitAttiUi());
    }

    public override void OnOpneUI(object? args)
    {
        base.OnOpneUI(args);
        ShowWearer();
        RefreshPartnerName();
        roleId?.Text = $": {Me.role_id}";
        school?.Text = $"门派：{Me.getMenPaiName()}";
        camp?.Text = $"阵营：{(ViewHelper.GetStringByCurrCamp() is { Length: > 0 } own ? own : "无")}";
    }

    public void RefreshName() => name.Text = FenShenManager.NameOf(ShowsClone);
    public void RefreshLevel() => level.Text = $"{FenShenManager.RecordOf(ShowsClone).getLevel()}级";
    public void RefreshSchool() => careerBadge.Sprite = ViewHelper.GetMenPaiIcon(FenShenManager.RecordOf(ShowsClone).getCareer()) ?? "";

    public void RefreshFightPowerValue()
    {
        power.Node.Parent!.Active = !ShowsClone;
        power.Text = $"{Me.getFightPower()}";
    }

    /// <summary>The unmarried have no such line.</summary>
    public void RefreshPartnerName()
    {
        var spouse = MarryManager.Instance.MarryInfos;
        partner.Node.Parent!.Active = spouse.marryState != 0;
        partner.Text = $"伴侣：{spouse.Name}";
    }

    public void RefreshEquipments()
    {
        var worn = ShowsClone ? BagManager.Instance.FenShenEquipData : BagManager.Instance.EquipData;
        foreach (var (part, slot) in slots) slot.Show(worn.GetValueOrDefault(part));
        if (ShowsClone) GetParentUI<PersonaeView>()?.ShowFigure();
    }

    public void SetEquipIconAndBg(EquipmentStruct piece)
    {
        if (slots.TryGetValue(piece.equipPart, out var slot)) slot.Show(piece);
        else Log.Info($"SetEquipIconAndBg没找到穿戴位：{(int)piece.equipPart}");
    }

    public void ClearEquip(int part)
    {
        if (slots.TryGetValue((eEquipPart)part, out var slot)) slot.Show(null);
        else Log.Info($"ClearEquip没找到穿戴位：{part}");
    }

    public void ShowSelectPart(eEquipPart part)
    {
        foreach (var (own, slot) in slots) slot.Selected = own == part;
    }

    public void OnClickChangeFenShenOrRouShen()
    {
        if (!FenShenManager.CheckWearsEquipment()) return;
        FenShenManager.Instance.isFenShen = !ShowsClone;
        ShowWearer();
        RefreshEquipments();
        BagManager.Instance.ShowCareerModel();
        // The bag marks what the one on show cannot wear.
        var bag = ItemManager.GetInstance();
        foreach (var item in bag.GetAllBagItemsList().Where(item => bag.GetTemplateByTempId(item.tempId).itemType == eItemType.eEquip))
            Gate.Send(MsgConstant.MSG_BAG_RUSH_ITEM, item);
    }

    /// <summary>A script runs that window.</summary>
    public void OpenShenQiPanel()
    {
        if (!FastOpenManager.Instance.CheckFunctionIsOpen(DivineWeaponFunction, true)) return;
        if (UIManager.Instance.getSourceVo(DivineWeaponWindow) is null)
        {
            FastOpenManager.TellNotOpen();
            return;
        }
        UIManager.Instance.openWindow(DivineWeaponWindow, isCloseAll: true);
        if (UIManager.Instance.getUIFromMemory(DivineWeaponWindow) is { } window) LuaHelper.GetInstance().AddBaseLuaUIForm(window);
    }

    void ShowWearer()
    {
        RefreshName();
        RefreshLevel();
        RefreshSchool();
        RefreshFightPowerValue();
        FenShenManager.Instance.RefreshFenShunZhuanShengCount(rebirthBadge, ShowsClone ? 0 : Me.GetFenShenZhuanShengLv());
        cloneSwitch.Get<Label>("Label").Text = FenShenManager.SwitchCaption(ShowsClone);
    }
}
