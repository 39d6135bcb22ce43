namespace Qinglan;

/// <summary>Draws what several windows of the team have in common.</summary>
static class TeamWidgets
{
    /// <summary>The icon of a target that is no activity.</summary>
    const string AnyTargetIcon = "ico_team";

    public static string MatchCaption(bool matching) => matching ? "取消匹配" : "开始匹配";

    public static void ShowButton(Node button, string caption, bool usable = true)
    {
        button.Get<Label>("Label").Text = caption;
        button.Get<Image>().Grey = !usable;
        button.Get<HitBox>().Enabled = usable;
    }

    public static void ShowActivityIcon(Image image, int activity)
    {
        if (ConfigDataManager.GetInstance().GetActivitys().Find(activity) is not { } row) image.Sprite = AnyTargetIcon;
        else image.Texture = SourceManager.Instance.getTextByIconName(row.activeIcon, ActiveItem.IconFolder);
    }
}
