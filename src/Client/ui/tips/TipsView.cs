namespace Qinglan;

/// <summary>A window that explains what the player has tapped: stands beside the icon, and goes when the player presses
/// elsewhere.</summary>
abstract class TipsView : UIBase
{
    const float RightOfIcon = 173, LeftOfIcon = -355, Height = 82.5f, Gap = 8;

    /// <summary>These belong to the tips that opened them.</summary>
    static readonly HashSet<string> companions = ["ui_sale", "ui_open", Keypad.Window, TipsManager.ContrastWindow, "ClickNoThing", "noplus", "plus", "max"];

    public Node _trans = null!;
    [Child("bg/bg")] public Image? _bg;

    /// <summary>A quick tap goes down and up in the frame in which it opens the tips.</summary>
    int firstFrame;

    public override void Wake() => (_trans, firstFrame) = (Node, Time.Frame);

    /// <summary>To be called in each frame.</summary>
    public void CheckShowOrHide()
    {
        if (!PressOutside.Began || Time.Frame == firstFrame || DialogManager.Instance.SureType == eDialogSureType.eJumpGuide) return;
        for (var hit = Input.LastHit; hit.Exists; hit = hit.Parent)
            if (ReferenceEquals(hit, _trans) || companions.Contains(hit.Name)) return;
        TipsManager.Instance.CloseAllTipsUI();
    }

    public void SetPosition()
    {
        if (TipsManager.Instance.IconTrans is not { } icon || UIManager.Instance.GetUICamera() is not { } view) return;
        _trans.WorldPosition = icon.WorldPosition;
        bool inLeftHalf = view.ToScreen(icon.WorldPosition).X < MathF.Floor(App.ScreenSize.X / 2);
        _trans.LocalPosition = new(Within(inLeftHalf ? RightOfIcon : LeftOfIcon), Height, 0);
    }

    /// <summary>A narrow screen would cut off what stands so far from its middle.</summary>
    float Within(float x)
    {
        if (_trans.GetOrNull<Widget>() is not { } frame || _trans.Root.GetOrNull<UiRoot>() is not { } screen) return x;
        var (room, left) = (screen.Size.X / 2 - Gap, frame.Pivot.X * frame.Size.X);
        return MathF.Max(MathF.Min(x, room - frame.Size.X + left), left - room);
    }
}
