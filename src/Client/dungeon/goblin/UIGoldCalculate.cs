/*
 * Shows the kills and gold of a hunt and lets the player multiply the gold for diamonds or leave.
 * The numbers come from BattleGoblin; ShowGain runs when the window starts and again when the end
 * message has settled the server's counts. The two award buttons share MultipleAward and differ in
 * factor and price.
 */
namespace Qinglan;

/// <summary>The window that shows what the hunt for the goblins has brought.</summary>
sealed class UIGoldCalculate : UIBase
{
    public const string Window = "ui_golden_gain";

    [Child("lbl_kill_num")] Label kills = null!;
    [Child("lbl_kill_gaint_num")] Label giantKills = null!;
    [Child("btn1/count")] Label gain = null!;

    public override void Start()
    {
        ShowGain();
        BattleGoblin.GetInstance().IsGameOver = true;
        CharacterPlayer.sPlayerMe?.Node.GetOrNull<InputProperty>()?.m_bNeedLeaveFight = true;
    }

    /// <summary>
    /// Safe to repeat, as it only rewrites labels. A gain of 300 gives 300, 600 and 1500 on the
    /// three buttons.
    /// </summary>
    public void ShowGain()
    {
        var hunt = BattleGoblin.GetInstance();
        int gold = hunt.CalGainedMoney();
        (kills.Text, giantKills.Text, gain.Text) = ($"击杀 {hunt.m_nKilledNum}", $"击杀 {hunt.m_nKilledGaintNum}", $"{gold}");
        (F<Label>("btn2/count").Text, F<Label>("btn5/count").Text) = ($"{2 * gold}", $"{5 * gold}");
        (F<Label>("btn2/price").Text, F<Label>("btn5/price").Text) = ($"{GoblinRules.DoublePrice}", $"{GoblinRules.FivefoldPrice}");
    }
}

/// <summary>A button that multiplies the gold of the hunt for diamonds. The server then leads the player out of the cave.</summary>
abstract class MultipleAward(int times, int price) : Component
{
    public override void OnClick() => OnClose();

    public void OnClose()
    {
        // Missing assets count as 0 diamonds.
        if ((CharacterPlayer.character_asset?.diamond ?? 0) < price)
        {
            GoblinView.ShowErr("golden_goblin_double_benefit_diamond_not_enough");
            return;
        }
        UIManager.Instance.closeWindow(AwardView.Window);
        // Only the factor, 2 or 5, is sent, not the amount of gold.
        MessageManager.Instance.SendAskGoblinMultiBenifit(times);
        Global.ResetBornData();
    }
}

sealed class UITwoAward() : MultipleAward(2, GoblinRules.DoublePrice);
sealed class UIFiveAward() : MultipleAward(5, GoblinRules.FivefoldPrice);

sealed class UIGoldenGoblinExit : Component
{
    public override void OnClick()
    {
        // While submitOpen is set, the click goes to the service, and the flag is cleared so that
        // it is not told twice.
        if (ServiceManager.Instance is { submitOpen: true } service)
        {
            service.OnCloseSendMsg();
            service.submitOpen = false;
        }
        else UIManager.Instance.closeAllUI(false, false);
    }
}
