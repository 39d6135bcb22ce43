/*
 * Checks on a running game when functions open, what the window of skills is told, and how two
 * folding menus move. Each test starts its own game with a prepared player and acts on the
 * client's shared managers or on nodes built by hand. The menu tests let game time pass before
 * they look at positions, since the panels slide. The listener at the end writes down the
 * notifications for the window of skills in the order in which they arrive.
 */
using Showcase;

namespace Client.Tests;

public sealed class FunctionOpeningTests
{
    static FastOpenManager Functions => FastOpenManager.Instance;

    [Fact]
    public void A_function_opens_by_level_or_by_rebirth_and_an_unknown_one_only_for_items()
    {
        using var game = Playing.As(new(Level: 14));
        Assert.True(Functions.CheckFunctionIsOpen(FunctionName.Advanced, true));
        Functions.OpenWindow(FunctionName.Star);
        game.Read("20级开放此功能");
        // A refused opening must not leave an id waiting.
        Assert.Equal(0, Functions.WaitForOpenId);

        // The level stays at 14, below the required 20, so the function can pass the next check
        // through the rebirth alone.
        Functions.FastOpenHash[FunctionName.Star].OpenValue_ZhuanSheng = 1;
        CharacterPlayer.character_property.SetFenShenZhuanShengLv(1);
        Assert.True(Functions.CheckFunctionIsOpen(FunctionName.Star, false));
        // The two checks differ for the unknown id 42: the general one refuses it, while the one
        // by level lets it through.
        Assert.Equal((false, true), (Functions.CheckFunctionIsOpen(42, true), Functions.CheckFunctionIsCanOpenByLevel(42, true)));
    }

    [Fact]
    public void The_window_of_skills_is_told_its_page_and_then_its_skill()
    {
        using var game = Playing.As(new(Level: 15));
        // Any window with a view can replace the window of skills here, if it is loaded before it receives the notifications.
        UIManager.Instance.Sources[UiNameConst.ui_skill] = new()
        {
            name = UiNameConst.ui_skill, viewClass = nameof(OpenFunView), loadPath = "UI/Prefab/ui_openFunDes", parent = "Camera",
            localScale = new(1),
        };
        var heard = new SkillListener();
        // The listener has to be registered before the windows open, or it would miss the first
        // page.
        Gate.instance.registerMediator(heard);
        Functions.OpenWindow(FunctionName.SKILL, instanceID: 201003);
        Functions.OpenWindow(FunctionName.Talent, instanceID: 7);
        // The 7 passed with the talents is missing from this list: that page is announced without
        // a selected skill.
        Assert.Equal(["page 1", "skill 201003", "page 2"], heard.View);
    }

    [Fact]
    public void The_left_fold_button_ignores_taps_while_its_panel_moves()
    {
        using var game = Playing.As(new());
        var panel = new Node("panel") { LocalPosition = new(-50, 7, 0) };
        var button = new Node("fold", panel);
        button.Add<Image>();
        var fold = button.Add<OpenLeftMenu>();
        fold.OnClick();
        game.Wait(0.1f);
        // This tap comes while the panel is on its way from -50 to -366. If it counted, the panel
        // would turn back and miss the place checked below.
        fold.OnClick();
        game.Wait(0.5f);
        Assert.Equal(new(-366, 7, 0), panel.LocalPosition);
        fold.OnClick();
        game.Wait(0.5f);
        Assert.Equal(new(-50, 7, 0), panel.LocalPosition);
    }

    [Fact]
    public void The_sliding_menu_pushes_its_corner_aside_until_the_world_is_tapped()
    {
        using var game = Playing.As(new());
        var frame = new Node("frame");
        var (corner, bar) = (new Node("Bottom_Right", frame) { LocalPosition = new(10, 7, 0) }, new Node("bar", frame));
        var (exp, panel) = (new Node("Exp_Function", bar), new Node("menu", bar));
        corner.Add<Tween>();
        panel.Add<Tween>();
        var menu = panel.Add<MenuFunView>();
        game.Wait(0.1f);
        menu.OnOpenFunc();
        // A tap on this button of the HUD leaves the menu open, and the corner stays 415 further
        // right, at 425 instead of 10.
        game.Wait(0.5f).Tap("bottom/func/show").Wait(0.5f);
        Assert.Equal((425, false), (corner.LocalPosition.X, exp.Active));
        game.TapGround(game.Me.mirroPos + new System.Numerics.Vector3(1, 0, 1)).Wait(0.5f);
        Assert.Equal((10, true), (corner.LocalPosition.X, exp.Active));
    }

    sealed class SkillListener() : ViewMediator<List<string>>([], -1)
    {
        protected override Dictionary<int, Action<object?>> Handlers => new()
        {
            [MsgConstant.MSG_SKILL_TABLE_SWITCHING] = page => Note($"page {page}"),
            [MsgConstant.MSG_SKILL_SELECT_ITEM] = skill => Note($"skill {skill}"),
        };

        /// <summary>
        /// The window is checked at the moment of delivery, so a notification sent before it is
        /// open shows up in the list as "too early".
        /// </summary>
        void Note(string what) => View.Add(UIManager.Instance.isWindowOpen(UiNameConst.ui_skill) ? what : "too early");
    }
}
