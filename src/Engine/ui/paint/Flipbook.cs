namespace Engine;

/// <summary>Sprites with a common beginning of their names, shown in turn.</summary>
sealed class Flipbook
{
    readonly string[] pages;
    readonly float perSecond;
    readonly double start = Time.RealNow;

    public Flipbook(Atlas? atlas, string prefix, float perSecond)
    {
        pages = atlas?.NamesFrom(prefix) ?? [];
        this.perSecond = perSecond;
        if (pages.Length == 0) Log.Missing($"no sprites \"{prefix}…\"");
    }

    public string Now => pages.Length == 0 ? "" : pages[(int)((Time.RealNow - start) * perSecond) % pages.Length];
}
