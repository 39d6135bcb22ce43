namespace Qinglan;

/// <summary>An NPC on the map. The table tells who he is and where he stands. His figure is created when the player comes near.</summary>
partial class NPC
{
    const string Clips = "Models/Animation/Npc{0}";
    /// <summary>How many cells away from an NPC the player can talk to him.</summary>
    const int TalkCells = 2;

    /// <summary>The clips of an NPC, with the numbers by which the table lists those that an NPC lacks.</summary>
    public enum Move { Casual = 1, Idle, Special }

    /// <summary>The server's number for an NPC whom it has placed; 0 for all others.</summary>
    public uint InstanceId;
    /// <summary>The NPC's figure on the map. Null until the player comes near.</summary>
    public Node? _sceneNPC;
    /// <summary>The copy of the NPC's figure in the dialogue window.</summary>
    public Node? _NewUiNPC;
    public NameShow? _nameShow { get; set; }
    public NPCAction? _action;
    public Vector3 _faceDir;

    public NPCAction? Action => _action.Exists ? _action : null;
    /// <summary>The direction in which a player looks while he talks to the NPC.</summary>
    public Vector3 FaceDir => Action?.FaceDir ?? _faceDir;
    public string ClipFolder => npcAnimation.Length > 0 ? npcAnimation : string.Format(Clips, npcModel[npcModel.LastIndexOf('/')..]);

    public void ShowNpcName(bool shown)
    {
        if (!_nameShow.Exists) return;
        if (shown) _nameShow.showAll(this);
        else _nameShow.hideAll(this);
    }

    /// <summary>Turns the NPC to a visitor.</summary>
    public void starLook(Node visitor) => Action?.startHunter(visitor);
    public void stopLook() => Action?.stopHunter();

    public bool checkDistanceTrigger => IsWithin(TalkCells);

    public bool IsWithin(int cells) => CharacterPlayer.sPlayerMe is { } me
        && AStarAlgorithm.GetInstance().GamePointToIndex(me.mirroPos, out int x, out int z)
        && Math.Max(Math.Abs(x - GridX), Math.Abs(z - GridZ)) <= cells;

    public bool Lacks(Move clip) => No_Animation.Split(',').Contains(((int)clip).ToString());

    /// <summary>Gives a figure one of the NPC's clips. The clip for standing begins at a random moment, so that neighbours don't breathe in
    /// step.</summary>
    public void AddClip(ClipPlayer player, Move clip)
    {
        string name = clip.ToString().ToLowerInvariant();
        AnimationManager.Instance.LoadAnimationAys(player, $"{ClipFolder}/{name}", name, null, true);
        if (clip == Move.Idle && player.Play(name) && player[name] is { } idle) idle.Time = idle.Length * Dice.Shared.NextSingle();
    }
}
