namespace Realm;

sealed partial class Role
{
    public const int NameLength = 20;
    const int FightValues = 38;
    /// <summary>10000 is one blow a second.</summary>
    const int AttackSpeed = 12000;

    public uint Level { get; set; } = 1;
    public ulong Exp { get; set; }

    /// <summary>Nobody is sent into the world with bare hands.</summary>
    public static uint FirstWeapon(int career) => (uint)(10100510 + career * 10000);

    /// <summary>Base values in the order of the wire; the first two are the most HP and MP.</summary>
    public int[] Fight()
    {
        var values = new int[FightValues];
        int level = (int)Level;
        values[0] = 400 + 60 * level;
        values[1] = 200 + 20 * level;
        values[2] = values[4] = 20 + 4 * level;
        values[3] = values[5] = 28 + 5 * level;
        values[6] = values[7] = 8 + 2 * level;
        values[10] = AttackSpeed;
        values[11] = 1000;
        return values;
    }
}
