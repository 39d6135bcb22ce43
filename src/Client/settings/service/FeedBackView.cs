/*
 * Collects a report from the player and posts it over HTTP. FeedBackView holds the form;
 * FeedBackMsg handles the buttons and finds the open form through FeedBackView.instance. Send
 * checks the kind and the text, builds the body with GetPostContent, starts HttpPost and closes
 * the form without waiting for the outcome. While the form is shown, submitOpen is true and
 * eventCloseSend closes it.
 */
using System.Runtime.InteropServices;

namespace Qinglan;

/// <summary>The form in which the player reports a fault or suggests something. It may be opened with a <see cref="REPORT_TYPE"/>.</summary>
sealed class FeedBackView : UIBase
{
    public const string Window = "ui_feedback";
    public const int NoChoice = -1;
    const int Suggestion = 0, Bug = 1;

    /// <summary>The names of the kinds of reports, as on the page of the customer service.</summary>
    static readonly string[] kinds = ["", "游戏故障", "投诉", "建议", "其他"];

    [Child("Content/Input")] TextInput Input = null!;
    [Child("Content/Input/Background/numLabel")] Label numLabel = null!;
    [Child("Content/toggleBug")] Toggle toggleBugSelect = null!;
    [Child("Content/toggleSegest")] Toggle toggleSegestSelect = null!;

    /// <summary>The kind of report that was chosen before the form opened; empty if the player chooses it in the form.</summary>
    string kind = "";

    public static FeedBackView? instance => UIManager.Instance.ViewOf<FeedBackView>(Window);

    public override void Wake() => Input.Changed += ShowLength;

    public static void Close() => UIManager.Instance.closeWindow(Window);

    public override void OnOpneUI(object? args)
    {
        // With a type given, the toggles are set and then hidden, so IsChoiceType still has an
        // answer: Bug for eBug, Suggestion for the others. The type is also the index into kinds,
        // so its number must lie between 0 and 4.
        if (args is REPORT_TYPE type)
        {
            (type == REPORT_TYPE.eBug ? toggleBugSelect : toggleSegestSelect).On = true;
            toggleBugSelect.Active = toggleSegestSelect.Active = false;
            (F("Content/kind").Active, F<Label>("Content/kind").Text) = (true, kind = kinds[(int)type]);
        }
        // Sets the counter at opening, before an edit has raised Changed.
        ShowLength(Input.Text);
    }

    public override void OnEnable()
    {
        ServiceManager.Instance.submitOpen = true;
        WhileShown(() => ServiceManager.Instance.eventCloseSend += Close, () => ServiceManager.Instance.eventCloseSend -= Close);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        ServiceManager.Instance.submitOpen = false;
    }

    public bool IsEmpty => string.IsNullOrWhiteSpace(Input.Text);
    /// <summary>
    /// Bug is tested first and wins if both are on. Send stops at NoChoice, so is_bug is posted as
    /// 1 or 0.
    /// </summary>
    public int IsChoiceType() => toggleBugSelect.On ? Bug : toggleSegestSelect.On ? Suggestion : NoChoice;

    public string GetPostContent()
    {
        var role = CharacterPlayer.character_property;
        (string Name, object? Value)[] fields =
        [
            ("role", role.getRoleID()), ("is_bug", IsChoiceType()), ("kind", kind), ("content", Input.Text),
            ("phone_system", RuntimeInformation.OSDescription), ("phone", RuntimeInformation.RuntimeIdentifier),
            ("server_id", role.getSeverID()), ("acc_id", CacheManager.GetInstance().GetCacheInfo().UserName), ("name", role.getNickName()),
            ("ticket", MainLogic.sMainLogic!.verifySign),
        ];
        // The values are encoded because an & in the player's text would otherwise end the field
        // early. A null value becomes an empty text.
        return string.Join('&', fields.Select(field => $"{field.Name}={Global.UrlEncode($"{field.Value}")}"));
    }

    void ShowLength(string text) => numLabel.Text = $"({text.Length}/{Input.Limit})";
}

sealed class FeedBackMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["close"] = FeedBackView.Close,
        ["BtnCancel"] = FeedBackView.Close,
        ["BtnSend"] = Send,
    };

    /// <summary>Posts the form, and tells the player whether it could be sent. The answer of the service is not used.</summary>
    public static IEnumerator HttpPost(string postStr, string url)
    {
        var post = HttpRequest.PostForm(url, postStr);
        yield return post;
        // After a failure the draft is left as it is; only a result clears it.
        if (post.Result is null) Log.Error("The feedback could not be posted");
        else Drafts.Instance[FeedBackView.Window] = "";
        ViewHelper.DisplayMessageLanguage(post.Result is null ? "feedback_submit_failed" : "feedback_submit_success");
    }

    static void Send()
    {
        if (FeedBackView.instance is not { } form) return;
        if (form.IsChoiceType() == FeedBackView.NoChoice)
        {
            ViewHelper.DisplayMessageLanguage("feedback_type_notselect");
            return;
        }
        if (form.IsEmpty)
        {
            ViewHelper.DisplayMessage("请先写下要反馈的内容");
            return;
        }
        // The content is read before the form closes, and the post runs on MainLogic, not on the
        // form, so that it can outlast it.
        MainLogic.sMainLogic!.Run(HttpPost(form.GetPostContent(), HttpWeb.GetWebAddressPrefix + "/gmop/api/BugController.php"));
        FeedBackView.Close();
    }
}
