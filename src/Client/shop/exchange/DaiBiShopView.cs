/*
 * Fills one row for each token that BagManager supplies, and redraws the whole list when
 * FollowWealth reports a change. A click sends the action whose number is the name of the button.
 */
namespace Qinglan;

/// <summary>The page of the bag that lists the tokens, each with the way to its shop.</summary>
sealed class DaiBiShopView : UIBase
{
    [Child("List/Item")] Node rowTemplate = null!;
    [Child("List/Grid")] Node grid = null!;

    public override void OnEnable()
    {
        base.OnEnable();
        FollowWealth(OnPlayerAsset);
    }

    public void OnPlayerAsset() => ShowDaiBiPanel();

    public void ShowDaiBiPanel() => ViewHelper.FormatTemplate(rowTemplate, grid, BagManager.Instance.GetCanShowDaiBiData(), (token, place, row) =>
    {
        // The button is renamed to its action number, so a row filled earlier has it under that
        // name and a new row under "openWnd".
        var button = row.FindOrNull($"{token.action}") ?? row.Find("openWnd");
        (button.Name, button.Events.Click) = ($"{token.action}", BtnOpenWnd);
        row.Get<Label>("name").Text = token.name;
        row.Get<Label>("num").Text = $"{ShopActiveManager.Instance.RefreshPlayerAsset(token.type)}";
        row.Get<Image>("icon").Texture = SourceManager.Instance.getTextByIconName(token.iconPath);
        (row.Find("bgHei").Active, row.Find("bgBai").Active) = (place % 2 == 0, place % 2 == 1);
    });

    /// <summary>
    /// Reads the action back from the node name that ShowDaiBiPanel has set.
    /// </summary>
    public void BtnOpenWnd(Node button) => LuaAction.sendAction((uint)button.Number(), 0, 0);
}
