/*
 * Checks that the apothecary deals her lot only beside her: from afar a deal is TooFar and a
 * reward Invalid, and after a talk both calls succeed in turn.
 */
using Showcase;

namespace Client.Tests;

public class ApothecaryTests
{
    [Fact]
    public void Her_lot_is_drawn_only_at_her_counter()
    {
        using var game = Playing.As(new(Level: 20, Map: 100000010));
        Assert.Equal(Realm.Result.TooFar, Realm.Apothecary.Deal(game.OnRealm, 0, 0));
        Assert.Equal(Realm.Result.Invalid, Realm.Apothecary.Reward(game.OnRealm, 1, 0));
        game.TalkTo("白芷");
        Assert.Equal(Realm.Result.Answered, Realm.Apothecary.Deal(game.OnRealm, 0, 0));
        Assert.Equal(Realm.Result.Done, Realm.Apothecary.Reward(game.OnRealm, 1, 0));
    }
}
