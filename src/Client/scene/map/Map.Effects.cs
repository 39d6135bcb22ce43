namespace Qinglan;

// The lights of the map. When the player comes near, they appear one after the other.
partial class Map
{
    const float FirstLook = 1.4f, BetweenLooks = 1.5f;

    /// <summary>The lights that have not appeared yet.</summary>
    public readonly List<MapEffectDataItem> mapEffects = [];
    /// <summary>Seconds until the next check for lights near the camera.</summary>
    public float effectTempTime = FirstLook;

    public void UpdateMapEffectes()
    {
        if (!Global.cameraMain.Exists) return;
        effectTempTime -= Time.Delta;
        if (effectTempTime > 0) return;
        effectTempTime = BetweenLooks;
        int near = mapEffects.FindLastIndex(e => CheckDistanceOfChracter(PlaceOf(e)));
        if (near < 0) return;
        Appear(mapEffects[near]);
        mapEffects.RemoveAt(near);
    }

    /// <summary>Shows a light. It stands among the figures, and like them it is seen from the front.</summary>
    void Appear(MapEffectDataItem effect) => AssetBundleLoadManager.Instance.loadTemplateAsy<Template>(effect.effectPath, template =>
    {
        if (!MapEffectObjectLayer.Exists || template?.Create(MapEffectObjectLayer) is not { } made) return;
        made.Name = template.Name;
        made.WorldPosition = Global.Convert3DCamera(PlaceOf(effect), 0);
    }, AssetCacheType.ACT_ALWAYS_WITHOUT_BUNDLE);

    public static bool CheckDistanceOfChracter(Vector3 effectPos)
    {
        var at = Global.cameraMain!.Node.WorldPosition;
        return Vector3.DistanceSquared(effectPos, at with { Y = effectPos.Y }) <= DISTANCEMAX;
    }

    static Vector3 PlaceOf(MapEffectDataItem effect) => new(WorldToUnit(effect.effectGridX), 0, WorldToUnit(effect.effectGridY));
}
