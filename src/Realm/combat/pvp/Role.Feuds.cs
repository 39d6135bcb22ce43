namespace Realm;

sealed partial class Role
{
    /// <summary>The PK value, raised by killing innocent players.</summary>
    public ushort Guilt { get; set; }
    /// <summary>Unix time until which the role is an outlaw. Logging out doesn't shorten it.</summary>
    public uint OutlawUntil { get; set; }
}
