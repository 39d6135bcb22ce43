namespace Qinglan;

// The child companion that stands beside its master and follows him.
partial class Character
{
    /// <summary>The kinds of child companions: one that a script has summoned for a while, and one that the server has reported. The second kind
    /// takes precedence.</summary>
    public const int SummonedChild = 0, OwnChild = 1;
    const int NoChild = -1;

    static readonly (int X, int Z)[] beside = [(1, 0), (1, 1), (0, 1), (-1, 1), (-1, 0), (-1, -1), (0, -1), (1, -1)];

    public CharacterXianTong? m_XianTong;
    /// <summary>The kind, the stage and the look of the child that is shown; -1 for none.</summary>
    public int _xtType = NoChild, nowShowXtSq = -1, nowShowXtSzId = -1;

    /// <summary>The stage of a child companion at this level; -1 if there is no such level.</summary>
    public static int JudgeXianTongQi(int level) => level switch
    {
        < 0 or > 99 => -1,
        <= 20 => 1,
        <= 40 => 2,
        _ => 3,
    };

    /// <summary>Shows or hides a child companion. Hiding one kind has no effect on a child of the other kind.</summary>
    public void CreateXianTong(int kind, bool show, int stage, int look)
    {
        if (!show && (kind, _xtType) is (OwnChild, SummonedChild) or (SummonedChild, OwnChild)) return;
        if (kind == SummonedChild && _xtType == OwnChild) kind = OwnChild;
        if (show && m_XianTong.Exists && (kind, stage, look) == (_xtType, nowShowXtSq, nowShowXtSzId)) return;
        m_XianTong?.Node.Destroy();
        m_XianTong = show ? MakeChild(stage, look) : null;
        (_xtType, nowShowXtSq, nowShowXtSzId) = m_XianTong is null ? (NoChild, -1, -1) : (kind, stage, look);
    }

    /// <summary>Sends a summoned child away.</summary>
    public void DelZhaoHuan()
    {
        if (_xtType == SummonedChild) CreateXianTong(SummonedChild, false, 0, 0);
    }

    /// <summary>Creates the child's figure. Null if there is no such look.</summary>
    CharacterXianTong? MakeChild(int stage, int look)
    {
        if (Tables.xml_xtsz.xtszInfos.GetValueOrDefault(look) is not { } row) return null;
        var (path, folder) = stage switch
        {
            3 => (row.Path_Model3, row.aniPath3),
            2 => (row.Path_Model2, row.aniPath2),
            _ => (row.Path_Model1, row.aniPath1),
        };
        if (BundleMemManager.Instance.getTemplateByName(path) is not { } template) return null;
        var figure = BundleMemManager.Instance.instantiateObj(template, bDestroy: false);
        figure.Persistent = this is CharacterPlayer;
        var clips = figure.GetOrAdd<ClipPlayer>();
        foreach (string name in (ReadOnlySpan<string>)["idle", "casual", "run"])
            AnimationManager.Instance.LoadAnimationAys(clips, $"{folder}/{name}", name, null, true);
        var place = PlaceBeside();
        var child = figure.Add<CharacterXianTong>(c => (c.m_kMaster, c.character_type, c.mirroPos) = (this, CharacterType.CT_XianTong, place));
        figure.Add<KeepPosInCamera>().changePos(place, true);
        figure.Add<AIPathFinding>();
        clips.Play("idle");
        child.m_hud = figure.Add<HUD>();
        child.m_hud.GenerateHeadUI(HUD_CHARACTER_TYPE.HCT_XianTong, 0);
        return child;
    }

    /// <summary>The first free cell around the character, or his own place if there is none.</summary>
    Vector3 PlaceBeside()
    {
        var grid = AStarAlgorithm.GetInstance();
        if (!grid.GamePointToIndex(mirroPos, out int x, out int z)) return mirroPos;
        foreach (var step in beside)
            if (x + step.X < grid.m_nColumnNum && grid.IsGridWalkable(x + step.X, z + step.Z)) return PathGrid.Center(x + step.X, z + step.Z);
        return mirroPos;
    }
}
