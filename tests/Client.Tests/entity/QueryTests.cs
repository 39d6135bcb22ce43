/*
 * Queries the player manager for those around a cell, with four players set out so that distance,
 * ties and death can be told apart. The constructor clears the map and places them: 1, 2, 3 and 4
 * are 3, 4, 1 and 1 cells away, and 4 is dead.
 */
namespace Client.Tests;

/// <summary>Tests the search for players near a cell. The players stand in row 20, and the search begins at column 10.</summary>
public sealed class QueryTests : IDisposable
{
    readonly Sight sight = new();

    public QueryTests()
    {
        AStarAlgorithm.GetInstance().Use(new int[40, 40]);
        CharacterPlayer.sPlayerMe!.PutOnCell(10, 20);
        foreach (var (id, x) in (ReadOnlySpan<(uint, int)>)[(1, 13), (2, 14), (3, 9), (4, 11)]) sight.Appear(id, x, hp: id == 4 ? 0 : 100);
    }

    static System.Numerics.Vector3 Middle => PathGrid.Center(10, 20);

    public void Dispose() => sight.Dispose();

    [Fact]
    public void An_area_holds_those_on_its_edge_and_the_later_of_two_equally_near_comes_first()
    {
        Sight.Players.getPointAreaPlayersDontAttack(Middle, 3, out var found);
        // Player 1 stands exactly on the edge and counts, 2 does not. The dead are included here.
        Assert.Equal([4, 3, 1], found.Select(Id));
    }

    [Fact]
    public void The_dead_and_the_team_are_nobodys_nearest()
    {
        Assert.Equal(3, Id(Sight.Players.getNearestPlayer(Middle, out _, self: false)));
        CharacterPlayer.character_property.teamID = Sight.Players.getPlayerOther(3)!.GetProperty()!.teamID = 5;
        Assert.Equal(1, Id(Sight.Players.getNearestPNotSameTeam(Middle, out float distance)));
        // Three cells measure 0.75, so one cell is 0.25.
        Assert.Equal(0.75f, distance);
    }

    [Fact]
    public void A_player_whose_figure_was_destroyed_is_forgotten()
    {
        Sight.Players.getPlayerOther(2)!.Node.Destroy();
        // Called for its side effect: the search drops the player whose node is gone.
        Sight.Players.getPointNearestMonsterList(Middle);
        Assert.Equal(3, Sight.Players.GetPlayerOtherNum());
    }

    static int Id(Character? player) => player!.GetProperty()!.GetInstanceID();
}
