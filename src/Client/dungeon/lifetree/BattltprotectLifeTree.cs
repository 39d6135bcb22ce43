using static Rules.LifeTreeRules;

namespace Qinglan;

/// <summary>The battle in which two sides each defend a tree: asks for a match, knows the trees, and shows how one falls.</summary>
sealed class BattltprotectLifeTree
{
    const string DieEffect = "Model/prefab/CharacterModel/die2a";
    const int FactionA = 1, FactionB = 2;

    // For each tree its place, the direction in which it falls, and the position of the camera that shows the fall. Tree A belongs to faction 1.
    static readonly Vector3 _lifeTreeTeamA = PlaceOf(ColumnA), _CurDirTreeA = new(0, 135, 0), _cameraTeamA = new(3, 6, -7);
    static readonly Vector3 _lifeTreeTeamB = PlaceOf(ColumnB), _CurDirTreeB = new(0, -45, 0), _cameraTeamB = new(-3, 6, 7);

    public int _lifeTreeHp = Health;
    public uint _myTreeID, _otherTreeID;
    /// <summary>Only scripts use this value.</summary>
    public byte switchFlag;

    public static BattltprotectLifeTree Instance => One<BattltprotectLifeTree>.Instance;

    public bool IsTree(uint id) => id != 0 && (id == _myTreeID || id == _otherTreeID);

    /// <summary>Called for the target of each hit, and for each monster whose health has changed. Only the two trees have a health bar at the top of
    /// the screen.</summary>
    public void NoteHealth(uint id, int hp)
    {
        if (Global.InMapType(MapCate.LifeTree) && IsTree(id)) Gate.Send(MsgConstant.MSG_FIGHT_UPDATE_LIFE_TREE_HP, new List<int> { (int)id, hp });
    }

    public void SendAskLifeTreeMatchTeam() => new GCLifeTreeMatchTeamReq().Send();
    public void SendAskLifeTreeCancelMatch() => new GCLifeTreeCancelMatchReq().Send();
    /// <summary>Only scripts call this method.</summary>
    public void SendAttackLifeTree(uint treeId) => new GCAttackLifeTree(treeId).Send();

    public void setLifeTreeFaction(byte faction, uint treeId)
    {
        if (faction == CharacterPlayer.character_property.faction) _myTreeID = treeId;
        else _otherTreeID = treeId;
        // If the tree has already appeared on the map, the text above it is drawn again, as its owner is known only from here on.
        if (MonsterManager.Instance.GetMonster((int)treeId) is { } tree) tree.m_hud?.GenerateHeadUI(HUD_CHARACTER_TYPE.HCT_MONSTER, 0);
    }

    /// <summary>The text above a tree, which tells to which side it belongs. Null for any other monster.</summary>
    public (string Name, Color Color)? BoardOf(int monster) => !Global.InMapType(MapCate.LifeTree) || !IsTree((uint)monster) ? null
        : monster == _myTreeID ? ("我方神树", ColorConst.Color_Green_Color) : ("敌方神树", ColorConst.Color_Red_Color);

    public void destroyLifeTreeAndShowEffect(bool victory)
    {
        VirtualJoyStickProperty.ShowJoyTouch(false);
        MonsterManager.Instance.destroyMonster((int)(victory ? _otherTreeID : _myTreeID), 0);
        createLifeTreeDieEffect(victory);
    }

    void createLifeTreeDieEffect(bool victory)
    {
        var (place, turn, offset) = CharacterPlayer.character_property.faction == (victory ? FactionB : FactionA)
            ? (_lifeTreeTeamA, _CurDirTreeA, _cameraTeamA)
            : (_lifeTreeTeamB, _CurDirTreeB, _cameraTeamB);
        var stage = LevelStage.Current.Node;
        BundleMemManager.Instance.loadTemplate(DieEffect, template =>
        {
            if (!stage.Exists || template?.Create(stage, place) is not { } effect) return;
            effect.LocalAngles = turn;
            CameraFollow.sCameraFollow?.LifeTreeCamereConversion(effect, offset);
        });
        UIManager.Instance.closeAllUI(false, false);
        Gate.Send(MsgConstant.MSG_FIGHT_SHOW_AWARD_UI_LIFE_TREE, victory);
    }

    static Vector3 PlaceOf(int column) => MapCameras.Figure(PathGrid.Center(column, Row), 0);
}
