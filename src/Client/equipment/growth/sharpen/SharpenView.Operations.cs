/*
 * Shows the selected piece under one of four operations and sends the chosen one to the server.
 * ShowOperation clears the state kept in Manager, lets the open tab's method write the lines and
 * set commitType, then shows the cost for that type. On the first tab commitType stays None until
 * a material has been confirmed. Commit checks the piece and the slots, then either sends the
 * request or opens the question, whose answer can send it. PrepareOperations has to run first,
 * because it fills the slots.
 */
using static Qinglan.SharpenManager.sharpenRightTab;

namespace Qinglan;

// The four operations on one piece, with the choice of a material and the question about bound ones.
partial class SharpenView
{
    const string Operation = "Right/sharpen_equip/", Choice = "Right/selectItems", Question = "Right/CommitSure";
    const int Lines = 3;

    /// <summary>
    /// Indexed by the open tab minus SRT_EQUIPT_SHARPEN, so the order must follow the values of the
    /// enum. The transfer has no entry, as it has a tip panel of its own.
    /// </summary>
    static readonly (string Title, string Body)[] helpKeys =
    [
        ("ZhuangBeiRuiHuaName", "ZhuangBeiRuiHuaInfo"), ("RuiHuaGaiZaoName", "RuiHuaGaiZaoInfo1"),
        ("AnJinXiLianName", "AnJinXiLianInfo"), ("WuXingGaiZaoName", "WuXingGaiZaoInfo"),
    ];

    GrowthCell[] slots = [];

    static bool IsFirstTab => Manager.currSelectRightTab == SRT_EQUIPT_SHARPEN;

    void PrepareOperations()
    {
        slots = [.. Enumerable.Range(1, 3).Select(slot => F<GrowthCell>($"{Operation}Material/meterial{slot}"))];
        Write(Question + "/img_body/Label", Text("sharpenCosumeHaveBind"));
        RegistUIButton(Operation + "Material/choose", OpenChoice);
        RegistUIButton(Choice + "/BtnSure", () => CloseSelectMeterial(confirm: true));
        RegistUIButton(Choice + "/BtnClose", () => CloseSelectMeterial(confirm: false));
        RegistUIButton(Operation + "BtnSharpen", Commit);
        RegistUIButton(Question + "/BtnSure", () => AnswerQuestion(yes: true));
        RegistUIButton(Question + "/BtnClose", () => AnswerQuestion(yes: false));
        RegistUIButton("Right/btnTip", ShowTip);
        HideOnTap("Right/tip");
    }

    void ShowOperation()
    {
        // The reset comes before the switch because the tab's method may set commitType. Each
        // redraw therefore drops a confirmed material, and with no piece selected nothing old is
        // left to commit.
        Manager.commitType = SharpenType.None;
        Manager.SureMetVo = null;
        Manager.selectMetVo = null;
        F(Choice).Active = F(Question).Active = F("Right/tip").Active = false;
        if (Manager.selectVo is not { } piece) return;
        F<GrowthCell>("Right/ShowTexture").ShowPiece(piece);
        // Must be set before ShowMaterials, which hands materials only to active slots.
        F(Operation + "Material/choose").Active = slots[1].Active = IsFirstTab;
        switch (Manager.currSelectRightTab)
        {
            case SRT_EQUIPT_SHARPEN: ShowSharpening(piece); break;
            case SRT_SHARPEN_TRANSFORM: ShowTransform(piece); break;
            case SRT_UNIQUE_ATT: ShowElement(piece, SharpenType.Wash, "xilian", "当前装备不可进行暗金洗练"); break;
            case SRT_FIVE_ELEMENTS_TRANSFORM: ShowElement(piece, SharpenType.ChangeElement, "gaizao", "当前装备不可进行五行改造"); break;
        }
        ShowMaterials();
    }

    void ShowSharpening(SharpenVo piece)
    {
        Write(Operation + "BtnSharpen/Label", Text("ruihua"));
        if (piece.sharpenAtt == 0) ShowLines();
        else ShowResultLines(piece.HasElement ? fiveElementsStr[(int)piece.fiveElement] : "无五行属性", RaiseText(piece));
    }

    void ShowTransform(SharpenVo piece)
    {
        Write(Operation + "BtnSharpen/Label", Text("gaizao"));
        // The null keeps the first line hidden, so the text stands in the second. A sharpenAtt of
        // 25 reads as 2.5%; at 0 commitType stays None and the button does nothing.
        ShowLines(null, (Text("sharpenLabel17"), piece.sharpenAtt == 0 ? "尚未锐化" : RaiseText(piece)));
        if (piece.sharpenAtt != 0) Manager.commitType = piece.HasElement ? SharpenType.TransformWithElement : SharpenType.Transform;
    }

    /// <summary>Shows the element of a piece, its unique property and what activates it. The button also works for a piece without an element: the
    /// server then refuses.</summary>
    void ShowElement(SharpenVo piece, SharpenType type, string caption, string refusal)
    {
        Manager.commitType = type;
        Write(Operation + "BtnSharpen/Label", Text(caption));
        if (!piece.HasElement) ShowLines(null, (refusal, ""));
        else
            ShowLines(
                (Text("sharpenLabel12"), fiveElementsStr[(int)piece.fiveElement]),
                (Text("sharpenLabel13"), UniqueText(piece, uniqueAttStrNewNew)),
                (Text("sharpenLabel14"), piece.uniqueAtt == eUniqueAtt.eUA_None ? "" : ActivationText(piece)));
    }

    void ShowResultLines(string element, string raise) => ShowLines((Text("sharpenLabel15"), element), (Text("sharpenLabel16"), raise));

    /// <summary>Shows these lines; without any, a hint appears in their place.</summary>
    void ShowLines(params (string Title, string Value)?[] lines)
    {
        // A null entry still counts in Length, so ShowLines(null, x) hides a line without bringing
        // up the hint.
        F(Operation + "AttributeSprite/bg").Active = lines.Length == 0;
        for (int i = 0; i < Lines; i++)
        {
            var line = F<Label>($"{Operation}AttributeSprite/Title{i + 1}");
            // Past the end this gives null, so lines that were not passed are hidden and lose
            // their earlier text.
            var words = lines.ElementAtOrDefault(i);
            line.Active = words is not null;
            (line.Text, line.Node.Get<Label>("Label").Text) = words ?? ("", "");
        }
    }

    /// <summary>Shows the cost of the operation. On tabs without a choice of material the middle slot is hidden, so two materials fill the outer
    /// slots.</summary>
    void ShowMaterials()
    {
        var cost = Manager.CostOf(Manager.commitType);
        // Zip stops at the shorter side: with three active slots and one material only the first
        // is filled, so the others must be emptied beforehand.
        foreach (var slot in slots) slot.Empty();
        foreach (var (slot, material) in slots.Where(slot => slot.Active).Zip(cost?.item ?? [])) slot.ShowMaterial(material.id, material.needNum);
        Write(Operation + "capital/consume/numLabel", cost is null ? "--/--" : cost.resource);
        F(Operation + "Material/choose/plus").Active = cost is null;
    }

    void ShowTip()
    {
        var (title, body) = helpKeys[Manager.currSelectRightTab - SRT_EQUIPT_SHARPEN];
        Write("Right/tip/title", Text(title));
        Write("Right/tip/Label", Text(body));
        F("Right/tip").Active = Input.Switched(F("Right/tip").Active);
    }

    // ---- the choice of a material

    void OpenChoice()
    {
        List<SharpenMetrialVo> metVos = [];
        foreach (var type in (SharpenType[])[SharpenType.Plain, SharpenType.WithElement])
        {
            // Only the first material of each cost is offered; a type without a cost or with an
            // empty list gets no row.
            if (Manager.CostOf(type)?.item is not [var first, ..]) continue;
            // The entry carries its type along, since CloseSelectMeterial turns it into the
            // commitType.
            first.type = type;
            metVos.Add(first);
        }
        // Preselects the first entry after a reset but keeps a tapped one, because OnClickMet
        // calls this method again to redraw the marks.
        Manager.selectMetVo ??= metVos.FirstOrDefault();
        F(Choice).Active = true;
        ViewHelper.FormatTemplate(F(Choice + "/item"), F(Choice + "/itemList"), metVos, (SharpenMetrialVo material, Node row) =>
        {
            row.Get<MaterialChoice>().Show(material.id, material.needNum, material == Manager.selectMetVo, () => OnClickMet(material));
            row.Get<Label>("plus").Text = material.type == SharpenType.Plain ? "1%~3%" : "3%~5%，带五行";
        });
    }

    void OnClickMet(SharpenMetrialVo material)
    {
        Manager.selectMetVo = material;
        OpenChoice();
    }

    void CloseSelectMeterial(bool confirm)
    {
        F(Choice).Active = false;
        // Cancelling leaves commitType and the shown cost as they were.
        if (!confirm || Manager.selectMetVo is not { } material) return;
        Manager.SureMetVo = material;
        Manager.commitType = material.type;
        ShowMaterials();
        if (material.type == SharpenType.Plain) ShowResultLines(ColorConst.Format(ColorConst.Color_Red, "此等级锐化不会产生五行"), "该装备属性提升1%~3%");
        else ShowResultLines(ColorConst.Format(ColorConst.Color_White, "此等级锐化会产生五行"), "该装备属性提升3%~5%");
    }

    // ---- asking

    /// <summary>Bound materials would bind the piece, so the player is asked before they are used on one that is not bound.</summary>
    void Commit()
    {
        if (Manager.commitType == SharpenType.None || Manager.selectVo is not { } piece) return;
        if (!GrowthChecks.AreStillThere(RefreshUIPanel, piece.equiptInstance) || !GrowthChecks.Holds(slots.All(slot => slot.Enough), "1000000205")) return;
        bool bound = piece.equiptInstance.bBind;
        // A bound piece is sent at once, with true. An unbound one is sent with false if unbound
        // stock covers every material; a missing cost counts as not covered and leads to the
        // question.
        if (bound || Manager.CostOf(Manager.commitType)?.item.TrueForAll(HasUnbound) == true)
            Manager.RequestSharpenByType(Manager.commitType, (uint)piece.instanceId, bound);
        else F(Question).Active = true;

        // With 5 owned, 3 of them bound, 2 are free: a need of 2 passes and a need of 3 fails.
        static bool HasUnbound(SharpenMetrialVo material) =>
            GrowthChecks.Owned(material.id) - ItemManager.GetInstance().GetBindItemById(material.id) >= material.needNum;
    }

    void AnswerQuestion(bool yes)
    {
        F(Question).Active = false;
        // The piece is checked again because it may have moved or gone while the question stood
        // open. The true sent here is the player's consent to use bound materials.
        if (yes && Manager.selectVo is { } piece && GrowthChecks.AreStillThere(RefreshUIPanel, piece.equiptInstance))
            Manager.RequestSharpenByType(Manager.commitType, (uint)piece.instanceId, true);
    }
}
