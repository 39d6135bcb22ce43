/*
 * Checks messages that come up over the game and leave by themselves: gains, banners, the rolling
 * fight power, titles and announcements. Each test asks a manager or ViewHelper for messages,
 * steps time forward and reads the labels or pictures shown at that moment. Several messages are
 * asked for at once, because the order and the waiting between them is what matters. PlayerStage
 * is used where the root is opened separately by WindowStage.
 */
namespace Client.Tests;

/// <summary>Tests the messages about gains, titles, awards and announcements.</summary>
public class GainTests
{
    [Fact]
    public void Gains_rise_one_behind_the_other_and_their_window_goes()
    {
        using var stage = new PlayerStage();
        var windows = WindowStage.OpenRoot();
        var power = PowerManager.Instance;
        // A change of 0 makes no line, so four pushes give only three messages.
        power.PushAttribute(eFighintPropertyCate.eFPC_MaxHP, 0);
        power.PushAttribute(eFighintPropertyCate.eFPC_MaxHP, 120);
        power.PushAttribute(eFighintPropertyCate.eFPC_PDefense, -12);
        power.PushResources(eGoldType.gold, 500);
        power.OpenWindow();
        // After 1.2 seconds all three lines must be up together, in the order of the pushes; a
        // loss has another colour than a gain.
        stage.Step(1.2f);
        var shown = windows.getUIFromMemory("ui_power")!.Find("LabelPanel").Children.Where(n => n.Name == "Gold").ToArray();
        Assert.Equal(["[37E532]气血 +120[-]", "[f61515]物防 -12[-]", "[37E532]金币 +500[-]"], shown.Select(n => n.Get<Label>().Text));
        stage.Step(5);
        Assert.False(windows.isWindowOpen("ui_power"));

        // If another window closes the message about a gain, the chat must tell of the gain.
        power.PushResources(eGoldType.gold, 700);
        power.OpenWindow();
        // Closes the window in the same frame in which it was opened, before the message could run
        // its course.
        windows.closeAllUI(false, false);
        Assert.EndsWith("*700", TalkManager.Instance.XiTongContents[^1].Content);
    }

    [Fact]
    public void A_banner_waits_until_the_one_before_has_gone()
    {
        using var stage = new PlayerStage();
        var root = WindowStage.OpenRoot().getRootTrans()!;
        // The third text repeats the second and must not give a banner of its own.
        foreach (string text in (string[])["first", "second", "second"]) ViewHelper.DisplayLanguage(text);
        List<string> seen = [];
        for (int i = 0; i < 12; i++)
        {
            stage.Step(0.5f);
            seen.AddRange(root.All<PlayFloatFinish>().Select(banner => banner.Node.Get<Label>("float_message").Text));
        }
        Assert.Equal(["first", "second"], seen.Distinct());
        // Samples are half a second apart, so 8 to 10 sightings mean that two banners fill 4 to 5
        // of the 6 seconds. A third one would raise the count.
        Assert.InRange(seen.Count, 8, 10);
        Assert.Empty(root.All<PlayFloatFinish>());
    }

    [Fact]
    public void A_risen_fight_power_rolls_to_its_new_digits()
    {
        using var stage = new PlayerStage();
        var windows = WindowStage.OpenRoot();
        // The old value is 98 and the new one 102. The hundreds roll from 0 to 1, the tens from 9
        // to 0, and the units through 8, 9, 0, 1, 2.
        PowerManager.Instance.PowerAttack = 98;
        CharacterPlayer.character_property.m_nFightPower = 102;
        PowerManager.Instance.OpenWindow();
        stage.Step(1);
        // Num and inactive nodes are left out, which leaves one column for each digit.
        var columns = windows.getUIFromMemory("floot_fightPower")!.Find("PowerPanel").Children.Where(n => n is { Active: true, Name: not "Num" });
        Assert.Equal(["number_0 number_1", "number_9 number_0", "number_8 number_9 number_0 number_1 number_2"],
            columns.Select(n => string.Join(' ', n.All<Image>().Select(digit => digit.Sprite))));
        stage.Step(2.5f);
        Assert.False(windows.isWindowOpen("floot_fightPower"));
    }

    [Fact]
    public void A_second_title_takes_the_place_of_the_first()
    {
        using var stage = new ClientStage();
        stage.OpenRoot();
        // A title without a name must not bring up a panel at all.
        ViewHelper.DisplayNewChenghao(new() { id = 1 }, 1.7f);
        Assert.Null(MsgWink.getWink());

        ViewHelper.DisplayNewChenghao(new() { id = 1, name = "first", condition = "how" }, 1.7f);
        var panel = MsgWink.getWink()!;
        ViewHelper.DisplayNewChenghao(new() { id = 2, name = "second" }, 2.2f);
        // The second title is written into the panel of the first, so there are never two on the
        // screen.
        Assert.Same(panel, MsgWink.getWink());
        Assert.Equal("second", panel.label.Text);
        Assert.True(stage.Host.StepUntil(() => panel.label is { Enabled: true, Alpha: 1 }, 3));
        // The panel hides itself but still exists; the third title below must wake both it and its
        // background.
        Assert.True(stage.Host.StepUntil(() => !panel.Active, 12));

        ViewHelper.DisplayNewChenghao(new() { id = 3, name = "third" }, 1.7f);
        Assert.True(panel.Active && panel.bg.Active);
    }

    [Fact]
    public void Announcements_wait_for_each_other()
    {
        using var stage = new PlayerStage();
        // Stand-alone layouts with a label called words are enough, as the text is all that is
        // read from the effects.
        stage.Game.Add("Effect/Prefab/UI/ui_meigui.layout", "flowers node\n  words label \"\"");
        stage.Game.Add("Effect/Prefab/UI/ui_chengzhu.layout", "lord node\n  words label \"\"");
        WindowStage.OpenRoot();
        UIEffectManager.PlayEffect(3, ["Mei", "Lan", "hello"]);
        // The text form holds the number of the effect and its arguments, separated by commas.
        UIEffectManager.PlayEffect("2,x,77");
        stage.Step(1);
        Assert.Equal("Mei送给Lan九朵花：hello", Text());
        // While the first announcement shows, the second stays in the queue; after six more
        // seconds it has taken its place.
        Assert.Single(UIEffectManager.instance!.effectQueue);
        stage.Step(6);
        Assert.StartsWith("预言者", Text());
        UIEffectManager.Clear();
        // Clear also removes the announcement that is on the screen, not only waiting ones.
        Assert.Empty(UIEffectManager.instance.Node.Children);

        static string Text() => UIEffectManager.CurrentEffect!.Get<Label>("words").Text;
    }
}
