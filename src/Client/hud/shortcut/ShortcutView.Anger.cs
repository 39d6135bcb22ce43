/*
 * Shows the transform button while its function is open and AngerUnClock is set; setting that flag
 * sends the notification that leads to UnlockAnger. The bar is filled separately by
 * UpdateAngerValue, so it doesn't decide whether the button is visible.
 */
namespace Qinglan;

// The button that transforms the player, with its bar of anger.
partial class ShortcutView
{
    const float Full = 0.99f;
    const string NotNow = "当前状态不能变身";
    const string AngerEffect = "Effect/Prefab/UI/UI_Anger";

    [Child("Bottom_Right/Skill_Function/Skll_anger")] Node anger = null!;
    [Child("Bottom_Right/Skill_Function/Skll_anger/nuqi_glow")] Node angerGlow = null!;
    [Child("Bottom_Right/Skill_Function/Skll_anger/powerBg/angerBar")] Image angerBar = null!;
    [Child("Bottom_Right/Skill_Function/Skll_anger/powerBg/angerFill")] Node angerFill = null!;

    public void SendAskBianShen(Node clicked)
    {
        // The manager makes the checks and sends the request; false means that nothing was sent.
        if (!ShortcutManager.Instance.SendAskBianShen()) ViewHelper.DisplayMessage(NotNow);
    }

    public void UnlockAnger() =>
        anger.Active = ShortcutManager.Instance.CheckAngerBianShenFunctionOpen() && ShortcutManager.Instance.AngerUnClock;

    public void PressAnger()
    {
        if (anger.Active) OnButtonClick(anger);
    }

    public void UpdateAngerValue()
    {
        var me = CharacterPlayer.character_property;
        int most = me.GetMaxAngerValue();
        // The cast keeps the fraction: 50 of 200 gives 0.25, where whole numbers would give 0. A
        // maximum of 0 leaves the bar empty instead of dividing by it. At 199 of 200 the bar is at
        // 0.995, which already counts as full.
        angerBar.Fill = most > 0 ? (float)me.GetAngerValue() / most : 0;
        angerFill.Active = angerBar.Fill >= Full;
    }

    // ---- effects that scripts put on the buttons

    public void loadAngerEffect()
    {
        // Once the glow has a child, further calls load nothing.
        if (angerGlow.Children.IsEmpty) BundleMemManager.Instance.loadTemplate(AngerEffect, SetAngerEffect);
    }

    public void SetAngerEffect(Template? asset) => asset?.Create(angerGlow);
    public void SetAutoFightEffect(Template? asset) => asset?.Create(autoFight.Find("fullauto")).LocalScale = new(100, 100, 1);
}
