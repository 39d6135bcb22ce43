namespace Qinglan;

/// <summary>A row of a ranking: a medal for the first three, a number for the others, and the texts of its columns.</summary>
sealed class RankRow : Component
{
    [Child("medal")] public Image? Medal;
    [Child("rank")] public Label? Number;
    [Child("head")] public PlayerHead? Head;
    /// <summary>The node whose children are the labels of the columns, from left to right.</summary>
    [Child("columns")] public Node? Columns;

    /// <param name="rank">The rank, from 1; 0 for a player who is not in the ranking.</param>
    /// <param name="own">Whether this is the player's own row, which is highlighted.</param>
    public void Show(int rank, bool own, params ReadOnlySpan<string> columns)
    {
        string medal = SourceManager.GetLadderIconByNum(rank);
        Medal?.Active = medal.Length > 0;
        if (medal.Length > 0) Medal?.Sprite = medal;
        Number?.Active = Medal is not { Active: true };
        Number?.Text = rank > 0 ? $"{rank}" : "未上榜";
        Node.GetOrNull<Image>()?.Sprite = own ? "card_on" : "card";
        var labels = Columns?.Children ?? [];
        for (int i = 0; i < labels.Length; i++)
        {
            labels[i].Active = i < columns.Length;
            if (i < columns.Length) labels[i].Get<Label>().Text = columns[i];
        }
    }
}
