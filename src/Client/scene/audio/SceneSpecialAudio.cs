namespace Qinglan;

/// <summary>Repeats its sound while the player stands in its area.</summary>
sealed class SceneSpecialAudio : Component
{
    SoundClip? Clip;
    bool playing;

    public void SetAduioClip(string path) => AudioManager.Instance.ExtentAudioLoad(path, clip => Clip = clip ?? Clip);

    /// <summary>Not only when he enters: he may arrive in the middle of the area, and before its sound.</summary>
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
