namespace Qinglan;

/// <summary>The half of the item tips that shows equipment. It finds the piece that was tapped, wherever that is.</summary>
sealed partial class DescriptionEquipView : TipsView
{
    const string LEVEL_FORMAT = "+{0}[-]", EQUIPICON = "equipIcon";

    static TipsManager Tips => TipsManager.Instance;

    /// <summary>The shown piece, as a copy.</summary>
    public EquipmentStruct? _EquipmentStruct { get; private set; }

    /// <param name="args">The <see cref="ItemInfo"/> of the piece.</param>
    public override void OnOpneUI(object? args)
    {
        if (args is not ItemInfo info) return;
        if (TakeFromChat() is { } linked) Show(linked, PiecePlace.Listed, knowsBinding: false);
        else if (TipsPieces.Owned(info) is { } own) Show(own, own.instanceId >= BagManager.EQUIP_BEGIN ? PiecePlace.Worn : PiecePlace.Carried);
        else if (OnStranger(info) is { } seen) Show(seen, PiecePlace.OnStranger, knowsBinding: false);
        else ShowKind(info);
    }

    /// <summary>Shows a piece that is offered on the market.</summary>
    public void OpenJYtips(ItemInfo info) => ShowListed(info, Tips.vo);

    /// <summary>Shows a piece that was sold and can be bought back.</summary>
    public void ShwoHszInfo(ItemInfo info) => ShowListed(info, Tips.hsvo);

    public override void Update()
    {
        if (!Global.isJiaoyihang && !CangKuView.Asks) CheckShowOrHide();
    }

    static EquipmentStruct? TakeFromChat()
    {
        if (!Tips._hitOhterEquipInChat) return null;
        Tips._hitOhterEquipInChat = false;
        return Tips.EquipInfo;
    }

    /// <summary>The tapped piece if the player who is being inspected wears it, else null.</summary>
    static EquipmentStruct? OnStranger(ItemInfo info)
    {
        var part = info.wearPos != eEquipPart.eNone ? info.wearPos : EquipmentManager.GetInstance().GetTemplateByTempId(info.Id).part;
        if (!Tips._showOtherEquipTips || OtherPlayerInfoManager.Instance.EquipData.GetValueOrDefault(part) is not { } worn) return null;
        var piece = worn.Clone();
        piece.InitAttribute();
        piece.equipPart = part;
        piece.RefineAtrb = worn.Refined;
        return piece.templateId == info.Id ? piece : null;
    }

    void ShowKind(ItemInfo info)
    {
        var piece = CangKuView.Instance?.SelectedPiece ?? EquipmentStruct.OfKind(info.Id);
        piece.szMakeRoleName ??= info.buildRoleName;
        if (piece.Item.id != 0) Show(piece, PiecePlace.Listed);
    }

    void ShowListed(ItemInfo info, ListedEquipment? listed)
    {
        if (listed is null) Log.Error($"The tips of item {info.Id} have no record of its listing");
        else Show(listed.ToPiece(info.Id), PiecePlace.Listed);
    }

    /// <param name="knowsBinding">False if the source does not tell whether the piece is bound, as for links in the chat and other players'
    /// pieces.</param>
    void Show(EquipmentStruct piece, PiecePlace place, bool knowsBinding = true)
    {
        _EquipmentStruct = piece;
        bool? bound = knowsBinding ? Tips.Iteminfo is { isBind: true } : null;
        var options = new SheetOptions(LEVEL_FORMAT, bound, place, TipsPieces.WornInstead(piece), TakeSockets(piece, place));
        Node.GetOrAdd<EquipSheet>().Show(piece, options);
        ShowBtns();
    }

    /// <summary>The gems to show; null unless a slot of the body was tapped. The mark of that tap is removed here, as it may have hit an empty slot
    /// and the next tips be about something else.</summary>
    static InlayEquipVo? TakeSockets(EquipmentStruct piece, PiecePlace place)
    {
        bool tapped = BagManager.Instance.IconName == EQUIPICON;
        if (tapped) BagManager.Instance.IconName = null;
        return !tapped ? null : place switch
        {
            PiecePlace.Worn => TipsPieces.SocketsOf(piece),
            PiecePlace.OnStranger => InlayManager.Instance.GetOtherInlayVoByPart(piece.equipPart),
            _ => null,
        };
    }
}
