/*
 * Draws the page of advancing from AdvancedManager.SelectVo, which is read anew through Chosen
 * each time and not kept here. The mediator passes choices, requests and results to the manager,
 * which answers with messages that run DisplayInfo or the sparkle. DisplayInfo draws the pieces
 * and attributes and then calls ShowCosts, which ends in UpdateUpRate if the piece can advance.
 * The toggle of the luck stone is copied into StrengThenManager, where the manager reads it when
 * it builds the request.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The page of advancing: the chosen piece before and after, the price, and the chance of success.</summary>
sealed class AdvancedView : ModelView
{
    const int MAX_CONSUME_ITEM = 5;
    const string NOTCOST = "—/—";
    /// <summary>How far a piece of the highest quality moves to the right, into the middle of the page.</summary>
    const float offsetX = 130;
    const float SparkleSeconds = 2;

    [Child("Description/Top/Item1")] ItemCell _baseItem = null!;
    [Child("Description/Top/Item2")] ItemCell _newItem = null!;
    [Child("Description/Top/Item2/effect_ui_star01")] Node _qualityUpEffect = null!;
    [Child("Description/Top/arrow")] Node arrow = null!;
    [Child("Description/Top/labelMaxQuality")] Node _labelMaxQuality = null!;
    [Child("Description/Top/labelEmpty")] Node emptyHint = null!;
    [Child("Description/Center/shenpinxiaohao/leavesSuit")] Label leavesSuit = null!;
    [Child("Description/Descs/row")] Node attributeRow = null!;
    [Child("Description/Descs/Grid")] Node attributes = null!;
    [Child("Description/Center")] Node _center = null!;
    [Child("Description/Center/UpRateItem")] ItemCell _luckStone = null!;
    [Child("Description/Center/UpRateItem/select")] Toggle _luckStone_option = null!;
    [Child("Description/Center/UpRate")] Label _upRate = null!;
    [Child("Description/Buttom/expend/numLabel")] Label _expendNum = null!;
    [Child("Description/Buttom/have/numLabel")] Label _haveNum = null!;
    [Child("result")] ResultEffect result = null!;

    /// <summary>
    /// The place of the first cell as laid out, read once in Wake. DisplayInfo adds its shift to
    /// this value, so repeated calls do not push the cell further.
    /// </summary>
    Vector3 _normalPos;

    static EquipmentVo? Chosen => AdvancedManager.Instance.SelectVo;

    public override ViewMediator Register() => new AdvancedMediator(this);

    public override void Wake()
    {
        _normalPos = _baseItem.Node.LocalPosition;
        _luckStone_option.Changed = _ => UpdateUpRate();
        RegistUIButton("Description/Top/Item1/more", ShowDetails);
        RegistUIButton("Description/Top/Item2/more", ShowPreview);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.DisplayInfo;
        // A change of wealth redraws the costs, and with them the chance if the piece can advance.
        // A change of buffs redraws the chance alone, since a bonus is part of it.
        FollowWealth(ShowCosts);
        FollowBuffs(UpdateUpRate);
    }

    public void DisplayInfo()
    {
        // There are three states: no piece, a piece with a next quality, and a piece at the top. A
        // piece that is not marked as the highest but has no next one also counts as being at the
        // top.
        var next = Chosen is { EquipData.IsMaxAdvanced: false } ? Chosen.NextAdvanceEquip : null;
        bool atTop = Chosen is not null && next is null;
        ShowPiece(_baseItem, Chosen?.Item);
        ShowPiece(_newItem, next is null ? null : ItemTemplate.Of(next.id));
        _baseItem.Node.LocalPosition = _normalPos + new Vector3(atTop ? offsetX : 0, 0, 0);
        _newItem.Active = arrow.Active = !atTop && Chosen is not null;
        _labelMaxQuality.Active = atTop;
        (_baseItem.Active, emptyHint.Active) = (Chosen is not null, Chosen is null);
        AttributeRow.ShowAll(attributeRow, attributes, Chosen?.EquipData.BaseAtrb ?? [], next?.BaseAtrb);
        leavesSuit.Text = next is null ? "" : SuitLostBy(Chosen!, ItemTemplate.Of(next.id));
        ShowCosts();
        EDispatcher.GetInstance().OnUpdateEquipPartNotify(Table.Table2);
    }

    public void UpdateUpRate()
    {
        // Stored before the early return, so the manager knows the state of the toggle even when
        // no piece is chosen.
        bool lucky = StrengThenManager.Instance.isUseLuckStone = _luckStone_option.On;
        if (Chosen?.EquipData is not { } row) return;
        // Entry 0 is the rate without a luck stone and entry 1 the rate with one. Entry 1 is used
        // only if the row names a stone, and a missing entry counts as 0.
        int rate = row.UpSuccessrate.ElementAtOrDefault(lucky && row.luckStone is not null ? 1 : 0);
        _upRate.Text = GrowthView.PercentText(rate + GrowthView.OmenLuck(FunctionName.Advanced));
    }

    /// <param name="code">0 for success.</param>
    public void PlsyEffect(int code) => result.Play(code == NetErrorMessage.Success);

    /// <summary>Shows a sparkle on the piece that has just advanced.</summary>
    public void DisplayEffect()
    {
        // The timer of an earlier sparkle has to be cancelled, or it would hide the new one too
        // soon if a second piece advances within two seconds.
        Cancel(HideSparkle);
        HideSparkle();
        _qualityUpEffect.Active = true;
        After(SparkleSeconds, HideSparkle);
    }

    /// <summary>A warning if advancing takes the piece out of its suit, and the suit then has too few pieces for an effect; else an empty
    /// text.</summary>
    static string SuitLostBy(EquipmentVo piece, ItemTemplate next)
    {
        // A piece without a suit has nothing to lose, and one that stays in the same suit after
        // advancing keeps its effects.
        if (piece.Item.param1 == 0 || piece.Item.param1 == next.param1) return "";
        int worn = EquipmentManager.GetInstance().CountOfSuit(piece.Item.param1, piece.InstanceId >= BagManager.FEN_SHEN_EQUIP_BEGIN);
        string suit = ConfigDataManager.GetInstance().getEquipSuit().getEquipSuitData(piece.Item.param1).SuitName;
        // Each effect takes two pieces, so the loss of one matters only at an even count. With 4
        // worn, 3 remain and the second effect ends; with 3 worn, 2 remain and the first effect
        // still works.
        return worn > 0 && worn % EquipmentManager.PiecesOfEffect == 0 ? ViewHelper.FormatLanguage("advanced_leaves_suit", suit, worn) : "";
    }

    void HideSparkle() => _qualityUpEffect.Active = false;

    static void ShowPiece(ItemCell cell, ItemTemplate? item)
    {
        if (item is null) cell.Clear();
        else cell.Show(item.id);
        cell.Node.Find("more").Active = item is not null;
        cell.Node.Get<Label>("level").Text = item is null ? "" : $"lv{item.usedLevel}";
        // Both cells show the level of the chosen piece, as the preview keeps it for the advanced
        // one. Level 0 shows no plus.
        cell.Node.Get<Label>("plus").Text = item is not null && Chosen is { StrengThenLevel: not 0 and var level } ? $"+{level}" : "";
    }

    void ShowCosts()
    {
        // Null both for an empty slot and for a piece of the highest quality; the materials and
        // the chance are then hidden.
        var row = Chosen?.EquipData is { IsMaxAdvanced: false } advancing ? advancing : null;
        var gold = row?.EquipmentUpItem.Find(cost => cost.Type == ConsumeType.Gold);
        _haveNum.Text = $"{CharacterPlayer.character_asset?.gold ?? 0:N0}";
        // A price in gold is shown if there is one. Otherwise an empty slot shows 0, and a piece
        // at the top or without a gold price shows the dashes.
        _expendNum.Text = gold is { Value: not 0 } ? ViewHelper.GetGoldHave((eGoldType)gold.Id, gold.Value) : Chosen is null ? "0" : NOTCOST;
        _center.Active = row is not null;
        if (row is null) return;

        var materials = row.EquipmentUpItem.FindAll(cost => cost.Type == ConsumeType.Item);
        // Goes through all the cells so that those left from another piece are hidden: with two
        // materials, Item1 and Item2 are filled and Item3 to Item5 switched off.
        for (int i = 0; i < MAX_CONSUME_ITEM; i++)
        {
            var cell = _center.Get<ItemCell>($"Item{i + 1}");
            cell.Active = i < materials.Count;
            if (cell.Active) cell.ShowNeed(materials[i].Id, materials[i].Value);
        }
        _luckStone.Active = row.luckStone is not null;
        if (row.luckStone is { } stone) _luckStone.ShowNeed(stone.Id, stone.Num);
        UpdateUpRate();
    }

    void ShowDetails()
    {
        if (Chosen is { } vo) EquipTipsView.Open(vo.InstanceEquipData, _baseItem.Node);
    }

    /// <summary>Shows the tips of the advanced piece, with all the growth that it keeps.</summary>
    void ShowPreview()
    {
        if (_newItem.Item is not { } next || Chosen is null) return;
        // The copy keeps the player's own record unchanged while the template is replaced below.
        var advanced = Chosen.InstanceEquipData.Clone();
        advanced.templateId = next.id;
        // Runs after the template id has changed, so that the attributes belong to the advanced
        // kind; the refined rows are added to the result.
        advanced.InitAttribute();
        RefineEquipManager.Instance.AddRows(advanced);
        // Has to be set before the window opens, because EquipInfoTipsView reads the icon while it
        // opens.
        TipsManager.Instance.IconTrans = _newItem.Node;
        UIManager.Instance.openWindowUI(EquipInfoTipsView.Window, advanced);
    }
}

sealed class AdvancedMediator(AdvancedView view) : ViewMediator<AdvancedView>(view, MediatorName.ADVANCED_MEDIATOR)
{
    static AdvancedManager Manager => AdvancedManager.Instance;

    /// <summary>
    /// The reset message also runs DisplayInfo, which handles an empty slot itself by clearing both
    /// cells and showing the hint.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_ADVANCED_SELECT_ITEM] = _ => Manager.UpdateSelectedInfo(),
        [MSG_ADVANCED_LUCKSTONE_CALLBACK] = _ => Manager.LuckStoneCallback(),
        [MSG_ADVANCED_ASK_ST] = _ => Manager.AskAdvancedItem(),
        [MSG_ADVANCED_ASK_CALLBACK_RESULT] = With<bool>(TakeResult),

        [MSG_ADVANCED_DISPLAT_INFO] = _ => View.DisplayInfo(),
        [MSG_ADVANCED_INFO_RESET] = _ => View.DisplayInfo(),
        [MSG_ADVANCED_EFFECT_INFO] = _ => View.DisplayEffect(),
        [MSG_ADVANCED_EFFECT] = With<int>(View.PlsyEffect),
    };

    static void TakeResult(bool succeeded)
    {
        // A result is dropped if another tab was opened last. The flag stays set after the window
        // is closed, so it does not prove that the page is visible.
        if (!Manager._beSelect) return;
        if (succeeded) Manager.AdvancedCallBack();
        else Manager.AdvancedResultLose();
    }
}
