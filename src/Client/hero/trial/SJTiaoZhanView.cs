using static Qinglan.HeroWidgets;

namespace Qinglan;

/// <summary>The result of a challenge. After a victory it goes on to the next stage by itself; after a defeat it leaves the trial.</summary>
sealed class SJTiaoZhanView : UIBase
{
    public const string Window = "ui_SJTiaoZhanView";
    const int SecondsAfterVictory = 3, SecondsAfterDefeat = 30, WhileLeaving = 100;

    delegate void TimeOutGo(Node? clicked);

    [Child("picture")] Image picture = null!;
    /// <summary>The stage that was fought.</summary>
    ShenJiangShiLianXMLData? ta;
    bool hasWon;

    Label? DaoJiShi;
    int DaoJiShiTime;
    /// <summary>Seconds until the next tick.</summary>
    float tempDaoJiShi = 1;
    /// <summary>Runs once, when the countdown has run out.</summary>
    TimeOutGo? action;

    public static SJTiaoZhanView? instance => UIManager.Instance.ViewOf<SJTiaoZhanView>(Window);

    public static void ChallengeIfStrongEnough(ShenJiangShiLianXMLData stage)
    {
        if (ShenJiangShiLianView.Power >= stage.Capability) Challenge();
        else UIManager.Instance.ShowDialog(eDialogSureType.eTiaoZhan, ViewHelper.FormatLanguage("SJSL_TiaoZhan", stage.Capability));
    }

    /// <summary>The server knows which stage is next.</summary>
    public static void Challenge()
    {
        NetBase.GetInstance().Require904();
        UIManager.Instance.closeWindow(Window);
    }

    public void SetUIInfo(uint suc, uint Sequence)
    {
        RegistUIButton(F("leave"), OutThisFuBen);
        RegistUIButton(F("close"), OutThisFuBen);
        RegistUIButton(F("again"), AgainChalenge);
        (ta, hasWon) = (ShenJiangShiLianData.Instance.StageOf((int)Sequence), suc == S2C_908.Won);
        F("rewardCaption").Active = F("rewards").Active = F("successTime").Active = hasWon;
        F("failureTime").Active = F("advice").Active = !hasWon;
        F<Label>("again/Label").Text = LanguageManager.GetText(hasWon ? "SJNextStage" : "SJSameStage");
        if (hasWon) picture.Node.Get<ResultEffect>().Play("Effect/Prefab/UI/ui_liuguang/ui_lingqu");
        else picture.Texture = SourceManager.Instance.getTextByIconName("img_tiaozhanshibai", "UI/Texture/PaTaTexture/");
        (DaoJiShi, DaoJiShiTime) = hasWon ? (F<Label>("successTime/time"), SecondsAfterVictory) : (F<Label>("failureTime/time"), SecondsAfterDefeat);
        action = hasWon ? AgainChalenge : OutThisFuBen;
        if (ta is not null) F<Label>("words").Text = ViewHelper.FormatLanguage(hasWon ? "SJTiaoZhanSuc" : "SJTiaoZhanFail", ta.Chapter, ta.level, ta.name);
        DaoJiShi.Text = $"{DaoJiShiTime}";
    }

    public void SetSucItem(uint itemId, uint itemNum, bool itemBind) => F<item>("rewards/item").ShowAward((int)itemId, (int)itemNum, itemBind);

    public override void Update()
    {
        if (DaoJiShiTime >= 1 && (tempDaoJiShi -= Time.Delta) <= 0) (tempDaoJiShi, DaoJiShi!.Text) = (1, $"{--DaoJiShiTime}");
        if (DaoJiShiTime >= 1 || action is not { } due) return;
        action = null;
        // What was announced may be refused, as with a full bag, and then waits for a button.
        DaoJiShi!.Node.Parent!.Active = false;
        due(Node);
    }

    /// <summary>After a defeat the server lets the same stage be fought again.</summary>
    public void AgainChalenge(Node? clicked)
    {
        if (BagManager.Instance.bagIsFull()) ViewHelper.DisplayMessageLanguage(ShenJiangShiLianView.BagIsFull);
        else if (ta is not null && ShenJiangShiLianData.Instance.StageOf(ta.Sequence + (hasWon ? 1 : 0)) is { } next) ChallengeIfStrongEnough(next);
        else ViewHelper.DisplayMessageLanguage("SJTiaoZhanAll");
    }

    /// <summary>The window stays until the loading screen comes, and its countdown must not run out meanwhile.</summary>
    public void OutThisFuBen(Node? clicked)
    {
        DaoJiShiTime *= WhileLeaving;
        MessageManager.Instance.sendMessageChangeScene(SceneManager.Instance.lastMapID, true, true);
        UIManager.Instance.showWaitting();
        AutoPlay.End();
    }
}
