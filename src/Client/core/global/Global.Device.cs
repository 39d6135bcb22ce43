namespace Qinglan;

sealed partial class Global
{
    const string DeviceKey = "device";

    /// <summary>Tells this installation from others and says nothing else of the machine.</summary>
    public static string GetDeviceIdentifier()
    {
        // It is a guest's password, so each server gets another one.
        string key = ClientSettings.Current.ServerFolder + DeviceKey, id = Prefs.Get(key, "");
        if (id.Length > 0) return id;
        id = Guid.NewGuid().ToString("N");
        Prefs.Set(key, id);
        return id;
    }
}
