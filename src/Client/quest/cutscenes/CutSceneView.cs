namespace Qinglan;

/// <summary>The component at the root of a cut-scene. It prepares the screen, plays the sequence and does what follows the cut-scene.</summary>
sealed class CutSceneView : HelperView
{
    const float EndsEarly = 0.2f;

    /// <summary>Whether this is the story that is played for a new role.</summary>
    public bool Prologue;

    [Child("action/Roles")] FigureStand? hero = null;
    CutSequence _cutScene = null!;

    static CutSceneManager Manager => CutSceneManager.Instance;

    public override ViewMediator Register() => new CutSceneMediactor(this);

    public override void Wake() => _cutScene = Node.Get<CutSequence>();

    public override void Start()
    {
        if (Prologue) _cutScene.Play();
        else OpenCutScene();
    }

    public override void Update()
    {
        bool skipped = Input.Down(Key.Escape);
        if (skipped) Input.Take(Key.Escape);
        if (skipped || (int)_cutScene.Duration <= _cutScene.RunningTime + EndsEarly) SkipCutScene();
    }

    public void OpenCutScene()
    {
        if (Manager.curCutSceneVo is not { } scene) return;
        Manager.HideUI();
        if (scene.triggleType == eCutSceneTriggerType.task) Manager._bCutScene = true;
        hero?.ShowPlayer();
        // Each career has its own voice, so the sound tracks of the other careers are switched off.
        for (int career = 1; scene.bSound && career <= 3; career++)
            if (career != (int)CharacterPlayer.character_property.getCareer())
                Node.FindOrNull($"Director Group/Audio Track {career}")?.Active = false;
        _cutScene.Play();
    }

    public void SkipCutScene()
    {
        Node.Destroy();
        var kind = Manager.curCutSceneVo?.triggleType;
        Manager.curCutSceneVo = null;
        if (Prologue) Manager.stopCutScence();
        else if (kind == eCutSceneTriggerType.scene)
        {
            Manager.ShowUI();
            LuaAction.sendAction(LuaAction.ACTION_JUQING_CRATE_MONSTER, 0, 0);
        }
        else if (kind == eCutSceneTriggerType.task)
        {
            MessageManager.Instance.sendMessageChangeScene(SceneManager.Instance.lastMapID, true, true);
            AutoPlay.End();
        }
    }
}

sealed class CutSceneMediactor(CutSceneView view) : ViewMediator<CutSceneView>(view, MediatorName.CUTSCENE_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MsgConstant.MSG_CUTSCENE_OPEN] = _ => View.OpenCutScene(),
        [MsgConstant.MSG_SKIP_CUTSCENE] = _ => View.SkipCutScene(),
    };
}

sealed class BtnCutSceneMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new() { ["btnSkipCreateRole"] = () => Gate.Send(MsgConstant.MSG_SKIP_CUTSCENE) };
}
