/*
 * Decides whether an item's window may open now, and opens it. Open first checks the two numbers
 * that have conditions of their own, riding and the guild's boss, then looks the number up in a
 * dictionary of actions. The helpers below serve entries that need more than one call or a further
 * condition. Open's result goes back through SaleManager.Use, where false stops ShowOpenInfo
 * before it tells Lua.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The window to which an item leads after its use, by the Param7 of its row.</summary>
static class ItemWindows
{
    /// <summary>
    /// These two have names because Open tests them before the lookup; the key here and the test
    /// there must stay the same number.
    /// </summary>
    const int Riding = 4, GuildBoss = 13;
    /// <summary>The row of the guild's boss in the table of activities.</summary>
    const int GuildBossActivity = 16;

    /// <summary>
    /// The lambdas fetch each manager's Instance when the entry runs, not when this table is built.
    /// </summary>
    static readonly Dictionary<int, Action> windows = new()
    {
        [1] = () => HomeSteadManager.Instance.OpenEquipProduceWindow(),
        [2] = () => FastOpenManager.Instance.OpenWindow(FunctionName.Advanced),
        [3] = () => FastOpenManager.Instance.OpenWindow(FunctionName.Inlay),
        [Riding] = () => MountManager.Instance.OpenMount(),
        [5] = OpenSkills,
        [6] = OpenDyeing,
        [7] = () => PetManager.Instance.OpenAimWindow(Table.Table1, Table.Table3),
        [8] = () => PetManager.Instance.OpenAimWindow(Table.Table2, Table.None),
        [9] = () => PetManager.Instance.OpenAimWindow(Table.Table2, Table.Table3),
        [10] = () => PetManager.Instance.OpenAimWindow(Table.Table3, Table.None),
        [11] = () => WingManager.Instance.OpenWingWindow(),
        [12] = () => FastOpenManager.Instance.OpenWindow(FunctionName.Event, closeAllUi: true),
        [GuildBoss] = () => OpenInGuild(GuildBossManager.Instance.OpenWindow),
        [14] = () => OpenInGuild(GuildTaskManager.Instance.OpenWindows),
        [15] = OpenTurntable,
        [16] = () => BagManager.Instance.ChooseForFlowers(),
        [17] = () => OpenDivineWeapon(view => view.SelectAddPower()),
        [18] = () => OpenDivineWeapon(view => view.SelectBloodPower()),
        [19] = OpenTeam,
    };

    static int Level => CharacterPlayer.character_property.getLevel();

    /// <summary>
    /// Open returns true for a number without an entry too, so only this tells whether a window
    /// belongs to it.
    /// </summary>
    public static bool Has(int param7) => windows.ContainsKey(param7);

    /// <summary>Opens the window. False if the player may not go there now; he is told why.</summary>
    public static bool Open(int param7)
    {
        // The number is tested first, so no other item triggers the team and mount checks.
        if (param7 == Riding && (TeamManager.Instance.BFollowState(true) || !MountManager.Instance.MountOpen(true))) return false;
        // The row's own level is enough: if it were 40, a player of level 39 would be refused and
        // one of level 40 let in.
        if (param7 == GuildBoss && Level < ConfigDataManager.GetInstance().GetActivitys().getActivitysData(GuildBossActivity).level)
        {
            ViewHelper.DisplayMessageLanguage("level_Cannot_Open");
            return false;
        }
        // An unlisted number opens nothing and still counts as success. So does an entry that
        // turns the player away itself, as OpenInGuild and OpenDivineWeapon can.
        windows.GetValueOrDefault(param7)?.Invoke();
        return true;
    }

    static void OpenSkills()
    {
        FastOpenManager.Instance.OpenWindow(FunctionName.SKILL);
        // Without a view at this moment, the page step is skipped.
        SkillView.Instance?.OpenSkillWindow();
    }

    static void OpenDyeing()
    {
        FashionManager.Instance.OpenWindow();
        Gate.Send(MSG_FASHION_TOCOLOR);
    }

    /// <summary>Opens a window of the player's guild. A player without a guild sees the guilds that he might join.</summary>
    static void OpenInGuild(Action open)
    {
        // A guild_id of 0 means that the player has no guild.
        if (CharacterPlayer.character_property.guild_id != 0)
        {
            open();
            return;
        }
        UIManager.Instance.OpenAlone(GuildListManager.Instance.OpenWindow);
        ViewHelper.DisplayMessageLanguage("eNotGuild_cannot_join_active");
    }

    static void OpenTurntable()
    {
        UIManager.Instance.OpenAlone(SignInManager.Instance.OpenMonthAwardWindow);
        Gate.Send(MSG_SIGNIN_OPEN_TREASURETURNTABLE, ESignInType.eTurnTableAward);
        Gate.Send(MSG_UI_WELFARE_LEFT);
    }

    static void OpenDivineWeapon(Action<ShenBingView> selectPage)
    {
        if (!FastOpenManager.Instance.CheckFunctionIsOpen(FunctionName.Shenbing, true)) return;
        // The page is passed only if the window is open already; otherwise openWindow gets null.
        ShenBingManager.Instance.openWindow(ShenBingManager.Instance.bOpen ? selectPage : null);
    }

    static void OpenTeam()
    {
        UIManager.Instance.closeWindow(BagManager.Window);
        FastOpenManager.Open("ui_team");
    }
}
