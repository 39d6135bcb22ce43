namespace Qinglan;

/// <summary>Asks the player whether he accepts a proposal. After some time, the window closes without an answer.</summary>
sealed class MarryResponseView : UIBase
{
    public const string Window = "ui_marry_response";

    [Child("Background/time")] Label time = null!;

    int goalTime = 30;

    public override void Wake()
    {
        Node.SetLabel("Background/Name", MarryManager.Instance.marryName);
        RegistUIButton("Background/btnReject", () => Answer(0));
        RegistUIButton("Background/btnAgree", () => Answer(1));
        time.Text = $"{goalTime}s";
        Every(1, 1, UpdateTime);
    }

    void UpdateTime()
    {
        time.Text = $"{--goalTime}s";
        if (goalTime == 0) UIManager.Instance.closeWindow(Window);
    }

    static void Answer(byte agree)
    {
        MarryManager.Instance.ConfirmMarry(agree);
        UIManager.Instance.closeWindow(Window);
    }
}
