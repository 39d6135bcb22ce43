using System.Text;

namespace Qinglan;

/// <summary>Asks for a new name. The dialog stays open until the server has accepted one.</summary>
sealed class ChangeInputView : UIBase
{
    public const string Window = "ui_ChangeInput";
    const int NoPurpose = -1, Rename = 0;
    /// <summary>The least length of a name, in bytes. A single Chinese character is too short.</summary>
    const int ShortestName = 4;

    /// <summary>The open dialog; null while it is closed.</summary>
    public static ChangeInputView? _instance => UIManager.Instance.ViewOf<ChangeInputView>(Window);

    /// <summary>What the text is for; without a purpose nothing is sent.</summary>
    public int SureType = NoPurpose;

    [Child("inputText")] TextInput inputText = null!;
    [Child("warn")] Node warn = null!;

    public static void OpenToRename()
    {
        UIManager.Instance.openWindow(Window, isCloseAll: false);
        _instance?.SetSureType(Rename);
    }

    /// <summary>The key of the text that says what is wrong with a name; null if the name is good.</summary>
    public static string? Fault(string name)
    {
        var words = LeachDirtyManager.Instance;
        if (name.Length == 0) return "nick_default";
        if (!words.CheckSymbol(name)) return "nick_Symbol_Unlawful";
        if (!words.CheckSpace(name)) return "nick_Space_UnlawFul";
        if (words.CheckFilter(name)) return "nick_filter_name";
        // A longer name would reach the server as an empty one.
        return Encoding.UTF8.GetByteCount(name) is var bytes && bytes < ShortestName ? "nick_shortof"
            : bytes >= Global.NameLength ? "nick_outof"
            : null;
    }

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        RegistUIButton("btn_sure", Click_btn_sure);
        RegistUIButton("btn_cancel", Click_btn_cancel);
    }

    public void SetSureType(int type) => SureType = type;
    public void ShowWarn(bool shown) => warn.Active = shown;
    public void WarnAlpha() => Tween.On(warn, TweenKind.Fade)?.Restart();

    public void Click_btn_sure()
    {
        if (SureType != Rename) return;
        if (Fault(inputText.Text) is { } fault) ViewHelper.DisplayMessageLanguage(fault);
        else new C2S_470 { name = inputText.Text }.Send();
    }

    public void Click_btn_cancel() => UIManager.Instance.closeWindow(Window);
}
