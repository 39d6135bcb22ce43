namespace Qinglan;

/// <summary>The treasure chest of a level. It opens, a gift flies to the player, and then the server is asked for what was in the chest.</summary>
sealed class Box : LevelEventHandler
{
    const string Gift = "Effect/Prefab/UI/UI_guanka_wupin2", GiftArrives = "Effect/Prefab/UI/UI_guanka_wupin1";
    const float GiftWaits = 1, GiftSeconds = 1.5f, EffectSeconds = 5, FallHeight = 3, FallSeconds = 0.45f;

    public bool is_open, drop_from_sky, auto_open;
    /// <summary>True for the last box of its level.</summary>
    public bool is_complete;
    public int id;
    /// <summary>Seconds from the opening of the box to the request to the server.</summary>
    public float trigger_time = 5;
    public LevelEventHandler? handler;

    bool handlerFired;

    public override void Start()
    {
        if (auto_open) onTrigger();
    }

    public override void onTrigger()
    {
        if (!Enabled || is_open) return;
        if (!is_complete)
        {
            openBox();
            return;
        }
        ScenarioManager.Instance.showScenario(TaskManager.Instance.MainTask, openBox, eTriggerType.finishGate);
        ScenarioManager.Instance.passGateSuccess = true;
    }

    public void openBox()
    {
        if (drop_from_sky && CharacterPlayer.sPlayerMe is { Exists: true } me)
        {
            var place = me.Node.WorldPosition + DropOffset(Dice.Shared);
            Node.WorldPosition = place;
            Tween.Move(Node, FallSeconds, Node.LocalPosition + Vector3.UnitY * FallHeight, Node.LocalPosition, Ease.BounceOut);
        }
        // The chests of the windows are also used here, and their only clip is named "open".
        if (Node.GetOrNull<ClipPlayer>() is { } clips) clips.Play(clips[ClipName] is null ? "open" : ClipName);
        is_open = true;
        BundleMemManager.Instance.loadTemplate(Gift, SendGift);
    }

    public override void Update()
    {
        if (!is_open) return;
        if (trigger_time > 0)
        {
            trigger_time -= Time.Delta;
            return;
        }
        FireHandler();
        if (Global.inTowerMap()) LuaAction.sendAction(LuaAction.ACTION_GET_DemonTa, 0, 0);
        else MainLogic.sMainLogic?.checkJiesuan(id, is_complete ? (byte)1 : (byte)0);
        Node.Destroy();
    }

    /// <summary>Shows an effect at the box, with a sound. Only scripts use this.</summary>
    public void showEffect(Template? eff)
    {
        if (!eff.Exists) return;
        AudioManager.Instance.PlayUIAudio(UIMusicEffect_Type.UIMusicType_OpenBox, false);
        var shown = eff.Create(at: Node.WorldPosition);
        shown.WorldRotation = Node.WorldRotation;
        shown.DestroyLater(EffectSeconds);
    }

    /// <summary>A random place for the box: within one unit of the player on both axes, but never within half a unit on both.</summary>
    public static Vector3 DropOffset(Random dice)
    {
        float x = dice.NextSingle() * 2 - 1, z = dice.NextSingle() * 2 - 1;
        return new(x, 0, MathF.Abs(x) < 0.5f ? MathF.CopySign(0.5f, z) + z / 2 : z);
    }

    string ClipName => drop_from_sky ? "dropbox" : "openbox";

    void SendGift(Template? template)
    {
        if (template is null || !this.Exists) return;
        var gift = template.Create(at: Node.WorldPosition - Vector3.UnitY * 0.5f);
        gift.Add<FlyEffect>(fly => (fly.target, fly.delta, fly.blast_res) = (CharacterPlayer.sPlayerMe?.Node, GiftWaits, GiftArrives));
        gift.DestroyLater(GiftSeconds);
        if (handler is { Exists: true, Enabled: true }) FireHandler();
    }

    /// <summary>Sets off the box's handler, but only once, as a door would close again the second time.</summary>
    void FireHandler()
    {
        if (handlerFired || !handler.Exists) return;
        handlerFired = true;
        handler.onTrigger();
    }
}

/// <summary>Prepares a level when the player has entered it.</summary>
sealed class BornPoint : Component
{
    public override void Start()
    {
        BattleAutomation.GetInstance().InitSceneMonsterAreaInfo();
        Global.fightLastMoney = (int)(CharacterPlayer.character_asset?.gold ?? 0);
        if (!Global.InMapType(MapCate.Arena) || CharacterPlayer.sPlayerMe is not { Exists: true } me) return;
        Global.AutoFight = true;
        me.setFaceDir(Vector3.Transform(me.Node.Forward, CameraFollow.Turn(0, -90)));
    }
}
