namespace Qinglan;

/// <summary>The warehouse of the guild, to be written.</summary>
[Unbuilt]
sealed class CangKuView : Component
{
    /// <summary>Null while the window is closed.</summary>
    public static CangKuView? Instance;
    [Unbuilt] public void SetHuoBi(int points) { }
}
