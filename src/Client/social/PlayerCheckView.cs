namespace Qinglan;

/// <summary>The menu about another player.</summary>
[Unbuilt]
sealed class PlayerCheckView : Component
{
    static readonly Dictionary<string, string> windows = new()
    {
        ["playerInfo"] = UiNameConst.ui_otherPlayerInfo,
        ["playerChat"] = UiNameConst.ui_friend,
        ["addFriend"] = UiNameConst.ui_friend,
        ["inviteTeam"] = "ui_team",
    };

    public void Init()
    {
        if (FriendManager.Instance.SelectWhisperOpt is { } other) Node.Get<Label>("name").Text = $"{other.Name}  {other.Level}级";
        foreach (var button in Node.Find("Btns").Children)
            button.Events.Click = clicked =>
            {
                Node.Active = false;
                FastOpenManager.Open(windows[clicked.Name]);
            };
    }
}
