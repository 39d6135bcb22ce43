namespace Qinglan;

/// <summary>A player's portrait in its frame, with his level.</summary>
sealed class PlayerHead : Component
{
    [Child("icon")] public Image? Face;
    [Child("frame")] public Image? Frame;
    [Child("level")] public Label? Level;

    /// <param name="level">The player's level; 0 to show none.</param>
    /// <param name="headId">The portrait that the player has chosen, as <paramref name="frameId"/> is his frame; 0 for the plain one.</param>
    public void Show(CHARACTER_CAREER career, eUseSex sex, int level = 0, uint headId = 0, uint frameId = 0, bool online = true)
    {
        Active = true;
        var decorations = ZhuangBanManager.Instance;
        Face?.Sprite = decorations.SetCurrentTitleIcon(headId, career, sex);
        Face?.Grey = !online;
        if (Frame is not null) decorations.SetCurrentTitleKuangIcon(Frame, frameId);
        Level?.Text = $"{level}";
        Level?.Active = level > 0;
    }
}
