using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

// The ceremony after an accepted proposal, which begins when both partners stand before the altar. It is shown to everybody in sight.
partial class CharacterPlayer
{
    const int AltarX = 63, AltarZ = 26;
    const float CeremonySeconds = 3;

    void PlayMarryAnimation()
    {
        var players = PlayerManager.Instance;
        if (players.isMarry && players.marryMen is { Exists: true } one && players.beMarryMen is { Exists: true } other
            && IsAtAltar(one) && IsAtAltar(other))
        {
            foreach (var spouse in (ReadOnlySpan<Character>)[one, other])
            {
                spouse.setFaceDir(PathGrid.Center(62, 26) - PathGrid.Center(61, 27));
                spouse.GetAI()?.SendStateMessage(CS_MARRY, [CeremonySeconds]);
            }
            players.isMarry = false;
            MarryManager.Instance.LoadMarryEffect(PathGrid.Center(AltarX, AltarZ));
        }
        // The ceremony may also end before its time, for example by a tap on an NPC.
        if (!players.isMyMarry || UIManager.Instance.allUIStatus || player_ai.GetCharacterState() == CS_MARRY) return;
        ShowWindows(true);
        players.isMyMarry = false;
    }

    /// <summary>Called when the player begins to be married. That is a moment after the ceremony's start if he first has to dismount.</summary>
    public static void HideWindowsAtOwnWedding()
    {
        if (PlayerManager.Instance.isMyMarry) ShowWindows(false);
    }

    static bool IsAtAltar(Character spouse) =>
        AStarAlgorithm.GetInstance().GamePointToIndex(spouse.mirroPos, out int x, out int z) && (x, z) == (AltarX, AltarZ);

    static void ShowWindows(bool shown)
    {
        UIManager.Instance.OpenOrHideAllUI(shown);
        if (shown) UIManager.Instance.CheckJoyStick();
        else VirtualJoyStickProperty.ShowJoyTouch(false);
    }
}
