/*
 * Tests button components on small layouts that are written in the tests themselves. Made puts the
 * layout into the stage, builds it below ui_shortcut and waits until its components have started.
 * The tests then call the methods of a component directly instead of tapping the screen, and read
 * the mask and the labels.
 */
using static Client.Tests.HudStage;

namespace Client.Tests;

/// <summary>Tests the buttons that layouts can put on the screens of special fights.</summary>
public sealed class UseButtonTests : IDisposable
{
    readonly HudStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_button_of_health_shows_it_and_complains_only_while_it_rests()
    {
        var node = Made("""
            button node +BtnUseHP
              hp bar 90x12
                coledown sprite 9x9
                {time,lbl_num} label ""
            """);
        var button = node.Get<BtnUseHP>();
        Assert.Equal($"{Me.getHP()}", node.Get<Label>("hp/lbl_num").Text);
        button.OnClick();
        Assert.False(stage.Told("fight_hp_cd"));
        // Setting the time starts the rest. After half of it the mask is half full, and the later
        // wait for the whole length goes well past its end.
        button.timeOut = Global.drupCoolDownTime;
        stage.Wait(Global.drupCoolDownTime / 2);
        Assert.InRange(node.Get<Image>("hp/coledown").Fill, 0.45f, 0.55f);
        button.OnClick();
        Assert.True(stage.Told("fight_hp_cd"));
        stage.Wait(Global.drupCoolDownTime);
        Assert.Equal(0, node.Get<Image>("hp/coledown").Fill);
    }

    [Theory]
    [InlineData(0, "4")]
    [InlineData(3, "3")]
    public void The_bottle_shows_what_the_map_grants_or_else_its_price(int granted, string shown)
    {
        // The number must be set before the button is made, which shows it at its start. With 3
        // granted the label says 3, and with none it shows the price, 4.
        SceneManager.Instance.GetCurMapData()!.nXuePing = granted;
        var node = Made("""
            button node +BtnUseHPMP
              {cooldown,diamond_icon} sprite 9x9
              {num,diamond_num} label ""
            """);
        // The layout has two labels, and Single proves that just one of them is visible.
        Assert.Equal((shown, 0), (node.All<Label>().Single().Text, node.Get<Image>("cooldown").Fill));
    }

    [Fact]
    public void An_item_rests_for_five_seconds_after_its_use()
    {
        var node = Made("""
            button node +FightUseItem
              {GoldIcon,Mask} sprite 9x9
              Label label ""
            """);
        var item = node.Get<FightUseItem>();
        item.DisplayItemChange(2, true);
        // After 4 of 5 seconds one fifth of the rest is left, so the mask stands near 0.2. The
        // next 1.1 seconds go just past the end.
        stage.Wait(4);
        Assert.InRange(node.Get<Image>("Mask").Fill, 0.15f, 0.25f);
        stage.Wait(1.1f);
        Assert.Equal((false, 0), (item.isCdTime, node.Get<Image>("Mask").Fill));
    }

    [Fact]
    public void The_attack_begins_with_the_press()
    {
        var button = Made("button node +BtnUseAttack\n  icon texture 9x9").Get<BtnUseAttack>();
        stage.Fight.Face(MonsterManager.Instance.getAllMonsterList()[0]);
        // Only the press is sent, with no release or click after it, so the attack must come from
        // the press alone.
        button.OnPress(true);
        Assert.True(stage.World.Until(() => stage.Fight.Me.player_ai.GetCharacterState()
            is CharacterAI.CHARACTER_STATE.CS_ATTACK or CharacterAI.CHARACTER_STATE.CS_SKILL, 0.5f));
    }

    Node Made(string layout)
    {
        // Each test stores its layout under the same path, from which the next line loads it
        // without the ending.
        stage.World.Stage.Add("UI/Prefab/button.layout", layout);
        var node = Pack.BuiltIn.Load<Template>("UI/Prefab/button")!.Create(Find("ui_shortcut"));
        stage.Wait(0.1f);
        return node;
    }
}
