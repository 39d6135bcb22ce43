/*
 * Connects the wing window's buttons and the client's wing notifications to the view and to
 * WingManager. WingButtons turns the evolution buttons and the arrows into notifications through
 * Gate, and WingMediator's handler table answers them. Whether evolution runs by itself is kept in
 * _autoEvolution, while the previewed place is kept in WingManager.previewLadder, which the view
 * reads too.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class WingMediator(WingView view) : ViewMediator<WingView>(view, MediatorName.WING_MEDIATOR)
{
    /// <summary>
    /// True from the start of the view's routine until StopAutomatic. It lets one button both start
    /// and stop, and it blocks single attempts meanwhile.
    /// </summary>
    bool _autoEvolution;

    static WingManager Wings => WingManager.Instance;

    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_CLOSE_UI] = _ => UIManager.Instance.closeAllUI(false, false),
        [MSG_WING_INIT] = With<bool>(View.showView),
        [MSG_WING_EVOLUTION] = _ => EvolveOnce(),
        [MSG_WING_AUTO_EVOLUTION] = _ => SwitchAutomatic(),
        [MSG_SHOW_EVOLUTION] = _ => View.showView(false),
        [MSG_WING_UPDATE_LUCK] = With<List<object>>(luck => View.updateLuckPoint((uint)luck[0], (uint)luck[1], (string)luck[2])),
        [MSG_WING_UPDATE_MODEL_LADDER] = _ => previewWing(Wings.previewLadder),
        [MSG_WING_SHOW_EFFECT] = With<List<string>>(words => WingView.showEffect(words[0], words[1])),
        [MSG_WING_NOT_ENOUGH_MSG] = With<string>(ViewHelper.DisplayMessageLanguage),
        [MSG_WING_STOP_AUTO] = evolved => StopAutomatic(evolved is true),
        [MSG_WING_DRAG_NEXT] = _ => Step(1),
        [MSG_WING_DRAG_PREV] = _ => Step(-1),
        [MSG_WING_SHOW_RETURN] = _ => previewWing(Wings.CurrentModelIndex),
        [MSG_WING_SHOW_SUCCESS] = _ => View.SuccessPlayAnim(),
        [MSG_WING_UPDATE_SELECT] = _ => View.updateChangeBtnState(),
        [MSG_WING_UPDATE_LIMITELEVEL] = With<int>(View.updateLimiteLevel),
        [MSG_WING_DRAG_NORMAL] = _ => previewWing(1),
    };

    /// <summary>
    /// A place without a model changes nothing, so a step beyond either end is ignored.
    /// previewLadder has to be set before hiddenArrow, which reads it: at place 1 the up arrow is
    /// hidden, and the down arrow shows only if place 2 has a model.
    /// </summary>
    void previewWing(int place)
    {
        if (Wings.ModelAt(place) is not { } model) return;
        Wings.previewLadder = place;
        View.updateLadder(model);
        View.hiddenArrow(Wings.ModelAt(place + 1) is null);
    }

    void Step(int by)
    {
        // Steps are dropped while the previous model is still loading.
        if (View.HaveShowWing) previewWing(Wings.previewLadder + by);
    }

    void EvolveOnce()
    {
        if (_autoEvolution)
        {
            ViewHelper.DisplayMessageLanguage("wing_auto_evolution_msg");
            return;
        }
        Wings.checkLimit();
        Wings.beginEvolute(false);
    }

    void SwitchAutomatic()
    {
        if (_autoEvolution)
        {
            Gate.Send(MSG_WING_STOP_AUTO);
            return;
        }
        // The limit is checked first, and a failed check means that the view's routine is not
        // started at all.
        _autoEvolution = Wings.checkLimit() && View.autoCultureEvo();
    }

    /// <summary>
    /// Anything but a true argument counts as not evolved, so a stop by the player's click also
    /// plays the failure sound.
    /// </summary>
    void StopAutomatic(bool evolved)
    {
        View.StopRoutines();
        _autoEvolution = false;
        View.changeBtn(false);
        // A success gets no sound here, as WingManager plays one for it.
        if (!evolved) AudioManager.Instance.PlayUIAudio(UIMusicEffect_Type.UIMusicType_Strength_Failed);
    }
}

sealed class WingButtons : Buttons
{
    const float ArrowRest = 0.3f;

    bool resting;

    protected override Dictionary<string, Action> Clicks => new()
    {
        ["wing"] = FunctionWindows.OpenWings,
        ["closeWing"] = Close,
        ["btnEvolution"] = () => Gate.Send(MSG_WING_EVOLUTION),
        ["btnAuto"] = () => Gate.Send(MSG_WING_AUTO_EVOLUTION),
        ["change"] = WingManager.Instance.sendUnLockWing,
        ["upArrow"] = () => Step(MSG_WING_DRAG_PREV),
        ["downArrow"] = () => Step(MSG_WING_DRAG_NEXT),
        ["btnRet"] = () => Gate.Send(MSG_WING_SHOW_RETURN),
    };

    /// <summary>
    /// Lets the arrows work in a reopened window even if the delayed reset never ran.
    /// </summary>
    public override void OnEnable() => resting = false;

    static void Close()
    {
        UIManager.lastClickName = "Role";
        Gate.Send(MSG_CLOSE_UI);
        SkillTalentManager.Instance.ClearEffect();
    }

    void Step(int notification)
    {
        // Only an accepted click starts the pause: after a click at 0 s, one at 0.2 s is dropped
        // and does not prolong the wait.
        if (resting) return;
        resting = true;
        After(ArrowRest, () => resting = false);
        Gate.Send(notification);
    }
}
