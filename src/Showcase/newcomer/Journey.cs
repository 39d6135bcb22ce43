using static Showcase.Playing;

namespace Showcase;

/// <summary>The first hour of a new player, from the user agreement to his second login. The realm does not help him.</summary>
static partial class Journey
{
    [Chapter]
    static void Newcomer(Playing game)
    {
        Arrival(game.Start());
        FirstSteps(game);
        Hunt(game);
        Town(game);
        Farewell(game);
    }

    static CharacterPlayer Me => CharacterPlayer.sPlayerMe!;
    static CharacterProperty Record => CharacterPlayer.character_property;
    /// <summary>The player's position on the map.</summary>
    static Vector3 Place => Me.mirroPos;

    /// <summary>Finds an entry in the list beside the map, and starts the automatic walk to it.</summary>
    static void SetOut(Playing game, MiniMapListType kind, string name)
    {
        game.Tap("ui_miniMap/MiniMap");
        game.Tap($"ui_map/map/miniMap/checkboxs/{(int)kind}");
        var row = game.See("npcList/Grid").Children.FirstOrDefault(row => row.Active && row.Get<Label>("name").Text.Contains(name))
            ?? throw new Trouble($"There is no {name} beside the map");
        game.Tap(row.Find("btnNpc"));
        if (Find("ui_map") is not null) game.Press(Key.Escape);
        game.Gone("ui_map");
    }

    static void Reach(Playing game, MiniMapListType kind, string name)
    {
        SetOut(game, kind, name);
        for (var before = Vector3.Zero; Vector3.Distance(before, Place) > 0.05f; game.Wait(1)) before = Place;
    }

    /// <summary>Walks through a passage to another map. If a fight stops the player, he sets out again.</summary>
    static void Travel(Playing game, string passage, uint map) =>
        game.Insist(() => SetOut(game, MiniMapListType.Type_NPC, passage), () => IsIn(map), tries: 3, every: 45);
}
