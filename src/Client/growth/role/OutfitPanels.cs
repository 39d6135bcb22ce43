/*
 * Fills the suit panel and the moon panel from the equipment that is worn. Both reduce it to plain
 * pieces through OutfitOf, let OutfitRules decide which effects are reached, and colour the texts
 * through Write.
 */
namespace Qinglan;

/// <summary>The two panels that tell what a whole outfit gives. Effects that are reached are green. Opening one panel closes the other.</summary>
static class OutfitPanels
{
    static readonly Color reached = new(0, 1, 0), missed = new(0.5f, 0.5f, 0.5f);

    public static void ShowSuit(Node panel, Node other, IEnumerable<EquipmentStruct> worn)
    {
        var outfit = OutfitOf(worn);
        (other.Active, panel.Active) = (false, true);
        // The language text marks line breaks with '|', which become real ones here.
        Write(panel.Get<Label>("LabelA"), LanguageManager.GetText("AllNightStar").Replace('|', '\n'), OutfitRules.IsStarred(outfit));
        Write(panel.Get<Label>("LabelB"), LanguageManager.GetText("AllNightName").Replace('|', '\n'), OutfitRules.IsSigned(outfit));
    }

    public static void ShowMoons(Node panel, Node other, IEnumerable<EquipmentStruct> worn)
    {
        var outfit = OutfitOf(worn);
        (other.Active, panel.Active) = (false, true);
        var stages = AsceningStarManager.Instance.GetAllMoonStateVo();
        ViewHelper.FormatTemplate(panel.Find("LabePre"), panel.Find("DescGrid"), stages, (stage, index, row) =>
        {
            // The stage is tested by its position in the list and not by a number of its own, so
            // the order of GetAllMoonStateVo matters.
            bool has = OutfitRules.HasMoonStage(outfit, index);
            string property = ColorConst.GetClearColorString(LanguageManager.GetText($"{(eFighintPropertyCate)stage.attrID}"));
            Write(row.Get<Label>(), stage.Stage + stage.Desc, has);
            Write(row.Get<Label>("LabelAdd"), $"{property}+{stage.attrNum}", has);
        });
    }

    /// <summary>
    /// Keeps just what the rules need. A piece counts as signed when its maker's name is neither
    /// null nor empty.
    /// </summary>
    public static OutfitRules.Piece[] OutfitOf(IEnumerable<EquipmentStruct> worn) =>
    [
        .. worn.Select(piece =>
            new OutfitRules.Piece((int)piece.Item.quality, piece.starLevel, !string.IsNullOrEmpty(piece.szMakeRoleName), piece.starToMoon)),
    ];

    static void Write(Label label, string text, bool isReached) => (label.Text, label.Color) = (text, isReached ? reached : missed);
}
