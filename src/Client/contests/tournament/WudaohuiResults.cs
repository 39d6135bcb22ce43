/*
 * Shows how a bout ended, with one view for the teams' mode and one for the race for damage. Both
 * fill their labels in Wake from the shared WudaohuiManager, so its results must be set before the
 * window opens. The base class starts the timer in Start, and both the timer and the buttons end
 * in CloseEnd.
 */
namespace Qinglan;

/// <summary>The result of a bout. When it closes, by a tap or after ten seconds, the player returns to the lounge.</summary>
abstract class BoutResultView : UIBase
{
    const float ShownSeconds = 10;

    protected static WudaohuiManager Tournament => WudaohuiManager.instance;

    public override void Start() => After(ShownSeconds, CloseEnd);

    public void CloseEnd()
    {
        // A tap can come before the timer fires; without this the timer would run CloseEnd again
        // and send the step to the lounge twice.
        Cancel(CloseEnd);
        UIManager.Instance.CloseWindowOf(Node);
        WudaohuiManager.SendLuaActionStepMap();
    }
}

/// <summary>Victory or defeat of the team, with the kills of both sides.</summary>
sealed class WudaohuiEndView : BoutResultView
{
    public const string Window = "ui_wudaohui_end";

    [Child("resoltTitle")] Label resoltTitle = null!;
    [Child("Label/pointLabel")] Label pointLabel = null!;

    public override void Wake()
    {
        RegistUIButton("roleCloseEnd", CloseEnd);
        var settings = ConfigDataManager.GetInstance()._dataReadCompeteInstanceConfig.getData();
        resoltTitle.Text = LanguageManager.GetText(Tournament.isVic ? "wudaohui_vic" : "wudaohui_fail");
        int points = Cells.Int(settings.GetValueOrDefault(Tournament.isVic ? TournamentRules.WinRow : TournamentRules.LossRow)?.Value ?? "");
        // The bonus is added only for a won final: with 20 points in the table the label shows 20
        // plus ChampionBonus, while a lost final shows the points of LossRow alone.
        pointLabel.Text = $"+{points + (Tournament is { isVic: true, isFinal: true } ? TournamentRules.ChampionBonus : 0)}";
        ShowSide("friend", Tournament.friendData);
        ShowSide("enemy", Tournament.enemyData);
    }

    void ShowSide(string side, List<WudaohuiResultVo> lines)
    {
        // Labels are numbered from 0, so the layout needs a node such as friend/2/name for the
        // third line.
        foreach (var (i, line) in lines.Index())
        {
            Node.Get<Label>($"{side}/{i}/name").Text = line.Name;
            Node.Get<Label>($"{side}/{i}/num").Text = $"{line.KillNum}";
        }
    }
}

/// <summary>Victory or defeat in the race for damage, with its points and its award.</summary>
sealed class FingerganghoodEndView : BoutResultView
{
    public const string Window = "ui_fingerganghood_end";

    public static FingerganghoodEndView? view => UIManager.Instance.ViewOf<FingerganghoodEndView>(Window);

    [Child("texture/bg")] Image bg = null!;
    [Child("texture/Sprite")] Image titleBg = null!;
    [Child("texture/Sprite/Sprite")] Image title = null!;
    [Child("powerFeelPointLabel")] Label powerFeelPointLabel = null!;
    [Child("pointLabel")] Label pointLabel = null!;
    [Child("awd")] ItemCell awd = null!;

    public override void Wake()
    {
        // The sign of the points decides the outcome, and 0 counts as a victory. The word becomes
        // part of the image names below: -5 points give the texture "shibaidi" and the sprites
        // "zhandoujiesuanshibaidiban" and "zhandoujiesuanshibai".
        string outcome = Tournament.fingerganghoodPoint < 0 ? "shibai" : "shengli";
        bg.Texture = SourceManager.Instance.getTextByIconName($"UI/Texture/jingjichang/{outcome}di");
        (titleBg.Sprite, title.Sprite) = ($"zhandoujiesuan{outcome}diban", $"zhandoujiesuan{outcome}");
        (powerFeelPointLabel.Text, pointLabel.Text) = ($"{Tournament.powerFeelPoint}", $"{Tournament.fingerganghoodPoint}");
        awd.Show(Tournament.fingerganghoodAwdItmId);
    }
}
