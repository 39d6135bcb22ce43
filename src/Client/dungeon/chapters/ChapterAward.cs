/*
 * Shows the award for a chapter's stars and asks the server for it. ChapterAwardManager opens the
 * window, counts the stars of the mode on show and sends the items with a yes or no through Gate;
 * ChapterAwardMediator passes them to the view, which draws the cells and switches the button. A
 * click on that button goes back through Gate to the manager, which sends the request.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The award for a player who has all stars of a chapter.</summary>
sealed class ChapterAwardManager
{
    public const string Window = "ui_chapter_award";

    public static ChapterAwardManager Instance => One<ChapterAwardManager>.Instance;

    static RaidManager Raids => RaidManager.Instance;

    public void ShowChapterAwardUI()
    {
        // The window comes first, because the message sent next is handled by the mediator that
        // belongs to its view.
        UIManager.Instance.openWindowUI(Window, null);
        ChapterAwardShowInfo();
    }

    public void ChapterAwardShowInfo()
    {
        if (Raids.CurrentChapter is not { } chapter) return;
        int stars = 0;
        CountStarNum(chapter, ref stars, Raids.showHard);
        Gate.Send(MSG_CHAPTER_AWARD_SHOWINFO, (chapter.itemInfoList, CheckIsCanTakeAward(chapter, stars, Raids.showHard)));
    }

    public void CloseChapterAwardUI() => UIManager.Instance.closeWindow(Window);

    /// <summary>
    /// Adds to the caller's number and doesn't reset it, so a caller who wants one mode alone
    /// starts from 0.
    /// </summary>
    public static void CountStarNum(ChapterVo chapterVo, ref int starNumCount, bool isHard) =>
        starNumCount += chapterVo.GatesOf(isHard).Sum(gate => gate.FormatStarNum);

    /// <summary>
    /// Takes every star of the mode: with 4 gates of 3 stars each, 12 passes and 11 doesn't.
    /// </summary>
    public static bool CheckIsCanTakeAward(ChapterVo chapterVo, int starNumCount, bool isHard) =>
        starNumCount == GateRules.MostStars * chapterVo.GatesOf(isHard).Count;

    public void AskChapterAward()
    {
        // Without a current gate, the hard flag is sent as false.
        if (Raids.CurrentChapter is { } chapter) new GCAskChapterAward((ushort)chapter.chanpterID, Raids.CurrentRaid?.isHard == true).Send();
    }
}

sealed class GCAskChapterAward(ushort _chapterNum, bool _hardChapter) : ClientRequest(eC2GType.C2G_AskChapterAward)
{
    protected override void Write(FrameWriter w) => w.U16(_chapterNum).Bool(_hardChapter);
}

sealed class ChapterAwardView : UIBase
{
    const int PerLine = 4;
    static readonly Vector3 step = new(90, -100, 0);

    [Child("awardlist/award")] Node _awardTemp = null!;
    [Child("awardlist/cells")] Node _awardList = null!;
    [Child("btn")] Node _btn = null!;
    [Child("stars")] Label stars = null!;

    public override ViewMediator Register() => new ChapterAwardMediator(this);

    public void ShowInfo(List<ItemInfo> itemList, bool isCanTake)
    {
        ViewHelper.FormatTemplate(_awardTemp, _awardList, itemList, (ItemInfo item, int i, Node cell) =>
        {
            // Fills rows of four from the template's place: index 5 is column 1 of row 1, so it
            // stands 90 to the right and 100 lower.
            cell.LocalPosition = _awardTemp.LocalPosition + step * new Vector3(i % PerLine, i / PerLine, 0);
            cell.Get<ItemCell>().Show(item.Id, item.Num);
        });
        stars.Text = ChapterVo.StarsOf(RaidManager.Instance.CurrentChapter?.GatesOf(RaidManager.Instance.showHard) ?? []);
        _btn.Get<HitBox>().Enabled = isCanTake;
        _btn.Get<Image>().Sprite = SourceManager.GetCommonButton1SpriteNameByStatus(isCanTake);
    }
}

sealed class ChapterAwardMediator(ChapterAwardView view) : ViewMediator<ChapterAwardView>(view, MediatorName.CHAPTER_AWARD_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_CHAPTER_AWARD_SHOWINFO] = With<(List<ItemInfo> Items, bool CanTake)>(award => View.ShowInfo(award.Items, award.CanTake)),
        [MSG_CHAPTER_AWARD_ASK_AWARD] = _ => ChapterAwardManager.Instance.AskChapterAward(),
    };
}

sealed class BtnChapterAward : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["close"] = ChapterAwardManager.Instance.CloseChapterAwardUI,
        ["award"] = ShowUnlessTaken,
        ["btn"] = () => Gate.Send(MSG_CHAPTER_AWARD_ASK_AWARD),
    };

    void ShowUnlessTaken()
    {
        // ChapterView.InitChapterAward switches this label on when the award has been taken, so
        // the label tells the state here.
        if (Node.Find("Label").Active) ViewHelper.DisplayMessageLanguage("msg_have_take_award");
        else ChapterAwardManager.Instance.ShowChapterAwardUI();
    }
}
