namespace Pack.Figures;

/// <summary>Where the riders of a mount sit.</summary>
static class Saddles
{
    public const float Gap = 0.28f;

    /// <summary>From the middle of the back towards the head; the owner's first.</summary>
    public static float[] Along(Source mount)
    {
        int count = (int)mount.Number("seats", 1);
        return [.. Enumerable.Range(0, count).Select(i => Gap * ((count - 1) / 2f - i))];
    }
}
