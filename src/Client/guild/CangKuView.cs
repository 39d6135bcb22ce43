namespace Qinglan;

/// <summary>The warehouse of the guild, to be written.</summary>
sealed class CangKuView : Component
{
    /// <summary>Null while the window is closed.</summary>
    public static CangKuView? Instance;
    public void SetHuoBi(int points) { }
}
