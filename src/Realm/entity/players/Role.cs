namespace Realm;

sealed partial class Role
{
    public const int NameLength = 20;

    /// <summary>Nobody is sent into the world with bare hands.</summary>
    public static uint FirstWeapon(int career) => (uint)(10100510 + career * 10000);
}
