namespace Qinglan;

// The player's own home.
partial class CharacterPlayer
{
    public string sHomeName = "";
    public uint uHouseCfgID, uCourtCfgID, uCourtStyleID, uStyleSwitchTime;
    /// <summary>The piece of furniture that gives the courtyard its look; 0 for none.</summary>
    public uint uCourtStylePiece;
    public int nEnvirPoints, nDurability, nTidiness;

    /// <summary>Whether the home that the player entered last is his own. This stays so when he leaves it.</summary>
    public bool IsMyHome { get; set; }
}
