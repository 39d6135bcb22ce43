/*
 * Shows the tips of one fashion: its texts, two attributes, the ways to get it and the buttons
 * that suit where it lies. FashionTipsMediator receives an ID by message, takes the context from
 * the notification type and calls ShowInfo, which combines the item's template with the fashion's.
 * Closing goes the same way round: the button sends a message, and the mediator has TipsManager
 * close the window.
 */
using static Qinglan.eItemGetPathType;
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The tips of a fashion, or of an item that activates one.</summary>
sealed class FashionTipsView : TipsView
{
    public const string Window = "ui_fashion_tips";
    /// <summary>What the tips are about: an item of the player's own, or a fashion. Any other number means an item that the player does not
    /// hold.</summary>
    public const int OwnItem = 0, Fashion = 1;
    /// <summary>
    /// Together they give the background's height when there are ways to show: 212 + 132 = 344.
    /// </summary>
    const int BgHeight = 212, PathsHeight = 132;

    [Child("info")] Node info = null!;
    [Child("btn")] Node buttons = null!;
    [Child("GetPath")] Node paths = null!;
    [Child("HuoQuLabel")] Label _itemSource = null!;

    public override ViewMediator Register() => new FashionTipsMediator(this);
    public override void Start() => RegistUIButton("close_tips", () => Gate.Send(MSG_FASHION_TIPSCLOSE));
    public override void Update() => CheckShowOrHide();

    public void ShowInfo(uint id, int context)
    {
        // The fashion of an activating item is found by arithmetic: the last two digits are
        // replaced by a 1 and the item's own last digit. Item 20432 gives 20400 + 2 + 10 = 20412.
        // The item's template is still looked up by the ID as it came.
        var (item, fashion) = (ItemTemplate.Of(id), FashionManager.TemplateOf(context == Fashion ? id : id / 100 * 100 + id % 10 + 10));
        Write("title", item.name);
        Write("time", item.TypeDis);
        Write("functiondis", item.FunctionDis);
        Write("des/description", item.discription);
        Write("sources/source", item.itemSource);
        Write("goldnum", $"{item.silivePrice}");
        Write("att/attname1", EquipmentManager.GetEquipAttributeName(fashion.bStateType1, false, false));
        Write("att/attvalue1", $"{fashion.bStateValue1}");
        Write("att/attname2", EquipmentManager.GetEquipAttributeName(fashion.bStateType2, false, false));
        Write("att/attvalue2", $"{fashion.bStateValue2}");
        DealTexture.Instance.setTextureToIcon(info.Get<Image>("icon"), item);
        // A fashion has no bound state, so the label stays hidden for it, and also while Iteminfo
        // is null.
        info.Find("Label").Active = context != Fashion && TipsManager.Instance.Iteminfo is { isBind: true };
        GetPath(item.getPathList);
        ShowButtons(context == OwnItem);
        if (UIManager.Instance.isWindowOpen(BagManager.Window)) FixPosition();
        else SetPosition();
    }

    void Write(string path, string text) => info.Get<Label>(path).Text = text;

    /// <summary>Puts the tips at the left, where they do not cover the bag.</summary>
    void FixPosition() => Node.LocalPosition = new(-355, 82.5f, 0);

    void ShowButtons(bool owned)
    {
        var depot = DepotManager.Instance;
        buttons.Find("bg").Active = owned;
        buttons.Find("active").Active = buttons.Find("sale").Active = owned && !depot.BISInDepotPanel;
        // The two move buttons depend on the depot alone. BIsMoveToBag has opposite values in the
        // two patterns, so they cannot both show.
        buttons.Find("btnmoveTodepot").Active = depot is { BISInDepotPanel: true, BIsMoveToBag: false };
        buttons.Find("btnmoveToBag").Active = depot is { BISInDepotPanel: true, BIsMoveToBag: true };
    }

    void GetPath(List<eItemGetPathType> ways)
    {
        _itemSource.Text = ways.Count > 0 ? "获取途径" : "";
        // The height is set to a fixed sum instead of being added to the present one, so repeated
        // calls do not make the window grow.
        if (ways.Count > 0) _bg!.Size = _bg.Size with { Y = BgHeight + PathsHeight };
        foreach (var (i, icon) in paths.Children.ToArray().Index())
        {
            // Slots past the end of the list are hidden; with 2 ways, slots 0 and 1 show. The test
            // of Active below also keeps ways[i] within the list.
            icon.Active = i < ways.Count;
            if (icon.Active && SpriteOf(ways[i]) is { } sprite) icon.Get<Image>().Sprite = sprite;
        }
    }

    static string? SpriteOf(eItemGetPathType way) => way switch
    {
        ShangCheng => "IMG_shangchenggongnengtubiao_dianjihousuoxiao",
        JiaoYiHang => "IMG_jiaoyihanggongnengtubiao_dianjihousuoxiao",
        HuoDong => "IMG_huodonggongnengtubiao_dianjihousuoxiao",
        PengRen => "IMG_penren",
        NiangJiu => "IMG_liangjiu",
        DiaoYu => "IMG_diaoyu",
        WaKuang => "IMG_caikuang",
        DaZhao => "IMG_dazaogongnengtubiao_dianjihousuoxiao",
        _ => null,
    };
}

sealed class FashionTipsMediator(FashionTipsView view) : ViewMediator<FashionTipsView>(view, MediatorName.FASHION_TIPS_MEDIATOR)
{
    /// <summary>
    /// The context arrives as text. Text that is not a number counts as 0, which is OwnItem.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_FASHION_TIPSSHOW] = With<uint>(id => View.ShowInfo(id, int.TryParse(NotificationType, out int context) ? context : 0)),
        [MSG_FASHION_TIPSCLOSE] = _ => TipsManager.Instance.CloseFashionTipWindow(),
    };
}
