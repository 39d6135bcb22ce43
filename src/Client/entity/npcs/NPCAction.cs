namespace Qinglan;

/// <summary>What an NPC in the world does: he idles, turns to visitors, and answers when he is touched.</summary>
sealed partial class NPCAction : Component
{
    const string NPC_IDLE = "idle", NPC_CASUAL = "casual", NPC_SPECIAL = "special";
    /// <summary>Rounds of standing between two stretches.</summary>
    const int IdleRounds = 5;

    string tempIsPlaying = NPC_IDLE;
    Vector3 _defaultLook, _hunterFace;
    ClipPlayer? anim;

    /// <summary>Somebody was touched. Only scripts clear it too.</summary>
    public static bool sClickNPC;
    public bool m_bVisible = true;
    public NPC? OwnerNPC { get; set; }
    public NPCAnimCallback? AnimBack { get; set; }

    public Vector3 FaceDir => _hunterFace != default ? -_hunterFace : _defaultLook;

    public override void Wake()
    {
        anim = Node.GetOrNull<ClipPlayer>();
        _defaultLook = -Node.Forward;
    }

    /// <summary>He was hidden while he was far.</summary>
    public override void OnEnable() => PlayAnimi(tempIsPlaying);

    /// <summary>Also on the mini-map.</summary>
    public void Show(bool shown) => m_bVisible = shown;

    public override void Update() => SwitchAnimi();

    public override void OnClick()
    {
        if (Global.isShow == -1 || CharacterPlayer.sPlayerMe?.npc == this) OldSelectNpc();
    }

    public void PlayAnimi(string clip)
    {
        if (anim?[clip] is not { } state) return;
        tempIsPlaying = clip;
        state.Time = 0;
        state.Loop = clip == NPC_IDLE;
        anim.Play(clip, 0.2f);
    }

    public void SwitchAnimi()
    {
        if (anim?[tempIsPlaying] is not { } state || state.Time < state.Length * (tempIsPlaying == NPC_IDLE ? IdleRounds : 1)) return;
        PlayAnimi(tempIsPlaying == NPC_IDLE && anim[NPC_CASUAL] is not null ? NPC_CASUAL : NPC_IDLE);
    }

    /// <summary>The player wants to talk to him, and goes there first if he is far.</summary>
    public void OldSelectNpc()
    {
        if (Global.isShow == 1 && Global.npccharindex == -1)
        {
            Global.isUpdate = true;
            CharacterPlayer.sPlayerMe?.GetCollider();
        }
        PlayAnimi(NPC_SPECIAL);
        if (OwnerNPC is not { } npc || npc.npcType == eNpcType.eTaskTimer || TeamManager.Instance.BFollowState(true)) return;
        ShowSelectNPCFlag();
        CharacterPlayer.sPlayerMe?.FightPropert?.SetLockedEnemy(null);
        sClickNPC = true;
        if (CharacterPlayer.sPlayerMe is not { } me) return;
        if (npc.checkDistanceTrigger)
        {
            npc.starLook(me.Node);
            npc.showTaskDialog(false);
            return;
        }
        if (me.GetAI().m_kPursueState is { } pursuit) (pursuit.PursurNPC, pursuit.m_bGotoGate) = (npc, false);
        me.GetAI().SendStateMessage(CharacterAI.CHARACTER_STATE.CS_PURSUE, npc.pathLocatePos);
        NPCManager.Instance.IsNpcFollow = true;
    }

    public void ShowSelectNPCFlag()
    {
        if (NPCManager.Instance.NpcSelectObject is not { } mark) return;
        mark.Active = OwnerNPC?.npcType is not (eNpcType.eJiaJu or eNpcType.eLua_Transport);
        if (mark.Active) mark.Attach(Node);
    }

    public void setFaceDir(Vector3 dir)
    {
        dir.Y = 0;
        if (dir == default) return;
        _hunterFace = Vector3.Normalize(dir);
        Node.WorldRotation = Character.Looking(_hunterFace);
    }

    public void startHunter(Node visitor) => setFaceDir(visitor.WorldPosition - Node.WorldPosition);
    /// <summary>He goes on looking there.</summary>
    public void stopHunter() { }

    public void PlayNpcAudio()
    {
        if (OwnerNPC is { sound.Length: > 0 } npc)
            BundleMemManager.Instance.LoadAudioResource(npc.sound, voice =>
            {
                if (voice is not null && Node.Exists) Node.GetOrAdd<Sound>().PlayOnce(voice);
            });
    }
}

/// <summary>Some models have a smaller one inside that moves now and then.</summary>
sealed partial class NPCAnimCallback : Component
{
    const string IDLE_FUN = "wait", IDLE_DEFAULT = "idle";

    ClipPlayer? player;
    Routine? auto;

    public bool isHasClip => player?[IDLE_FUN] is not null;

    public override void Wake() => player = Node.GetOrNull<ClipPlayer>();

    public override void Start()
    {
        if (player?[IDLE_FUN] is not { } wait) return;
        wait.At(wait.Length, back);
        auto = Run(autoPlay());
    }

    public void playAnimation(string clip) => player?.Play(clip);
    public void back() => playAnimation(IDLE_DEFAULT);

    public void startPlayAnimation()
    {
        if (!isHasClip) return;
        auto?.Stop();
        playAnimation(IDLE_FUN);
        auto = Run(autoPlay());
    }

    IEnumerator autoPlay()
    {
        while (true)
        {
            yield return Wait.Seconds(20 + 20 * Random.Shared.NextSingle());
            playAnimation(IDLE_FUN);
        }
    }
}
