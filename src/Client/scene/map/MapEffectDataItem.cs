namespace Qinglan;

/// <summary>A light of the map that has not been lit yet.</summary>
sealed class MapEffectDataItem(MapLight light)
{
    /// <summary>The light's place, in pixels of the map.</summary>
    public int effectGridX => light.X;
    public int effectGridY => light.Z;
    public string effectName => light.Name;
    public string effectPath => field ??= CommonSourcesPathManager.GetInstance().getPath(light.Effect);
}
