/*
 * Lists the worn pieces and those in the bag, and shows the panel of the open tab beside them.
 * Wake wires buttons and tabs, reads both lists and selects a tab; the Selected event then stores
 * the tab and draws the right side. Tapping a row selects its piece and also puts it into the
 * marked slot of the transfer. The selected piece, the tab and the lists live in SharpenManager,
 * the two transfer pieces here. RefreshUIPanel rereads the pieces and renews the held ones before
 * it draws again.
 */
using static Qinglan.GrowthChecks;
using static Qinglan.SharpenManager.sharpenRightTab;

namespace Qinglan;

/// <summary>The tab of sharpening: the list of pieces, and beside it four operations on one piece, or the transfer.</summary>
sealed partial class SharpenView : GrowthView
{
    const string SHARPEN_PREFIX = "sharpen_", Effects = "Effect/Prefab/UI/ui_ruihua/";
    const int ruihuazhuanyiConsumeNum = SharpenRules.TransferGold;
    const string Worn = "Left/equiptedItemListScrollView", Bag = "Left/bagItemListScrollView", Transfer = "ruihuazhuanyipanel/";

    /// <summary>
    /// In tab order: entry i labels btnTab{i + 1} and stands for SRT_EQUIPT_SHARPEN + i, so the
    /// enum's values must run in this order without gaps.
    /// </summary>
    static readonly string[] tabKeys = ["zhangbeiruihua", "ruihuagaizao", "anjinxilian", "wuxinggaizao", "ruihuazhuanyi"];

    /// <summary>The tab of sharpening; null until it has been shown, and after its window is gone.</summary>
    public static SharpenView? instance { get => field.Exists ? field : null; private set; }

    [Child("result")] ResultEffect effect_obj = null!;
    /// <summary>
    /// Its Active state is the only record of which slot takes the next tapped piece.
    /// </summary>
    [Child(Transfer + "moveBtnLeft/selectBag")] Node leftMark = null!;

    readonly TabPages<SharpenManager.sharpenRightTab> btnTabCbcs = new();
    /// <summary>The two pieces of a transfer: the left one gives its sharpening to the right one.</summary>
    SharpenVo? ruihuazhuanyiLeftSelectVo, ruihuazhuanyiRightSelectVo;

    static SharpenManager Manager => SharpenManager.instance;
    static bool IsTransfer => Manager.currSelectRightTab == SRT_RUI_HUA_ZHUAN_YI;

    public override void Wake()
    {
        instance = this;
        foreach (var (i, key) in tabKeys.Index())
        {
            btnTabCbcs.Add(SRT_EQUIPT_SHARPEN + i, F($"rTab/btnTab{i + 1}"));
            Write($"rTab/btnTab{i + 1}/Label", Text(key));
        }
        btnTabCbcs.Selected += CheckBoxColorChange;
        Write("Left/nullLabel", Text("SharpenNullLabel"));
        RegistUIButton("Left/selectPanel/equipBtn", () => SwitchList(worn: true));
        RegistUIButton("Left/selectPanel/bagBtn", () => SwitchList(worn: false));
        PrepareOperations();
        PrepareTransfer();

        Manager.GetEquipedData();
        Manager.GetBagData();
        Manager.selectVo = Manager.equiptedVos.FirstOrDefault();
        // The selected piece and the prepared slots must be in place by now, as the handler of
        // Selected draws the right side from them. The tab kept in Manager is reopened only if
        // openTab is set; otherwise the first one opens.
        btnTabCbcs.Select(Manager.openTab && Manager.currSelectRightTab != SRT_NONE ? Manager.currSelectRightTab : SRT_EQUIPT_SHARPEN);
    }

    /// <summary>Reads all pieces anew and shows them.</summary>
    public void RefreshUIPanel()
    {
        Manager.GetEquipedData();
        Manager.GetBagData();
        // A piece that is gone gives way to the first of the list on show, or to null if that list
        // is empty.
        Manager.selectVo = Renewed(Manager.selectVo) ?? (F(Worn).Active ? Manager.equiptedVos : Manager.bagVos).FirstOrDefault();
        ruihuazhuanyiLeftSelectVo = Renewed(ruihuazhuanyiLeftSelectVo);
        ruihuazhuanyiRightSelectVo = Renewed(ruihuazhuanyiRightSelectVo);
        Manager.openTab = false;
        DisplayLists();
        // Comes last because its handler draws the right side from the renewed pieces. Selected
        // has to be raised although the tab is unchanged, or that side would keep showing the old
        // records.
        btnTabCbcs.Select(Manager.currSelectRightTab);

        static SharpenVo? Renewed(SharpenVo? vo) => PieceVo.Renewed(vo, piece => new(piece));
    }

    /// <summary>Plays the effect for the success of the open tab's operation.</summary>
    public void PlayerEffect() => effect_obj.Play(Effects + Manager.currSelectRightTab switch
    {
        SRT_EQUIPT_SHARPEN => "zhuangbeiruihua",
        SRT_UNIQUE_ATT => "xilian",
        _ => "gaizao",
    });

    protected override void ShowWealth()
    {
        RefreshHaveGold();
        if (Manager.commitType != SharpenType.None) ShowMaterials();
    }

    protected override void ShowPieces()
    {
        // Only the bag is read again here. While a piece is selected the right side is left alone,
        // so a confirmed material survives; without one, the full refresh picks a piece.
        Manager.GetBagData();
        if (Manager.selectVo is null) RefreshUIPanel();
        else DisplayLists();
    }

    void RefreshHaveGold()
    {
        Write(Operation + "capital/have/numLabel", GoldText);
        Write(Transfer + "capital/have/numLabel", GoldText);
    }

    void CheckBoxColorChange(SharpenManager.sharpenRightTab tab)
    {
        Manager.currSelectRightTab = tab;
        DisplayRightPanel();
    }

    void DisplayRightPanel()
    {
        F("ruihuazhuanyipanel").Active = IsTransfer;
        F("Right").Active = !IsTransfer && Manager.selectVo is not null;
        F("Left/nullLabel").Active = !IsTransfer && Manager.selectVo is null;
        if (IsTransfer) ShowTransfer();
        else
        {
            // Runs on each redraw outside the transfer, so a piece that OnClickVo has just put
            // into a slot there is dropped at once and a later transfer starts with empty slots.
            ruihuazhuanyiLeftSelectVo = ruihuazhuanyiRightSelectVo = null;
            MarkSlot(left: true);
            ShowOperation();
        }
    }

    // ---- the lists

    void DisplayLists()
    {
        DisplayList(F(Worn + "/itemTemp"), F(Worn + "/itemGrid"), Manager.equiptedVos);
        DisplayList(F(Bag + "/itemBagTemp"), F(Bag + "/itemBagGrid"), Manager.bagVos);
    }

    void DisplayList(Node template, Node grid, List<SharpenVo> pieces) => ViewHelper.FormatTemplate(template, grid, pieces, (SharpenVo piece, Node row) =>
    {
        row.Get<PieceRow>().Show(piece, SHARPEN_PREFIX, NameWithElement(piece), Manager.selectVo);
        row.Get<Label>("sharpenAttLabel").Text = RaiseText(piece);
        row.Get<Label>("UniqueAttLabel").Text = UniqueText(piece, uniqueAttStrNew);
        row.Find("plain").Active = piece.sharpenAtt == 0;
        // The handler holds the piece of this drawing, so the rows must be drawn again after the
        // lists are reread.
        row.Children[0].Events.Click = _ => OnClickVo(piece);
    });

    void SwitchList(bool worn)
    {
        if (F(worn ? Worn : Bag).Active) return;
        F(Worn).Active = F("Left/selectPanel/selectEquip").Active = worn;
        F(Bag).Active = F("Left/selectPanel/selectBag").Active = !worn;
        var first = (worn ? Manager.equiptedVos : Manager.bagVos).FirstOrDefault();
        // During a transfer the selection stays while the player looks for the second piece in the
        // other list. An empty list clears it even then, and a missing selection takes the first
        // piece.
        if (first is null || !IsTransfer || Manager.selectVo is null) Manager.selectVo = first;
        DisplayLists();
        F<ScrollView>(worn ? Worn : Bag).Reset();
        DisplayRightPanel();
    }

    void OnClickVo(SharpenVo piece)
    {
        // An empty slot gives null here, which equals no id. Outside the transfer both slots are
        // empty, so the same row can be tapped again.
        if (piece.instanceId == ruihuazhuanyiLeftSelectVo?.instanceId || piece.instanceId == ruihuazhuanyiRightSelectVo?.instanceId)
        {
            ViewHelper.DisplayMessage("不能添加同件装备");
            return;
        }
        Manager.selectVo = piece;
        DisplayLists();
        // The mark is read before MarkSlot changes it, so the piece lands in the slot that was
        // marked at the tap.
        if (leftMark.Active) ruihuazhuanyiLeftSelectVo = piece;
        else ruihuazhuanyiRightSelectVo = piece;
        MarkSlot(left: Input.Switched(leftMark.Active));
        DisplayRightPanel();
    }

    // ---- the transfer

    void PrepareTransfer()
    {
        Write(Transfer + "TipsSprite/Label", Text("ruihuazhuanyiDesc"));
        Write(Transfer + "tip/title", Text("ruihuazhuanyi"));
        Write(Transfer + "tip/Label", Text("ruihuazhuanyiInfo"));
        Write(Transfer + "capital/consume/numLabel", ruihuazhuanyiConsumeNum);
        RegistUIButton(Transfer + "moveBtnLeft", () => MarkSlot(left: true));
        RegistUIButton(Transfer + "moveBtnRight", () => MarkSlot(left: false));
        RegistUIButton(Transfer + "btnTip", () => F(Transfer + "tip").Active = true);
        HideOnTap(Transfer + "tip");
        RegistUIButton(Transfer + "MoveBtn", AskTransfer);
    }

    void MarkSlot(bool left)
    {
        leftMark.Active = left;
        F(Transfer + "moveBtnRight/selectBag").Active = !left;
    }

    void ShowTransfer()
    {
        ShowSlot(F(Transfer + "moveBtnLeft"), ruihuazhuanyiLeftSelectVo);
        ShowSlot(F(Transfer + "moveBtnRight"), ruihuazhuanyiRightSelectVo);

        static void ShowSlot(Node slot, SharpenVo? piece)
        {
            slot.Get<GrowthCell>("icon").ShowPiece(piece);
            slot.Get<Label>("itmenameLabel").Text = piece is null ? "" : NameWithElement(piece);
            slot.Get<Label>("sharpenAttLabel").Text = piece is null ? "" : RaiseText(piece);
            slot.Get<Label>("UniqueAttLabel").Text = piece is null ? "" : UniqueText(piece, uniqueAttStrNewNew);
            slot.Find("Bag/Sprite").Active = piece is null;
        }
    }

    /// <summary>True if both pieces of the transfer are still where the slots show them.</summary>
    public bool KeepsTransfer() =>
        AreStillThere(RefreshUIPanel, ruihuazhuanyiLeftSelectVo?.InstanceEquipData, ruihuazhuanyiRightSelectVo?.InstanceEquipData);

    /// <summary>Asks the server for the transfer. The player is asked first if both pieces have an element.</summary>
    void AskTransfer()
    {
        var (source, target) = (ruihuazhuanyiLeftSelectVo, ruihuazhuanyiRightSelectVo);
        // The chain stops at the first check that fails, and the null check must lead because the
        // later ones read both pieces. A source with neither element nor unique property needs the
        // higher raise: 30 onto 25 passes, 25 onto 25 does not. With either of them the raises are
        // not compared.
        bool ready = Holds(source is not null && target is not null, "请先选择两个需要转移的装备")
            && KeepsTransfer()
            && Holds(source!.instanceId != target!.instanceId, "ruihuazhuanyi_is_equal_equip_can_not_zhuanyi")
            && Holds(source.EquipType == target.EquipType, "qianghua_part_different")
            && Holds(source.sharpenAtt != 0, "ruihuazhuanyi_is_zero_can_not_zhuanyi")
            && Holds(source.HasElement || source.uniqueAtt != eUniqueAtt.eUA_None || target.sharpenAtt < source.sharpenAtt,
                "ruihuazhuanyi_can_not_down_to_up")
            && Holds(OwnedGold >= ruihuazhuanyiConsumeNum, "qianghua_gold_notenough");
        if (!ready) return;
        var (to, from) = ((ushort)target!.instanceId, (ushort)source!.instanceId);
        // Stored before the ways part, so the ids outlast this method while the dialog waits for
        // an answer.
        Manager.ruihuazhuanyiRightInstanceId = to;
        Manager.ruihuazhuanyiLeftInstanceId = from;
        // An element on the target counts only if the target is also sharpened; with sharpenAtt 0
        // the request goes out without a question.
        if (source.HasElement && target is { HasElement: true, sharpenAtt: not 0 })
            UIManager.Instance.ShowDialog(eDialogSureType.eRequestSharpenZhuanYi, Text("ruihuazhuanyi_is_or_not_zhuanyi_desc"));
        else Manager.AskEquipMove(to, from);
    }
}
