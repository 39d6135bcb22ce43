namespace Qinglan;

/// <summary>What an NPC in the world does: he stands about, turns to visitors, and answers when he is touched.</summary>
sealed partial class NPCAction : Component
{
    const string NPC_IDLE = "idle", NPC_CASUAL = "casual", NPC_SPECIAL = "special";
    /// <summary>How often the clip for standing is played between two stretches.</summary>
    const int IdleRounds = 5;

    string tempIsPlaying = NPC_IDLE;
    Vector3 _hunterFace;
    ClipPlayer? anim;
    Node? _hunter;
    /// <summary>How often the present clip has been played. The first value is random, so that neighbours don't stretch in step.</summary>
    float rounds = IdleRounds * Dice.Shared.NextSingle();

    /// <summary>Whether the player has touched an NPC, or was sent to one with his cart, since he last pressed on the screen.</summary>
    public static bool sClickNPC;
    public bool m_bVisible = true;
    public NPC? OwnerNPC { get; set; }
    public NPCAnimCallback? _animBack;

    public RenderProperty property => Node.GetOrAdd<RenderProperty>();
    /// <summary>The direction in which a visitor looks, which is opposite to the NPC's own.</summary>
    public Vector3 FaceDir => _hunterFace != default ? -_hunterFace : -Node.Forward;

    public override void Wake() => anim = Node.GetOrAdd<ClipPlayer>();

    /// <summary>An NPC who is far away is hidden. When he is shown again, his clip has to be started again.</summary>
    public override void OnEnable() => PlayAnimi(tempIsPlaying);

    public override void Start() => MarkOnMap();

    public void Show(bool shown)
    {
        m_bVisible = shown;
        MarkOnMap();
    }

    /// <summary>Puts the NPC's mark on the mini-map, or removes it. Furniture has none.</summary>
    public void MarkOnMap()
    {
        if (OwnerNPC is not { npcType: not eNpcType.eJiaJu } npc) return;
        var place = Node.GetOrAdd<KeepNpcLayerPosInCamera>();
        place.changePos(npc.npcPos, false);
        if (npc.IsHidden || !m_bVisible) MiniMap.Instance?.RemovePerson(place);
        else EDispatcher.GetInstance().OnMiniMapNpcNoticeAdd(MiniMapNoticeType.eType_Npc, place);
    }

    public override void Update()
    {
        SwitchAnimi();
        if (!Global.isUpdate) ShowSelectNPC();
    }

    public override void OnPress(bool down)
    {
        if (down) CharacterPlayer.sPlayerMe?.FindTouched();
    }

    public override void OnClick()
    {
        bool tapped = DragTime <= LongestTap && NewHomeHouseView.instance is null;
        DragTime = 0;
        if (tapped && (Global.isShow == -1 || CharacterPlayer.sPlayerMe?.npc == this)) OldSelectNpc();
    }

    /// <summary>An NPC who was touched together with players answers at once, as the release of the touch may go to one of the players.</summary>
    public void ShowSelectNPC()
    {
        if (CharacterPlayer.sPlayerMe?.npc == this && NewHomeHouseView.instance is null) OldSelectNpc();
    }

    public void wait() => CharacterPlayer.sPlayerMe?.GetCollider();

    public void PlayAnimi(string clip)
    {
        if (anim?[clip] is not { } state) return;
        if (tempIsPlaying != NPC_IDLE) rounds = 0;
        tempIsPlaying = clip;
        state.Time = 0;
        state.Loop = clip == NPC_IDLE;
        anim.Play(clip, 0.2f);
    }

    public void SwitchAnimi()
    {
        if (anim?[tempIsPlaying] is not { } state) return;
        rounds += Time.Delta / state.Length;
        if (tempIsPlaying == NPC_IDLE ? rounds >= IdleRounds : state.Time >= state.Length)
            PlayAnimi(tempIsPlaying == NPC_IDLE ? NPC_CASUAL : NPC_IDLE);
    }

    /// <summary>Called when the player wants to talk to the NPC. If the NPC is far away, the player walks there first.</summary>
    public void OldSelectNpc()
    {
        if (Global.isShow == 1 && Global.npccharindex == -1) wait();
        Global.isUpdate = true;
        PlayAnimi(NPC_SPECIAL);
        if (OwnerNPC is not { } npc || CharacterPlayer.sPlayerMe is not { } me || Global.Raycast() || npc.npcType == eNpcType.eTaskTimer
            || TeamManager.Instance.BFollowState(true)) return;
        me.FightPropert?.SetLockedEnemy(null);
        me.LeaveFight();
        ShowSelectNPCFlag();
        sClickNPC = true;
        if (npc.npcType == eNpcType.eLua_Fishing) TaskManager.AfterSkill(me, npc.GoToFishing);
        else if (npc.checkDistanceTrigger)
        {
            if (npc.isrotate == 1) npc.starLook(me.Node);
            me.FaceAlong(npc.npcPos - me.mirroPos);
            npc.showTaskDialog(false);
        }
        else TaskManager.AfterSkill(me, () => Fetch(me, npc));
    }

    static void Fetch(CharacterPlayer me, NPC npc)
    {
        if (CharacterAI.IsInState(me, CharacterAI.CHARACTER_STATE.CS_DIE)) return;
        // Any other walk on which the game was leading the player ends here. Windows that are already open do not delay the talk.
        TaskManager.Instance.FolllowPath.Clear();
        TaskManager.Instance.IsTaskFollow = true;
        if (me.GetAI().m_kPursueState is { } pursuit) (pursuit.PursurNPC, pursuit.m_bGotoGate) = (npc, false);
        AutoPlay.Lead(npc.npcPos);
        NPCManager.Instance.IsNpcFollow = true;
    }

    public void ShowSelectNPCFlag()
    {
        if (NPCManager.Instance.NpcSelectObject is not { } mark) return;
        mark.Active = OwnerNPC?.npcType is not (eNpcType.eJiaJu or eNpcType.eLua_Transport);
        if (!mark.Active) return;
        mark.Attach(Node);
        mark.Children.FirstOrDefault()?.GetOrNull<ClipPlayer>()?.Play("xuanren");
    }

    public void setFaceDir(Vector3 dir)
    {
        dir.Y = 0;
        if (dir == default) return;
        _hunterFace = Vector3.Normalize(dir);
        Node.WorldRotation = Character.Looking(_hunterFace);
    }

    public void startHunter(Node visitor)
    {
        _hunter = visitor;
        updateHunter();
    }

    public void updateHunter()
    {
        if (_hunter.Exists) setFaceDir(_hunter.WorldPosition - Node.WorldPosition);
    }

    /// <summary>Does nothing, so that the NPC keeps looking in the same direction.</summary>
    public void stopHunter() { }

    /// <summary>Plays the NPC's voice. It interrupts the voice of another NPC, but not his own.</summary>
    public void PlayNpcAudio()
    {
        if (OwnerNPC is not { sound.Length: > 0 } npc) return;
        AudioManager.Instance.ExtentAudioLoad(npc.sound, voice =>
        {
            var ear = Global.cameraMain?.Node;
            bool again = NPCManager.Instance.openNPC == npc;
            if (!again || ear?.GetOrNull<Sound>()?.Playing != true) AudioManager.Instance.PlayAudio(ear, voice, !again);
        });
    }
}
