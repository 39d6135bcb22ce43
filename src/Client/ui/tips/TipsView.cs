namespace Qinglan;

/// <summary>A window that explains what the player has tapped. It stands beside the icon, and closes when the player presses elsewhere.</summary>
abstract class TipsView : UIBase
{
    const float RightOfIcon = 173, LeftOfIcon = -355, Height = 82.5f, Gap = 8;

    /// <summary>Windows and buttons that the tips may open. A press on one of them does not close the tips.</summary>
    static readonly HashSet<string> companions = ["ui_sale", "ui_open", Keypad.Window, TipsManager.ContrastWindow, "ClickNoThing", "noplus", "plus", "max"];

    public Node _trans = null!;
    [Child("bg/bg")] public Image? _bg;

    /// <summary>The frame in which the tips were opened. A quick tap is pressed and released in that frame, and must not close them again.</summary>
    int firstFrame;

    public override void Wake() => (_trans, firstFrame) = (Node, Time.Frame);

    /// <summary>Closes the tips when the player presses elsewhere. Has to be called in each frame.</summary>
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

    /// <summary>Moves the tips towards the middle if a narrow screen would cut them off.</summary>
    float Within(float x)
    {
        if (_trans.GetOrNull<Widget>() is not { } frame || _trans.Root.GetOrNull<UiRoot>() is not { } screen) return x;
        var (room, left) = (screen.Size.X / 2 - Gap, frame.Pivot.X * frame.Size.X);
        return MathF.Max(MathF.Min(x, room - frame.Size.X + left), left - room);
    }
}
