namespace Qinglan;

/// <summary>Speaks and listens, to be written.</summary>
[Unbuilt]
sealed class VoiceChatManager
{
    public static VoiceChatManager Instance => One<VoiceChatManager>.Instance;

    /// <summary>Takes what the voice connection has received.</summary>
    [Unbuilt] public void updateMessage() { }

    [Unbuilt] public void Connect() { }
}
