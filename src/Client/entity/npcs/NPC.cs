namespace Qinglan;

/// <summary>Somebody who stands in the map for all players. The table tells who and where; the figure comes when the player
/// is near.</summary>
partial class NPC
{
    const string Clips = "Models/Animation/Npc{0}";
    /// <summary>Cells from which one can talk.</summary>
    const int TalkCells = 2;

    /// <summary>By the numbers under which the table says that he lacks one.</summary>
    public enum Move { Casual = 1, Idle, Special }

    /// <summary>Number of those whom the server shows; 0 for the others.</summary>
    public uint InstanceId;
    /// <summary>Null until the player comes near.</summary>
    public Node? _sceneNPC;
    /// <summary>The copy in the dialogue window.</summary>
    public Node? _NewUiNPC;
    public NameShow? _nameShow { get; set; }
    public NPCAction? _action;
    public Vector3 _faceDir;

    public NPCAction? Action => _action.Exists ? _action : null;
    /// <summary>Where whoever talks to him looks.</summary>
    public Vector3 FaceDir => Action?.FaceDir ?? _faceDir;
    public string ClipFolder => npcAnimation.Length > 0 ? npcAnimation : string.Format(Clips, npcModel[npcModel.LastIndexOf('/')..]);

    public void ShowNpcName(bool shown)
    {
        if (!_nameShow.Exists) return;
        if (shown) _nameShow.showAll(this);
        else _nameShow.hideAll(this);
    }

    /// <summary>He turns to whoever comes to him.</summary>
    public void starLook(Node visitor) => Action?.startHunter(visitor);
    public void stopLook() => Action?.stopHunter();

    public bool checkDistanceTrigger => IsWithin(TalkCells);

    public bool IsWithin(int cells) => CharacterPlayer.sPlayerMe is { } me
        && AStarAlgorithm.GetInstance().GamePointToIndex(me.mirroPos, out int x, out int z)
        && Math.Max(Math.Abs(x - GridX), Math.Abs(z - GridZ)) <= cells;

    public bool Lacks(Move clip) => No_Animation.Split(',').Contains(((int)clip).ToString());

    /// <summary>Gives a figure one of his clips. Standing begins anywhere in its course, so that neighbours don't breathe in step.</summary>
    public void AddClip(ClipPlayer player, Move clip)
    {
        string name = clip.ToString().ToLowerInvariant();
        AnimationManager.Instance.LoadAnimationAys(player, $"{ClipFolder}/{name}", name, null, true);
        if (clip == Move.Idle && player.Play(name) && player[name] is { } idle) idle.Time = idle.Length * Dice.Shared.NextSingle();
    }
}
