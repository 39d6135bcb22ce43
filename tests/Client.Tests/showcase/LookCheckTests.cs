/*
 * Builds small windows from layout text, runs the checks of LookCheck on them and compares the
 * reports with an expected fragment. A row gives the fragment first and the layout second. An
 * empty fragment means that nothing may be reported; otherwise exactly one report must come, and
 * it must contain the fragment. Both theories get their window from Open, which needs a running
 * ClientStage, and differ in the checks they ask: how things look, or where clicks land.
 */
namespace Client.Tests;

public class LookCheckTests
{
    [Theory]
    [InlineData("", "a label 0,40 \"青山\"|b label 0,0 \"绿水\"|c button 0,-60 \"好\"")]
    [InlineData("larger than its box", "a label 60x20 0,0 \"这一句话放不进这么小的框里\"")]
    [InlineData("is cut off", "a label l:-30,0 \"一半在屏幕外面\"")]
    [InlineData("lies over", "a label 0,0 \"青山绿水\"|b label 20,4 \"白云深处\"")]
    [InlineData("", "a label 0,0 \"青山绿水\"|menu box 300x200 0,0|b label 20,4 \"白云深处\"")]
    [InlineData("runs into", "a node 132x32 0,0|  coin texture 26x26 l pic=coin|  sum label r nowrap \"一亿两千万金币\"")]
    [InlineData("", "a node 132x32 0,0|  coin texture 26x26 l pic=coin|  sum label 100x24 r nowrap \"一亿两千万金币\"")]
    [InlineData("leaves the screen", "a button 120x44 r:-20,0")]
    [InlineData("a lies under", "a button 120x44 0,0|b button 120x44 20,0")]
    [InlineData("bag_is_full", "a label 0,0 \"bag_is_full\"")]
    [InlineData("[ff00zz]", "a label 0,0 \"[ff00zz]红字\"")]
    [InlineData("", "a label 0,0 \"[ff0000]红字[-]\"")]
    [InlineData("lies over", "a button 120x44 0,0 \"\"|ui_names node 300x200 0,0|  name label 100x24 0,0 \"月下听风\"")]
    [InlineData("sample text", "a label 0,0 \"3/5\"")]
    [InlineData("cannot be hit", "a label 0,0 \"青山\" +ClosesWindow")]
    public void What_looks_broken_is_told(string fault, string lines)
    {
        using var stage = new ClientStage();
        var window = Open(stage, lines);
        // The four checks are joined, so a row also proves that the others stay silent: a second
        // report from one of them makes Assert.Single fail.
        string[] told = [.. LookCheck.Of(window), .. LookCheck.OfTexts(), .. LookCheck.OfWorld(), .. LookCheck.OfSampleTexts(window)];
        if (fault == "") Assert.Empty(told);
        else Assert.Contains(fault, Assert.Single(told));
    }

    /// <summary>
    /// Some rows differ in a single property that turns the result. With depth=-1 on outside
    /// nothing is told, while without it the same menu is reported as going to menu/outside.
    /// </summary>
    [Theory]
    [InlineData("", "a window 300x200 0,0|  title title \"青山\"")]
    [InlineData("a goes to the world", "a box 300x200 0,0")]
    [InlineData("menu goes to a", "a button 300x200 0,0 +ClosesWindow|menu box 300x200 0,0 panel=6")]
    [InlineData("", "a button 300x200 0,0 +ClosesWindow|menu tip 300x200 0,0 panel=6")]
    [InlineData("menu goes to menu/outside", "menu tip 300x200 0,0 panel=6|  outside back 4000x3000 alpha=0 +ClosesWindow|  b button 0,0 +ClosesWindow")]
    [InlineData("", "menu tip 300x200 0,0 panel=6|  outside back 4000x3000 alpha=0 depth=-1 +ClosesWindow|  b button 0,0 +ClosesWindow")]
    [InlineData("", "hint tip 300x200 0,0 panel=6|  outside back 4000x3000 alpha=0 +ClosesWindow")]
    [InlineData("a/pic is lost, and a waits", "a button 300x200 0,0 +ClosesWindow|  pic cell 60x60 0,0")]
    [InlineData("pic is lost, and a waits", "a button 300x200 0,0 +ClosesWindow|pic cell 60x60 100,0")]
    [InlineData("", "a node 300x200 0,0 touch +ClosesWindow|  menu tip 200x150 0,0|  b button 0,0 +ClosesWindow")]
    public void Clicks_that_go_elsewhere_are_told(string fault, string lines)
    {
        using var stage = new ClientStage();
        var window = Open(stage, lines);
        string[] told = [.. LookCheck.OfClicks([window])];
        // The name of the root is cut out of the paths, so that a row can name things as its
        // layout does.
        if (fault == "") Assert.Empty(told);
        else Assert.Contains(fault, Assert.Single(told).Replace("ui_test(Clone)/", ""));
    }

    static Node Open(ClientStage stage, string lines)
    {
        var windows = stage.OpenRoot();
        // Every | becomes a line break and two spaces, which puts the line below the root ui_test.
        // Two more spaces after the | make it a child of the line before. The layout must be added
        // before Load asks for it.
        stage.Add("UI/Prefab/ui_test.layout", "ui_test node\n  " + lines.Replace("|", "\n  "));
        var window = Pack.BuiltIn.Load<Template>("UI/Prefab/ui_test")!.Create(windows.Camera2D);
        stage.Host.Step();
        return window;
    }
}
