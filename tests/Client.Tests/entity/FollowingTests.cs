/*
 * Compares, frame by frame, where name boards and figures stand on the screen. Boards are seen by
 * the UI camera and figures by the map camera, so the helpers turn both into screen points before
 * they are subtracted. The first test watches the player, a walking player and a standing NPC
 * while the map scrolls; the second puts two characters on one cell and checks how their names
 * make room. Both wait until the head panels are active, since the boards are read directly
 * afterwards.
 */
using System.Numerics;

namespace Client.Tests;

/// <summary>Lets the player walk across the meadow in frames of different length, so that the map scrolls below all characters.</summary>
public sealed class FollowingTests
{
    /// <summary>
    /// east is the sign of the player's way along X: 1 for D, -1 for A with S.
    /// </summary>
    [Theory]
    [InlineData(1, Key.D)]
    [InlineData(-1, Key.A, Key.S)]
    public void Boards_neither_lag_nor_tremble_while_the_map_scrolls(int east, params Key[] keys)
    {
        using var stage = new FightStage();
        var (host, me) = (stage.World.Stage.Host, stage.Me);
        stage.FramesUntil(() => NPCManager.Instance.instanceNPCs.Count > 0);
        PlayerManager.Instance.Appear(new() { m_un32ObjID = 9, m_bCareerID = CHARACTER_CAREER.CC_MOMEI, m_un32CurHp = 1, m_fCurPosX = 34, m_fCurPosZ = 53 });
        var walker = PlayerManager.Instance.getPlayerOther(9)!;
        var scout = NPCManager.Instance.instanceNPCs[0];
        stage.FramesUntil(() => walker.m_hud!.headPanel is { Active: true });
        // Five cells to the west, one by one, so that this figure moves by itself while the map
        // moves below it.
        for (int x = 33; x > 28; x--) walker.SetMovePath(PathGrid.Center(x, 53));
        foreach (var key in keys) Input.Push(new(InputKind.Down, Key: key));

        (Node Figure, Node Board)[] all = [(me.Node, me.m_hud!.headPanel!), (walker.Node, walker.m_hud!.headPanel!), (scout._sceneNPC!, BoardOf(scout))];
        var first = Array.ConvertAll(all, Apart);
        var (mine, began) = (OnScreen(all[0].Board), OnScreen(all[2].Board));
        var last = began;
        // The fixed seed gives the same frame lengths in each run.
        var random = new Random(1);
        for (int frame = 0; frame < 50; frame++)
        {
            // Frames last from half to twice a sixtieth of a second; a board placed from the
            // previous frame's position would show as an uneven gap.
            host.Step((0.5f + 1.5f * random.NextSingle()) / 60);
            // The boards with the names stand on whole pixels, so small differences are allowed.
            for (int i = 0; i < all.Length; i++) Assert.InRange(Vector2.Distance(first[i], Apart(all[i])), 0, 2);
            // The camera follows the player, so his own board has to keep its place on the screen.
            Assert.InRange(Vector2.Distance(mine, OnScreen(all[0].Board)), 0, 0.01f);
            var now = OnScreen(all[2].Board);
            // When the player goes east, whoever stands slides to the left, so last.X - now.X is
            // positive; the factor east turns the sign for the way west.
            Assert.True(east * (last.X - now.X) > -0.01f, "the name of somebody who stands went against the scrolling");
            last = now;
        }
        // Guards the checks above, which would also hold if nothing had moved.
        Assert.True(east * (began.X - last.X) > 100, "the map has not scrolled");
    }

    [Fact]
    public void Names_of_two_on_one_cell_stand_above_each_other()
    {
        using var stage = new FightStage();
        var me = stage.Me;
        PlayerManager.Instance.Appear(new()
        {
            m_un32ObjID = 9, m_bCareerID = CHARACTER_CAREER.CC_MOMEI, m_un32CurHp = 1,
            m_fCurPosX = (short)me.m_curGridIndexX, m_fCurPosZ = (short)me.m_curGridIndexZ,
        });
        var other = PlayerManager.Instance.getPlayerOther(9)!;
        stage.FramesUntil(() => other.m_hud!.headPanel is { Active: true });
        other.m_hud!.nameLab!.Text = "云汐";
        // The condition is never met, so this simply lets 30 frames pass for the names to settle.
        stage.FramesUntil(() => false, 30);
        Assert.InRange(other.m_hud.headPanel!.LocalPosition.Y - me.m_hud!.headPanel!.LocalPosition.Y, 18, 42);
        // The player's own name keeps its place, and the other one gives way while staying fully
        // visible.
        Assert.Equal((0, 1), (me.m_hud.headPanel.Get<HeadBoard>().Lift, other.m_hud.nameLab.Alpha));
    }

    static Node BoardOf(NPC npc) => Pool.Named("ui_names")!.Group.Search(npc.npcID.ToString())!;

    /// <summary>The place of a board on the screen, without the shift by which it makes way for other names.</summary>
    static Vector2 OnScreen(Node board) => UIManager.Instance.GetUICamera()!.ToScreen(board.WorldPosition).AsVector2()
        - new Vector2(0, board.Get<HeadBoard>().Lift * UIManager.Instance.PixelsPerUnit);

    /// <summary>
    /// The gap between board and figure in screen points; it stays nearly constant as long as the
    /// board follows.
    /// </summary>
    static Vector2 Apart((Node Figure, Node Board) one) => OnScreen(one.Board) - Global.camera!.ToScreen(one.Figure.WorldPosition).AsVector2();
}
