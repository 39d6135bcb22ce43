namespace Qinglan;

// The passages to other maps. A player who walks into one is taken to its map.
partial class Map
{
    /// <summary>The width and depth of a passage on the map, in tiles.</summary>
    public const float PassageWidth = 1.2f, PassageDepth = 0.6f;

    public readonly Node ChuanSongDianObjectLayer = new(nameof(ChuanSongDianObjectLayer));

    /// <summary>Creates the passages of a map, in place of the last map's. Maps that share a scene may have different passages.</summary>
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
