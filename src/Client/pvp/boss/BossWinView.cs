/*
 * Fills the window from the BossWinVo in BossManager when the mediator receives MSG_BOSS_WIN_SHOW,
 * so the result must be stored there before the message is sent. Show writes the player's own
 * line, a new row for each listed player and the line for vo.Last, all through Fill. WinBackCity
 * ends the window's work and is reached in two ways: by the timer set in Start, or by the button,
 * whose click travels as a message through the mediator.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The window after the fight against a boss: how much damage the player and the best players have dealt, and what they get for
/// it.</summary>
sealed class BossWinView : UIBase
{
    public const string Window = "ui_boss_win";
    const int CDTIME = 10, HEIGHT = -60, WithMedal = 3;
    const string Plain = "msg_world_boss_num_award", Own = "msg_world_boss_me_award";

    [Child("title")] Label _title = null!;
    [Child("info/me")] Node _me = null!;
    [Child("info/last")] Node _last = null!;
    [Child("info/temp")] Node _temp = null!;
    [Child("info/playerlist")] Node _playerlist = null!;

    public override ViewMediator Register() => new BossWinMediator(this);

    public override void Start() => After(CDTIME, BossManager.Instance.WinBackCity);

    public void Show(BossWinVo vo)
    {
        Fill(_me, Own, LanguageManager.GetText("msg_world_boss_me_award_name"), Share(vo.Me.dps), vo.Me.awardList);
        // Rows of an earlier call are removed first, or a second Show would lay its rows over
        // them.
        _playerlist.DestroyChildren();
        foreach (var (k, player) in vo.PlayList.Index())
        {
            int rank = k + 1;
            var row = ViewHelper.AddItemTemplateObject(_temp, _playerlist, rank);
            row.LocalPosition = _temp.LocalPosition + new Vector3(0, k * HEIGHT, 0);
            // Places 1 to 3 have a text key of their own, such as msg_world_boss_num_award2 for
            // the second, and an icon instead of the written rank. From 4 on, the plain key and
            // the number are used.
            Fill(row, rank <= WithMedal ? Plain + rank : Plain, player.playerName, Share(player.dps), player.awardList);
            row.Get<Label>("info/ladder").Text = rank <= WithMedal ? "" : LanguageManager.GetText("msg_world_boss_ladder") + rank;
            row.Find("bg/icon").Active = rank <= WithMedal;
            if (rank <= WithMedal) row.Get<Image>("bg/icon").Sprite = SourceManager.GetLadderIconByNum(rank);
        }
        // An empty name means that nobody has slain the boss; the title and the dashes follow from
        // it.
        bool nobody = vo.Last.playerName.Length == 0;
        _title.Text = LanguageManager.GetText(nobody ? "world_boss_left" : "world_boss_slain");
        Fill(_last, Plain, nobody ? "-" : vo.Last.playerName, nobody ? "-" : Share(vo.Last.dps), vo.Last.awardList);
    }

    static string Share(uint damage) =>
        BossManager.GetLerpValueString(BossManager.GetLerpValue(0, BossManager.Instance.WorldBossData?.hp ?? 0, (int)damage), $"{damage}");

    /// <param name="key">The key of the text that gives the other texts their colour.</param>
    static void Fill(Node line, string key, string name, string damage, List<Award> awards)
    {
        line.Get<Label>("info/name").Text = ViewHelper.FormatLanguage(key, name);
        line.Get<Label>("info/dps").Text = ViewHelper.FormatLanguage(key, damage);
        RepeatResource(line, awards);
    }

    static void RepeatResource(Node line, List<Award> awards)
    {
        foreach (var (i, award) in awards.Index())
        {
            // Slots are numbered from 1, so the award at index 0 goes to info/resource1. The first
            // missing slot ends the loop, and further awards are not shown.
            if (line.FindOrNull($"info/resource{i + 1}") is not { } slot) return;
            slot.Active = true;
            slot.Get<Label>("Label").Text = ViewHelper.FormatLanguage(Own, award.num == 0 ? "-" : $"{award.num}");
            slot.Get<Image>("Sprite").Sprite = SourceManager.getIconByType(award.type) ?? "";
        }
    }
}

sealed class BossWinMediator(BossWinView view) : ViewMediator<BossWinView>(view, MediatorName.BOSS_WIN_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_BOSS_WIN_SHOW] = _ => View.Show(BossManager.Instance.BossWinVo),
        [MSG_BOSS_WIN_BACK_CITY] = _ => BossManager.Instance.WinBackCity(),
    };
}

sealed class BtnBossWinMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new() { ["btnRet"] = () => Gate.Send(MSG_BOSS_WIN_BACK_CITY) };
}
