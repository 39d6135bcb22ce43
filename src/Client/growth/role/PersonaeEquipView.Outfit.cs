namespace Qinglan;

// The two panels that tell what the role's whole outfit gives. What is reached is green.
partial class PersonaeEquipView
{
    static readonly Color reached = new(0, 1, 0), missed = new(0.5f, 0.5f, 0.5f);

    [Child("SuitAttrUi")] Node suitPanel = null!;
    [Child("starToMoonAttrUi")] Node moonPanel = null!;

    static OutfitRules.Piece[] Outfit =>
    [
        .. BagManager.Instance.EquipData.Values.Select(piece =>
            new OutfitRules.Piece((int)piece.Item.quality, piece.starLevel, !string.IsNullOrEmpty(piece.szMakeRoleName), piece.starToMoon)),
    ];

    public void ClickSuitAttr()
    {
        moonPanel.Active = false;
        suitPanel.Active = true;
        Write(suitPanel.Get<Label>("LabelA"), LanguageManager.GetText("AllNightStar").Replace('|', '\n'), OutfitRules.IsStarred(Outfit));
        Write(suitPanel.Get<Label>("LabelB"), LanguageManager.GetText("AllNightName").Replace('|', '\n'), OutfitRules.IsSigned(Outfit));
    }

    public void ClickSuitAttiUi() => suitPanel.Active = false;

    public void ClickStarToMoonPanel()
    {
        suitPanel.Active = false;
        moonPanel.Active = true;
        var stages = AsceningStarManager.Instance.GetAllMoonStateVo();
        ViewHelper.FormatTemplate(moonPanel.Find("LabePre"), moonPanel.Find("DescGrid"), stages, (stage, index, row) =>
        {
            bool has = OutfitRules.HasMoonStage(Outfit, index);
            string property = ColorConst.GetClearColorString(LanguageManager.GetText($"{(eFighintPropertyCate)stage.attrID}"));
            Write(row.Get<Label>(), stage.Stage + stage.Desc, has);
            Write(row.Get<Label>("LabelAdd"), $"{property}+{stage.attrNum}", has);
        });
    }

    public void OpenStarToMoonAttr() => moonPanel.Active = !moonPanel.Active;

    static void Write(Label label, string text, bool isReached)
    {
        label.Text = text;
        label.Color = isReached ? reached : missed;
    }
}
