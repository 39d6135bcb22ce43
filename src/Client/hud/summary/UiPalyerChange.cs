using static Rules.eFighintPropertyCate;

namespace Qinglan;

/// <summary>A summary of the player that follows his changes. Each layout contains only the widgets that it needs.</summary>
sealed class UiPalyerChange : HelperView
{
    /// <summary>Whether the widgets have been filled once. Only later changes are animated.</summary>
    bool started;

    static CharacterProperty Me => CharacterPlayer.character_property;

    public override void Start() => SetRoleName();

    public override void OnEnable()
    {
        WhileShown(() => Dispatcher.PlayerProperty += ChangeFightProperty, () => Dispatcher.PlayerProperty -= ChangeFightProperty);
        WhileShown(() => Dispatcher.PlayerProperty += ChangeProperty, () => Dispatcher.PlayerProperty -= ChangeProperty);
        WhileShown(() => Dispatcher.PlayerExp += ChangeProperty, () => Dispatcher.PlayerExp -= ChangeProperty);
        WhileShown(() => Dispatcher.PlayerHpChange += ChangeFightProperty, () => Dispatcher.PlayerHpChange -= ChangeFightProperty);
        WhileShown(() => Dispatcher.PlayerLevel += ChangeLevel, () => Dispatcher.PlayerLevel -= ChangeLevel);
        WhileShown(() => Dispatcher.PlayerAsset += ChangeAsset, () => Dispatcher.PlayerAsset -= ChangeAsset);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        started = false;
    }

    public override void Update()
    {
        if (started) return;
        ChangeAsset();
        ChangeFightProperty();
        ChangeLevel();
        ChangeProperty();
        started = true;
    }

    public void SetRoleName() => Write("lbl_role_name", $"[ffffff]{Me.getNickName()}[-]");
    public void ChangeLevel() => Write("lbl_role_level", ViewHelper.FormatLanguage("lbl_title_level", Me.getLevel()));

    public void ChangeAsset()
    {
        if (CharacterPlayer.character_asset is not { } owned) return;
        ShowAmount("man_title/gold", "lbl_gold", owned.gold);
        ShowAmount("man_title/diamond", "lbl_diamond", owned.diamond);
    }

    public void ChangeFightProperty()
    {
        Write("lbl_life_base", $"{Me.getHP()}");
        Write("lbl_attk_base", $"{Math.Max(Value(eFPC_PAttackUL), Value(eFPC_MAttackUL))}");
        Write("lbl_def_base", $"{Value(eFPC_PDefense)}");
    }

    public void ChangeProperty()
    {
        if (Node.FindOrNull("man_title/exp") is not { } exp) return;
        RoleManager.ShowExperience(exp.Get<Slider>("Slider"), exp.Get<Label>("lbl_exp"), Me.getExperience(), Me.getLevel());
    }

    public void PlayAnimation(Node widget)
    {
        if (started) widget.All<Tween>().FirstOrDefault()?.Restart();
    }

    void ShowAmount(string path, string name, long amount)
    {
        string text = $"[d9c8a8]{amount}[-]";
        if (Node.GetOrNull<Label>($"{path}/{name}") is not { } label || label.Text == text) return;
        label.Text = text;
        PlayAnimation(Node.Find(path));
    }

    void Write(string path, string text) => Node.GetOrNull<Label>(path)?.Text = text;

    static int Value(eFighintPropertyCate kind) => Me.fightProperty.GetValue(kind);
}
