namespace Qinglan;

// The ways to other maps: whoever walks into one is taken there.
partial class Map
{
    /// <summary>How much of the map a passage covers, in tiles.</summary>
    public const float PassageWidth = 1.2f, PassageDepth = 0.6f;

    public readonly Node ChuanSongDianObjectLayer = new(nameof(ChuanSongDianObjectLayer));

    /// <summary>Maps that share a scene may have ways of their own.</summary>
    public void PlacePassages(MapDataItem map)
    {
        ChuanSongDianObjectLayer.DestroyChildren();
        for (int i = 0; i < map.transferMapIDs.Length && i < map.transferPos.Count; i++)
        {
            if (map.transferMapIDs[i] <= 0 && map.transferMapLuaActions[i] == 0) continue;
            var way = new Node($"way_{i + 1}", ChuanSongDianObjectLayer) { WorldPosition = Global.Convert3DCamera(map.transferPos[i], 0) };
            way.Layer = Layers.Of(TriggerLayer);
            way.Add<HitBox>(box => (box.Trigger, box.Size) = (true, new(PassageWidth, 1, 2 * PassageDepth)));
            int id = i + 1;
            var transport = way.Add<TestTransport>(t => t.id = id);
            way.Add<LevelTrigger>(t => (t.trigger_handler, t.once, t.trigger_type) = (transport, false, LevelTrigger.Enters));
        }
    }
}
