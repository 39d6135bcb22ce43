using static Qinglan.LanguageManager;
using static Qinglan.WudaohuiManager;

namespace Qinglan;

/// <summary>A panel of the tournament at the side of the screen. It can be folded, and counts seconds down.</summary>
abstract class WudaohuiPanel : UIBase
{
    [Child("1")] protected Node zhankaiView = null!;
    [Child("2")] protected Node shousuoView = null!;

    protected static WudaohuiManager Tournament => instance;

    public override void Wake()
    {
        RegistUIButton("1/shousuo", () => Unfold(false));
        RegistUIButton("2/zhankai", () => Unfold(true));
    }

    protected void Write(string path, object text) => Node.Get<Label>(path).Text = $"{text}";

    /// <summary>Shows the seconds that are left, and ends one second after it has shown 0.</summary>
    protected System.Collections.IEnumerator CountDown(string path, uint seconds, string? afterwards = null)
    {
        for (long left = seconds; left >= 0; left--)
        {
            Write(path, FormatCDTime((uint)left));
            yield return Wait.Seconds(1);
        }
        if (afterwards is not null) Write(path, GetText(afterwards));
    }

    void Unfold(bool open) => (zhankaiView.Active, shousuoView.Active) = (open, !open);
}

/// <summary>The panel in the lounge between two bouts: the player's record, and what comes next.</summary>
sealed class WudaohuiLoungeView : WudaohuiPanel
{
    public const string Window = "ui_wudaohui_lounge";
    const string countDown = "1/countDown/num";

    public static WudaohuiLoungeView? view => UIManager.Instance.ViewOf<WudaohuiLoungeView>(Window);

    [Child("fingerRole")] public Node fingerRole = null!;
    [Child("1/isPartnerNear")] Label isPartnerNear = null!;

    public override void Wake()
    {
        base.Wake();
        RegistUIButton("tip", ShowRole);
        RegistUIButton("1/btn_Exit", Tournament.ShowSureDialog);
        Write(countDown, GetText("wudaohui_weikaishi"));
        UpdateView();
        if (Tournament.readyToShowStat is { } stat) ToShowStat(stat);
        Tournament.readyToShowStat = null;
    }

    public void UpdateView()
    {
        Write("title", Tournament.ModeName);
        Write("1/winCnt/num", Tournament.winCnt);
        Write("1/fightCount/num", Tournament.fightCount);
        Write("1/point", Tournament.loungeViewTitle);
        Write("1/point/num", Tournament.point);
        (isPartnerNear.Text, isPartnerNear.Color) = (Tournament.showStr, Tournament.strClr);
    }

    public void StopCountDown() => StopRoutines();

    public void ToShowStat(Status stat)
    {
        if (!Enum.IsDefined(stat)) return;
        StopCountDown();
        switch (stat)
        {
            case Status.CountsDown: Run(CountDown(countDown, Tournament.loungeCD, "wudaohui_jinxingzhong")); break;
            case Status.Eliminated: Write(countDown, GetText("wudaohui_yitaotai")); break;
            case Status.Bye: Write(countDown, GetText("wudaohui_lunkong")); break;
            case Status.Over: Write(countDown, GetText("wudaohui_yijieshu")); break;
        }
    }

    void ShowRole()
    {
        if (Tournament.currType == instanceType.wudaohui) UIManager.Instance.openWindowUI(WudaohuiRoleView.Window, null);
        else
        {
            fingerRole.Active = true;
            WudaohuiRoleView.DisplayContent(fingerRole, "fingerganghood_role_", first: 1);
        }
    }
}

/// <summary>The panel during a bout: its clock, and for both sides how many fighters are left or how much damage they have dealt.</summary>
sealed class WudaohuiCombatView : WudaohuiPanel
{
    public const string Window = "ui_wudaohui_combat";

    /// <summary>Opens the panel if it is closed. Its clock starts at that moment.</summary>
    public static WudaohuiCombatView? Open()
    {
        UIManager.Instance.openWindowUI(Window, null);
        return UIManager.Instance.ViewOf<WudaohuiCombatView>(Window);
    }

    public override void Start() => Run(CountDown("1/combatCD/num", TournamentRules.BoutSeconds));

    public void UpdateRemainNum() => Show("wudaohui_name_wudaohui", "wudaohui_num", $"{Tournament.friendRemain}/3", $"{Tournament.enemyRemain}/3");
    public void ShowDmg() => Show("wudaohui_name_zhijianjianghu", "wudaohui_dmg", Tournament.friendDmg, Tournament.enemyDmg);

    /// <summary>Only scripts call this method.</summary>
    public static void ShowRevivalMask() => UIManager.Instance.openWindow("ui_wudaohui_revival");

    void Show(string title, string captions, object own, object other)
    {
        Write("title", GetText(title));
        Write("1/friendRemain", GetText(captions + "_me"));
        Write("1/enemyRemain", GetText(captions + "_them"));
        Write("1/friendRemain/num", own);
        Write("1/enemyRemain/num", other);
    }
}

/// <summary>The rules of the teams' tournament.</summary>
sealed class WudaohuiRoleView : UIBase
{
    public const string Window = "ui_wudaohui_role";
    const int Rules = 4;

    public override void Wake() => DisplayContent(Node, "wudaohui_role_", first: 0);

    /// <summary>Fills each label with the text whose key consists of the prefix and the label's name.</summary>
    public static void DisplayContent(Node panel, string prefix, int first)
    {
        foreach (string name in Enumerable.Range(first, Rules).SelectMany(n => (string[])[$"title{n}", $"cont{n}"]))
            panel.Get<Label>($"content/{name}").Text = GetText(prefix + name).Replace("\\n", "\n");
    }
}

sealed class BtnWudaohuiMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["roleClose"] = () => UIManager.Instance.closeCommonUI(WudaohuiRoleView.Window),
        ["fingerRoleClose"] = () => WudaohuiLoungeView.view?.fingerRole.Active = false,
        ["fingerganghoodClose"] = () => FingerganghoodEndView.view?.CloseEnd(),
    };
}
