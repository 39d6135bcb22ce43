/*
 * Brings residents from the server together with the player, once as a friend in a cave and once
 * as a foe in an arena. Each chapter builds its instance on the server, lets both enter, and then
 * waits until the client shows the result. The player strikes by repeated key presses, and the
 * instance sends both away some seconds after it has been decided.
 */
namespace Showcase;

/// <summary>Residents as the client shows them: they follow, help and fight the player. Teams, dungeons and contests are built on this.</summary>
static class ResidentChapters
{
    const uint Meadow = 100000010, Cave = 100000021, Arena = 300300010, Bat = 3001;

    [Chapter]
    static void FightingBesideAResident(Playing game)
    {
        game.Enter(new(Level: 20));
        var (server, friend) = (game.Server, game.Server.Residents.Pick(1, level: 20).Single());
        // Asks the client, not the server, so it turns true only when the friend has been shown to
        // the player.
        bool IsSeen() => PlayerManager.Instance.getPlayerOther((int)friend.Role.Id) is not null;
        friend.Resident!.Follow(game.OnRealm);
        game.GoTo(Meadow).Await(IsSeen).Picture("is followed to the meadow");

        var cave = new Realm.PrivateInstance(server, server.Maps[Cave]!) { SecondsAfterResult = 2 };
        cave.Enter(game.OnRealm);
        cave.Enter(friend);
        game.Await(() => Playing.IsIn(Cave) && IsSeen());
        var near = cave.PlaceNear(friend.X, friend.Z);
        var bat = Realm.Spots.At(server, Bat, near.X, near.Z);
        // Two bats come first and a third follows in the second wave. Victory is declared by the
        // callback, as nothing else here finishes the instance.
        cave.SpawnWaves([[bat, bat], [bat]], pause: 1, () => cave.Finish(Realm.Ending.Won));
        game.Await(() => friend.Resident.Fights).Picture("is helped against the first wave");
        game.Insist(() => game.Press(Key.Space), () => cave.Ending == Realm.Ending.Won, tries: 60);
        game.Await(() => Playing.IsIn(Meadow) && IsSeen());
    }

    [Chapter]
    static void DuellingAResident(Playing game)
    {
        game.Enter(new(Level: 60));
        var (server, foe) = (game.Server, game.Server.Residents.Pick(1, level: 32).Single());
        var arena = server.Maps[Arena]!;
        var (x, z) = arena.Entrance;
        // Both camps start at the arena's entrance, so the foes meet at once.
        var (mine, his) = (new Realm.Camp(2, x, z), new Realm.Camp(3, x, z));
        // Nobody revives, so one fall can decide the duel.
        var duel = new Realm.Match(server, arena, mine, his) { ReviveSeconds = double.PositiveInfinity, SecondsAfterResult = 3 };
        // Must be read before entering, since the role's place changes with the map.
        var home = game.OnRealm.Role.Place;
        duel.Enter(game.OnRealm, mine);
        duel.Enter(foe, his);
        game.Await(() => Playing.IsIn(Arena) && game.OnRealm.Fights).Picture("is attacked after the countdown");
        game.Insist(() => game.Press(Key.Space), () => duel.Winner == mine, tries: 120, every: 0.5f).Picture("has won");
        // Back home the faction must be 0 again, or the player would still count as a member of
        // his camp.
        game.Await(() => Playing.IsIn(home.Map) && CharacterPlayer.character_property.faction == 0);
    }
}
