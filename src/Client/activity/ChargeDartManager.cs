namespace Qinglan;

/// <summary>Escorts of carts, to be written: the player has none yet.</summary>
sealed partial class ChargeDartManager
{
    public static ChargeDartManager Instance => One<ChargeDartManager>.Instance;

    public bool IsInChargeDart(bool showTips) => false;

    /// <summary>The character takes the shape of its cart.</summary>
    public void createFairy(Character player, int quality, bool isneedtimeui) =>
        player.character_avatar?.ChangeToFairy(FairyType.FT_PERSON, (FairyLevel)quality, player);

    public void destroyFairy(Character player) => player.character_avatar?.StopFairy();
}
