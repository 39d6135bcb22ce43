namespace Qinglan;

/// <summary>Escorts of carts, to be written: the player has none yet.</summary>
[Unbuilt]
sealed partial class ChargeDartManager
{
    public static ChargeDartManager Instance => One<ChargeDartManager>.Instance;

    /// <summary>Of the player's own cart.</summary>
    public FairyLevel ConvoylevelCurrent;

    [Unbuilt] public bool IsInChargeDart(bool showTips) => false;

    /// <summary>The character takes the shape of its cart.</summary>
    public void createFairy(Character player, int quality, bool isneedtimeui)
    {
        if (player is CharacterPlayer) (ConvoylevelCurrent, Global.isChangeFari) = ((FairyLevel)quality, false);
        player.character_avatar?.ChangeToFairy(FairyType.FT_PERSON, (FairyLevel)quality, player);
    }

    public void destroyFairy(Character player)
    {
        if (player is CharacterPlayer) Global.isChangeFari = false;
        player.character_avatar?.StopFairy();
    }

    /// <summary>The player has left his cart's shape for a change of map, and takes it again.</summary>
    public void RestoreFairy()
    {
        if (CharacterPlayer.sPlayerMe is { Exists: true } me) createFairy(me, (int)ConvoylevelCurrent, false);
    }

    [Unbuilt] public bool CheckDartRMTime() => false;
    [Unbuilt] public void convoy(bool start) => FastOpenManager.TellNotOpen();
    [Unbuilt] public void TeamConvoyHelp() => FastOpenManager.TellNotOpen();

    public FairyType ConvoyTypeCurrent;

    [Unbuilt] public void open() => FastOpenManager.Open("ui_chargeDart");
    [Unbuilt] public void submitReq() => FastOpenManager.TellNotOpen();

    public int ConvoyQuality, CurPersonQuality, PathLine, ConvoyCount, ConvoyTeamCount, FreeTimes;
    public uint ConvoyEndTime;
    [Unbuilt] public int RunsLeft(FairyType cart) => 3 - (cart == FairyType.FT_TEAM ? ConvoyTeamCount : ConvoyCount);
}
