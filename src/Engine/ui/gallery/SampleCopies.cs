namespace Engine;

/// <summary>Tells the gallery how many copies of a template to show, as a player would see them. The game ignores it.</summary>
sealed class SampleCopies : Component
{
    public int Count { get; set; }

    internal override void CopyFrom(Component source, CloneMap map) => Count = ((SampleCopies)source).Count;
}
