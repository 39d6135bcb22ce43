/*
 * Shows one piece in a window that is driven by messages. Open stores the icon, the item info and
 * a copy of the piece in TipsManager, opens the window and sends a message, on which the mediator
 * passes the stored copy to ShowInfo. Another player's piece arrives inside its own message
 * instead. ShowInfo counts the score before the other steps, since they read it. The buttons work
 * on TipsManager.Iteminfo and not on the piece given to ShowInfo.
 */
namespace Qinglan;

/// <summary>Plain tips of a piece: how it compares with the worn one, its main properties, and the ways to make it better.</summary>
sealed class EquipTipsView : TipsView
{
    public const string Window = "ui_equip_tips";
    const string LEVEL_FORMAT = "(+{0})";
    const float Top = 150;
    /// <summary>The pivot of the frame. The frame extends down and to the right from there.</summary>
    static readonly Vector2 hook = new(0.23f, 0.82f);

    [Child("info")] Node info = null!;
    [Child("info/list/atrributes")] Node lists = null!;
    [Child("info/list/suit")] Node suit = null!;
    [Child("btn")] Node buttons = null!;

    static CharacterProperty Me => CharacterPlayer.character_property;

    /// <summary>Shows one of the player's pieces beside an icon.</summary>
    public static void Open(EquipmentStruct piece, Node icon)
    {
        var tips = TipsManager.Instance;
        tips.CloseAllTipsUI();
        tips.IconTrans = icon;
        tips.Iteminfo = new(piece.templateId, piece.instanceId, 1, piece.bBind ? BagManager.ITEM_BLIND : BagManager.ITEM_UNBLIND);
        // A copy is stored because ShowInfo writes the score and the growth attributes into the
        // piece it shows.
        tips.EquipInfo = piece.Clone();
        UIManager.Instance.openWindowUI(Window, null);
        // The message carries no piece: its handler reads EquipInfo, so the fields above have to
        // be set before it is sent.
        Gate.Send(MsgConstant.MSG_EQUIP_TIPS_SHOWINFO);
    }

    public override ViewMediator Register() => new EquipTipsMediator(this);

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        Node.Get<Image>().Pivot = hook;
    }

    public override void Update() => CheckShowOrHide();

    public void ShowInfo(EquipmentStruct equipInfo, bool isOther)
    {
        // Has to come first: BasicInfo and ShowArrows read the score, and ShowAttributes lists the
        // strengthening that the count may write into the piece.
        equipInfo.score = EquipSheet.ScoreOf(equipInfo);
        BasicInfo(equipInfo, isOther);
        ShowArrows(equipInfo);
        ShowAttributes(equipInfo);
        ShowSuit(equipInfo);
        ShowButtons(equipInfo.Item);
        SetPosition();
        // Overrides the height that SetPosition chose, so only its horizontal placement remains
        // and the frame hangs from a fixed height.
        Node.LocalPosition = Node.LocalPosition with { Y = Top };
    }

    /// <summary>
    /// Tells by the instance id alone whether a piece is worn. The ids of the clone's pieces lie
    /// above this bound too, so they count as worn.
    /// </summary>
    static bool IsWorn(int place) => place > BagManager.EQUIP_BEGIN;

    void BasicInfo(EquipmentStruct piece, bool isOther)
    {
        var (item, equipment) = (piece.Item, EquipmentManager.GetInstance());
        // A worn piece counts as bound without a lookup. Any other piece is bound only if the item
        // with its instance id carries the mark; if no such item is found, it is shown as not
        // bound.
        bool bound = IsWorn(piece.instanceId) || ItemManager.GetInstance().GetItemByInstanceId(piece.instanceId) is { bind: BagManager.ITEM_BLIND };
        Write("name", EquipHeader.NameText(piece, LEVEL_FORMAT));
        // Being unbound is passed as the met requirement. For another player's piece the text is
        // empty, which makes Write hide the label.
        Write("bind", isOther ? "" : EquipHeader.Requirement(LanguageManager.GetText(bound ? "eIs_Bind" : "eIs_NotBind"), !bound));
        Write("part", BagManager.Instance.GetEquipPartString(piece.equipPart));
        Write("career", EquipHeader.Requirement(BagManager.Instance.GetItemCareerString(item.career), item.career == Me.career));
        Write("level/Label", EquipHeader.LevelText(piece));
        Write("quality/Label", ColorConst.Format(equipment.GetItemQualityColor(item.quality), equipment.GetEquipQualityName(item.quality)));
        Write("power/Label", $"{piece.score}");
        Write("item/labelEx", piece.intensifyLevel == 0 ? "" : $"+{piece.intensifyLevel}");
        EquipHeader.ShowPicture(item, info.Get<Image>("item/icon"), info.Get<Image>("item/quality"));
        info.Find("Starts").Active = piece.starLevel > 0;
        foreach (var (i, star) in info.Find("Starts").Children.Index()) star.Active = i < piece.starLevel;
    }

    void ShowArrows(EquipmentStruct piece)
    {
        var item = piece.Item;
        // A piece of another career is not compared, so all three arrows get a null rival. For a
        // piece that the player wears, WornInstead finds that same piece and the values are equal.
        var worn = item.career == Me.career ? TipsPieces.WornInstead(piece) : null;
        EquipHeader.ShowArrow(info.Get<Image>("power/balance"), piece.score, worn is null ? null : EquipSheet.ScoreOf(worn));
        EquipHeader.ShowArrow(info.Get<Image>("level/balance"), item.usedLevel, worn?.Item.usedLevel);
        EquipHeader.ShowArrow(info.Get<Image>("quality/balance"), (int)item.quality, (int?)worn?.Item.quality);
    }

    void ShowAttributes(EquipmentStruct piece)
    {
        List("basicAttr", "基本属性", piece.BaseAtrb);
        List("strengthenAttr", "强化属性", piece.intensifyLevel != 0 ? piece.StrengEquipAtrb : null);
        // Refined properties are listed for worn pieces only; for a piece in the bag null is
        // passed, which clears the list.
        List("refineAttr", "洗练属性", IsWorn(piece.instanceId) ? piece.RefineAtrb : null);

        // A null or empty list is cleared rather than skipped, so that no rows of a piece shown
        // earlier remain.
        void List(string path, string title, List<AttributeValue>? attributes)
        {
            var list = lists.Get<AttributeItem>(path);
            if (attributes is { Count: > 0 }) list.DisplayItem(attributes, title, false, false);
            else list.Clear();
        }
    }

    void ShowSuit(EquipmentStruct piece)
    {
        suit.Active = ConfigDataManager.GetInstance().getEquipSuit().CurrentItemIsSuitChildren(piece.Item.param1);
        if (suit.Active) EquipmentManager.GetInstance().ShowTaoZhuangInfo(suit, piece.Item, TipsPieces.IsForClone(piece));
    }

    void ShowButtons(ItemTemplate item)
    {
        // Without item info the place is 0, which is neither worn nor in the bag, so the buttons
        // and the price are all hidden.
        int place = TipsManager.Instance.Iteminfo?.InstanceId ?? 0;
        bool inBag = place != 0 && !IsWorn(place);
        buttons.Find("refine").Active = IsWorn(place);
        buttons.Find("strengThen").Active = IsWorn(place);
        // Wearing is offered only if the careers are equal; selling needs no more than a place in
        // the bag.
        buttons.Find("equip").Active = inBag && item.career == Me.career;
        buttons.Find("sale").Active = inBag;
        buttons.Find("price").Active = inBag;
        buttons.Get<Label>("price/Label").Text = $"{item.silivePrice}";
    }

    /// <summary>Sets the text of a label. An empty label is hidden and takes no room.</summary>
    void Write(string path, string text)
    {
        var label = info.Get<Label>(path);
        label.Text = text;
        label.Active = text.Length > 0;
    }
}

sealed class EquipTipsMediator(EquipTipsView view) : ViewMediator<EquipTipsView>(view, MediatorName.EQUIP_TIPS_MEDIATOR)
{
    /// <summary>
    /// The player's own piece is taken from TipsManager, with an empty piece if none is stored.
    /// Another player's piece comes as the argument of the message.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MsgConstant.MSG_CLOSE_UI] = _ => UIManager.Instance.closeAllUI(false, false),
        [MsgConstant.MSG_EQUIP_TIPS_SHOWINFO] = _ => View.ShowInfo(TipsManager.Instance.EquipInfo ?? new(), isOther: false),
        [MsgConstant.MSG_OTHER_PLAYER_EQUIP_TIPS] = With<EquipmentStruct>(piece => View.ShowInfo(piece, isOther: true)),
    };
}

sealed class BtnEquipTipsMsg : Buttons
{
    /// <summary>
    /// The keys are the names of the nodes that ShowButtons switches on and off. The price node has
    /// no action.
    /// </summary>
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["refine"] = () => FastOpenManager.Instance.OpenWindow(FunctionName.Refine),
        ["strengThen"] = () => FastOpenManager.Instance.OpenWindow(FunctionName.Strengthen_equip, instanceID: TipsManager.Instance.Iteminfo?.InstanceId ?? 0),
        ["equip"] = Wear,
        ["sale"] = Sell,
    };

    /// <summary>
    /// The action runs before the window closes, and the window closes even if Wear or Sell did
    /// nothing because its check failed.
    /// </summary>
    protected override void Perform(Action click)
    {
        click();
        CloseWindow();
    }

    static void Wear()
    {
        var tips = TipsManager.Instance;
        // NetPutEquip takes no argument and works on what TipsManager holds, so the check has to
        // be made on the same Iteminfo.
        if (ItemManager.GetInstance().CheckCanNetPutEquip(tips.Iteminfo, true)) tips.NetPutEquip();
    }

    static void Sell()
    {
        // The piece may have left the bag while the tips were open, so it is looked up again.
        // SaleItems gets a text in which a comma follows the id: piece 57 gives "57,".
        if (TipsManager.Instance.Iteminfo is { } piece && ItemManager.IsStillThere(piece)) BagManager.Instance.SaleItems($"{piece.InstanceId},");
    }
}
