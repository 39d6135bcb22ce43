using static Qinglan.GloryFieldManager;

namespace Qinglan;

/// <summary>The result of a battle: the three teams by their rank. After ten seconds the player leaves the field of glory.</summary>
sealed class GloryEndView : UIBase
{
    public const string Window = "ui_glory_end";
    static readonly string[] places = ["NumOne", "NumTwo", "NumThree"], titles = ["img_diyiming", "img_dierming", "img_dishanming"];

    [Child("Bonus")] Image bonusTexture = null!;
    [Child("Bonus/Num")] Label bonusLabel = null!;
    [Child("UsedTime")] Label UsedTime = null!;

    int ZTime = 10;

    static GloryFieldManager Glory => GloryFieldManager.Instance;

    /// <summary>Fills the window before it is drawn for the first time, as it would otherwise show three winners without names for a
    /// moment.</summary>
    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        UsedTime.Text = $"{ZTime}";
        RegistUIButton("LeaveBtn", ButtonClickCall);
        for (int team = 0; team < Teams; team++) DisplayBattleInfo((int)Glory.TeamRank[team], team);
        if (Glory.myTeamRank is >= 1 and <= Teams)
            bonusLabel.Text = $"{Glory.GetBatFielComData(GloryRules.BeforeBonusRows + Glory.myTeamRank, false)?.bonusValue}";
        bonusTexture.Texture = SourceManager.Instance.getTextByIconName(Global.GetGameZiYuanTexturePathByEassetType(EAssetType.eAssetCrystal));
    }

    public override void Start()
    {
        AutoPlay.End();
        Every(1, 1, CountDown);
    }

    /// <summary>Finds the place in the window for a team, from 0. If two teams have the same rank, one of them gets the place that is free: below the
    /// other for rank 2, above it for rank 3.</summary>
    public static int PlaceOf(IReadOnlyList<uint> ranks, int team)
    {
        int equalBefore = ranks.Take(team).Count(rank => rank == ranks[team]);
        return ranks[team] switch { 2 => equalBefore > 0 ? 2 : 1, 3 => 2 - equalBefore, _ => 0 };
    }

    void DisplayBattleInfo(int rank, int team)
    {
        var place = Node.Find(places[PlaceOf(Glory.TeamRank, team)]);
        place.Get<Image>("title").Sprite = titles.ElementAtOrDefault(rank - 1) ?? "";
        foreach (var (i, member) in Glory.GloryMemberInfo.Skip(team * TeamSize).Take(TeamSize).Index())
        {
            var line = place.Find($"Grid/{i}");
            bool isMvp = Glory.TeamMvp[team] != 0 && Glory.TeamMvp[team] == member.uRoleID;
            line.Get<Label>("num1").Text = $"{member.nKillCount}";
            line.Get<Label>("num2").Text = $"{member.nBeKillCount}";
            line.Get<Label>("num3").Text = $"{member.nAssistCount}";
            line.Get<Label>("mvp").Text = $"{member.fKDA:f1}";
            line.Get<Image>("mvpSprite").Sprite = member.uRoleID == Glory.uMvpRoleID ? "img_paiming_hong3" : "img_paiming_nan3";
            (line.Find("mvpSprite").Active, line.Find("di").Active, line.Find("myFlag").Active) = (isMvp, !isMvp, member.isMyInfo);
            line.Get<Image>("head").Sprite = member.Portrait;
            line.Get<Label>("name").Text = member.strRoleName;
        }
    }

    void CountDown()
    {
        UsedTime.Text = $"{--ZTime}";
        if (ZTime > 0) return;
        Cancel(CountDown);
        ButtonClickCall();
    }

    static void ButtonClickCall() => new ReqLeaveBattlefield().Send();
}
