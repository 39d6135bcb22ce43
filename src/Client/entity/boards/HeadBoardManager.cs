namespace Qinglan;

/// <summary>For scripts: names that stand in the world over some node, one for each player.</summary>
sealed class HeadBoardManager
{
    const string Board = "UI/Prefab/HeadBoard/world_head_board";
    const float Height = 1.2f;

    readonly Dictionary<int, Node> m_billBoardContainer = [];

    public static HeadBoardManager GetInstance() => One<HeadBoardManager>.Instance;

    public void SetHeadBoard(int playerId, Node parent, string name, int titleId)
    {
        if (playerId == 0) return;
        m_billBoardContainer.GetValueOrDefault(playerId)?.Destroy();
        var holder = m_billBoardContainer[playerId] = GenerateBillBoard(parent, name, titleId);
        holder.Active = Global.inCityMap();
    }

    public Node GenerateBillBoard(Node parent, string name, int titleId)
    {
        var holder = new Node("billboard", parent) { LocalPosition = new(0, Height, 0) };
        holder.Add<BillBoard>();
        if (BundleMemManager.Instance.getTemplateByName(Board)?.Create(holder) is not { } board) return holder;
        board.Name = "text";
        board.SetLayer(parent.Layer);
        if (titleId == 0)
            foreach (string part in (ReadOnlySpan<string>)["title/icon", "title/icon_bg", "title_text"]) board.Find(part).Active = false;
        board.Get<Label>("name").Text = name;
        return holder;
    }
}

/// <summary>Lies on the panel of a chat bubble, and ends the bubble after a while.</summary>
sealed class UIHeadBoard : Component
{
    TalkHubble? hubble;

    /// <summary>Ends the bubble after the delay. If a second text has appeared in the same panel, it ends with the first one.</summary>
    public void DelayDestroy(TalkHubble? bubble, float delay)
    {
        if (!bubble.Exists) return;
        hubble = bubble;
        After(delay, action);
    }

    public void action() => hubble?.headPanel?.Destroy();
}
