namespace Realm;

sealed partial class Role
{
    public const int NameLength = 20;

    /// <summary>The health and mana that the role has left; 0 before it has first been in the world.</summary>
    public int Hp { get; set; }
    public int Mp { get; set; }

    /// <summary>The weapon that a new role starts with.</summary>
    public static uint FirstWeapon(int career) => (uint)(10100510 + career * 10000);
}
