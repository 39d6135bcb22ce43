namespace Qinglan;

/// <summary>The player's settings and the way back to the login, to be written.</summary>
sealed partial class SettingManager
{
    public static SettingManager Instance => One<SettingManager>.Instance;

    public IEnumerator ReLogin()
    {
        yield break;
    }
}
