namespace Qinglan;

/// <summary>Plays a scenario step by step: on a tap, or when the step's time is over. Closing the window skips the rest.</summary>
sealed class BtnClickScenario : Component
{
    const string PlayersName = "%p";

    Node _blackScreen = null!, _dialog = null!;
    FigureStand stand = null!;
    Scenario? _scenario;
    float _calTime, _delayTime = 2;
    /// <summary>The NPC whose figure is shown: 0 for the player, null for none.</summary>
    uint? speaker;

    public Scenario Scenario
    {
        set
        {
            _scenario = value;
            OnClick();
        }
    }

    public override void Wake()
    {
        (_blackScreen, _dialog) = (Node.Parent!.Find("blackScreen"), Node.Parent.Find("scenario"));
        stand = _dialog.Get<FigureStand>("left/model");
        _blackScreen.Active = _dialog.Active = false;
    }

    public override void Update()
    {
        _calTime += Time.Delta;
        if (_delayTime <= _calTime) OnClick();
    }

    public override void OnClick()
    {
        _calTime = 0;
        if (_scenario is null) return;
        if (!_scenario.playScenarioOver())
        {
            setDiaLog(_scenario.getSubScenario()!);
            return;
        }
        End();
        UIManager.Instance.closeAllUI(false, false);
    }

    public override void OnDisable()
    {
        if (_scenario is not null && Global.m_bInGame) End();
    }

    public void setDiaLog(SubScenario step)
    {
        _delayTime = step.delaySecond;
        bool alone = step.display == eDisplayType.blackSceen;
        (_blackScreen.Active, _dialog.Active) = (alone, !alone);
        (alone ? _blackScreen : _dialog).Get<Label>("dialog").Text = step.content.Replace(PlayersName, CharacterPlayer.character_property.nick_name);
        if (!alone && step.iconID != speaker) showModel(step.iconID);
        Input.ShowsNewPage();
    }

    /// <param name="npcID">The NPC who speaks, or 0 for the player. If the NPC is unknown, the figure of the last speaker stays.</param>
    public void showModel(uint npcID)
    {
        var npc = NPCManager.Instance.getNPCByID(npcID);
        if (npc is null && npcID != 0) return;
        speaker = npcID;
        _dialog.Get<Label>("left/nameLbl").Text = npc?.npcName ?? CharacterPlayer.character_property.nick_name;
        if (npc is null) stand.ShowPlayer();
        else stand.ShowModel(npc.npcModel, npc.ClipFolder);
    }

    void End()
    {
        _scenario!.hadPlay = true;
        _scenario = null;
        ScenarioManager.Instance.OnScenarioOver();
    }
}
