namespace Qinglan;

// The view of the world: a button for each map, which takes the player there.
partial class MapView
{
    [Child("map/worldMap/MapLevelLabel")] public Node maplevel = null!;
    [Child("map/worldMap/btnSelect")] public Node btnSelectMapTemplate = null!;
    [Child("map/worldMap/selectNotify")] public Node selectNotifyTemplate = null!;
    [Child("map/worldMap/Notifys")] public Node _notifys = null!;

    /// <summary>The lights behind the buttons of the maps, by map. Only the light of the chosen map is on.</summary>
    readonly Dictionary<int, Node> _selectList = [];

    void ShowWorld()
    {
        if (_selectList.Count == 0) DisPlayerWorldMapTable();
        selectNotify(MapManager.Instance._selectMapID);
    }

    public void DisPlayerWorldMapTable()
    {
        foreach (var place in ConfigDataManager.GetInstance().GetWorldMapConfig().getData().Values)
        {
            var map = ConfigDataManager.GetInstance().getMapConfig().getMapData(place.mapID);
            var button = Copy(btnSelectMapTemplate, btnSelectMapTemplate.Parent!, $"btn_{place.mapID}", place.btnPos);
            button.GetOrAdd<HitBox>().Size = new(place.width, place.height, 0);
            var picture = button.Get<Image>();
            picture.Texture = BundleMemManager.Instance.loadPictureSyn(place.spriteName);
            picture.Size = new(place.spriteWidth, place.spriteHeight);
            button.Get<Label>("name").Text = map.name;
            Copy(maplevel, button, "level", new(0, -place.spriteHeight / 2f - 37)).Get<Label>().Text = $"{map.nEnterLevel}级";
            var light = Copy(selectNotifyTemplate, _notifys, $"{place.mapID}", place.spritePos);
            light.Active = false;
            _selectList[place.mapID] = light;
        }
    }

    /// <summary>Chooses a map and switches on its light, if the world shows this map.</summary>
    public void selectNotify(int map)
    {
        if (!_selectList.TryGetValue(map, out var light)) return;
        if (_selectList.TryGetValue(MapManager.Instance._selectMapID, out var before)) before.Active = false;
        MapManager.Instance._selectMapID = map;
        light.Active = true;
    }

    static Node Copy(Node template, Node parent, string name, Vector2 at)
    {
        var copy = template.Clone(parent, name);
        copy.LocalPosition = new(at, 0);
        copy.Active = true;
        return copy;
    }
}
