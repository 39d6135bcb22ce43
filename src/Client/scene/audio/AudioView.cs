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

    /// <summary>A map without a piece keeps the one that plays.</summary>
    public void Choose()
    {
        string path = Scenes.Current == Constant.CREATE_ROLE_SCENE ? Login : SceneManager.Instance.GetCurMapData()?.defaultSound ?? "";
        if (path.Length == 0 || path == piece) return;
        // In the first minutes after the game was installed, a piece may still be in the making.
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
