using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

// Touches in the world. A touched character answers by itself; a touch on the ground leads the player there.
partial class CharacterPlayer
{
    const float Near = 0.2f, MarkSeconds = 0.8f, GroundReach = 50;

    readonly List<Hit> hitObjects = [];
    readonly Queue<(Pool Pool, Node Mark)> xun_lu_Queue = [];

    /// <summary>The NPCs and the other players under the last touch.</summary>
    public readonly List<NPCAction> npcs = [];
    public readonly List<CharacterPlayerOther> playerOthes = [];
    /// <summary>The NPC who was last touched together with players, and who answers before them.</summary>
    public NPCAction? npc;
    /// <summary>Only scripts set this. Touches on the ground then do nothing.</summary>
    public bool isInJoystickArea;
    /// <summary>The number of the last press for which it is known who was touched.</summary>
    int knownPress;

    /// <summary>All that was under the last touch, the nearest first.</summary>
    public IEnumerable<Node> TouchedNodes => hitObjects.Select(static hit => hit.Area.Node);

    public override void UpdateInput()
    {
        if (UpdateSkillStandAlone()) return;
        UpdateMouseInput();
        GraphicsUtil.DrawAfterRender();
        if (!Input.Down(Key.Pointer) || !Global.isUIBeTouched() && !NPCAction.sClickNPC) return;
        Global.move_lock = true;
        NPCAction.sClickNPC = false;
    }

    /// <summary>Shows or hides the cells of the map when the key "=" is pressed.</summary>
    /// <returns>Whether the input of this frame is used up. Only a script that replaces this function says so.</returns>
    public bool UpdateSkillStandAlone()
    {
        if (Input.Down(Key.Equal)) GraphicsUtil.m_bShowGraphics ^= true;
        return false;
    }

    /// <summary>Leads the player to a point of the map.</summary>
    public void LetMeMoveThePos(Vector3 place)
    {
        if (player_ai.GetCharacterState() == CS_MARRY || FollowsTeam()) return;
        WalkTo(place, led: true);
    }

    /// <summary>Lets the touched players take no clicks until the NPC beside them has answered.</summary>
    public void CancelCollider() => Touchable(false);
    public void GetCollider() => Touchable(true);

    public void GetNpcColl()
    {
        foreach (var touched in npcs) touched.Enabled = true;
    }

    public void UpdateMouseInput()
    {
        if (!Input.Down(Key.Pointer) || !FindTouched()) return;
        var ray = Global.cameraMain!.RayAt(Input.PressedAt);
        var place = ray.From with { Y = 0 };
        var passage = PickUpDrop.IsAt(place) ? null : NPCManager.Instance.PassageAt(place, hitObjects);
        foreach (var hit in hitObjects)
            if (AnswersItself(hit.Area.Node) && (passage is null || !OnlyHides(hit.Area.Node))) return;
        if (!OnHookSettingManager.Instance.PathOption) return;
        if (!Physics.Cast(ray, out _, Layers.Mask("BGRenderTex"), GroundReach)) return;
        if (passage is null && Vector3.Distance(Global.Convert3DCamera(place, 0), Position) < Near) return;
        Mark(place);
        if (FollowsTeam()) return;
        // The player cannot walk to the touched point, but he no longer wants to go on with his old way either.
        if (IsHelpless)
        {
            ViewHelper.DisplayMessageLanguage("CAN_NOT_MOVE");
            AutoPlay.Drop();
        }
        else WalkTo(passage?.OwnerNPC!.npcPos ?? place, passage: passage);
    }

    /// <summary>Finds out who is touched by the last press. Whoever is pressed calls this at once, because the click may follow in the same frame, before
    /// the player is updated. False if the press is not meant for the world.</summary>
    public bool FindTouched()
    {
        if (!Global.m_bInGame || !Global.cameraMain.Exists || !Global.camera.Exists) return false;
        if (player_ai.GetCharacterState() == CS_MARRY || Global.isUIBeTouched() || isInJoystickArea) return false;
        Physics.CastAll(Global.camera.RayAt(Input.PressedAt), hitObjects, length: float.MaxValue);
        if (knownPress != Input.Presses) ChangeNpcOrCharacterPlayerOther();
        knownPress = Input.Presses;
        return true;
    }

    /// <summary>Decides who is meant by a touch. An NPC comes before players, and several players are chosen in turn.</summary>
    public void ChangeNpcOrCharacterPlayerOther()
    {
        Clear();
        SelectCharNpc(hitObjects);
        if (playerOthes.Count == 0) Global.isShow = Global.npccharindex = -1;
        else if (npcs.Count > 0)
        {
            npc = npcs[0];
            Global.isShow = 1;
            Global.npccharindex = -1;
            Global.isUpdate = false;
            CancelCollider();
        }
        else
        {
            Global.isShow = 0;
            if (Global.npccharindex < 0 || Global.npccharindex >= playerOthes.Count) Global.npccharindex = 0;
        }
    }

    /// <summary>Forgets who was touched. Players who had to wait for an NPC's answer take clicks again.</summary>
    public void Clear()
    {
        GetCollider();
        npcs.Clear();
        playerOthes.Clear();
    }

    public void SelectCharNpc(List<Hit> hits)
    {
        foreach (var hit in hits)
            if (OtherAt(hit.Area.Node) is { } other)
            {
                if (!playerOthes.Contains(other)) playerOthes.Add(other);
            }
            else if (hit.Area.Node.GetOrNull<NPCAction>() is { } touched) npcs.Add(touched);
    }

    void WalkTo(Vector3 place, bool led = false, NPCColliderDetect? passage = null)
    {
        // A player who is led somewhere or takes a passage does not only dodge a blow, so his automatic fighting ends instead of pausing.
        if (led || passage is not null) AutoPlay.Leave();
        ShortcutManager.Instance.ChangeFightAutoState(false, false);
        AutoPlay.WalkFromRest(place);
        // Held keys are ignored if the player is led somewhere, or has clicked at a passage or at loot. After any other click they still count: a
        // player who flees by keys may have clicked at an enemy and missed.
        if (led || passage is not null || PickUpDrop.IsAt(place)) IgnoreHeldKeys();
        // The player gives up the task that he was following, unless his automatic fighting only pauses.
        if (Global.SemiFightState == 0) TaskManager.Instance.followTask = null;
        GiveUpFight();
        TaskManager.AfterSkill(this, () =>
        {
            player_ai.m_kPursueState?.ResetData();
            if (led) AutoPlay.Lead(place);
            else player_ai.SendStateMessage(CS_PURSUE, place);
            // A player who cannot move does not take the passage either.
            if (passage is { Exists: true } && player_ai.GetCharacterState() == CS_PURSUE) passage.TakeIfInside(this);
        });
    }

    /// <summary>Called when the player turns to something else, such as a talk or another map. Automatic fighting ends, as it would lead him
    /// back.</summary>
    public void LeaveFight()
    {
        // Held keys are ignored if the player has clicked, such as on one of his tasks. If the game itself sends him there, the keys take precedence.
        if (Input.Down(Key.Pointer) || Input.Up(Key.Pointer)) IgnoreHeldKeys();
        AutoPlay.Leave();
        GiveUpFight();
    }

    /// <summary>Drops the player's waiting attack, and lets his pet and his clone forget their enemies.</summary>
    public void GiveUpFight()
    {
        DropWaitingAction();
        m_kPet?.FightPropert?.SetLockedEnemy(null);
        m_kFenShen?.FightPropert?.SetLockedEnemy(null);
        TaskManager.Instance.isKillEnimyTask = false;
    }

    /// <summary>Shows for a moment where the player has pointed.</summary>
    void Mark(Vector3 place)
    {
        var pool = MainLogic.sMainLogic!.CreatPoolXunLu();
        if (pool.Take("xun_lu") is not { } mark) return;
        mark.LocalScale = new(0.2f, 1, 0.2f);
        mark.GetOrAdd<KeepPosInCamera>().changePos(place, false);
        xun_lu_Queue.Enqueue((pool, mark));
        After(MarkSeconds, DestroyXunlu);
    }

    public void DestroyXunlu()
    {
        if (xun_lu_Queue.TryDequeue(out var oldest) && oldest.Mark.Exists) oldest.Pool.Return(oldest.Mark);
    }

    bool FollowsTeam()
    {
        if (!HasBuff(BUFF_TYPE.BT_FOLLOWER_TEAM)) return false;
        ViewHelper.DisplayMessageLanguage("eTeam_FOLLOWER_TEAM_CanNotDoThis");
        return true;
    }

    void Touchable(bool on)
    {
        foreach (var player in playerOthes)
            if (player.Exists && player.Node.GetOrNull<HitArea>() is { } area) area.Enabled = on && player.IsSeen;
    }

    /// <summary>The other player who was touched, either himself or by his mount.</summary>
    static CharacterPlayerOther? OtherAt(Node touched) =>
        touched.GetOrNull<CharacterPlayerOther>() ?? touched.GetOrNull<Mount>()?.owner as CharacterPlayerOther;

    static bool AnswersItself(Node touched) => touched.GetOrNull<NPCAction>() is not null
        || touched.GetOrNull<CollectionAction>() is not null
        || OtherAt(touched) is not null
        || touched.GetOrNull<Character>() is CharacterMonster or CharacterPetNew or CharacterFenShen;

    /// <summary>Whether this character only hides what lies behind. The player's pet, his clone and slain monsters often stand before a passage, and
    /// need no touch.</summary>
    bool OnlyHides(Node touched) => touched.GetOrNull<Character>() is { } one
        && (one == m_kPet || one == m_kFenShen || one is CharacterMonster && Areas.IsDead(one));

    /// <summary>The other player with this index under the last touch; null if there are fewer.</summary>
    public CharacterPlayerOther? Touched(int index) => playerOthes.ElementAtOrDefault(index);
}
