using System.Globalization;

namespace Qinglan;

// The picture of the map, and who is marked on it.
partial class MapView
{
    const string Pictures = "UI/Texture/smallmap/";

    [Child("map/miniMap/mapScrollView/Texture")] public Image _mapTexture = null!;
    [Child("map/miniMap/mapScrollView/Texture/me")] public Node _playerNotice = null!;
    [Child("map/miniMap/mapScrollView/Texture/noticeTemplate")] public Node _noticeTemplate = null!;
    [Child("map/miniMap/mapScrollView/Texture/Notice")] public Node _noticeGrid = null!;
    [Child("map/miniMap/Channel_Function/Label")] public Label _channelLbl = null!;

    int _curMapId;
    MapPicture picture;

    /// <summary>Shows the picture of the chosen map.</summary>
    public void DisPlayerMiniMapTable()
    {
        _curMapId = MapManager.Instance._selectMapID;
        var map = ConfigDataManager.GetInstance().getMapConfig().getMapData(_curMapId);
        picture = MapPicture.Of(map);
        _mapTexture.Texture = BundleMemManager.Instance.loadPictureSyn(Pictures + map.texture);
        _mapTexture.Size = new(map.mapTextureWidth, MapPicture.Height);
        _mapTexture.Node.GetOrAdd<HitBox>();
        _playerNotice.Active = ShowsMyMap;
        DisPlayerNotice();
    }

    /// <summary>Marks people and things to gather on the picture.</summary>
    public void DisPlayerNotice()
    {
        var maps = MapManager.Instance;
        maps.initalMapList();
        maps.NPCS.RemoveAll(static npc => npc.npcShowName == 1);
        Notice[] notices =
        [
            .. maps.NPCS.Select(npc => new Notice("NPC", npc.npcPos, npc.npcName, npc.nameColor, npc.effectColor)),
            .. maps.Collections.Select(thing => new Notice("collection", PlaceOf(thing), thing.name, Color.White, Color.Black)),
        ];
        ViewHelper.FormatTemplate(_noticeTemplate, _noticeGrid, notices, (notice, row) =>
        {
            row.LocalPosition = OnPicture(notice.At);
            row.Get<Image>().Sprite = notice.Sprite;
            var name = row.Get<Label>("name");
            (name.Text, name.Color, name.EffectColor) = (notice.Name, notice.Color, notice.Outline);
        });
        ArrangeNames();
    }

    /// <summary>Shows which line of the map the player is in.</summary>
    public void UpdateChannel()
    {
        int line = ConfigDataManager.GetInstance().getChannelConfig().GetData(MessageManager.Instance.my_property.getServerMapID()) is { InitLine: <= 1 }
            ? 1 : ChannelManager.Instance.CurLine.Id;
        _channelLbl.Text = string.Format(CultureInfo.InvariantCulture, LanguageManager.GetText("channel_line1"), line);
    }

    void ShowPlayer(CharacterPlayer player)
    {
        _playerNotice.LocalPosition = OnPicture(player.mirroPos);
        _playerNotice.LocalAngles = new(0, 0, -player.Node.WorldAngles.Y);
    }

    /// <summary>Converts a point of the map to a position relative to the middle of the picture.</summary>
    Vector3 OnPicture(Vector3 map) => new(picture.At(map) - Middle, 0);

    Vector2 Middle => new((int)_mapTexture.Size.X / 2, MapPicture.Height / 2);

    sealed record Notice(string Sprite, Vector3 At, string Name, Color Color, Color Outline);

    /// <summary>The place of a thing to gather, which the table gives as a cell.</summary>
    static Vector3 PlaceOf(CollectionVo thing) => PathGrid.Center((int)thing.pos.X, (int)thing.pos.Z);
}
