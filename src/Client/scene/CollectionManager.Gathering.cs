namespace Qinglan;

// What the player gathers. Nothing stands in the maps to be gathered, so he never has chosen anything.
partial class CollectionManager
{
    /// <summary>The kind of what he has chosen; null for nothing.</summary>
    public CollectionVo? Chosen { get; set; }

    /// <summary>Whether a player who is led to its place finds it there.</summary>
    [Unbuilt] public bool Stands(CollectionVo thing) => false;

    /// <summary>A gathering that costs energy would be repeated; none can have been made.</summary>
    [Unbuilt] public void NextCollect() { }
}
