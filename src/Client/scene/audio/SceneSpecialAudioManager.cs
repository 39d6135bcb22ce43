namespace Qinglan;

/// <summary>Sounds that belong to places of a map, to be written.</summary>
sealed partial class SceneSpecialAudioManager
{
    public static SceneSpecialAudioManager Instance => One<SceneSpecialAudioManager>.Instance;

    public void destoryAllAudioItems() { }
    public void createAllAudioItems() { }
}
