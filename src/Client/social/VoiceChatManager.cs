namespace Qinglan;

/// <summary>Speaks and listens, to be written.</summary>
sealed class VoiceChatManager
{
    public static VoiceChatManager Instance => One<VoiceChatManager>.Instance;

    /// <summary>Takes what the voice connection has received.</summary>
    public void updateMessage() { }

    public void Connect() { }
}
