namespace Qinglan;

/// <summary>Holds the lines that the chat offers, for now.</summary>
[Unbuilt]
sealed class TalkSendManager
{
    public static TalkSendManager Instance => One<TalkSendManager>.Instance;

    public List<TalkSendWordsItem> WordMList { get; } = [];
    /// <summary>What pets say, by the tens of their master's level.</summary>
    public Dictionary<int, List<TalkSendWordsItem>> PetSpeakList { get; set; } = [];

    /// <summary>Whom quick phrases mean.</summary>
    public Character? wordTarget;
}
