namespace Qinglan;

/// <summary>The panel "tradeSure": names what is bought and its price, and asks.</summary>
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

    /// <param name="icon">In place of the item's own.</param>
    public void Ask(int itemId, string price, Action confirmed, string? icon = null)
    {
        var item = ItemTemplate.Of(itemId);
        (buy, Active) = (confirmed, true);
        F<Image>("item/icon").Texture = SourceManager.Instance.getTextByIconName(icon ?? item.icon);
        (F<Label>("item/desc").Text, F<Label>("item/num").Text, F<Label>("item/yuanbao/num").Text) = (item.name, "1", price);
    }
}
