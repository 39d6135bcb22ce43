/*
 * Fills the suit section for both EquipSheet and EquipTipsView. ShowTaoZhuangInfo fetches the
 * suit's row, its pieces and the worn ones, writes a line for each piece and then a line for each
 * effect, lighting what is worn or reached. EffectText turns a table cell into the words of an
 * effect.
 */
namespace Qinglan;

// The section of the tips that lists a suit: its pieces, and an effect for every two of them. Worn pieces and working effects are green.
partial class EquipmentManager
{
    public const int PiecesOfEffect = 2;

    /// <param name="onClone">True counts the pieces that the clone wears.</param>
    public void ShowTaoZhuangInfo(Node suitPanel, ItemTemplate item, bool onClone)
    {
        var tables = ConfigDataManager.GetInstance();
        var suit = tables.getEquipSuit().getEquipSuitData(item.param1);
        var pieces = tables.getItemTemplate().GetItemIDBySuitId2(item.param1, 0);
        // The worn list runs parallel to the pieces: entry i is null if piece i of the suit is not
        // worn. The lines and the count below depend on this order.
        var worn = onClone ? GetOnFenShenEquipStuct(item.param1, 0)
            : GetOnEquipStuct2(item.param1, TipsManager.Instance._showOtherEquipTips ? 1 : 0, 0);
        suitPanel.Get<Label>("Label_name").Text = suit.SuitName;
        suitPanel.Get<Image>("btn_suitMark/sprite_suitMark").Sprite = suit.SuitSpriteName;
        foreach (var (i, piece) in pieces.Index())
            ShowLine($"pieces/Label_{i + 1}", piece.id == 0 ? null : ViewHelper.GetEquipName(piece.name), worn[i] is not null);

        // An entry with id 0 is an empty place: its line is hidden and it counts neither as listed
        // nor as worn.
        int listed = pieces.Count(piece => piece.id != 0), wornCount = pieces.Where((piece, i) => piece.id != 0 && worn[i] is not null).Count();
        // Effects come in steps of two pieces, so an odd number of listed pieces shows an error
        // message and leaves the effect lines untouched.
        if (listed % PiecesOfEffect != 0)
        {
            ViewHelper.DisplayMessageLanguage("Error %2!=0");
            return;
        }
        string[] effects = [suit.StateValue0, suit.StateValue1, suit.StateValue2, suit.StateValue3, suit.StateValue4];
        foreach (var (i, effect) in effects.Index())
        {
            int needed = (i + 1) * PiecesOfEffect;
            // For a suit of 6 with 4 worn, the lines for 2 and 4 are lit and show StateValue0 and
            // StateValue1, the line for 6 is unlit and shows the special skill, and those for 8
            // and 10 are hidden.
            string words = needed == listed ? suit.SpescialSkillDescribe : EffectText(effect);
            ShowLine($"Label_Xiaoguo{i + 1}", needed > listed ? null : $"{needed}件：{words}", wornCount >= needed);
        }

        void ShowLine(string path, string? text, bool lit)
        {
            var label = suitPanel.Get<Label>(path);
            label.Active = text is not null;
            label.Text = text ?? "";
            label.Color = lit ? ColorConst.ColorQuality_Yellow : ColorConst.ColorSuitGray;
        }
    }

    /// <param name="effect">A property and its amount, with a comma between them.</param>
    static string EffectText(string effect)
    {
        // "5,120" gives the name of property 5 and the amount 120. A first cell that is no number
        // gives no name, and a text without a comma gives neither name nor amount.
        string[] cells = effect.Split(',', 2);
        string name = cells.Length > 1 && int.TryParse(cells[0], out int type) ? GetEquipAttributeName((eFighintPropertyCate)type, false, false) : "";
        return $"{name}属性增加{cells.ElementAtOrDefault(1)}";
    }
}
