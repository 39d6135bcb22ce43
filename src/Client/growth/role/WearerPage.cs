namespace Qinglan;

/// <summary>The common parts of the pages for the role and for the clone, which have <c>use=role_figure</c>: the heading, the ten slots, and the two
/// panels that tell what the whole outfit gives.</summary>
abstract class WearerPage : UIBase
{
    const string DivineWeaponWindow = "ui_ShenQi";

    [Child("bg_name/sprite_menpai/sprite_menpai")] protected Image careerBadge = null!;
    [Child("bg_name/sprite_menpai/name")] protected Label name = null!;
    [Child("bg_name/sprite_menpai/level")] protected Label level = null!;
    [Child("power/num")] protected Label power = null!;
    [Child("bg_name/sprite_banlv/name")] Label partner = null!;
    [Child("SuitAttrUi")] Node suitPanel = null!;
    [Child("starToMoonAttrUi")] Node moonPanel = null!;

    Dictionary<eEquipPart, WornSlot> slots = [];

    /// <summary>The equipment of the role or clone that the page shows.</summary>
    protected abstract Dictionary<eEquipPart, EquipmentStruct> Worn { get; }

    protected static string CampLine => $"阵营：{(ViewHelper.GetStringByCurrCamp() is { Length: > 0 } own ? own : "无")}";

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        slots = WornSlot.AllBelow(F("equipList"));
        RegistUIButton("shenqi", OpenShenQiPanel);
        // The button opens the window of the divine artifact, which a script may provide. Without that window the button is hidden.
        F("shenqi").Active = UIManager.Instance.getSourceVo(DivineWeaponWindow) is not null;
        RegistUIButton("starToMoonAttr", ClickStarToMoonPanel);
        RegistUIButton(moonPanel, _ => OpenStarToMoonAttr());
        RegistUIButton("suitAttr", ClickSuitAttr);
        RegistUIButton(suitPanel, _ => ClickSuitAttiUi());
        foreach (var panel in (Node[])[moonPanel, suitPanel]) RegistUIButton(panel.Find("close"), _ => panel.Active = false);
    }

    /// <summary>Shows the name of the spouse. The line is hidden for unmarried players.</summary>
    public void RefreshPartnerName()
    {
        var spouse = MarryManager.Instance.currMarryInfo;
        partner.Node.Parent!.Active = spouse.marryState != 0;
        partner.Text = $"伴侣：{spouse.Name}";
    }

    public void SetEquipIconAndBg(EquipmentStruct piece)
    {
        if (slots.TryGetValue(piece.equipPart, out var slot)) slot.Show(piece);
        else Log.Info($"SetEquipIconAndBg没找到穿戴位：{(int)piece.equipPart}");
    }

    public void ClearEquip(int part)
    {
        if (slots.TryGetValue((eEquipPart)part, out var slot)) Show(slot, null);
        else Log.Info($"ClearEquip没找到穿戴位：{part}");
    }

    public void ClearEquipments(int part) => ClearEquip(part);

    public void ClearAllEquip()
    {
        foreach (var slot in slots.Values) Show(slot, null);
    }

    /// <summary>The number of full moons of a piece.</summary>
    public static int CheckEquipHadPurple(EquipmentStruct? piece) => OutfitRules.FullMoons(piece?.starToMoon ?? []);

    /// <summary>True if each piece has at least this many full moons.</summary>
    public static bool CheckEquipMoonPurple(List<int>? fullMoons, int least) => fullMoons is null || fullMoons.TrueForAll(count => count >= least);

    public void ShowSelectPart(eEquipPart part)
    {
        foreach (var (own, slot) in slots) slot.Selected = own == part;
    }

    public void ClickSuitAttr() => OutfitPanels.ShowSuit(suitPanel, moonPanel, Worn.Values);
    public void ClickSuitAttiUi() => suitPanel.Active = false;
    public void ClickStarToMoonPanel() => OutfitPanels.ShowMoons(moonPanel, suitPanel, Worn.Values);
    public void OpenStarToMoonAttr() => moonPanel.Active = Input.Switched(moonPanel.Active);

    /// <summary>Opens the window of the divine artifact, which a script provides.</summary>
    public void OpenShenQiPanel()
    {
        if (!FastOpenManager.Instance.CheckFunctionIsOpen(FunctionName.ShenQiXiTong, true)) return;
        if (UIManager.Instance.getSourceVo(DivineWeaponWindow) is null)
        {
            FastOpenManager.TellNotOpen();
            return;
        }
        UIManager.Instance.openWindow(DivineWeaponWindow, isCloseAll: true);
        if (UIManager.Instance.getUIFromMemory(DivineWeaponWindow) is { } window) LuaHelper.GetInstance().AddBaseLuaUIForm(window);
    }

    protected void ShowEquip()
    {
        foreach (var (part, slot) in slots) Show(slot, Worn.GetValueOrDefault(part));
    }

    /// <summary>Shows a piece in its slot. An emptied slot loses its mark.</summary>
    static void Show(WornSlot slot, EquipmentStruct? piece)
    {
        if (piece is null) slot.Selected = false;
        slot.Show(piece);
    }

    protected void ClosePanels() => suitPanel.Active = moonPanel.Active = false;
}
