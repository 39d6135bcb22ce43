namespace Qinglan;

/// <summary>Small tips beside the tapped icon that only say what an item is. They are opened with an <see cref="ItemInfo"/>.</summary>
class ItemInfoTipsView : TipsView
{
    public const string Window = "ui_info_tips";

    [Child("itemtips")] protected Image card = null!;
    [Child("itemtips/Label_name")] Label name = null!;
    [Child("itemtips/Label_type/Label_type")] Label type = null!;
    [Child("itemtips/Label_level/Label_level")] Label level = null!;
    [Child("itemtips/Label_tips")] Label description = null!;
    [Child("itemtips/icon")] Image icon = null!;
    [Child("itemtips/qualitySprite")] Image frame = null!;

    protected ItemTemplate _itemTemplate = new();

    public override void OnOpneUI(object? args)
    {
        if (args is not ItemInfo item) return;
        ItemCard.Draw(_itemTemplate = item.Item, name, level, icon, frame);
        type.Text = ItemManager.GetInstance().GetItemNameByItemType(_itemTemplate.itemType);
        description.Text = _itemTemplate.discription;
        StandBesideIcon();
    }

    public override void Update() => CheckShowOrHide();

    /// <summary>Puts the tips beside the icon, towards the middle of the screen.</summary>
    void StandBesideIcon()
    {
        const float clearance = 24;
        if (TipsManager.Instance.IconTrans is not { Exists: true } tapped) return;
        Node.WorldPosition = tapped.WorldPosition;
        var (at, half) = (Node.LocalPosition, card.Size / 2);
        Node.LocalPosition = new(at.X - MathF.CopySign(half.X + clearance, at.X), at.Y - MathF.CopySign(half.Y, at.Y), 0);
    }
}

/// <summary>Opens the small tips of a fixed item: <c>+OpensItemTips(Window=ui_info_tips, Item=1000001)</c>.</summary>
sealed class OpensItemTips : Component
{
    public string Window = ItemInfoTipsView.Window;
    public int Item;

    public override void OnClick()
    {
        var tips = TipsManager.Instance;
        tips.CloseAllTipsUI();
        tips.Iteminfo = new((uint)Item, 0, 1, 0);
        tips.IconTrans = Node;
        UIManager.Instance.openWindowUI(Window, tips.Iteminfo);
    }
}
