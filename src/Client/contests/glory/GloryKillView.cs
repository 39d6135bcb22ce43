/*
 * Presents the kills of a battle from the queue KillMessage in GloryFieldManager.
 * NotifyBattlefieldKillInfo fills the queue and opens the window, and Update takes out one kill at
 * a time and hides the display after a while. InitMessage looks up both players and asks NameOf
 * for the picture. The order of the cases in NameOf matters: the first kill of a battle wins over
 * any streak.
 */
namespace Qinglan;

/// <summary>Tells who has killed whom, one kill after the other.</summary>
sealed class GloryKillView : UIBase
{
    public const string Window = "ui_glory_kill";
    const float _lblTime = 0.4f, ShownSeconds = 1.62f;

    [Child("itemMess")] Node itemMess = null!;
    [Child("itemMess/Sprite")] Image label = null!;
    [Child("itemMess/img_body")] Image img_body = null!;
    [Child("jisha_texiao")] Node jisha_texiao = null!;

    /// <summary>
    /// _curTime runs towards the next look at the queue, _delTime towards the hiding of the
    /// display.
    /// </summary>
    float _curTime, _delTime;
    bool isDequ;

    static GloryFieldManager Glory => GloryFieldManager.Instance;

    /// <summary>The picture with the name of a kill, such as the first one of a battle; null if the kill has no name of its own.</summary>
    public static string? NameOf(BattleMessageVo kill) => kill switch
    {
        { bFistKill: true } => "diyidixie",
        { uBeKillCount1: >= 3 } => "zhongjie",
        { uKillCount2: 1 } => kill.uKillCount1 switch
        {
            <= 2 => "jibai",
            3 => "fengmangbilu",
            4 => "wujianbucui",
            5 => "wurengnengdang",
            6 => "hengshaoqianjun",
            _ => "tianxiawushuang",
        },
        { uKillCount2: 2 } => "erlianjipo",
        { uKillCount2: 3 } => "shanlianjuesheng",
        { uKillCount2: 4 } => "shilianchaofan",
        { uKillCount2: 5 } => "wulianjuanshi",
        _ => null,
    };

    public override void Update()
    {
        if (_curTime > _lblTime)
        {
            _curTime = 0;
            ShowKillMess();
        }
        _curTime += Time.Delta;
        // The time is added inside the condition, so _delTime stands still while isDequ is false.
        // Once 1.62 seconds are reached, the next line hides the display and resets both fields.
        if (!isDequ || (_delTime += Time.Delta) < ShownSeconds) return;
        (itemMess.Active, jisha_texiao.Active, isDequ, _delTime) = (false, false, false, 0);
        UIManager.Instance.CheckJoyStick();
    }

    void ShowKillMess()
    {
        if (!Glory.KillMessage.TryDequeue(out var vo)) return;
        InitMessage(vo);
        isDequ = true;
    }

    void InitMessage(BattleMessageVo vo)
    {
        // Switched off first so that the next line really activates the effect again, even if the
        // previous kill is still on show.
        jisha_texiao.Active = false;
        itemMess.Active = jisha_texiao.Active = true;
        if (Glory.GloryMemberInfo.Find(member => member.isMyInfo) is not { } me || Glory.GetMemberInfo(vo.uKillID) is not { } killer
            || Glory.GetMemberInfo(vo.uBeKillID) is not { } victim) return;
        Show("killer", killer);
        Show("victim", victim);
        // The killer's team decides the picture, so a kill by the player himself counts as one of
        // his own side.
        img_body.Texture = SourceManager.Instance.getTextByIconName($"UI/Texture/GloryField/{(killer.camp == me.camp ? "lanfang" : "hongfang")}");
        if (NameOf(vo) is not { } name) return;
        label.Sprite = name;
        label.FitPicture();
    }

    /// <summary>
    /// The side is both the name of the portrait's node and the start of the path to the name:
    /// "killer" fills "killer" and "killer/name".
    /// </summary>
    void Show(string side, GloryVo member)
    {
        itemMess.Get<Image>(side).Sprite = member.Portrait;
        itemMess.Get<Label>($"{side}/name").Text = member.strRoleName;
    }
}
