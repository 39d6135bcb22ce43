namespace Pack.Figures;

/// <summary>Where the riders of a mount sit.</summary>
static class Saddles
{
    public const float Gap = 0.28f;

    /// <summary>The distance of each seat from the middle of the back towards the head. The owner's seat comes first.</summary>
    public static float[] Along(Source mount)
    {
        int count = (int)mount.Number("seats", 1);
        return [.. Enumerable.Range(0, count).Select(i => Gap * ((count - 1) / 2f - i))];
    }
}
