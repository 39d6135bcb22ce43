using Realm;

namespace Client.Tests;

public class OutageTests
{
    /// <summary>Nobody presses anything: the clock alone brings the player back, to the same place and into the same fight.</summary>
    [Theory]
    [InlineData("the city", 25)]
    [InlineData("a hunt", 5)]
    [InlineData("a hunt", 25)]
    [InlineData("a hunt", 100)]
    [InlineData("a dungeon", 25)]
    [InlineData("a dungeon", 100)]
    [InlineData("a change of map", 25)]
    [InlineData("a change of map", 100)]
    public void The_game_goes_on_where_it_was(string place, float seconds)
    {
        using var game = Playing.As(new(Level: 40, Rich: true));
        if (place == "a hunt") game.GoTo(PreparedRole.Meadow);
        if (place == "a dungeon")
        {
            game.Open("ui_duoren").Tap("quick_join").Tap("recruit").Await(() => DungeonManager.Instance.DungeonVo.PeopleList.Count == 3);
            game.Tap("start_battle").Await(() => game.OnRealm.Instance is PrivateInstance && Playing.IsInWorld).Wait(1);
        }
        bool fights = place is "a hunt" or "a dungeon";
        if (fights) game.FightByItself();
        if (place == "a change of map")
        {
            game.OnRealm.Travel(game.Server.Maps.EntranceOf(PreparedRole.Meadow)!);
            game.Await(() => LoadingProgress._instance.Exists);
        }
        var (map, session) = (game.OnRealm.Instance, game.OnRealm.Session);

        game.HasNetwork = false;
        game.Wait(seconds);
        game.HasNetwork = true;
        if (seconds > 20) game.Await(() => game.OnRealm.Session != session, 6);
        game.Wait(1).Await(() => Playing.IsInWorld).Wait(1);
        game.Check(game.OnRealm.Instance == map && Playing.IsIn(map!.Map.Id) && Global.AutoFight == fights && Playing.Find("ui_dialog") is null);
    }
}
