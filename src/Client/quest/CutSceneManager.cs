namespace Qinglan;

/// <summary>Plays the scenes of the story, to be written.</summary>
sealed class CutSceneManager
{
    public static CutSceneManager Instance => One<CutSceneManager>.Instance;

    public bool _bCutScene;

    public void ShowUI() { }

    /// <summary>Plays what the main task has ready for a map.</summary>
    public void BeginIn(int map) { }
}
