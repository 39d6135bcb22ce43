namespace Qinglan;

/// <summary>Gold and diamonds at the top of a window. A counter blinks when it changes, and a message names what was spent.</summary>
sealed class UiTopMonitor : HelperView
{
    static readonly (string Key, string Sprite)[] titles =
        [("lbl_pack_window_name", "beibao"), ("lbl_window_name_mission", "chengjiu"), ("lbl_rol_window_name", "juese")];

    [Child("gold/lbl_gold")] Label gold = null!;
    [Child("diamond/lbl_diamond")] Label diamond = null!;

    bool started;

    static DataChangeNotifyer Purse => DataChangeNotifyer.GetInstance();

    public override void OnEnable()
    {
        WhileShown(() => Dispatcher.PlayerLevel += ChangeLevel, () => Dispatcher.PlayerLevel -= ChangeLevel);
        WhileShown(() => Dispatcher.PlayerAsset += ChangeAsset, () => Dispatcher.PlayerAsset -= ChangeAsset);
        WhileShown(() => Dispatcher.EventWindowName += OnSetWindowName, () => Dispatcher.EventWindowName -= OnSetWindowName);
        WhileShown(() => Purse.EventChangeCurrency += OnCurrencyChange, () => Purse.EventChangeCurrency -= OnCurrencyChange);
        WhileShown(() => Purse.EventChangeMoney += OnMoneyChange, () => Purse.EventChangeMoney -= OnMoneyChange);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        started = false;
    }

    public override void Update()
    {
        if (started) return;
        (started, gold.Color, diamond.Color) = (true, Color.White, Color.White);
        ChangeAsset();
        ChangeLevel();
    }

    public void ChangeAsset()
    {
        if (CharacterPlayer.character_asset is { } owned) (gold.Text, diamond.Text) = ($"{owned.gold}", $"{owned.diamond}");
    }

    public void ChangeLevel() =>
        Node.GetOrNull<Label>("exp/lbl_level")?.Text = ViewHelper.FormatLanguage("lbl_title_level", CharacterPlayer.character_property.getLevel());

    public void OnSetWindowName(string name)
    {
        foreach (var (key, sprite) in titles)
            if (name == LanguageManager.GetText(key)) Node.GetOrNull<Image>("window_title/Sprite")?.Sprite = sprite;
    }

    public void OnCurrencyChange(int changeNum) => Announce(gold, changeNum, "consume_money");
    public void OnMoneyChange(int changeNum) => Announce(diamond, changeNum, "consume_diamond");

    void Announce(Label counter, int change, string unit)
    {
        if (!counter.Enabled) return;
        if (change < 0)
            ViewHelper.DisplayMessage($"{Text("consume_prefix")}{Text("consume_color")}{-(long)change}[-]{Text(unit)}");
        Run(PlayerChange.shakeLabel(counter, change));

        static string Text(string key) => LanguageManager.GetText(key);
    }
}
