namespace Qinglan;

/// <summary>A box that is checked or not. It stands alone, or in a group of which one box is checked. Derived classes define its look.</summary>
abstract class CheckBox<T> : Component where T : CheckBox<T>
{
    const float FadeSeconds = 0.15f;

    /// <summary>The box that is just reporting its change; null at all other times.</summary>
    public static T? current;

    public Image? checkSprite;
    /// <summary>The animation that plays forward when the box is checked, and backward when it is not.</summary>
    public Tween? checkAnimation;
    /// <summary>Whether the mark appears at once instead of fading in.</summary>
    public bool instantTween;
    public bool startsChecked = true;

    /// <summary>The root of the group. Of the boxes below it that have this root, only one is checked.</summary>
    public Node? radioButtonRoot;
    public bool optionCanBeNone;
    /// <summary>Whether the parent of the box is the root of its group.</summary>
    public bool option;

    /// <summary>The node that gets a message at each change. If none is set, the box itself gets it.</summary>
    public Node? eventReceiver;
    public string functionName = "OnActivate";
    public Action<bool>? onStateChange;

    bool mChecked = true, mStarted;

    public bool isChecked
    {
        get => mChecked;
        set
        {
            if (value || !mStarted || !radioButtonRoot.Exists || optionCanBeNone) Set(value);
        }
    }

    public override void Wake()
    {
        checkSprite?.Alpha = startsChecked ? 1 : 0;
        if (option && !radioButtonRoot.Exists) radioButtonRoot = Node.Parent;
        option = false;
    }

    public override void Start()
    {
        eventReceiver ??= Node;
        mStarted = true;
        mChecked = !startsChecked;
        Set(startsChecked);
    }

    public override void OnClick() => isChecked = Input.Switched(isChecked);

    protected abstract void Show(bool state);

    void Set(bool state)
    {
        if (!mStarted)
        {
            mChecked = startsChecked = state;
            checkSprite?.Alpha = state ? 1 : 0;
            return;
        }
        if (state == mChecked) return;
        if (state && radioButtonRoot.Exists)
            foreach (var other in radioButtonRoot.All<T>(inactive: true))
                if (other != this && other.radioButtonRoot == radioButtonRoot) other.Set(false);
        mChecked = state;
        Show(state);
        Mark(state ? 1 : 0);
        Tell(state);
        checkAnimation?.Play(state);
    }

    void Mark(float alpha)
    {
        if (!checkSprite.Exists) return;
        if (instantTween) checkSprite.Alpha = alpha;
        else Tween.Fade(checkSprite.Node, FadeSeconds, checkSprite.Alpha, alpha);
    }

    void Tell(bool state)
    {
        current = (T)this;
        try
        {
            onStateChange?.Invoke(state);
            if (eventReceiver.Exists && functionName.Length > 0) eventReceiver.Send(functionName, state);
        }
        finally
        {
            current = null;
        }
    }
}

/// <summary>A check box whose caption changes with it.</summary>
sealed class UICheckBoxColor : CheckBox<UICheckBoxColor>
{
    public Label? checkLabel;
    public string SelectText = "", NormalText = "";
    public TextEffect SelectType, NormalType;
    public Color SelectColor, NormalColor;
    /// <summary>Whether the text of the caption changes its colour too, and not only its outline.</summary>
    public bool changeCheckLabelColor;
    /// <summary>Whether a click changes the box.</summary>
    public bool _isAutoControl = true;

    public override void OnClick()
    {
        if (_isAutoControl) base.OnClick();
    }

    protected override void Show(bool state)
    {
        if (!checkLabel.Exists) return;
        checkLabel.Text = state ? SelectText : NormalText;
        checkLabel.Effect = state ? SelectType : NormalType;
        var color = state ? SelectColor : NormalColor;
        if (checkLabel.Effect != TextEffect.None) checkLabel.EffectColor = color;
        if (changeCheckLabelColor) checkLabel.Color = color;
    }
}

/// <summary>A check box that shows one node while it is checked, and another one while it is not.</summary>
sealed class UICheckBoxObject : CheckBox<UICheckBoxObject>
{
    public Node? normalObj, selectObj;

    protected override void Show(bool state)
    {
        Global.SetActiveSafe(normalObj, !state);
        Global.SetActiveSafe(selectObj, state);
    }
}
