namespace Qinglan;

/// <summary>Plays a voice message. All of its packets arrive at once; the playback starts with the next update.</summary>
sealed class VoiceChatPlayer : Component
{
    readonly List<short> data = [];
    Speex? speexDec;
    SoundClip? clip;

    Sound _source => Node.GetOrAdd<Sound>();

    public bool bPlaying => data.Count > 0;
    /// <summary>The sound samples of the message that is playing.</summary>
    public IReadOnlyList<short> Samples => data;

    public void OnNewSample(byte[] packet)
    {
        if (Speex.IsInstalled) data.AddRange((speexDec ??= new()).Decode(packet));
    }

    public override void Update()
    {
        if (!bPlaying) return;
        if (clip is null)
        {
            _source.Clip = clip = SoundClip.From([.. data], Speex.Rate);
            _source.Play();
        }
        else if (!_source.Playing) Stop();
    }

    public void Stop()
    {
        Forget();
        VoiceChatManager.Instance.PlayOver();
    }

    public override void OnDisable() => Forget();

    void Forget()
    {
        if (clip is not null) _source.Stop();
        clip?.Destroy();
        speexDec?.Dispose();
        (clip, speexDec) = (null, null);
        data.Clear();
    }
}
