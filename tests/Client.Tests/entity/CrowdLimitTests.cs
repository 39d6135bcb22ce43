/*
 * Lets players and monsters appear and vanish through a Sight, waits for the client to catch up,
 * and reads the result from the managers. The first test moves the limit on drawn players and
 * counts who is visible. The second spoils a monster's figure in many ways, gives it back by the
 * monster's death, and checks the next monster, which must receive the same node. The waits
 * matter, because visibility and the return of a figure are checked after time has passed.
 */
using Realm;

namespace Client.Tests;

/// <summary>Tests which players are drawn, and that nothing is left of those who have gone.</summary>
public class CrowdLimitTests
{
    [Fact]
    public void Only_so_many_players_are_drawn_and_a_free_place_is_taken()
    {
        using var sight = new Sight();
        MainLogic.sMainLogic!.isInGame = true;
        SettingManager.Instance._People_Num = 10;
        for (uint id = 1; id <= 12; id++) sight.Appear(id);
        sight.Wait(1);
        Assert.Equal(Enumerable.Range(1, 10), Drawn());
        // Eleven players remain for ten places, so one of the two who were hidden must move up.
        sight.Vanish(BeingMessages.Player + 3);
        sight.Wait(1);
        Assert.Equal(10, Drawn().Count());
        SettingManager.Instance._People_Num = 4;
        sight.Wait(1);
        Assert.Equal(4, Drawn().Count());
        // A hidden player who gets off his mount must stay hidden.
        uint hidden = (uint)Enumerable.Range(1, 12).Except(Drawn()).Last();
        foreach (byte mount in (byte[])[0, GSNotifyRoleAppear.OnFoot]) MountManager.Instance.NotifyMounting(hidden, mount, hidden, [0]);
        Assert.Equal(4, Drawn().Count());

        // A player who has vanished gives null here, which does not equal true, so he counts as
        // not drawn.
        static IEnumerable<int> Drawn() => Enumerable.Range(1, 12).Where(id => Sight.Players.getPlayerOther(id)?.m_bVisible == true);
    }

    [Fact]
    public void A_figure_from_the_pool_bears_no_trace_of_its_last_owner()
    {
        using var sight = new Sight();
        sight.Monster(1);
        sight.Wait(1);
        var first = Sight.Monsters.GetMonster(1)!;
        var (figure, render) = (first.Node, first.Node.Get<RenderProperty>());
        var body = new Node("v_body", figure).Add<MeshPart>();
        body.Materials = [new()];
        var lent = new Node("effectObj", figure).Add<Quad>();
        render.CalBounds();
        render.ChangeMateriaAlpha(0.5f);
        render.GenerateEffect(100, Color.White);
        render.HideGameObj();
        first.HaveHideBuff(true);
        first.SetBuffState(BUFF_TYPE.BT_DIZZY);
        // Slows by 50 percent under the id 7; if this stayed behind, the next owner would not have
        // speed 1.
        first.GetProperty().fightProperty.SetBuffSpeed(false, 50, 7);
        (first.FState, first.SGanimLength, first.AttackTarget) = (FightState.FS_IN, 3, CharacterPlayer.sPlayerMe);
        first.Way.Add(PathGrid.Center(30, 30));
        Assert.True(lent.Enabled, "an effect that leaves the figure is seen again");
        sight.Vanish(BeingMessages.Monster + 1, dead: true);
        sight.Wait(5);

        sight.Monster(2);
        sight.Wait(1);
        var second = Sight.Monsters.GetMonster(2)!;
        // All the checks below depend on this: with a fresh figure they would pass without proving
        // that anything was reset.
        Assert.Same(figure, second.Node);
        Assert.Equal((true, true, 1f, 0f), (body.Node.ActiveInTree, body.Enabled, body.Material.Alpha, body.Material.Flash.A));
        Assert.Equal((true, false, false, false), (second.m_bVisible, second.m_bIsNetDead, second.HasAnyBuff(), second.NotBeAttack));
        Assert.Equal((FightState.FS_NONE, 0f, 1f), (second.FState, second.SGanimLength, second.GetProperty().fightProperty.GetBuffSpeed()));
        Assert.True(figure.Get<ClipPlayer>().Enabled && figure.Get<Sound>().Enabled && second.skill!.Enabled && !second.AttackTarget.Exists);
        // The first monster was still bound for cell (30, 30); a path left over would draw the
        // second one away from its own place.
        Assert.True(System.Numerics.Vector3.Distance(second.mirroPos, PathGrid.Center(12, 20)) < 0.01f);
    }
}
