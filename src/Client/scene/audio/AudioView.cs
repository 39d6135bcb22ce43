namespace Qinglan;

/// <summary>Plays the music of the login or of the player's map.</summary>
sealed class AudioView : Component
{
    const string Login = "Sound/bg/Login/Login";
    const float UntilAskedAgain = 5;

    public SoundClip? Clip;
    string piece = "";

    public override void Wake()
    {
        if (Clip.Exists) playSound();
        else Choose();
    }

    /// <summary>Chooses the piece for the present map. If the map has none, the music goes on as it is.</summary>
    public void Choose()
    {
        string path = Scenes.Current == Constant.CREATE_ROLE_SCENE ? Login : SceneManager.Instance.GetCurMapData()?.defaultSound ?? "";
        if (path.Length == 0 || path == piece) return;
        // In the first minutes after the game was installed, the piece may not have been made yet, and is asked for again later.
        if (Pack.Coming(path) is not null)
        {
            After(UntilAskedAgain, Choose);
            return;
        }
        piece = path;
        AudioManager.Load(path, clip =>
        {
            if (path == piece) Begin(clip);
        });
    }

    public void playSound() => AudioManager.Instance.PlayMusic(Node, Clip);

    void Begin(SoundClip? clip)
    {
        if (clip is null || !this.Exists) return;
        Clip = clip;
        playSound();
    }
}
