/*
 * Sends a player through the four maps to the desert and back, and lets him fight an ordinary
 * monster and a lord from each row of a table. The journey gives TaskManager a distant goal
 * through SetOut and then only watches the maps go by in order. The fights go through Prepare,
 * which sets level, outfit, potions and place anew for each monster before automatic fighting
 * begins.
 */
namespace Showcase;

/// <summary>The four maps west of the city, for players up to level 100.</summary>
static class WesternLands
{
    const uint Bamboo = 100000071, Autumn = 100000072, Snow = 100000073, Desert = 100000074;

    /// <summary>
    /// The order is that of the journey out, and the chapter awaits the maps one after another in
    /// it.
    /// </summary>
    static readonly uint[] lands = [Bamboo, Autumn, Snow, Desert];

    /// <summary>
    /// Prey and lord are keys of the server's monster rows, and the pill of a row serves both of
    /// its fights.
    /// </summary>
    static readonly (int Prey, int Lord, uint Pill)[] fights =
        [(5006, 5008, 2100004), (5106, 5108, 2100004), (5201, 5208, 2100005), (5303, 5308, 2100006)];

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

    /// <summary>On each map, a player of its level with plain equipment can hunt automatically, and beat its boss with the potions of that
    /// level.</summary>
    [Chapter]
    static void FourLords(Playing game)
    {
        game.Enter(new(Level: 20));
        foreach (var (prey, lord, pill) in fights)
        {
            Prepare(game, prey, pill);
            // Any change of experience proves that the automatic hunt has killed something.
            ulong before = game.OnRealm.Role.Exp;
            game.Await(() => game.OnRealm.Role.Exp != before, 30).Picture($"hunts monster {prey}");

            Prepare(game, lord, pill);
            uint trophy = game.Server.Row<Realm.DropRow>(lord)!.Items[0];
            game.Picture($"fights lord {lord}", settle: 4);
            // The wait ends with the trophy or with the player's death, so a lost fight fails at
            // once in the check and not after 180 seconds.
            game.Await(() => game.OnRealm.Role.Owns(trophy) > 0 || game.OnRealm.Hp <= 0, 180).Check(game.OnRealm.Hp > 0);
        }
    }

    /// <summary>Raises the player to the monster's level, brings him to it, and starts his automatic fight.</summary>
    static void Prepare(Playing game, int monster, uint pill)
    {
        // The last fight may have left this on, and it must not act while the player is being
        // moved and dressed.
        Global.AutoFight = false;
        game.GoTo(PreparedRole.City).RiseTo(game.Server.Row<Realm.MonsterRow>(monster)!.Level).Give(pill, 10);
        PreparedOutfit.Dress(game.OnRealm, _ => PreparedOutfit.Yellow);
        game.OnRealm.RestoreFully();
        var habits = OnHookSettingManager.Instance;
        (habits.IsOpenHp, habits.EatHpMedicineID) = (true, pill);
        // The key of a monster's first spawn is its number times 100 plus 1: 5008 gives 500801.
        // The player is put two cells beside that spawn.
        var spawn = game.Server.Row<Realm.SpawnRow>(monster * 100 + 1)!;
        game.GoTo(spawn.MapId, (spawn.Cell.X + 2, spawn.Cell.Z));
        // The monster appears some time after the arrival, so Nearest is awaited before its node
        // is tapped.
        game.Await(() => Nearest() is not null).TapFigure(Nearest()!.Node).TapText("挂机");

        Character? Nearest() => MonsterManager.Instance.GetNearestTempIDMonster((uint)monster);
    }

    static void SetOut(uint map, System.Numerics.Vector3 place)
    {
        TaskManager.Instance.IsTaskFollow = true;
        TaskManager.Instance.PursuePos((int)map, place);
        // Called by hand although no scene has changed, after the flag and the goal have been set,
        // to get the journey going.
        TaskManager.Instance.onChangeSceneOver();
    }

    static string NameOf(Playing game, uint map) => game.Server.Row<Realm.MapRow>(map)!.MapName;
}
