namespace Rules;

public static class MapIds
{
    public const int City = 100000002, CoupleInstance = 100000012, PetDreamland = 100000041, GoblinHunt = 300100010, DemonTower = 300200010;
}
