using static Rules.LifeTreeRules;

namespace Qinglan;

/// <summary>The battle in which two sides each defend a tree: asks for a match, knows the trees, and shows how one falls.</summary>
sealed class BattltprotectLifeTree
{
    const string DieEffect = "Model/prefab/CharacterModel/die2a";
    const int FactionA = 1, FactionB = 2;

    // Tree A is that of faction 1. Its place among the figures, the turn of its fall, and where the camera stands then.
    static readonly Vector3 _lifeTreeTeamA = PlaceOf(ColumnA), _CurDirTreeA = new(0, 135, 0), _cameraTeamA = new(3, 6, -7);
    static readonly Vector3 _lifeTreeTeamB = PlaceOf(ColumnB), _CurDirTreeB = new(0, -45, 0), _cameraTeamB = new(-3, 6, 7);

    public int _lifeTreeHp = Health;
    public uint _myTreeID, _otherTreeID;
    /// <summary>For scripts.</summary>
    public byte switchFlag;

    public static BattltprotectLifeTree Instance => One<BattltprotectLifeTree>.Instance;

    public bool IsTree(uint id) => id != 0 && (id == _myTreeID || id == _otherTreeID);

    /// <summary>Of any monster; only the trees have a bar over the battle.</summary>
    public void NoteHealth(uint id, int hp)
    {
        if (Global.InMapType(MapCate.LifeTree) && IsTree(id)) Gate.Send(MsgConstant.MSG_FIGHT_UPDATE_LIFE_TREE_HP, new List<int> { (int)id, hp });
    }

    public void SendAskLifeTreeMatchTeam() => new GCLifeTreeMatchTeamReq().Send();
    public void SendAskLifeTreeCancelMatch() => new GCLifeTreeCancelMatchReq().Send();
    /// <summary>For scripts.</summary>
    public void SendAttackLifeTree(uint treeId) => new GCAttackLifeTree(treeId).Send();

    public void setLifeTreeFaction(byte faction, uint treeId)
    {
        if (faction == CharacterPlayer.character_property.faction) _myTreeID = treeId;
        else _otherTreeID = treeId;
        // It may stand there already.
        if (MonsterManager.Instance.GetMonster((int)treeId) is { } tree) tree.m_hud?.GenerateHeadUI(HUD_CHARACTER_TYPE.HCT_MONSTER, 0);
    }

    /// <summary>What stands over a tree: whose it is. Null for everything else.</summary>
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
        BundleMemManager.Instance.loadTemplate(DieEffect, template =>
        {
            if (template?.Create(LevelStage.Current.Node, place) is not { } effect) return;
            effect.LocalAngles = turn;
            CameraFollow.sCameraFollow?.LifeTreeCamereConversion(effect, offset);
        });
        UIManager.Instance.closeAllUI(false, false);
        Gate.Send(MsgConstant.MSG_FIGHT_SHOW_AWARD_UI_LIFE_TREE, victory);
    }

    static Vector3 PlaceOf(int column) => MapCameras.Figure(PathGrid.Center(column, Row), 0);
}
