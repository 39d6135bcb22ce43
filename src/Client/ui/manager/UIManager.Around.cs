namespace Qinglan;

// What changes around the windows while they are open: the joystick, the world's light, sounds.
partial class UIManager
{
    static readonly Color mist = new(0.02f, 0.05f, 0.05f, 0.45f);

    static readonly Dictionary<string, TipsOpenWindowType> tipsFrom = new()
    {
        ["ui_bag"] = TipsOpenWindowType.BagWindow,
        ["ui_shop"] = TipsOpenWindowType.ShopWindow,
        ["ui_role_new1"] = TipsOpenWindowType.PersonAttributeWindow,
        ["ui_skill"] = TipsOpenWindowType.DisplayInfo,
        ["ui_NewHomeHouseView"] = TipsOpenWindowType.NewHomeHouseView,
    };

    /// <summary>Whether the guide may point at things: every open window allows it.</summary>
    public bool IsHaveWindow => !AnyOpen(static window => !window.beShowGuide);

    /// <summary>Whether the player sees the world and can use the joystick: every open window allows it.</summary>
    public bool WorldInSight => !AnyOpen(static window => !window.beYaogan);

    /// <summary>Whether the player sees the world, or only the chat covers it. The chat leaves the buttons of the HUD free, and many players never
    /// close it.</summary>
    public bool ButtonsInSight => !AnyOpen(static window => !window.beYaogan && window.name != TalkManager.Window);

    /// <summary>Whether the player reads or writes in a window, which must not close now.</summary>
    public bool IsBeingRead => !WorldInSight && MainLogic.sMainLogic is not { IsPlayerAway: true };

    /// <summary>The windows that were opened since the player began his walk, even those that are closed again.</summary>
    public HashSet<string> OpenedOnTheWay { get; } = [];

    /// <summary>Whether the player reads in a window that he has opened on his way. The window in which he chose the way does not count.</summary>
    public bool ReadsOnTheWay => IsBeingRead && AnyOpen(window => !window.beYaogan && OpenedOnTheWay.Contains(window.name!));

    /// <summary>Whether a window waits for the player's answer.</summary>
    public bool AsksPlayer => AnyOpen(static window => window.needsAnswer);

    /// <summary>PERF: a plain loop, as the strip of notices calls this in each frame.</summary>
    bool AnyOpen(Predicate<UiSourceVo> isSo)
    {
        foreach (string name in _openWindowName)
            if (isWindowOpen(name) && getSourceVo(name) is { } source && isSo(source)) return true;
        return false;
    }

    /// <summary>Shows the joystick, unless a window needs its room, the screen is locked, or the player waits in the arena for his duel or its
    /// result.</summary>
    public void CheckJoyStick() => VirtualJoyStickProperty.ShowJoyTouch(
        WorldInSight && (!Global.InMapType(MapCate.Arena) || ArenaCoreControl.IsFighting)
        && Scenes.Current != Constant.CREATE_ROLE_SCENE && MainView.mainView is not { IsLocked: true });

    void ShowAround()
    {
        CheckJoyStick();
        // The top camera takes touches only while one of its windows is open.
        if (UITOPCarmera.Exists) UITOPCarmera.Touches = AnyOpen(static window => window.parent == "TopCamera");
        if (Camera.Main is { } world) world.Overlay = AnyOpen(static window => window.beVignet) ? mist : Color.Clear;
    }

    /// <summary>Tips show the buttons that suit the window from which they are opened.</summary>
    public void UpdateOpenTipsType(string uiName, bool closing)
    {
        if (!closing && tipsFrom.TryGetValue(uiName, out var kind)) TipsManager.Instance.TipsOpenWindow = kind;
    }

    /// <summary>Plays the sound of a window that opens or closes. Tips have a sound of their own.</summary>
    void PlaySound(string uiName)
    {
        if (uiName == "ui_duorenActive" || getSourceVo(uiName) is not { beUiMusic: true }) return;
        bool tips = uiName.EndsWith("tips", StringComparison.Ordinal);
        AudioManager.Instance.PlayUIAudio(tips ? UIMusicEffect_Type.UIMusicType_Open_Failed : UIMusicEffect_Type.UIMusicType_Open);
    }
}
