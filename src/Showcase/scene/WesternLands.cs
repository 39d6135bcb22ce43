namespace Showcase;

/// <summary>The four maps that lead from the city's west gate to level 100.</summary>
static class WesternLands
{
    const uint Bamboo = 100000071, Autumn = 100000072, Snow = 100000073, Desert = 100000074;

    static readonly uint[] lands = [Bamboo, Autumn, Snow, Desert];

    [Chapter]
    static void ToTheDesertAndBack(Playing game)
    {
        game.Enter(new(Level: 100));
        var trader = NPCManager.Instance.getNPCs(Desert).First(npc => npc.npcType != eNpcType.eLua_Transport);
        SetOut(Desert, trader.pathLocatePos);
        foreach (uint land in lands) game.Await(() => Playing.IsIn(land), 120).Picture($"arrives in {NameOf(game, land)}", settle: 2);
        game.TalkTo("安万里").Read("方圆八百里").Picture("talks to the trader").Press(Key.Escape);

        SetOut(PreparedRole.City, PathGrid.Center(40, 20));
        foreach (uint land in (uint[])[Snow, Autumn, Bamboo, PreparedRole.City]) game.Await(() => Playing.IsIn(land), 120);
    }

    static void SetOut(uint map, System.Numerics.Vector3 place)
    {
        TaskManager.Instance.IsTaskFollow = true;
        TaskManager.Instance.PursuePos((int)map, place);
        TaskManager.Instance.onChangeSceneOver();
    }

    static string NameOf(Playing game, uint map) => game.Server.Row<Realm.MapRow>(map)!.MapName;
}
