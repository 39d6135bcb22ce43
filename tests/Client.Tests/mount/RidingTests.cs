using Showcase;

namespace Client.Tests;

public sealed class RidingTests
{
    [Fact]
    public void A_rider_does_not_cover_who_stands_behind_him()
    {
        using var game = Playing.As(new(Level: 40, With: MountSteps.Owning(MountSteps.Kylin)));
        var other = game.Beside(game.Server.Residents.Pick(1, 30).First());
        other.Travel(game.OnRealm.Instance!.PlaceNear(game.OnRealm.X, game.OnRealm.Z + 2), game.OnRealm.Instance);
        game.MountUp().Wait(1).TapFigure(MountSteps.FigureOf(other)!.Node);
        game.Await(() => game.Me.FightPropert!.m_kLockedEnemy == MountSteps.FigureOf(other));
    }

    /// <summary>A press on another player's horse must choose its rider as the target, without making the player walk. A press on an NPC behind the
    /// horse must still open the talk.</summary>
    [Fact]
    public void A_press_on_a_horse_means_its_rider()
    {
        using var game = Playing.As(new(Level: 40));
        var rider = game.Beside(game.Server.Residents.Pick(1, 30).First());
        MountSteps.Owning()(rider);
        rider.Mount();
        game.Await(() => Horse() is not null).Wait(1);
        var place = game.Me.mirroPos;
        game.TapFigure(Horse()!).Await(() => game.Me.FightPropert!.m_kLockedEnemy == MountSteps.FigureOf(rider)).Wait(1).Check(game.Me.mirroPos == place);

        var host = NPCManager.Instance.getNPCs(PreparedRole.City).First(npc => npc.npcName.Contains("白芷"));
        var (x, z) = ((int)(host.npcPos.X / PathGrid.CellSize), (int)(host.npcPos.Z / PathGrid.CellSize));
        game.GoTo(PreparedRole.City, (x - 4, z - 2));
        rider.Travel(rider.Role.Place with { X = x, Z = z }, game.OnRealm.Instance);
        game.Await(() => Horse() is not null && host._sceneNPC.Exists).Wait(1).TapFigure(host._sceneNPC!);
        game.See("ui_task_dialog");
        game.Check(game.Me.FightPropert!.m_kLockedEnemy is null);

        Node? Horse() => MountSteps.FigureOf(rider)?.m_mount is { Exists: true } mount ? mount.Node : null;
    }

    /// <summary>A resting mount looks around now and then, which moves the rider's seat. The player stands three cells from a passage, which must not
    /// take him to the next map.</summary>
    [Fact]
    public void A_resting_mount_carries_its_rider_into_no_passage()
    {
        using var game = Playing.As(new(Level: 40, With: MountSteps.Owning(MountSteps.Kylin)));
        game.GoTo(PreparedRole.City, (43, 1)).MountUp();
        game.Me.setFaceDir(new(1, 0, 0));
        game.Await(() => game.Me.m_eAppearState == Appear.BATTLE_STATE.BS_CASUAL, 12).Wait(5).Check(Playing.IsIn(PreparedRole.City));
    }

    /// <summary>On a slow computer it takes longer until the countdown on the button has ended.</summary>
    [Fact]
    public void A_team_mate_takes_him_along_by_himself_on_a_slow_computer_too()
    {
        const float slowFrame = 0.9f;
        using var game = Playing.As(new(Level: 40));
        var mate = game.Join(new(Name: "乙", Level: 40, With: MountSteps.Owning(MountSteps.Ox))).OnRealm;
        mate.Travel(game.OnRealm.Instance!.PlaceNear(game.OnRealm.X + 3, game.OnRealm.Z), game.OnRealm.Instance);
        game.Check(new Realm.Team(mate).Admit(game.OnRealm)).Read("是否跟随队长").Tap("btn_cancel").Wait(1);
        mate.Mount();
        Realm.SharedRides.Invite(mate, game.OnRealm);
        game.Read("邀请您共乘");
        for (float waited = 0; waited < 25 && game.OnRealm.Ride is null; waited += slowFrame)
        {
            game.Host.Step(slowFrame);
            game.Server.Step(slowFrame);
        }
        game.Check(game.OnRealm.Ride is not null);
    }
}
