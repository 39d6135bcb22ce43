namespace Qinglan;

sealed partial class Global
{
    const string DeviceKey = "device";

    /// <summary>An id that tells this installation from others and reveals nothing else about the machine.</summary>
    public static string GetDeviceIdentifier()
    {
        // This id is also a guest's password, so each server gets an id of its own.
        string key = ClientSettings.Current.ServerFolder + DeviceKey, id = Prefs.Get(key, "");
        if (id.Length > 0) return id;
        id = Guid.NewGuid().ToString("N");
        Prefs.Set(key, id);
        return id;
    }
}
