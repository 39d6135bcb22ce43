namespace Qinglan;

/// <summary>Shares out the screen among names, so that they don't overlap. Names that ask first get their places first.</summary>
sealed class NameRoom
{
    readonly List<(Vector2 Middle, Vector2 Size)> taken = [];

    public void Clear() => taken.Clear();

    /// <summary>Takes a rectangle, even if it overlaps others.</summary>
    public void Take(Vector2 middle, Vector2 size) => taken.Add((middle, size));

    /// <summary>Takes a rectangle if it is free.</summary>
    public bool TryTake(Vector2 middle, Vector2 size)
    {
        foreach (var other in taken)
            if (Vector2.LessThanAll(Vector2.Abs(other.Middle - middle), (other.Size + size) / 2)) return false;
        Take(middle, size);
        return true;
    }
}
