namespace Qinglan;

/// <summary>Everything that exists only for one visit to a map: the map's battle layout, and what the server adds in a level that it
/// controls.</summary>
sealed class LevelStage : Component
{
    public const string Barrier = "Effect/Prefab/Scene/barrier";
    const string Rising = "Effect/Prefab/Scene/monster_rises", ChestModel = "Model/UImodel/box/prefab/jibixiangzi";
    const float RiseSeconds = 1.5f, SlowRealSeconds = 1.4f, ChestWaits = 1.2f, ChestStaysOpen = 2.5f, BetweenWalks = 1;

    static LevelStage? current;

    readonly Dictionary<uint, List<EffectDoor>> barriersOfRoom = [];
    /// <summary>The point of the map to which the arrow leads.</summary>
    Vector3? goal;

    public static LevelStage Current => current.Exists ? current : current = new Node(nameof(LevelStage)).Add<LevelStage>();

    /// <summary>Creates the battle layout of the map that the player has entered. The game's own maps have none.</summary>
    public static void SetUp(MapDataItem map)
    {
        if (map.battlePref.Length == 0) return;
        if (BundleMemManager.Instance.getTemplateByName(map.battlePref)?.Create(Current.Node) is { } layout) layout.Name = map.battlePref;
    }

    /// <summary>Removes everything that belongs to the visit. Called when the player leaves the map or is moved within it.</summary>
    public static void Clear()
    {
        current?.Node.Destroy();
        current = null;
        BindProperty.OfPlayer?.RemoveIndicator();
        CameraFollow.sCameraFollow?.EndShows();
    }

    public override void Wake() => Every(BetweenWalks, BetweenWalks, WalkOn);

    public void Show(NotifyClientLuaMsg m)
    {
        var place = PathGrid.Center((int)m.param3, (int)m.param4);
        var onStage = MapCameras.Figure(place, 0);
        switch ((LevelCue)m.param2)
        {
            case LevelCue.Lead:
                goal = place;
                BindProperty.OfPlayer?.GenerateIndicator(onStage, CharacterPlayer.sPlayerMe!.Node.WorldPosition);
                break;
            case LevelCue.EndLead:
                goal = null;
                BindProperty.OfPlayer?.RemoveIndicator();
                break;
            case LevelCue.Bar: Bar(m.param5, m.Numbers()); break;
            case LevelCue.Open: Open(m.param5); break;
            case LevelCue.Rise: EffectManager.Instance.createFX(Rising, onStage, Quaternion.Identity, RiseSeconds); break;
            case LevelCue.LastBlow: Run(ShowLastBlow(onStage)); break;
            case LevelCue.Chest: PutChest(onStage, (int)m.param5); break;
        }
    }

    void Bar(uint room, int[] cells)
    {
        if (barriersOfRoom.ContainsKey(room) || BundleMemManager.Instance.getTemplateByName(Barrier) is not { } template) return;
        barriersOfRoom[room] = [.. cells.Chunk(2)
            .SelectMany(cell => template.Create(Node, MapCameras.Figure(PathGrid.Center(cell[0], cell[1]), 0)).All<EffectDoor>())];
    }

    void Open(uint room)
    {
        if (!barriersOfRoom.Remove(room, out var pieces)) return;
        pieces.ForEach(piece => piece.openDoor());
        AudioManager.Instance.PlayUIAudio(UIMusicEffect_Type.UIMusicType_OpenDoor, false);
    }

    static IEnumerator ShowLastBlow(Vector3 place)
    {
        EffectManager.Instance.BeginCloseUpEffect(place);
        yield return Wait.RealSeconds(SlowRealSeconds);
        EffectManager.Instance.EndCloseUpEffect();
    }

    void PutChest(Vector3 place, int id)
    {
        if (BundleMemManager.Instance.getTemplateByName(ChestModel)?.Create(Node, place) is not { } chest) return;
        chest.LocalAngles = new(0, 170, 0);
        FootShade.Add(chest);
        var box = chest.Add<Box>(box => (box.id, box.is_complete, box.trigger_time) = (id, true, ChestStaysOpen));
        box.After(ChestWaits, () =>
        {
            AudioManager.Instance.PlayUIAudio(UIMusicEffect_Type.UIMusicType_OpenBox, false);
            box.onTrigger();
        });
    }

    /// <summary>In the automatic fight, the player follows the arrow when he has nothing else to do.</summary>
    void WalkOn()
    {
        if (goal is not { } place || !Global.AutoFight) return;
        if (CharacterPlayer.sPlayerMe is not { Exists: true } me || !CharacterAI.IsInState(me, CharacterAI.CHARACTER_STATE.CS_IDLE)) return;
        // There may be a drop for the player that was too far away until he came here, so he looks for drops first.
        OnHookSettingManager.Instance.PickEvent();
        if (OnHookSettingManager.Instance.PickAIPath) return;
        me.GetAI().m_kPursueState?.PursurNPC = null;
        me.GetAI().SendStateMessage(CharacterAI.CHARACTER_STATE.CS_PURSUE, place);
    }
}
