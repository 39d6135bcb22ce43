/*
 * Presses its way through the sample windows with a Presser, and checks that samples, features and
 * registered windows fit together. The theories take their names from Sample.All and differ in the
 * role and the manner of pressing: rich or penniless, clicking twice at once or slowly, or with
 * the day used up. The two facts guard the theories: one shows that the pressing reaches hidden
 * places, the other that a window cannot be left without a sample unnoticed.
 */
namespace Client.Tests;

public class SampleTests
{
    /// <summary>Windows that have no view, and so need no sample. They are listed here, as their layouts do not tell: many other windows get their
    /// view by code.</summary>
    static readonly string[] withoutView = ["ui_raid_item", "ui_root", "ui_mail", "ui_collect", "ui_wildboss"];

    public static TheoryData<string> Names => [.. Sample.All.Select(sample => sample.Name)];

    [Theory]
    [MemberData(nameof(Names))]
    public void A_rich_role_presses_everything(string sample) => new Presser(Sample.Find(sample)!, rich: true).Run();

    [Theory]
    [MemberData(nameof(Names))]
    public void A_penniless_role_presses_everything(string sample) => new Presser(Sample.Find(sample)!, rich: false).Run();

    [Theory]
    [MemberData(nameof(Names))]
    public void A_second_click_costs_nothing(string sample) => new Presser(Sample.Find(sample)!, rich: true) { Twice = true }.Run();

    [Theory]
    [MemberData(nameof(Names))]
    public void A_slow_second_click_costs_nothing(string sample) => new Presser(Sample.Find(sample)!, rich: true) { Twice = true, Slowly = true }.Run();

    /// <summary>
    /// These are features and not names of samples. An entry that matches no sample would silently
    /// test nothing, so the last test of this class reports it.
    /// </summary>
    static readonly string[] limitedByDay = ["activity", "arena", "contests", "hero", "towers"];

    public static TheoryData<string> LimitedByDay => [.. Sample.All.Where(one => limitedByDay.Contains(one.Feature)).Select(one => one.Name)];

    [Theory]
    [MemberData(nameof(LimitedByDay))]
    public void Who_has_used_up_his_day_is_told_so(string sample) => new Presser(Sample.Find(sample)!, rich: true) { DayIsUsedUp = true }.Run();

    [Fact]
    public void The_pressing_reaches_other_tabs_and_what_lies_behind_a_button_that_closes()
    {
        var presser = new Presser(Sample.Find("ui_map")!, rich: true);
        presser.Run();
        // The button in each row closes the map, and the second list is hidden behind a tab.
        Assert.Equal(2, presser.Pressed.Count(key => key.EndsWith("/btnNpc [2]")));
        Assert.Contains(presser.Pressed, key => key.Contains("/worldMap/"));
    }

    [Fact]
    public void Every_window_with_a_view_has_its_class_and_a_sample()
    {
        using var game = Playing.As(new());
        var windows = UIManager.Instance;
        foreach (string name in windows.RegisteredWindows)
        {
            // The class is looked up by name in the game's assembly. A missing type gives null,
            // which is also not true, so it is reported like a class that is no Component.
            if (windows.getSourceVo(name)!.viewClass is { Length: > 0 } view
                && typeof(Game).Assembly.GetType("Qinglan." + view)?.IsSubclassOf(typeof(Component)) != true)
                game.Complaints.Add($"{name}: there is no component class {view}");
            // Complaints are gathered instead of thrown, so one run names all windows that lack
            // something.
            if (!withoutView.Contains(name) && !name.StartsWith("ui_kit") && Sample.Find(name) is null)
                game.Complaints.Add($"{name} has no [Sample] in src/Showcase");
        }
        // The other direction: a sample or an entry of withoutView whose window is not registered
        // is left over here.
        Assert.Equal([], Sample.All.Select(sample => sample.Window).Concat(withoutView).Except(windows.RegisteredWindows));
        Assert.Equal([], limitedByDay.Except(Sample.All.Select(sample => sample.Feature)));
        // Sample.Find looks a sample up by its name, so two with the same name could not be told
        // apart.
        Assert.Distinct([.. Sample.All.Select(one => one.Name)]);
        Assert.Distinct([.. Chapter.All.Select(one => one.Name)]);
    }
}
