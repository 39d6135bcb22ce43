namespace Qinglan;

/// <summary>For scripts: tells how a level has ended, and takes the player home some seconds later.</summary>
sealed class ReturnToCity : Component
{
    public enum RETURN_TYPE { WIN_BATTLE, LOSE_BATTLE, PASS_DEVIL, LOSE_DEVIL, TIME_OUT }

    const string Template = "UI/Prefab/Effect/FloatMsg/return_to_city";
    const int Seconds = 5;
    const float FadeSeconds = 0.5f, GreyEvery = 0.1f, GreyStep = 0.05f;

    static ReturnToCity? _instance;

    [Child("dieMsg")] public Label _dieMsg = null!;
    [Child("floatMsg")] public Label _floatMsg = null!;
    RETURN_TYPE _returnType;

    /// <summary>The one display of this kind, made when it is first needed on a map. Null while there are no windows at all.</summary>
    public static ReturnToCity? Instance => _instance.Exists ? _instance : FightOverlay.Make(Template)?.Get<ReturnToCity>();

    /// <summary>How the level has ended, as a <see cref="RETURN_TYPE"/>. Setting it begins the countdown.</summary>
    public int ReturnType
    {
        get => (int)_returnType;
        set
        {
            _returnType = (RETURN_TYPE)value;
            if (ResultKey is { } key) _dieMsg.Text = LanguageManager.GetText(key);
            Tween.Fade(_dieMsg.Node, FadeSeconds, 0, 1);
            Tween.Fade(_floatMsg.Node, FadeSeconds, 0, 1);
            Run(CountDown());
        }
    }

    string? ResultKey => _returnType switch
    {
        RETURN_TYPE.WIN_BATTLE or RETURN_TYPE.PASS_DEVIL => "pass_success",
        RETURN_TYPE.LOSE_BATTLE or RETURN_TYPE.LOSE_DEVIL => "pass_fialure",
        RETURN_TYPE.TIME_OUT => "pass_timeout",
        _ => null,
    };

    public override void Wake()
    {
        _instance = this;
        _dieMsg.Alpha = _floatMsg.Alpha = 0;
        Scenes.Loaded += Leave;
    }

    public override void OnDestroy()
    {
        Scenes.Loaded -= Leave;
        Saturate(1);
    }

    /// <param name="isAdd">True drains the colours from the world; false does nothing.</param>
    public void controlCamera(bool isAdd)
    {
        if (isAdd) Run(TurnGrey());
    }

    IEnumerator CountDown()
    {
        string before = LanguageManager.GetText("return_to_city_prefix") + LanguageManager.GetText("consume_color");
        for (int left = Seconds; ; left--)
        {
            _floatMsg.Text = $"{before}{left}[-]{LanguageManager.GetText("return_to_city_suffix")}";
            if (left < 1) break;
            yield return Wait.Seconds(1);
        }
        UIManager.Instance.showWaitting();
        MessageManager.Instance.sendMessageReturnCity(true);
        StopRoutines();
    }

    static IEnumerator TurnGrey()
    {
        for (float colour = 1; colour > 0;)
        {
            Saturate(colour = MathF.Max(colour - GreyStep, 0));
            yield return Wait.Seconds(GreyEvery);
        }
    }

    /// <summary>Sets the strength of the colours. The camera of the figures draws after that of the ground, so setting it changes both.</summary>
    static void Saturate(float colour) => Global.camera?.Saturation = colour;

    void Leave(string scene) => Node.Destroy();
}
