using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

// Touches of the world. Whoever is touched answers himself; a touch of the ground leads the player there.
partial class CharacterPlayer
{
    const float Near = 0.2f, MarkSeconds = 0.8f, GroundReach = 50;

    readonly List<Hit> hitObjects = [];
    readonly List<NPCAction> npcs = [];
    readonly List<CharacterPlayerOther> playerOthes = [];
    readonly Queue<(Pool Pool, Node Mark)> xun_lu_Queue = [];

    /// <summary>The NPC who was touched together with players: he answers first.</summary>
    public NPCAction? npc;
    /// <summary>Only scripts set this: touches of the ground do nothing then.</summary>
    public bool isInJoystickArea;

    public override void UpdateInput()
    {
        if (!Input.Down(Key.Pointer)) return;
        UpdateMouseInput();
        if (!Global.isUIBeTouched() && !NPCAction.sClickNPC) return;
        Global.move_lock = true;
        NPCAction.sClickNPC = false;
    }

    /// <summary>Walks to a point of the map, as if the player had touched it.</summary>
    public void LetMeMoveThePos(Vector3 place)
    {
        if (player_ai.GetCharacterState() == CS_MARRY || FollowsTeam()) return;
        WalkTo(place);
    }

    /// <summary>Players who were touched catch no clicks until the NPC beside them has answered.</summary>
    public void CancelCollider() => Touchable(false);
    public void GetCollider() => Touchable(true);

    public void GetNpcColl()
    {
        foreach (var touched in npcs) touched.Enabled = true;
    }

    void UpdateMouseInput()
    {
        if (!Global.cameraMain.Exists || !Global.camera.Exists || player_ai.GetCharacterState() == CS_MARRY
            || !OnHookSettingManager.Instance.PathOption || Global.isUIBeTouched() || isInJoystickArea) return;
        Physics.CastAll(Global.camera.RayAt(Input.Pointer), hitObjects, length: float.MaxValue);
        SortTouched();
        foreach (var hit in hitObjects)
            if (AnswersItself(hit.Area.Node)) return;
        var ray = Global.cameraMain.RayAt(Input.Pointer);
        if (!Physics.Cast(ray, out _, Layers.Mask("BGRenderTex"), GroundReach)) return;
        var place = ray.From with { Y = 0 };
        if (Vector3.Distance(Global.Convert3DCamera(place, 0), Position) < Near) return;
        Mark(place);
        if (!FollowsTeam() && !HasBuff(BUFF_TYPE.BT_BINGDONG)) WalkTo(place);
    }

    /// <summary>Tells those who were touched who of them is meant: an NPC before players, players one after the other.</summary>
    void SortTouched()
    {
        npcs.Clear();
        playerOthes.Clear();
        foreach (var hit in hitObjects)
            if (hit.Area.Node.GetOrNull<CharacterPlayerOther>() is { } other) playerOthes.Add(other);
            else if (hit.Area.Node.GetOrNull<NPCAction>() is { } touched) npcs.Add(touched);
        if (playerOthes.Count == 0) Global.isShow = Global.npccharindex = -1;
        else if (npcs.Count > 0)
        {
            npc = npcs[0];
            (Global.isShow, Global.npccharindex, Global.isUpdate) = (1, -1, false);
            CancelCollider();
        }
        else
        {
            Global.isShow = 0;
            if (Global.npccharindex < 0 || Global.npccharindex >= playerOthes.Count) Global.npccharindex = 0;
        }
    }

    void WalkTo(Vector3 place)
    {
        ShortcutManager.Instance.ChangeFightAutoState(false, false);
        player_ai.m_kPursueState?.ResetData();
        player_ai.SendStateMessage(CS_PURSUE, place);
        NeedAttackPersist = moveUseSkill = moveAttack = false;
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

    void DestroyXunlu()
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
            if (player.Exists && player.Node.GetOrNull<HitArea>() is { } area) area.Enabled = on;
    }

    static bool AnswersItself(Node touched) => touched.GetOrNull<NPCAction>() is not null
        || touched.GetOrNull<Character>() is CharacterMonster or CharacterPlayerOther or CharacterPetNew or CharacterFenShen;
}
