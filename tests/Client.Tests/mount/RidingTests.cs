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
}
