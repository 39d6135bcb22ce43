namespace Rules;

public static class MapIds
{
    public const int City = 100000002, CoupleInstance = 100000012, PetDreamland = 100000041, GoblinHunt = 300100010, DemonTower = 300200010;
    /// <summary>The land of a guild. Each guild has its own copy of this map.</summary>
    public const int GuildLand = 9993;
    /// <summary>The two maps of the fight for the city.</summary>
    public const int SiegeOutside = 1001, SiegePalace = 1002;
    /// <summary>The map to which the castellan can have a player taken. There are no teams on it.</summary>
    public const int Prison = 8999;
}
