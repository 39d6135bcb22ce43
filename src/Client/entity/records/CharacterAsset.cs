namespace Qinglan;

/// <summary>What the player owns besides items.</summary>
sealed partial class CharacterAsset
{
    public int gold, diamond, binddiamond;
    public int Honor { get; set; }
    public int Crystal { get; set; }
    public int BattleAchievement { get; set; }
}
