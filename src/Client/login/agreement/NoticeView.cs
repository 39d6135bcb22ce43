namespace Qinglan;

/// <summary>Shows the news of the game, or another text if the window is opened with one.</summary>
sealed class NoticeView : UIBase
{
    public const string Window = "ui_notice";
    const string NewsPath = "Scene/InitLevel/notice";

    /// <param name="Path">The path of a text in the game's content.</param>
    public sealed record Page(string Title, string Path);

    [Child("title")] public Label title = null!;
    [Child("page")] public Announcement page = null!;
    [Child("btn_close")] public Node close = null!;

    public override void Wake() => close.Events.Click = _ => UIManager.Instance.closeWindow(Window);

    public override void OnOpneUI(object? args)
    {
        page.ShowAnnouncement(true);
        if (args is Page text) Show(text.Title, Read(text.Path));
        else Run(ShowNews());
    }

    /// <summary>Shows the news that came with the game, and replaces them if the server has newer ones.</summary>
    IEnumerator ShowNews()
    {
        Show("公告", Read(NewsPath));
        var news = HttpRequest.Get(HttpWeb.GetWebAddressPrefix + "/notice.txt");
        yield return news;
        if (!string.IsNullOrWhiteSpace(news.Result)) Show("公告", news.Result);
    }

    void Show(string heading, string content)
    {
        title.Text = heading;
        page.text.Text = content;
    }

    static string Read(string path) => Pack.BuiltIn.Load<Text>(path)?.Content ?? "";
}
