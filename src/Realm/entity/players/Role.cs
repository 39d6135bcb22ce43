namespace Realm;

sealed partial class Role
{
    public const int NameLength = 20;

    /// <summary>What is left of them; 0 before the role has first been in the world.</summary>
    public int Hp { get; set; }
    public int Mp { get; set; }

    /// <summary>The weapon that a new role starts with.</summary>
    public static uint FirstWeapon(int career) => (uint)(10100510 + career * 10000);
}
