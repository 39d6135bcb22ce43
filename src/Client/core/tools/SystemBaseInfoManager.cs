/*
 * Sorts the machine into one of three classes by its logical processor count and the memory
 * available to the garbage collector, which the shift by 20 turns from bytes into whole mebibytes.
 */
namespace Qinglan;

/// <summary>Rates the power of the machine by its processors and its memory.</summary>
sealed class SystemBaseInfoManager
{
    public enum DeviceConfigType { Low, Media, Hight }

    public static SystemBaseInfoManager Instance => One<SystemBaseInfoManager>.Instance;

    public DeviceConfigType getDeviceConfigType() =>
        Judge(Environment.ProcessorCount, GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>
    /// Both bounds are exclusive and both must be passed: (4, 2500) fails the first arm and gives
    /// Media, while (8, 2200) gives Low.
    /// </summary>
    public static DeviceConfigType Judge(int processors, long megabytes) => (processors, megabytes) switch
    {
        ( > 3, > 2800) => DeviceConfigType.Hight,
        ( > 2, > 2200) => DeviceConfigType.Media,
        _ => DeviceConfigType.Low,
    };
}
