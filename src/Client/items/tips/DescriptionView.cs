namespace Qinglan;

/// <summary>The tips of an item: the part for equipment or the one for all else, on the side away from the tapped icon.</summary>
sealed class DescriptionView : UIBase
{
    [Child("equiptips")] Node equipment = null!;
    [Child("itemtips")] Node other = null!;
    [Child("equiptipsPositionLeft")] Node left = null!;
    [Child("equiptipsPositionRight")] Node right = null!;

    /// <summary>The open tips; null while there are none.</summary>
    public static DescriptionView? _instance => UIManager.Instance.ViewOf<DescriptionView>(TipsManager.Window);

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        RegistUIButton("back", TipsManager.Instance.CloseAllTipsUI);
    }

    public override void OnOpneUI(object? args)
    {
        if (args is not ItemInfo item) return;
        if (item.Item.itemType is eItemType.eEquip or eItemType.ePetEquip) ShowEquipment(item);
        else
        {
            other.Active = true;
            RegistUIBase<DescriptionItemView>(other)!.OnOpneUI(item);
        }
        SetPosition(default);
        // These two flags are about one opening. The next tips may be opened by a cell that does not know them.
        Global.isJiaoyihang = HuiShouManager.Instance.HStoBag = false;
        // The tips beside a dialog must leave the dialog's buttons to the player.
        F("back").Active = !CangKuView.Asks;
    }

    /// <param name="at">The position of the tips; zero lets them choose their side.</param>
    public void SetPosition(Vector3 at)
    {
        var tips = TipsManager.Instance;
        // Beside a worn piece the tips stand on the right. In windows that show their items on the right, they stand on the left.
        bool keepsLeft = Global.isJiaoyihang || tips._showOtherEquipTips;
        if (CangKuView.Instance is not null) at = left.LocalPosition;
        else if (tips._showTipsDuibi) at = right.LocalPosition;
        else if (keepsLeft) at = left.LocalPosition;
        else if (at == default) at = (IsInLeftHalf(tips.IconTrans) ? right : left).LocalPosition;
        equipment.LocalPosition = other.LocalPosition = at;
    }

    public override void OnDestroy() => TipsManager.Instance.CloseEquipDuiBiTips();

    void ShowEquipment(ItemInfo piece)
    {
        equipment.Active = true;
        var part = RegistUIBase<DescriptionEquipView>(equipment)!;
        if (Global.isJiaoyihang && TipsManager.Instance.vo is not null) part.OpenJYtips(piece);
        else if (HuiShouManager.Instance.HStoBag) part.ShwoHszInfo(piece);
        else part.OnOpneUI(piece);
        // The tips of a listed piece stand on the side away from its icon.
        Global.isJiaoyihang = false;
    }

    /// <summary>True if the icon is in the left half of the screen. Without an icon this is also true, so such tips stand at the right.</summary>
    static bool IsInLeftHalf(Node? icon) =>
        !icon.Exists || UIManager.Instance.GetUICamera()?.ToScreen(icon.WorldPosition).X < App.ScreenSize.X / 2;
}
