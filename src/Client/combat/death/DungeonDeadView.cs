/*
 * Switches one window between a death that can be bought off, a failure, a notice that the main
 * player dropped out, and a guild death with a count-down. DungeonDeadMediator picks the layout
 * from the notification that arrives. Each layout first calls Face for the parts that belong to
 * buying or leaving, and then sets the texts and panels that Face does not touch. The count-down
 * ends by asking for the free revival.
 */
namespace Qinglan;

/// <summary>Shows death and failure in a dungeon or on a guild's campaign, in a window with four layouts.</summary>
sealed class DungeonDeadView : UIBase
{
    public const string Window = "ui_dungeon_dead";
    const int GuildSeconds = 5;

    [Child("info")] public Node _info = null!;
    [Child("bg")] public Node _bg = null!;
    [Child("bg/info")] public Node _failText = null!;
    [Child("bg/dropinfo")] public Label _dropInfo = null!;
    [Child("btnRet")] public Node _btnRet = null!;
    [Child("btnRevive")] public Node _btnRevive = null!;
    [Child("diamond")] public Node _diamond = null!;
    [Child("failinfo")] public Node _failInfo = null!;
    [Child("guild_emo")] public Node _guild = null!;
    [Child("guild_emo/time")] public Label _guildTime = null!;

    /// <summary>
    /// ShowCD takes this number when it is called, so a later change does not affect a running
    /// count. waitTime is read again at each step.
    /// </summary>
    public int CDTime = 10;
    /// <summary>Seconds between the steps of a count-down.</summary>
    public float waitTime = 1;

    public override ViewMediator Register() => new DungeonDeadMediator(this);

    public override void OnDisable()
    {
        base.OnDisable();
        NPCManager.Instance.createCamera(false);
    }

    public void ShowErr(string msg) => ViewHelper.DisplayMessageLanguage(msg);

    /// <summary>
    /// The price is only displayed here; the purchase itself goes through DungeonManager.BuyRevive.
    /// </summary>
    public void ShowDead(int price)
    {
        Face(dead: true, over: false);
        _failText.Active = false;
        _diamond.Get<Label>("lblCost").Text = price.ToString();
    }

    public void ShowFail()
    {
        Face(dead: false, over: true);
        _failText.Active = true;
    }

    public void ShowMainPlayerDrop()
    {
        Face(dead: false, over: true);
        (_failText.Active, _dropInfo.Active, _dropInfo.Text) = (false, true, LanguageManager.GetText("dungeon_main_player_drop"));
    }

    public void showGuildDead()
    {
        // With both flags false neither the revive nor the return button shows, and the count-down
        // decides for the player.
        Face(dead: false, over: false);
        (_bg.Active, _dropInfo.Active, _guild.Active) = (false, false, true);
        Run(ShowGuildCD());
    }

    public IEnumerator ShowGuildCD() => CountDown(GuildSeconds, _guildTime);

    /// <summary>For scripts: a countdown that is not shown.</summary>
    public IEnumerator ShowCD() => CountDown(CDTime, null);

    IEnumerator CountDown(int seconds, Label? shown)
    {
        // Five seconds show 5, 4, 3, 2, 1 for one waitTime each, then 0 together with the request.
        // A start of 0 asks at once.
        for (; seconds > 0; seconds--)
        {
            shown?.Text = seconds.ToString();
            yield return Wait.Seconds(waitTime);
        }
        shown?.Text = "0";
        DeathManager.AskFreeRevival();
    }

    /// <param name="dead">The player can buy a revival.</param>
    /// <param name="over">The player can only leave.</param>
    void Face(bool dead, bool over)
    {
        _info.Active = _btnRevive.Active = _diamond.Active = dead;
        _failInfo.Active = _btnRet.Active = over;
    }
}

sealed class DungeonDeadMediator(DungeonDeadView view) : ViewMediator<DungeonDeadView>(view, MediatorName.DUNGEONDEAD_MEDIATOR)
{
    /// <summary>
    /// A price that is not a boxed int is shown as 0, and an error key that is not a string becomes
    /// an empty one.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MsgConstant.MSG_OPEN_DUNGEONDEAD] = price => View.ShowDead(price as int? ?? 0),
        [MsgConstant.MSG_CLOSE_UI] = _ => { },
        [MsgConstant.MSG_DUNGEON_FAIL] = _ => View.ShowFail(),
        [MsgConstant.MSG_DUNGEON_BUY_REVIVE] = _ => DungeonManager.Instance.BuyRevive(),
        [MsgConstant.MSG_DUNGEONDEAD_ERROR] = key => View.ShowErr(key as string ?? ""),
        [MsgConstant.MSG_DUNGEON_MAIN_PLAYER_DROP] = _ => View.ShowMainPlayerDrop(),
        [MsgConstant.MSG_OPEN_GUILDDEAD] = _ => View.showGuildDead(),
    };
}
