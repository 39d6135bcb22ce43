using System.Text.RegularExpressions;

namespace Client.Tests;

/// <summary>Tests that a second press on a page's button means the same as the first one, even if the player has gained a level meanwhile.</summary>
public partial class ChoiceTests
{
    /// <param name="choices">What the player taps before, to choose something else than the page shows at first.</param>
    [Theory]
    [InlineData("growth/SkillWindow", "upgradeButton", "Tree_one/2/push")]
    [InlineData("clone/Skills", "upgradeButton", "grid/2013020")]
    [InlineData("clone/SpiritRealm", "btnImportJingJie", "advanceJingJieSlec")]
    [InlineData("clone/Qi", "btnImportYuanQi", "qilist/4")]
    [InlineData("forging/Strengthening", "btn_normal", "add_item/select", "add_item2/select")]
    [InlineData("forging/Strengthening", "StrenBtn", "Table/Table6", "asceningstar_50003", "SelectMaterial/SelectSprite")]
    [InlineData("equipment/Advancing", "Button_Advance", "userinfo/6/icon", "UpRateItem/select")]
    [InlineData("gems/Awake", "btn_qianghua", "select_qianghua", "sucai_rate_select")]
    [InlineData("pet/Pets", "strengthenButton", "ui_pet/tab/tab3", "itemButton/2", "decs/check")]
    public void What_is_chosen_stays(string sample, string button, params string[] choices) => Sample.Find(sample)!.Run(new() { Rich = true }, game =>
    {
        string window = Sample.Find(sample)!.Window;
        foreach (string choice in choices) game.Tap(choice);
        game.Wait(0.5f);
        string[] chosen = Marks();
        Assert.NotEmpty(chosen);
        game.Tap(button).Wait(2);
        Assert.Equal(chosen, Marks());
        game.RiseTo((int)game.OnRealm.Level + 1);
        Assert.Equal(chosen, Marks());

        string[] Marks() => [.. game.See(window).All<Widget>().Where(widget => widget.Alpha > 0).Select(widget => widget.Node)
            .Where(node => node.GetOrNull<Toggle>()?.On ?? Mark().IsMatch(node.Name))
            .Select(node => $"{node.Parent!.Parent!.Name}/{node.Parent.Name}/{node.Name}")];
    });

    [GeneratedRegex("^(select|slect|xz|tag|SignSprite|luckySure)$", RegexOptions.IgnoreCase)]
    private static partial Regex Mark();
}
