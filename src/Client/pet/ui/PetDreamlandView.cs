/*
 * Draws one page of dreamland floors and lets the player turn pages or ask for the challenge. The
 * page, the current floor and the cleared floors are kept in PetDreamLandManager; this view holds
 * no copy. DisplayPanel starts a drawing from outside and Turn repeats it, while ShowTimes draws
 * the number of tries left on its own.
 */
using static Qinglan.PetWidgets;

namespace Qinglan;

/// <summary>Shows five floors of the dreamland at a time. They are drawn once the server has told how far the player has come.</summary>
sealed class PetDreamlandView : UIBase
{
    public const string Window = "ui_wanyao";

    [Child("times/Label")] Label _numLab = null!;

    static PetDreamLandManager Dreamland => PetDreamLandManager.Instance;

    /// <summary>
    /// Does nothing if ViewOf gives null for the window.
    /// </summary>
    public static void DisplayPanel() => UIManager.Instance.ViewOf<PetDreamlandView>(Window)?.ShowStages();

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        RegistUIButton("button/left", () => Turn(-1));
        RegistUIButton("button/right", () => Turn(1));
        RegistUIButton("button/challenge", Challenge);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        WhileShown(() => Dispatcher.ActiveNotiveChange += ShowTimes, () => Dispatcher.ActiveNotiveChange -= ShowTimes);
        FollowDay(ShowTimes);
    }

    void ShowTimes() => _numLab.Text = $"{ActivitysManager.Instance.GetActiveRemainTimeByID(PetRules.DreamlandActivity)}次";

    void ShowStages()
    {
        Reveal(Node, "button/left", Dreamland.IsFristPage);
        Reveal(Node, "button/right", Dreamland.IsLastPage);
        foreach (var (position, stage) in Dreamland.GetPetDreadLandList(Dreamland._curPage).Index())
        {
            // Positions count from 0 but the nodes from 1, so position 0 is drawn on stage1.
            var (card, number) = (F($"stage/stage{position + 1}"), PetDreamLandManager.NumberOf(stage));
            Paint(card, "icon", SourceManager.Instance.getTextByIconName(stage.icon));
            Write(card, "name", stage.name);
            Write(card, "num", $"第{number}关");
            // With CurFloor 7 and Cleared 6, floor 6 is marked done, floor 7 selected and floor 8
            // locked.
            Reveal(card, "lock", Dreamland.CurFloor < number);
            Reveal(card, "select", Dreamland.CurFloor == number);
            Reveal(card, "done", Dreamland.Cleared >= number);
        }
    }

    void Turn(int pages)
    {
        Dreamland._curPage += pages;
        ShowStages();
    }

    static void Challenge() => PetDreamLandManager.SendAskChallenge();
}
