/*
 * Draws a duel and runs its clocks, while ArenaCoreControl decides on the phases. The controller
 * calls the static methods, which pass the call to the enabled window or do nothing without one:
 * first the count-in, then the fight clock, then the result. When one of these runs out, the
 * window asks ArenaCoreControl.ChangeArenaStatus for the next phase, so the two drive each other
 * in turn. A single timer serves both clocks through eachSecond, so only one of them can run at a
 * time.
 */
using static Rules.eFighintPropertyCate;

namespace Qinglan;

/// <summary>The screen of a duel in the arena, which replaces the usual HUD: both fighters, the clock, the skills and the result.</summary>
sealed class ArenaCoreView : UIBase
{
    public const string Window = "ui_main_new_arena";
    const int ResultSeconds = 10, MostAnger = 100, MostBuffIcons = 4, BuffGap = 33;
    const float BuffDelay = 0.2f;
    const string Skills = "Bottom_Right/Skill_Function/";

    /// <summary>The widgets of one fighter.</summary>
    sealed class PlayerInfo(Node side)
    {
        public void Show(string name, long level, string headIcon, CharacterFightProperty values)
        {
            (side.Get<Label>("player/playerName").Text, side.Get<Label>("player/lbl_level").Text) = (name, $"{level}");
            side.Get<Image>("player/player").Sprite = headIcon;
            Bar("resource_two").Set(0, MostAnger);
            // Both bars start full, as the maxima also serve as the current values.
            ShowBars(values.GetValue(eFPC_MaxHP), values.GetValue(eFPC_MaxMP), values);
        }

        /// <summary>
        /// The maxima are read anew at each call, so a changed maximum rescales the bar at the next
        /// update.
        /// </summary>
        public void ShowBars(int hp, int mp, CharacterFightProperty values)
        {
            Bar("HP").Set(hp, values.GetValue(eFPC_MaxHP));
            Bar("resource_one").Set(mp, values.GetValue(eFPC_MaxMP));
        }

        public HealthBar Bar(string name) => side.Get<HealthBar>($"HPandResource/Healt Bar_{name}");
    }

    public static ArenaCoreView? Instance { get; private set; }
    /// <summary>True if the server has reported that the player has won this duel.</summary>
    public static bool isWin;

    [Child("center/jingjichang_lasttime")] Node _begin3SecondCount = null!;
    [Child("center/jingjichang_count/lasttime")] Label _challengeCount = null!;
    [Child("center/mask")] Node _mask = null!;
    [Child("center/jingjichang_count/showResult")] Node _resultTrans = null!;
    [Child("center/jingjichang_count/showResult/countdown")] Label _confirmCount = null!;
    [Child(Skills + "Skill_Auto_Attack/handoperation")] Image _autoFightSprite = null!;
    [Child("top_left/FightBuff/Scroll View/Grid")] Node _buffGird = null!;
    [Child("top_left/FightBuff/Scroll View/item")] Node buffItem = null!;

    readonly Dictionary<int, Action> _dicReSkill = [];
    PlayerInfo _myInfo = null!, _otherInfo = null!;
    /// <summary>Runs every second, and updates the clock of the fight or of the result.</summary>
    Action? eachSecond;
    int totalTime, countFightTime, confirmTime;

    static ArenaManager Arena => ArenaManager.Instance;

    public override void Wake()
    {
        Global.bInArena = true;
        (_myInfo, _otherInfo) = (new(F("top_left")), new(F("top_right")));
        RegistUIButton(_autoFightSprite.Node, static _ =>
        {
            // SetAutoFight writes Global.AutoFight, which the next line reads, so the order
            // matters.
            ArenaCoreControl.SetAutoFight(Input.Switched(Global.AutoFight));
            CharacterPlayer.sPlayerMe?.SwitchFight(Global.AutoFight);
        });
        RegistUIButton(Skills + "Skill_Attack/Sprite", static () => ArenaCoreControl.ReleaseSkill(0));
        RegistUIButton("top_right/ExitButton", () => UIManager.Instance.ShowDialog(eDialogSureType.eExitArena, "is_exit_arena"));
        RegistUIButton(_resultTrans.Find("confirm"), _ => GoBack());
        foreach (string side in (string[])["top_left", "top_right"])
            RegistUIButton($"{side}/player/player", () => ViewHelper.DisplayMessageLanguage("Dont_CheckPlayerInfo_In_AreaCore"));
        DisPlayBuffIconList();
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Instance = this;
        // Instance must be set by now, because the static SetAutoFight reaches the sprite only
        // through it.
        SetAutoFight(Global.AutoFight);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        Instance = null;
        Global.bInArena = false;
    }

    public override void Start()
    {
        // The timer itself is not stopped between the clocks. A clock ends by clearing eachSecond,
        // after which a tick does nothing.
        Every(0, 1, () => eachSecond?.Invoke());
        // Buttons and skill IDs are paired by position. Hidden buttons must be included, or later
        // ones would get the wrong skill.
        foreach (var (button, id) in Node.All<SkillBtnView>(inactive: true).Zip(ShortcutView.Page))
        {
            button.Node.Parent!.Active = id > 0;
            if (id <= 0) continue;
            button.SetSkillInfo(id, [ArenaCoreControl.ReleaseSkill]);
            // If a skill stands on two buttons, TryAdd keeps the first, and OnReleaseSkill reaches
            // only that one.
            _dicReSkill.TryAdd(id, button.OnSkillRelease);
        }
    }

    public static void Begin3SecondCount() => Instance?.CountIn();
    public static void BeginFight(int seconds) => Instance?.StartClock(seconds);
    public static bool ShowsResult => Instance is { _resultTrans.Active: true };
    public static void ShowResult(bool win) => Instance?.showResult(win);
    public static void SetAutoFight(bool auto) => Instance?._autoFightSprite.Sprite = auto ? "BTN_guaji_dianji" : "BTN_guaji_zc";
    public static void OnReleaseSkill(int id) => Instance?._dicReSkill.GetValueOrDefault(id)?.Invoke();

    /// <summary>
    /// The player's own bars are chosen by type, the opponent's by comparing the name with
    /// ChallengerInfo. Anyone else changes no bar.
    /// </summary>
    public void updateHpbar(Character character, int damage)
    {
        if (character.GetProperty() is not { } record) return;
        var side = character is CharacterPlayer ? _myInfo : record.GetName() == Arena.ChallengerInfo?.roleName ? _otherInfo : null;
        side?.ShowBars(record.getHP(), record.getMP(), record.fightProperty);
    }

    /// <summary>
    /// One skill can end and begin several buffs in a row, with a call for each. Every call cancels
    /// the waiting redraw and starts the delay again, so the icons are built once, 0.2 seconds
    /// after the last change.
    /// </summary>
    public void DisPlayBuffIconList()
    {
        Cancel(ShowBuffIconList);
        _buffGird.DestroyChildren();
        After(BuffDelay, ShowBuffIconList);
    }

    void ShowBuffIconList()
    {
        if (CharacterPlayer.sPlayerMe is not { } me) return;
        // ArenaBuffManager holds one entry for each type of a buff, so a buff with two types would
        // show its icon twice without DistinctBy. The duel's buffs come before those of me.Buffs
        // and take the four places first.
        var shown = ArenaBuffManager.Instance.BuffsOf(me).DistinctBy(buff => buff.m_nBuffId).Concat(me.Buffs);
        foreach (var (i, buff) in shown.Take(MostBuffIcons).Index())
        {
            var item = ViewHelper.AddItemTemplateObject(buffItem, _buffGird, i);
            item.LocalPosition = new(i * BuffGap, 0, 0);
            item.Get<Image>("icon").Texture = BundleMemManager.Instance.loadPictureSyn(buff.m_kItem.icon);
        }
    }

    void CountIn()
    {
        preparePlayerInfo();
        _begin3SecondCount.Active = true;
        Cover(true);
        Run(ShowSteps());

        IEnumerator ShowSteps()
        {
            // Each child is shown for as long as its own tween lasts, and the fight is requested
            // after the last one. The length of the count-in therefore depends on these nodes and
            // not on a constant.
            foreach (var step in _begin3SecondCount.Children.ToArray())
            {
                step.Active = true;
                AudioManager.Instance.PlayUIAudio("Sound/ui/daojishi");
                yield return Wait.Seconds(step.Get<Tween>().Seconds);
                step.Active = false;
            }
            ArenaCoreControl.ChangeArenaStatus(EArenaStatus.EFight);
        }
    }

    void preparePlayerInfo()
    {
        var (me, heads) = (CharacterPlayer.character_property, ZhuangBanManager.Instance);
        _myInfo.Show(me.GetName(), me.getLevel(), heads.SetCurrentTitleIcon(me.curUsedTitleID, me.getCareer(), (eUseSex)me.getSex()), me.fightProperty);
        if (Arena.ChallengerInfo is not { } other) return;
        _otherInfo.Show(other.roleName, other.level, heads.SetCurrentTitleIcon(other.curUsedTitleID, other.career, other.sex), other.m_fightProperty);
        _otherInfo.Bar("HP").Background?.Reversed = true;
    }

    /// <summary>
    /// The count starts one too high because tickFightTime lowers it before showing it. With 60
    /// seconds, the first tick shows 60, and the one that reaches 0 ends the fight.
    /// </summary>
    void StartClock(int seconds)
    {
        // The player can give up during the count-in, whose steps may still ask for the fight.
        // Without this check the fight clock would replace the countdown of the result and lift
        // the mask.
        if (_resultTrans.Active) return;
        (totalTime, countFightTime, eachSecond) = (seconds, seconds + 1, tickFightTime);
        (_challengeCount.Text, _challengeCount.Color, _challengeCount.Active) = ("", new(0, 1, 0), true);
        Cover(false);
    }

    void tickFightTime()
    {
        countFightTime--;
        // The thresholds come from integer division: of 60 seconds, the text turns yellow at 30
        // and red at 12.
        if (countFightTime == totalTime / 2) _challengeCount.Color = new(1, 1, 0);
        else if (countFightTime == totalTime / 5) _challengeCount.Color = new(1, 0, 0);
        _challengeCount.Text = Countdown.Text(countFightTime);
        if (countFightTime > 0) return;
        eachSecond = null;
        // The result does not appear at once. ArenaCoreControl takes up the request in its Update,
        // and EndFight then calls ShowResult.
        ArenaCoreControl.ChangeArenaStatus(EArenaStatus.EResult);
    }

    /// <summary>
    /// Can run twice for one duel: at once when the player gives up, and again from EndFight. The
    /// second call sets all texts anew and restarts the countdown.
    /// </summary>
    void showResult(bool win)
    {
        _resultTrans.Active = true;
        _begin3SecondCount.Active = false;
        Cover(true);
        (_resultTrans.Find("state/win").Active, _resultTrans.Find("state/lose").Active) = (win, !win);
        _resultTrans.Get<Label>("state/win/rank/num").Text = ArenaView.RankText(Arena.oldRank);
        _resultTrans.Get<Label>("state/win/changeRank").Text = $"{Arena.ChallengerInfo?.rankIndex}";
        // A defeat shows the place from the latest ArenaInfo, or nothing if none has arrived,
        // whereas a victory shows the place from the result message.
        _resultTrans.Get<Label>("state/lose/rank/num").Text = Arena.AreanInfo is { } standing ? ArenaView.RankText(standing.currentRank) : "";
        (confirmTime, _confirmCount.Text, eachSecond) = (ResultSeconds + 1, "", tickConfirmTime);
    }

    void tickConfirmTime()
    {
        // Starting from 11, the ticks show 10 down to 0, and the one that shows 0 leaves the
        // arena.
        _confirmCount.Text = $"{--confirmTime}";
        if (confirmTime < 1) GoBack();
    }

    void GoBack()
    {
        // The confirm button can come before the countdown ends. Clearing the action keeps a later
        // tick from asking again.
        eachSecond = null;
        ArenaCoreControl.ChangeArenaStatus(EArenaStatus.EBackCity);
    }

    void Cover(bool covered)
    {
        _mask.Active = covered;
        UIManager.Instance.CheckJoyStick();
    }
}
