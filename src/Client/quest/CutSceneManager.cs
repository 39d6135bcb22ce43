namespace Qinglan;

/// <summary>Plays the scenes of the story, to be written.</summary>
[Unbuilt]
sealed class CutSceneManager
{
    public static CutSceneManager Instance => One<CutSceneManager>.Instance;

    public bool _bCutScene;

    [Unbuilt] public void ShowUI() { }

    /// <summary>Plays what the main task has ready for a map.</summary>
    [Unbuilt] public void BeginIn(int map) { }
}
