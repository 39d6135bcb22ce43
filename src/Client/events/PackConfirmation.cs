namespace Qinglan;

/// <summary>The panel "tradeSure", which names an item and its price, and asks the player whether he buys it.</summary>
sealed class PackConfirmation : UIBase
{
    Action? buy;

    public override void Wake()
    {
        RegistUIButton("Cancel", () => Active = false);
        RegistUIButton("Sure", () =>
        {
            Active = false;
            buy?.Invoke();
        });
    }

    /// <param name="icon">The icon to show in place of the item's own.</param>
    public void Ask(int itemId, string price, Action confirmed, string? icon = null)
    {
        var item = ItemTemplate.Of(itemId);
        (buy, Active) = (confirmed, true);
        F<Image>("item/icon").Texture = SourceManager.Instance.getTextByIconName(icon ?? item.icon);
        (F<Label>("item/desc").Text, F<Label>("item/num").Text, F<Label>("item/yuanbao/num").Text) = (item.name, "1", price);
    }
}
