namespace Qinglan;

/// <summary>The buttons of the map window.</summary>
sealed class BtnMapMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["Close"] = () => Gate.Send(MsgConstant.MSG_CLOSE_MAP),
        ["tab1"] = () => Gate.Send(MsgConstant.MSG_MAP_DISPLAY_TABLE, MiniMapType.Map_Current),
        ["tab2"] = () => Gate.Send(MsgConstant.MSG_MAP_UPDATE_LIST_SHOW),
        ["Texture"] = () => Gate.Send(MsgConstant.MSG_MAP_TOUCH_PATHfINDING),
        ["btnEnterScene"] = MapManager.Instance.enterScene,
        ["btnNpc"] = () => selectPathFinding(MapManager.Instance._selectMapListType, Node.Parent.Number()),
    };

    /// <summary>Walks to the person, the monster or the thing in a row of the list.</summary>
    void selectPathFinding(MiniMapListType kind, int row)
    {
        Gate.instance.sendNotification(MsgConstant.MSG_MAP_UPDATE_SELECT, Node);
        var maps = MapManager.Instance;
        if (maps._selectMapID != MessageManager.Instance.my_property.getServerMapID()) return;
        if (kind == MiniMapListType.Type_NPC)
        {
            var person = maps.NPCS[row];
            // The player walks right into a gate, but stops in front of a person.
            if (MapView.SetOut(person.IsThing ? person.pathLocatePos : person.npcPos, person.IsThing ? null : person))
                MapView.instance?.CreateNPCPoint(person.npcPos);
        }
        else MapView.SetOut(kind == MiniMapListType.Type_Monster ? maps.Monsters[row].pathLocatePos
            : PathGrid.Center((int)maps.Collections[row].pos.X, (int)maps.Collections[row].pos.Z));
    }
}

/// <summary>The button of a map in the view of the world, named "btn_" and the map's number.</summary>
sealed class BtnMapSelectMsg : Component
{
    const string BtnSelect = "btn";

    public override void OnClick()
    {
        if (SceneManager.Instance.GetCurMapData() is { worldTransLimit: 1 })
        {
            ViewHelper.DisplayMessageLanguage("_MapCanNotbeTransmitted");
            return;
        }
        if (Node.Name.Split('_') is not [BtnSelect, var number] || !int.TryParse(number, out int map)) return;
        var gate = Gate.instance;
        if (map == MapManager.Instance._selectMapID)
        {
            gate.sendNotification(MsgConstant.MSG_MAP_DISPLAY_TABLE, MiniMapType.Map_Current);
            return;
        }
        gate.sendNotification(MsgConstant.MSG_MAP_SELECT_MAP, map);
        gate.sendNotification(MsgConstant.MSG_CLOSE_MAP);
        MapManager.Instance.enterScene();
    }
}
