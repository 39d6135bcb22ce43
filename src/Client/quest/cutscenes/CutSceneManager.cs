namespace Qinglan;

/// <summary>Starts the cut-scenes of maps and the story before a new role, and brings back what they hide.</summary>
sealed class CutSceneManager : Singleton<CutSceneManager>
{
    const string Templates = "UI/Prefab/CutScene/";
    const float Delay = 0.5f;

    /// <summary>The cut-scene of a map that is loading or playing.</summary>
    public CutSceneVo? curCutSceneVo;
    /// <summary>Whether the interface stays hidden until the next change of map begins.</summary>
    public bool _bCutScene;

    Node? playing;

    public bool IsPlaying => playing.Exists;

    /// <summary>Called when the player has been moved without a loading screen. Plays the cut-scene that his main task has for this map.</summary>
    public void BeginIn(int map)
    {
        if (TaskManager.Instance.MainTask is not { cutSceneId: > 0 } task
            || ConfigDataManager.GetInstance().getCutScene().getCutSceneVoByID(task.cutSceneId) is not { } scene || scene.mapid != map) return;
        curCutSceneVo = scene;
        CreateCutScene(scene, made => MainLogic.sMainLogic!.After(Delay, () => made.Active = true));
    }

    /// <summary>Called as soon as the loading screen appears, or when the player has been moved without one. Shows the interface again if it was
    /// hidden until then, and drops a cut-scene that is still loading.</summary>
    public void EndReturn()
    {
        if (_bCutScene) ShowUI();
        _bCutScene = false;
        if (!IsPlaying) curCutSceneVo = null;
    }

    /// <param name="created">Gets the cut-scene, which is still inactive.</param>
    public void CreateCutScene(CutSceneVo scene, Action<Node> created) =>
        BundleMemManager.Instance.loadTemplate(Templates + scene.cutScenePrefebName, template =>
        {
            // While the cut-scene was loading, the player may have left the world or been led on.
            if (curCutSceneVo == scene && createCutScene(template) is { } made) created(made);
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
        // Removes the effect that covers a change of map. Otherwise it would be hidden too, and go on after the cut-scene.
        UIManager.Instance.getRootTrans()?.Search("effect_ui_juqingFB(Clone)")?.Destroy();
        CameraFollow.sCameraFollow?.Node.GetOrNull<Sound>()?.Stop();
        CharacterPlayer.sPlayerMe?.DestoryAllSkillEffect();
        ShowGame(false);
    }

    public void ShowUI() => ShowGame(true);

    /// <summary>Plays the story for a new role in front of the login's scene. That scene stays loaded, so that the connection is kept alive, and so
    /// that the player finds his choices again if the server refuses the role.</summary>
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

    /// <summary>Called when the story for a new role has ended: asks the server for the role. The player's choices stay hidden unless the server
    /// refuses, as he would take them for a sign that it has failed.</summary>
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
