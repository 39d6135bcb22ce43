using static Qinglan.MapCate;

namespace Qinglan;

// Tests for the kind of map that the player is in.
sealed partial class Global
{
    const int FirstDungeon = 200100010;

    static MapDataItem? CurrentMap => SceneManager.Instance.GetCurMapData();
    static int ServerMapID => MessageManager.Instance.my_property.getServerMapID();

    public static bool inFightMap() => ServerMapID is >= 200_000_000 and < 300_000_000;
    public static bool isInFiledOrCityMap(int mapid) => mapid is >= 100_000_000 and < 200_000_000;
    public static bool inCityMap() => ServerMapID is > -100_000_000 and < 100_000_000;
    public static bool InMarryMap() => ServerMapID == MapIds.CoupleInstance;

    public static bool IsInMapByMapId(int mapId) => CurrentMap?.id == mapId;
    public static bool inTowerMap() => IsInMapByMapId(MapIds.DemonTower);
    public static bool inGoldenGoblin() => IsInMapByMapId(MapIds.GoblinHunt);
    public static bool inPetDreamLand() => IsInMapByMapId(MapIds.PetDreamland);
    public static bool inFirstFB() => IsInMapByMapId(FirstDungeon);

    /// <summary>True everywhere but in the scene where roles are chosen.</summary>
    public static bool InCreateRole() => Scenes.Current != Constant.CREATE_ROLE_SCENE;

    public static bool InMapType(MapCate a) => CurrentMap is { } map && map.mapCate == a;
    public static bool InMapType_L(int a) => InMapType((MapCate)a);
    public static bool InMapType(MapCate a, MapCate b) => InMapType(a, b, None, None, None);
    public static bool InMapType(MapCate a, MapCate b, MapCate c) => InMapType(a, b, c, None, None);

    /// <summary>True if the current map is of one of these kinds. Unused parameters hold None, which also fits a map without a kind.</summary>
    public static bool InMapType(MapCate a, MapCate b, MapCate c, MapCate d, MapCate e) =>
        CurrentMap is { mapCate: var kind } && (kind == a || kind == b || kind == c || kind == d || kind == e);

    public static bool isInBattleMap() =>
        InMapType(Dungeon, LifeTree, OutKingCity, InKingCity, None) || InMapType(GuildWar, Exorcism, Arena);
    public static bool IsInShowHpBarMap() => InMapType(LifeTree, GuildWar);
    public static bool InKingCityMap() => InMapType(OutKingCity, InKingCity);
    public static bool InCurrencyMap() =>
        InMapType(City, Field, Prison, Guild, None) || InMapType(Home, Active_Field, GuildWar);
    public static bool IsMiniMap() => InMapType(City, Field, Home, Guild, None)
        || InMapType(Prison, OutKingCity, InKingCity, MapCate.Single, None) || InMapType(Exorcism, Active_Field);
    public static bool InFactionMap() => InMapType(LifeTree, GuildWar, Glory_Field);

    // Scripts can replace the answers of these two methods.
    public static bool IsShowMiniMap() => true;
    public static bool InDamageSyncMap() => !InMapType(Arena);
}
