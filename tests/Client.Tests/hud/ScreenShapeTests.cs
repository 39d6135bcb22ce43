using System.Numerics;
using static Client.Tests.HudStage;

namespace Client.Tests;

/// <summary>Tests that the HUD fits on screens of all shapes, and that each of its buttons does something.</summary>
public sealed class ScreenShapeTests : IDisposable
{
    const int TopLevel = 100;

    static readonly (int Width, int Height)[] shapes = [(1334, 750), (1024, 768), (1280, 800), (1680, 720)];

    /// <summary>Parts of the HUD that need room, but are no buttons.</summary>
    static readonly string[] plates =
    [
        "top_left/monsterBossInfo", "top_left/wealth", "left/taskAndTeam/task", "top_right/OpenFun", "top_right/UI_FuBenMuBiao",
        "bottom/tip_fast",
    ];

    /// <summary>Parts of the HUD that are visible only at times, and may be visible together.</summary>
    static readonly string[] occasional =
    [
        "bottom/zhao", "bottom/BangPai", "bottom/TipFlollows/bg", "bottom/activeIcon/task", "bottom_right/tempPackage", "bottom_right/OpenBtn",
        "bottom/DragonStone",
    ];

    /// <summary>The area that must stay free around the player, who stands in the middle of the screen.</summary>
    static readonly Vector2 free = new(70, 60);

    readonly HudStage stage = new();

    /// <summary>Automatic drinking is switched off, so that only the test uses potions.</summary>
    public ScreenShapeTests() => OnHookSettingManager.Instance.IsOpenHp = OnHookSettingManager.Instance.IsOpenMp = false;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Nothing_overlaps_and_nothing_leaves_the_screen()
    {
        List<string> faults = [];
        stage.Wait(2);
        Look("a newcomer");
        OpenEverything();
        Look("everything");
        Send(MsgConstant.MSG_MAIN_SHOW_OR_HIDE_CHOICE_PANEL, false);
        var card = Find("ui_main_new/bottom/tip_fast");
        card.Active = true;
        Look("the features");
        card.Active = false;
        Send(MsgConstant.MSG_MAIN_SHOW_OR_HIDE_CHOICE_PANEL, false);
        foreach (string path in occasional) Find("ui_main_new/" + path).Active = true;
        stage.OnRealm.Send(Realm.HudMessages.Goals("目标", new("区域", 0, 3), new("敌人", 0, 5)));
        Look("the occasional buttons");
        Assert.True(faults.Count == 0, string.Join("\n", faults));

        void Look(string state)
        {
            foreach (var (width, height) in shapes)
            {
                stage.World.Stage.Host.Resize(width, height);
                stage.Wait(0.5f);
                ShowBoss();
                faults.AddRange(Faults().Select(fault => $"{state} at {width}x{height}: {fault}"));
            }
        }
    }

    /// <summary>Each button must open a window that has a view, change something, or tell the player why it does not.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Every_button_answers(bool everything)
    {
        if (everything) OpenEverything();
        stage.Wait(2);
        var menu = Find("ui_main_new/bottom_right/btnShowFunc");
        var first = Controls;
        List<string> dead = [.. first.Where(button => !Answers(button)).Select(button => button.Name)];
        stage.Tap(menu);
        stage.Wait(0.5f);
        dead.AddRange(Controls.Except(first).ToArray().Where(button => !Answers(button)).Select(button => button.Name));
        Assert.True(dead.Count == 0, string.Join(' ', dead));
        Assert.InRange(first.Length, 20, 60);
    }

    [Fact]
    public void The_joystick_makes_way_for_the_long_chat()
    {
        var (more, stick) = (Find("ui_main_new/bottom/func/show"), Find("joystick/place"));
        stage.Tap(more);
        Assert.False(stick.ActiveInTree);
        stage.Wait(0.5f);
        stage.Tap(more);
        Assert.True(stick.ActiveInTree);
    }

    [Fact]
    public void A_festival_opens_at_the_page_of_its_first_button()
    {
        stage.World.Complaints.Expect("nobody performs action 77");
        stage.OnRealm.Send(ScriptMessageTests.Message(50, 77));
        stage.OnRealm.Send(ScriptMessageTests.Message(51, text: "灯会,4|猜谜,5"));
        stage.Rise(TopLevel);
        stage.Tap(Find("ui_main_new/top_right/allFunPanel/allFunction/jieRiHuoDong"));
        Assert.Equal(JieRiHuoDongType.JieRiChongZhi, JieRiHuoDongManager.Instance.actionPageType);
    }

    [Fact]
    public void A_newcomer_reaches_the_settings()
    {
        stage.Tap(Find("ui_main_new/top_right/system"));
        Assert.True(stage.World.Until(() => UIManager.Instance.isWindowOpen("ui_setting"), 2));
    }

    /// <summary>Tells whether a tap on the button has an effect. The realm does not go on at first, so that every change comes from the
    /// button.</summary>
    bool Answers(Node button)
    {
        var (controls, state, messages, windows) = (Controls, State(), stage.World.Texts.Count, OpenWindows());
        var before = InRealm();
        Assert.True(stage.World.Stage.Host.Tap(button), $"{button.Name} cannot be tapped: {stage.World.Texts.LastOrDefault()}");
        Step(0.3f);
        string[] opened = [.. OpenWindows().Except(windows)];
        Assert.All(opened, name => Assert.True(UIManager.Instance.getUIFromMemory(name)!.GetOrNull<HelperView>() is not null
            || name is "ui_dialog" or TaskPage.Window, $"{button.Name} opens the bare layout {name}"));
        bool answers = opened.Length > 0 || stage.World.Texts.Skip(messages).Any(Floats) || State() != state || !Controls.SequenceEqual(controls);

        UIManager.Instance.closeAllUI(false, false, endsLine: true);
        HookTaskManager.Instance.isOpenHookWindow = false;
        ShortcutManager.Instance.ChangeFightAutoState(false, true);
        stage.Fight.Me.LeaveMap();
        if (button.Name == "DragonStone") stage.Tap(button.Find("CDTips/Tips/btnCancel"));
        // Some buttons fold or turn a part of the HUD. They are tapped again to restore it, after a pause, as a second tap at once would be ignored.
        stage.Wait(0.3f);
        if (button.Name is "showFunc" or "btnShowFunc" or "Skill_turnSkill" or "show") stage.Tap(button);
        stage.Wait(2.7f);
        // Some windows open only after the realm has answered.
        answers |= OpenWindows().Except(windows).Any();
        UIManager.Instance.closeAllUI(false, false, endsLine: true);
        stage.Fight.Me.LeaveMap();
        return answers || InRealm() != before;
    }

    (int, bool) InRealm() => (stage.OnRealm.Role.State<Realm.MedicineState>().MedicineRests.Count, stage.OnRealm.IsTransformed);

    void Step(float seconds)
    {
        for (; seconds > 0; seconds -= 0.05f) stage.World.Stage.Host.Step(0.05f);
    }

    string State() => string.Join(' ', Global.AutoFight, HookTaskManager.Instance.isOpenHookWindow,
        stage.Fight.Me.FightPropert!.m_kLockedEnemy?.Id, BattleManager.Instance.Skill_Target_Flag?.target?.Id,
        Toggle.Chosen(9041)?.Id, Find("ui_main_new/left/taskAndTeam").LocalPosition, Find("ui_main_new/bottom/func/show").LocalAngles,
        ShortcutView._shortCutView!.GetSkills().Count(skill => skill.isCdTime));

    static bool Floats(string text) => Shows(text) || DisMesManager.Instance.Message.Contains(text);
    static string[] OpenWindows() => [.. UIManager.Instance.RegisteredWindows.Where(UIManager.Instance.isWindowOpen)];

    void OpenEverything()
    {
        var functions = FastOpenManager.Instance;
        functions.IsLogin_SevenDayAward = functions.IsLogin_KaiFuYouLi = functions.IsLogin_JieRiHuoDong = true;
        HeFuHuoDongManager.Instance.IsLogin_HeFuHuoDong = true;
        Me.SetFenShenZhuanShengLv(1);
        stage.Rise(TopLevel);
        // Removes the card that offers newly learned things, as it appears and disappears by itself.
        GuideInfoManager.Instance.clearGuideData();
        Send(MsgConstant.MSG_MAIN_PUSH_TRIGGER);
        TopRightView._instance!.SetXianShiData(new() { time = "00:00-47:59" });
        stage.OnRealm.AddAnger(100);
        MainView.mainView!.SetFenShenInfo();
        MainView.mainView.BtnExitShow(true);
        foreach (int buff in (int[])[1011, 1012, 1013, 1014, 1015, 1016, 1018]) stage.AddBuff(buff, 3600);
    }

    static void ShowBoss()
    {
        var monster = MonsterManager.Instance.getAllMonsterList().First(one => one.monster_property.getHP() > 0);
        monster.monster_property.type = MonsterProperty.MONSTER_LEVEL_TYPE.MLT_BOSS;
        Send(MsgConstant.MSG_UPDATE_TARGET_INFO, monster);
        Send(MsgConstant.MSG_SHOW_OR_HIDE_TARGET, true);
        Assert.True(Find("ui_main_new/top_left/monsterBossInfo").Active);
    }

    static IEnumerable<string> Faults()
    {
        var screen = Root.Get<UiRoot>().Size;
        Patch[] all = [.. Controls.Concat(plates.Select(path => Find("ui_main_new/" + path)).Where(node => node.ActiveInTree)).Select(Patch.Of)];
        for (int i = 0; i < all.Length; i++)
        {
            var over = Vector2.Abs(all[i].Middle) + all[i].Half - screen / 2;
            if (over.X > 0.5f || over.Y > 0.5f) yield return $"{all[i].Node.Name} leaves the screen";
            if (Vector2.Abs(all[i].Middle) - all[i].Half - free is { X: < 0, Y: < 0 }) yield return $"{all[i].Node.Name} covers the middle";
            foreach (var other in all.Take(i).Where(all[i].Meets)) yield return $"{all[i].Node.Name} overlaps {other.Node.Name}";
        }
    }

    /// <summary>An area of the screen, in units from the middle of the screen. An area that is as high as wide counts as round.</summary>
    sealed record Patch(Node Node, Vector2 Middle, Vector2 Half)
    {
        float Round => Half.X == Half.Y ? Half.X : 0;

        public static Patch Of(Node node)
        {
            // A part that can't be pressed gets a hit box for a moment, by which it is measured.
            var area = node.GetOrNull<HitBox>();
            var measure = area ?? node.Add<HitBox>();
            var (middle, size) = (node.WorldPosition / Root.LocalScale.X + measure.Center * ScaleOf(node), measure.Size * ScaleOf(node));
            if (area is null) measure.Destroy();
            return new(node, new(middle.X, middle.Y), new Vector2(size.X, size.Y) / 2);
        }

        public bool Meets(Patch other)
        {
            if (Within(Node, other.Node) || Within(other.Node, Node)) return false;
            float round = Round + other.Round;
            var gap = Vector2.Abs(Middle - other.Middle) - Half - other.Half + new Vector2(round);
            return Vector2.Max(gap, default).Length() + MathF.Min(MathF.Max(gap.X, gap.Y), 0) < round - 0.5f;
        }

        static bool Within(Node? node, Node outer) => node is not null && (ReferenceEquals(node, outer) || Within(node.Parent, outer));
    }
}
