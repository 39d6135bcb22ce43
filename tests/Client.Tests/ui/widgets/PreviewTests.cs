/*
 * Checks the character figures that windows show through a camera of their own. Open builds a
 * window with a marked foot point, the window's model calls place a figure there, and tests then
 * compare it with the player, the world camera and the figures of other windows. The last two
 * tests drag over rolRotation, which turns a figure or, for wings, pages through them by
 * notifications that Ear collects.
 */
namespace Client.Tests;

/// <summary>Tests the figures that stand in windows.</summary>
public class PreviewTests
{
    static readonly ModelPos look = new() { modelScale = new(2), modelRolate = new(0, 180, 0), cameraView = 15 };

    [Fact]
    public void The_players_figure_is_a_copy_that_plays_no_part_in_the_game()
    {
        using var stage = new PlayerStage();
        var window = Open("bg/fazhen");
        var (me, world) = (stage.Me, Camera.Main!);
        // Remembered because showing a figure with its own cameraView of 15 must leave the world
        // camera as it was.
        float view = world.FieldOfView;

        window.ShowCareerModel("", look);
        var figure = window.model!;
        // Clears the turn, so that the second call has to set it again on the same figure.
        figure.LocalAngles = default;
        window.ShowCareerModel("", look);

        Assert.Same(figure, window.model);
        // Half a turn may read as 180 or -180, hence the absolute value.
        Assert.Equal(180, MathF.Abs(figure.LocalAngles.Y), 0.01f);
        Assert.Same(me, CharacterPlayer.sPlayerMe);
        // The copy must lose these components, and sPlayerMe must still be the real player, or the
        // game would take the figure for a character.
        Assert.Null(figure.GetOrNull<CharacterPlayer>());
        Assert.Null(figure.GetOrNull<HUD>());
        Assert.Same(figure, CharacterPlayerUI.sPlayerMeUI!.Node);
        Assert.Equal((world, view), (Camera.Main, world.FieldOfView));

        // The figure must stand where the window says, however far away the camera is.
        var seen = NPCManager.Instance.ModelCamera!.ToScreen(figure.WorldPosition);
        var marked = UIManager.Instance.GetUICamera()!.ToScreen(window.F("bg/fazhen").WorldPosition);
        // Two cameras see the two points, so they are compared on the screen, within one pixel
        // over both axes together.
        Assert.Equal((marked.X, marked.Y), (seen.X, seen.Y), (a, b) => Math.Abs(a.X - b.X) + Math.Abs(a.Y - b.Y) < 1);
    }

    [Fact]
    public void A_figure_on_its_own_removes_those_of_other_windows()
    {
        using var stage = new PlayerStage();
        UIBase first = Open("bg/fazhen"), second = Open("bg/fazhen");
        first.ShowCareerModel("", look);
        second.ShowCareerModel("", look);
        // Showing a figure in the second window destroys the one in the first, as isSingle is
        // still at its default.
        Assert.False(first.model.Exists);
        second.isSingle = false;
        second.setModel("", look, default);
        // With isSingle off the new figure leaves the earlier one standing, which makes two below
        // the camera.
        Assert.Equal(2, NPCManager.Instance.ModelCamera!.Node.Children.Length);
    }

    [Fact]
    public void Dragging_turns_the_figure()
    {
        using var stage = new PlayerStage();
        var window = Open("bg/fazhen");
        window.ShowCareerModel("", look);
        var area = window.Node.All<rolRotation>().Single();
        window.model!.LocalAngles = default;
        foreach (float by in new[] { 0.5f, 0.6f, 20 }) area.OnDrag(new(by, 3));
        // The drag of 0.5 is too small to count, so 0.6 and 20 turn the figure by 20.6 against the
        // drag, and the vertical 3 has no effect. The remainder maps an angle such as 339.4 to
        // -20.6.
        Assert.Equal(-20.6f, Math.IEEERemainder(window.model.LocalAngles.Y, 360), 0.01f);
    }

    /// <summary>
    /// Dragging left asks for the next page and right for the previous one. Nothing is told at
    /// stage 10 to the left or at stage 1 to the right, where the pages end.
    /// </summary>
    [Theory]
    [InlineData(5, -1, MsgConstant.MSG_WING_DRAG_NEXT)]
    [InlineData(5, 1, MsgConstant.MSG_WING_DRAG_PREV)]
    [InlineData(10, -1, 0)]
    [InlineData(1, 1, 0)]
    public void A_touch_turns_one_page_of_wings_if_there_is_another(int stage, int way, int told)
    {
        using var game = new ClientStage();
        WingManager.Instance.previewLadder = stage;
        var heard = new Ear();
        Gate.instance.registerMediator(heard);
        var pages = new Node("pages").Add<rolRotation>();
        pages.type = RotationType.Wing;
        pages._trans = new Node("wing");
        pages.OnPress(true);
        // One touch covers 270 units but may turn only one page.
        for (int i = 0; i < 30; i++) pages.OnDrag(new(way * 9, 0));
        Assert.Equal(told == 0 ? [] : [told], heard.Heard);
        // Letting go ends the touch. After that, 90 units are enough to turn another page, which
        // makes two messages.
        pages.OnPress(false);
        pages._trans = new Node("next");
        for (int i = 0; i < 10; i++) pages.OnDrag(new(way * 9, 0));
        Assert.Equal(told == 0 ? 0 : 2, heard.Heard.Count);
    }

    static UIBase Open(string foot)
    {
        // The root is opened only once, so a test can open several windows on one stage.
        if (UIManager.Instance.Camera2D is null) WindowStage.OpenRoot();
        var window = new Node("window", UIManager.Instance.Camera2D);
        var at = window;
        foreach (string name in foot.Split('/')) at = new Node(name, at);
        // Moves the foot point off the middle, so that a figure left at the centre would not pass
        // for a correct one.
        at.LocalPosition = new(120, -60, 0);
        return window.Add<UIBase>();
    }

    /// <summary>
    /// Hears only the two notifications it lists and notes their numbers in the order of arrival.
    /// </summary>
    sealed class Ear() : ViewMediator(9999, null)
    {
        public readonly List<int> Heard = [];
        public override List<int> listReferNotification() => [MsgConstant.MSG_WING_DRAG_NEXT, MsgConstant.MSG_WING_DRAG_PREV];
        public override void handleNotification(INotification notification) => Heard.Add(notification.notifyId);
    }
}
