using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

// Touches of the world. Whoever is touched answers himself; a touch of the ground leads the player there.
partial class CharacterPlayer
{
    const float Near = 0.2f, MarkSeconds = 0.8f, GroundReach = 50;

    readonly List<Hit> hitObjects = [];
    readonly Queue<(Pool Pool, Node Mark)> xun_lu_Queue = [];

    /// <summary>Who stood under the last touch.</summary>
    public readonly List<NPCAction> npcs = [];
    public readonly List<CharacterPlayerOther> playerOthes = [];
    /// <summary>The NPC who was touched together with players: he answers first.</summary>
    public NPCAction? npc;
    /// <summary>Only scripts set this: touches of the ground do nothing then.</summary>
    public bool isInJoystickArea;

    public override void UpdateInput()
    {
        if (UpdateSkillStandAlone()) return;
        UpdateMouseInput();
        GraphicsUtil.DrawAfterRender();
        if (!Input.Down(Key.Pointer) || !Global.isUIBeTouched() && !NPCAction.sClickNPC) return;
        Global.move_lock = true;
        NPCAction.sClickNPC = false;
    }

    /// <summary>The key "=" shows the cells of the map.</summary>
    /// <returns>Whether the input of this frame is used up; only a script in its place says so.</returns>
    public bool UpdateSkillStandAlone()
    {
        if (Input.Down(Key.Equal)) GraphicsUtil.m_bShowGraphics ^= true;
        return false;
    }

    /// <summary>Leads him to a point of the map.</summary>
    public void LetMeMoveThePos(Vector3 place)
    {
        if (player_ai.GetCharacterState() == CS_MARRY || FollowsTeam()) return;
        WalkTo(place, led: true);
    }

    /// <summary>Players who were touched catch no clicks until the NPC beside them has answered.</summary>
    public void CancelCollider() => Touchable(false);
    public void GetCollider() => Touchable(true);

    public void GetNpcColl()
    {
        foreach (var touched in npcs) touched.Enabled = true;
    }

    public void UpdateMouseInput()
    {
        if (!Input.Down(Key.Pointer) || !Global.m_bInGame || !Global.cameraMain.Exists || !Global.camera.Exists) return;
        if (player_ai.GetCharacterState() == CS_MARRY || Global.isUIBeTouched() || isInJoystickArea) return;
        Physics.CastAll(Global.camera.RayAt(Input.Pointer), hitObjects, length: float.MaxValue);
        ChangeNpcOrCharacterPlayerOther();
        var ray = Global.cameraMain.RayAt(Input.Pointer);
        var place = ray.From with { Y = 0 };
        var passage = PickUpDrop.IsAt(place) ? null : NPCManager.Instance.PassageAt(place, hitObjects);
        foreach (var hit in hitObjects)
            if (AnswersItself(hit.Area.Node) && (passage is null || !OnlyHides(hit.Area.Node))) return;
        if (!OnHookSettingManager.Instance.PathOption) return;
        if (!Physics.Cast(ray, out _, Layers.Mask("BGRenderTex"), GroundReach)) return;
        if (passage is null && Vector3.Distance(Global.Convert3DCamera(place, 0), Position) < Near) return;
        Mark(place);
        if (FollowsTeam()) return;
        // He cannot go there, but no longer wants to go on either.
        if (IsHelpless)
        {
            ViewHelper.DisplayMessageLanguage("CAN_NOT_MOVE");
            AutoPlay.Drop();
        }
        else WalkTo(passage?.OwnerNPC!.npcPos ?? place, passage: passage);
    }

    /// <summary>Tells those who were touched who of them is meant: an NPC before players, players one after the other.</summary>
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

    /// <summary>Forgets who was touched. Players who were waiting for an NPC's answer catch clicks again.</summary>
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
        // Whoever is led, or takes a passage, does not only dodge.
        if (led || passage is not null) AutoPlay.Leave();
        ShortcutManager.Instance.ChangeFightAutoState(false, false);
        AutoPlay.WalkFromRest(place);
        // Whoever flees by keys and misses an enemy with his click does not want to go there.
        if (led || passage is not null || PickUpDrop.IsAt(place)) IgnoreHeldKeys();
        // He has other plans than his task, unless the fight goes on in a moment.
        if (Global.SemiFightState == 0) TaskManager.Instance.followTask = null;
        GiveUpFight();
        TaskManager.AfterSkill(this, () =>
        {
            player_ai.m_kPursueState?.ResetData();
            if (led) AutoPlay.Lead(place);
            else player_ai.SendStateMessage(CS_PURSUE, place);
            // Whoever is held does not take it either.
            if (passage is { Exists: true } && player_ai.GetCharacterState() == CS_PURSUE) passage.TakeIfInside(this);
        });
    }

    /// <summary>He goes to somebody or something. An automatic fight that went on would lead him back.</summary>
    public void LeaveFight()
    {
        // Such as by a row of his tasks. If the game sends him there, the keys come first.
        if (Input.Down(Key.Pointer) || Input.Up(Key.Pointer)) IgnoreHeldKeys();
        AutoPlay.Leave();
        GiveUpFight();
    }

    /// <summary>He and his companions let go of their enemies.</summary>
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

    /// <summary>A mount stands for its rider.</summary>
    static CharacterPlayerOther? OtherAt(Node touched) =>
        touched.GetOrNull<CharacterPlayerOther>() ?? touched.GetOrNull<Mount>()?.owner as CharacterPlayerOther;

    static bool AnswersItself(Node touched) => touched.GetOrNull<NPCAction>() is not null
        || touched.GetOrNull<CollectionAction>() is not null
        || OtherAt(touched) is not null
        || touched.GetOrNull<Character>() is CharacterMonster or CharacterPetNew or CharacterFenShen;

    /// <summary>His pet, his clone and the monsters that he has slain often hide a passage, and want nothing of him.</summary>
    bool OnlyHides(Node touched) => touched.GetOrNull<Character>() is { } one
        && (one == m_kPet || one == m_kFenShen || one is CharacterMonster && Areas.IsDead(one));

    /// <summary>One of the other players under the last touch; null beyond the last.</summary>
    public CharacterPlayerOther? Touched(int index) => playerOthes.ElementAtOrDefault(index);
}
