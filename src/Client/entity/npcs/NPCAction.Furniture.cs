namespace Qinglan;

// Furniture is dragged to its place while the house is being arranged.
partial class NPCAction
{
    const string Footprint = "PointForHomeSystm";
    /// <summary>Seconds after which a dragging touch moves the furniture, and after which a touch no longer counts as a tap.</summary>
    const float Grip = 0.1f, LongestTap = 0.2f;
    const float Masked = 0.5f;

    float DragTime;

    public JiaJuItemInfo? jiajuinfo;

    public override void OnDrag(Vector2 delta)
    {
        if (NewHomeHouseView.instance is not { } house || OwnerNPC is not { npcType: eNpcType.eJiaJu }
            || CharacterPlayer.sPlayerMe?.GetState() == Appear.BATTLE_STATE.BS_MOVE) return;
        DragTime += Time.Delta;
        if (DragTime <= Grip || house.PressUI || !Global.cameraMain.Exists) return;
        if (house.nowSelectItem != this) house.nowSelectItem = this;
        if (!AStarAlgorithm.GetInstance().GamePointToIndex(Global.cameraMain.ToWorld(new(Input.Pointer, 0)), out int x, out int z)) return;
        StandOn(x, z);
    }

    /// <summary>Puts the furniture back where it stood before it was dragged.</summary>
    public void PutBack(Vector3 localPosition, Vector3 turn)
    {
        Node.LocalPosition = localPosition;
        Node.LocalAngles = OwnerNPC!.rotatePosEuler = turn;
        if (AStarAlgorithm.GetInstance().GamePointToIndex(MapCameras.OnMap(Node.WorldPosition), out int x, out int z)) StandOn(x, z);
    }

    void StandOn(int x, int z)
    {
        if (OwnerNPC is not { } piece) return;
        (piece.GridX, piece.GridZ, piece.npcPos) = (x, z, PathGrid.Center(x, z));
        Node.WorldPosition = Global.Convert3DCamera(piece.npcPos, 0);
        CheckOutMap();
    }

    /// <summary>Whether the furniture stands where it must not. Behind painted things it is shown faded.</summary>
    public bool CheckOutMap()
    {
        var grid = AStarAlgorithm.GetInstance();
        bool outside = false, masked = false;
        if (Node.FindOrNull(Footprint) is { } footprint && Global.camera.Exists && Global.cameraMain.Exists)
            foreach (var corner in footprint.Children)
            {
                var point = Global.cameraMain.ToWorld(Global.camera.ToScreen(corner.WorldPosition));
                outside |= jiajuinfo is not null && !(jiajuinfo.JiaJuClass == HomeRules.WallClass ? grid.IsWall(point) : grid.IsPositionWalkable(point));
                masked |= !outside && grid.IsPositionMaskAble(point);
            }
        property.ChangeMateriaAlpha(masked ? Masked : 1);
        if (NewHomeHouseView.instance is { } house && house.nowSelectItem == this) house.OutMapPos = outside;
        return outside;
    }
}
