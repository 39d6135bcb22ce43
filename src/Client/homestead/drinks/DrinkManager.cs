/*
 * Turns the ids that a script offers into the list that DrinkView shows, then opens that window
 * unless it is open already. The counts are taken when the list is built, so DrinkView has it
 * rebuilt to refresh them.
 */
namespace Qinglan;

/// <param name="num">How many of these drinks the bag holds.</param>
sealed record FastDrinkIconVo(int id, string iconPath, uint num, eItemQuality quality, string name);

/// <summary>Keeps the drinks that the player is offered.</summary>
sealed class DrinkManager
{
    public static DrinkManager instance => One<DrinkManager>.Instance;

    public List<FastDrinkIconVo> FastDrinkVos { get; private set; } = [];

    public void NotifyDrinkLuaMsg(string[] ids)
    {
        // Text that is no number becomes 0 and is dropped with real zeros.
        UpdateFastDrinkView(ids.Select(text => int.TryParse(text, out int id) ? id : 0).Where(id => id != 0));
        OpenDrinkWindow();
    }

    /// <summary>
    /// The new list is complete before it replaces the old one, so ids may be a query over
    /// FastDrinkVos itself, as in DrinkView.UpdateNum.
    /// </summary>
    public void UpdateFastDrinkView(IEnumerable<int> ids) => FastDrinkVos =
    [
        .. from id in ids
           let item = ItemTemplate.Of(id)
           select new FastDrinkIconVo(id, item.icon, ItemManager.GetInstance().GetItemNumById((uint)id), item.quality, item.name),
    ];

    public void OpenDrinkWindow()
    {
        if (!UIManager.Instance.isWindowOpen(DrinkView.Window)) UIManager.Instance.openWindow(DrinkView.Window);
    }
}
