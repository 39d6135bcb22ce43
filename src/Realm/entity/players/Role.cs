namespace Realm;

sealed partial class Role
{
    public const int NameLength = 20;
    const int MostStamina = 200;

    /// <summary>What is left of them; 0 before the role has first been in the world.</summary>
    public int Hp { get; set; }
    public int Mp { get; set; }
    public int Stamina { get; set; } = MostStamina;

    /// <summary>Nobody is sent into the world with bare hands.</summary>
    public static uint FirstWeapon(int career) => (uint)(10100510 + career * 10000);
}
