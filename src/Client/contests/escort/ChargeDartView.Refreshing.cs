using System.Collections;
using static Qinglan.ChargeDartManager;

namespace Qinglan;

// Refreshes the quality of a cart: moves a light over the three carts, and repeats the refresh until the best quality if the player wants it.
partial class ChargeDartView
{
    const int END_NUM = 18;
    const float DetainSeconds = 0.7f, AutoSeconds = 0.5f, AnswerSeconds = 4;
    const string Turning = "BTN_tongyonganniu_4_dianjihousuoxiao", Ready = "btn_jade";
    /// <summary>Seconds for each round of the light.</summary>
    static readonly float[] timeList = [1, 0.5f, 0.25f, 0.5f, 0.5f, 0.5f, 0.5f, 0.5f, 0.5f, 0.25f, 0.5f, 1];

    [Child("chargedart/bottom/right/bottom/shua")] Image refreshButton = null!;

    int nIndex = 1;
    float fTime;
    bool bStart;

    int LitSlot => (nIndex - 1) % Grades + 1;

    public void refreshView(bool show)
    {
        if (show) StartLuckDial();
        else updateSuccess();
    }

    public override void Update()
    {
        if (!bStart || (fTime += Time.Delta) < GetCDTimeNow()) return;
        ShowDialSprs();
        if (nIndex == END_NUM) HideDialSprs();
    }

    float GetCDTimeNow() => timeList.ElementAtOrDefault(nIndex / Grades) / Grades;

    void StartLuckDial()
    {
        Cancel(Detain);
        nIndex = 0;
        ShowDialSprs();
        SetTurning(true);
    }

    void ShowDialSprs()
    {
        (nIndex, fTime) = (nIndex + 1, 0);
        updateEffect(LitSlot);
    }

    /// <summary>Stops the light if it stands on the new quality; otherwise it is moved there after a moment.</summary>
    void HideDialSprs()
    {
        if (LitSlot != Escorts.ConvoyQuality) After(DetainSeconds, Detain);
        else
        {
            updateSuccess();
            SetTurning(false);
        }
    }

    /// <summary>Moves the light to the new quality directly. If it only ran on, it might stand elsewhere at every check.</summary>
    void Detain()
    {
        nIndex = Escorts.ConvoyQuality;
        HideDialSprs();
    }

    void SetTurning(bool turning)
    {
        (bStart, refreshButton.Sprite) = (turning, turning ? Turning : Ready);
        refreshButton.Node.Get<HitBox>().Enabled = !turning;
    }

    public void freeRefresh()
    {
        scriptEnabeld(true);
        Escorts.refreshReq(true);
    }

    public void startAutoRefresh()
    {
        scriptEnabeld(false);
        Run(autorefresh());
    }

    /// <summary>Repeats the refresh until the best quality is reached. A refusal arrives as another message, so the repetition also ends when a
    /// request has changed nothing.</summary>
    IEnumerator autorefresh()
    {
        while (Escorts.qualitySelect)
        {
            yield return Wait.Seconds(AutoSeconds);
            if (Escorts.ConvoyQuality == MAX_QUALITY) break;
            var material = Escorts.materialSelect ? Escorts.autoBuyMaterial() : ChargeDartManager.Material.InBag;
            var known = Known();
            bool asked = material == ChargeDartManager.Material.Ordered || material == ChargeDartManager.Material.InBag && Escorts.refreshReq(false);
            for (float waited = 0; asked && known == Known() && waited < AnswerSeconds; waited += AutoSeconds) yield return Wait.Seconds(AutoSeconds);
            if (known == Known()) break;
        }
        scriptEnabeld(true);

        static (int, long) Known() => (Escorts.Refreshes, Tokens);
    }

    /// <summary>Enables or disables the window's buttons. The button that closes the window always works.</summary>
    void scriptEnabeld(bool b)
    {
        foreach (var button in Node.All<BtnChargeDartMsg>()) button.Enabled = b || button.Node.Name == CloseButton;
    }
}
