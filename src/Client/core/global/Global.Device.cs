namespace Qinglan;

sealed partial class Global
{
    const string DeviceKey = "device";

    /// <summary>Tells this installation from others and says nothing else of the machine.</summary>
    public static string GetDeviceIdentifier()
    {
        string id = Prefs.Get(DeviceKey, "");
        if (id.Length > 0) return id;
        id = Guid.NewGuid().ToString("N");
        Prefs.Set(DeviceKey, id);
        return id;
    }
}
