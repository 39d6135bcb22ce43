namespace Qinglan;

/// <summary>Starts the cut-scenes of maps and the story before a new role, and brings back what they hide.</summary>
sealed class CutSceneManager : Singleton<CutSceneManager>
{
    const string Templates = "UI/Prefab/CutScene/";
    const float Delay = 0.5f;

    /// <summary>The cut-scene of a map that is loading or playing.</summary>
    public CutSceneVo? curCutSceneVo;
    /// <summary>The interface comes back when the next map is entered.</summary>
    public bool _bCutScene;

    Node? playing;

    public bool IsPlaying => playing.Exists;

    /// <summary>The player has entered a map of the same scene: what the main task has ready for it plays.</summary>
    public void BeginIn(int map)
    {
        if (TaskManager.Instance.MainTask is not { cutSceneId: > 0 } task
            || ConfigDataManager.GetInstance().getCutScene().getCutSceneVoByID(task.cutSceneId) is not { } scene || scene.mapid != map) return;
        curCutSceneVo = scene;
        CreateCutScene(scene, made => MainLogic.sMainLogic!.After(Delay, () => made.Active = true));
    }

    /// <summary>The player has entered a map, by whichever way.</summary>
    public void EndReturn()
    {
        if (_bCutScene) ShowUI();
        _bCutScene = false;
    }

    /// <param name="created">Gets it inactive.</param>
    public void CreateCutScene(CutSceneVo scene, Action<Node> created) =>
        BundleMemManager.Instance.loadTemplate(Templates + scene.cutScenePrefebName, template =>
        {
            if (createCutScene(template) is { } made) created(made);
        });

    public Node? createCutScene(Template? template)
    {
        playing?.Destroy();
        if ((playing = template?.Create()) is null) return null;
        (playing.Active, playing.Persistent) = (false, true);
        playing.SetLayer(Layers.Of("Loading"));
        return playing;
    }

    public void HideUI()
    {
        UIManager.Instance.closeAllUI(false, false, endsLine: true);
        // The whirl that covers the change of map would stand still, and go on afterwards.
        UIManager.Instance.getRootTrans()?.Search("effect_ui_juqingFB(Clone)")?.Destroy();
        CameraFollow.sCameraFollow?.Node.GetOrNull<Sound>()?.Stop();
        CharacterPlayer.sPlayerMe?.DestoryAllSkillEffect();
        ShowGame(false);
    }

    public void ShowUI() => ShowGame(true);

    /// <summary>
    /// The story of a new role covers the login's scene, which stays: so the connection is kept alive, and a player whose
    /// role is refused after all still has his choices.
    /// </summary>
    public void loadCutScene()
    {
        if (IsPlaying) return;
        if (createCutScene(BundleMemManager.Instance.getTemplateByName(Templates + Constant.CUTSCENCE_CREATE_ROLE)) is not { } story)
        {
            stopCutScence();
            return;
        }
        story.Active = true;
        UIManager.Instance.getUIFromMemory(CreateRoleView.Window)?.Active = false;
    }

    /// <summary>
    /// The story is over: the role is asked for. The choices stay hidden, since they would read as if it had failed, unless the
    /// role is refused.
    /// </summary>
    public void stopCutScence() => CreateRoleManager.Instance.EnterGame();

    public override void clearData()
    {
        playing?.Destroy();
        if (curCutSceneVo is not null || _bCutScene) ShowUI();
        curCutSceneVo = null;
        _bCutScene = false;
    }

    static void ShowGame(bool shown)
    {
        UIManager.Instance.getUIFromMemory("ui_root")?.Active = shown;
        VirtualJoyStickProperty.ShowJoyTouch(shown);
        CharacterPlayer.sPlayerMe?.Active = shown;
        CharacterPlayer.sPlayerMe?.m_kPet?.Active = shown;
        CameraFollow.sCameraFollow?.Enabled = shown;
    }
}
