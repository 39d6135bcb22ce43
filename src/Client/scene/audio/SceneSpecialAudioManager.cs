namespace Qinglan;

/// <summary>Places of a map that have a sound of their own, such as a waterfall. The player hears the sound while he stands there.</summary>
sealed class SceneSpecialAudioManager
{
    public const string AUDIO_TEMPLATE = "Sound/prefab/SpeciaSound/sound";

    public readonly List<Node> _audioObjects = [];

    public static SceneSpecialAudioManager Instance => One<SceneSpecialAudioManager>.Instance;

    public void createAllAudioItems()
    {
        int map = MessageManager.Instance.my_property.getServerMapID();
        foreach (var row in ConfigDataManager.GetInstance()._sceneSpecialAudio.getAudiosByMap(map)) createAudioItem(row);
    }

    public void createAudioItem(SceneSpecialAudioItem row)
    {
        int map = row.MapId;
        BundleMemManager.Instance.loadTemplate(AUDIO_TEMPLATE, template =>
        {
            if (map == MessageManager.Instance.my_property.getServerMapID()) spawnAudioItem(template, row);
        });
    }

    /// <summary>Creates the area of a sound. The table names a place on the map, but the area must lie where the figures stand, so that the player
    /// touches it.</summary>
    public void spawnAudioItem(Template? template, SceneSpecialAudioItem row)
    {
        if (template?.Create(at: MapCameras.Figure(row.Pos, 0)) is not { } zone) return;
        zone.Layer = Layers.Of(MapBase.TriggerLayer);
        var area = zone.GetOrAdd<HitBox>();
        (area.Trigger, area.Center, area.Size) = (true, default, row.BoxSize with { Z = row.BoxSize.Z * 2 } / 2);
        area.Enabled = AudioManager.Instance.AudioActive;
        zone.GetOrAdd<SceneSpecialAudio>().SetAduioClip(row.Path);
        _audioObjects.Add(zone);
    }

    public void StopAllAudio() => Switch(false);
    public void startAllAudio() => Switch(true);

    public void destoryAllAudioItems()
    {
        foreach (var zone in _audioObjects) zone.Destroy();
        _audioObjects.Clear();
    }

    void Switch(bool on)
    {
        foreach (var zone in _audioObjects)
        {
            if (!zone.Exists) continue;
            if (!on) zone.Get<SceneSpecialAudio>().stopAduio();
            zone.Get<HitBox>().Enabled = on;
        }
    }
}
