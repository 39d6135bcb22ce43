namespace Qinglan;

// What the main window asks of the features of this folder: their records, and the ways to their windows.

partial class ChannelManager
{
    public void AskLines() => FastOpenManager.Open("ui_channel");
}

partial class CollectionManager
{
    /// <summary>Where the things lie that can be collected, by their numbers.</summary>
    public readonly Dictionary<int, Vector3> Places = [];

    public Vector3? PlaceOf(int id) => Places.TryGetValue(id, out var place) ? place : null;
}
