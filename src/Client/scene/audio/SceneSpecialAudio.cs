namespace Qinglan;

/// <summary>Repeats its sound while the player stands in its area.</summary>
sealed class SceneSpecialAudio : Component
{
    SoundClip? Clip;
    bool playing;

    public void SetAduioClip(string path) => AudioManager.Instance.ExtentAudioLoad(path, clip => Clip = clip ?? Clip);

    /// <summary>The sound does not only start when the player enters the area, as he may appear in the middle of it, or before the sound is
    /// loaded.</summary>
    public override void OnStay(HitArea other)
    {
        if (playing || !IsPlayer(other) || !Clip.Exists || !AudioManager.Instance.AudioActive) return;
        var source = Node.GetOrAdd<Sound>();
        (source.Clip, source.Loop, playing) = (Clip, true, true);
        source.Play();
    }

    public override void OnLeave(HitArea other)
    {
        if (IsPlayer(other)) stopAduio();
    }

    public void stopAduio()
    {
        playing = false;
        Node.GetOrNull<Sound>()?.Stop();
    }

    static bool IsPlayer(HitArea other) => CharacterPlayer.sPlayerMe is { } player && other.Node == player.Node;
}
