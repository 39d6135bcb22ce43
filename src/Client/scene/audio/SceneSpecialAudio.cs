namespace Qinglan;

/// <summary>Repeats its sound while the player stands in its area.</summary>
sealed class SceneSpecialAudio : Component
{
    SoundClip? Clip;

    public void SetAduioClip(string path) => AudioManager.Instance.ExtentAudioLoad(path, clip => Clip = clip ?? Clip);

    public override void OnEnter(HitArea other)
    {
        if (!IsPlayer(other) || !Clip.Exists || !AudioManager.Instance.AudioActive) return;
        var source = Node.GetOrAdd<Sound>();
        (source.Clip, source.Loop) = (Clip, true);
        source.Play();
    }

    public override void OnLeave(HitArea other)
    {
        if (IsPlayer(other)) stopAduio();
    }

    public void stopAduio()
    {
        if (Clip.Exists) Node.GetOrNull<Sound>()?.Stop();
    }

    static bool IsPlayer(HitArea other) => CharacterPlayer.sPlayerMe is { } player && other.Node == player.Node;
}
