namespace Qinglan;

/// <summary>Shares out a surface among names, so that none lies on another. Who asks first is served first.</summary>
sealed class NameRoom
{
    readonly List<(Vector2 Middle, Vector2 Size)> taken = [];

    public void Clear() => taken.Clear();

    /// <summary>Takes the rectangle, whatever is there.</summary>
    public void Take(Vector2 middle, Vector2 size) => taken.Add((middle, size));

    /// <summary>Takes the rectangle if it is free.</summary>
    public bool TryTake(Vector2 middle, Vector2 size)
    {
        foreach (var other in taken)
            if (Vector2.LessThanAll(Vector2.Abs(other.Middle - middle), (other.Size + size) / 2)) return false;
        Take(middle, size);
        return true;
    }
}
