using static Qinglan.HeroWidgets;

namespace Qinglan;

/// <summary>The window with the result of a challenge. When its countdown has ended, it starts the next stage after a victory and leaves the trial
/// after a defeat.</summary>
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
    /// <summary>Seconds until the countdown changes next.</summary>
    float tempDaoJiShi = 1;
    /// <summary>The action that runs once when the countdown has ended.</summary>
    TimeOutGo? action;

    public static SJTiaoZhanView? instance => UIManager.Instance.ViewOf<SJTiaoZhanView>(Window);

    public static void ChallengeIfStrongEnough(ShenJiangShiLianXMLData stage)
    {
        if (ShenJiangShiLianView.Power >= stage.Capability) Challenge();
        else UIManager.Instance.ShowDialog(eDialogSureType.eTiaoZhan, ViewHelper.FormatLanguage("SJSL_TiaoZhan", stage.Capability));
    }

    /// <summary>Asks for the next fight. The request names no stage, as the server knows which one is next.</summary>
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
        if (ta is not null)
            F<Label>("words").Text = ViewHelper.FormatLanguage(hasWon ? "SJTiaoZhanSuc" : "SJTiaoZhanFail", ta.Chapter, ta.level,
                ViewHelper.NameInSentence(ta.name));
        DaoJiShi.Text = $"{DaoJiShiTime}";
    }

    public void SetSucItem(uint itemId, uint itemNum, bool itemBind) => F<item>("rewards/item").ShowAward((int)itemId, (int)itemNum, itemBind);

    public override void Update()
    {
        if (DaoJiShiTime >= 1 && (tempDaoJiShi -= Time.Delta) <= 0) (tempDaoJiShi, DaoJiShi!.Text) = (1, $"{--DaoJiShiTime}");
        if (DaoJiShiTime >= 1 || action is not { } due) return;
        action = null;
        // The announced action may be refused, for example because the bag is full. The window then stays without a countdown until the player
        // presses a button.
        DaoJiShi!.Node.Parent!.Active = false;
        due(Node);
    }

    /// <summary>Challenges the next stage, or after a defeat the same stage again.</summary>
    public void AgainChalenge(Node? clicked)
    {
        if (BagManager.Instance.bagIsFull()) ViewHelper.DisplayMessageLanguage(ShenJiangShiLianView.BagIsFull);
        else if (ta is not null && ShenJiangShiLianData.Instance.StageOf(ta.Sequence + (hasWon ? 1 : 0)) is { } next) ChallengeIfStrongEnough(next);
        else ViewHelper.DisplayMessageLanguage("SJTiaoZhanAll");
    }

    /// <summary>Leaves the trial. The window stays open until the loading screen appears, so its countdown is lengthened in order not to end
    /// before.</summary>
    public void OutThisFuBen(Node? clicked)
    {
        DaoJiShiTime *= WhileLeaving;
        MessageManager.Instance.sendMessageChangeScene(SceneManager.Instance.lastMapID, true, true);
        UIManager.Instance.showWaitting();
        AutoPlay.End();
    }
}
