namespace Qinglan;

/// <summary>Covers the screen while the game waits for the server: first with nothing, then with a wheel, then with a text
/// that says what is wrong. Scripts open and close it.</summary>
sealed class UiWaitting : Component
{
    [Child("rotateSp")] public Node _rotateTrans = null!;
    [Child("background")] public Node _trBackground = null!;
    [Child("connectContent")] public Label _connectLabel = null!;

    public override void Wake() => _connectLabel.Text = " ";

    public override void OnEnable()
    {
        Hide();
        After(Global.uiWattingLabShowTime, ShowLabel);
        After(Global.uiWattingSpShowTime, ShowRotate);
    }

    public override void OnDisable()
    {
        Hide();
        Cancel(ShowLabel);
        Cancel(ShowRotate);
    }

    public override void Update() => _rotateTrans.LocalAngles -= new Vector3(0, 0, Time.Delta * 180);

    public void ShowLabel()
    {
        _connectLabel.Text = LanguageManager.GetText("connect_fail");
        _connectLabel.Active = true;
    }

    public void ShowRotate() => _rotateTrans.Active = _trBackground.Active = true;

    void Hide() => _connectLabel.Active = _rotateTrans.Active = _trBackground.Active = false;
}
