namespace Qinglan;

/// <summary>Holds the activities with a schedule for now.</summary>
[Unbuilt]
sealed class EventManager
{
    public static EventManager Instance => One<EventManager>.Instance;

    public Dictionary<int, EventVo> DictionaryEvent { get; } = [];
    /// <summary>Their IDs in the order in which they are shown.</summary>
    public List<int> KeyList { get; } = [];
}
