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

    /// <summary>He walks nowhere for it, and whoever stands behind the horse to be talked to still answers first.</summary>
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
}
