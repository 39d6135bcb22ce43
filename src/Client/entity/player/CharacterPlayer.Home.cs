namespace Qinglan;

// The player's own home.
partial class CharacterPlayer
{
    public string sHomeName = "";
    public uint uHouseCfgID, uCourtCfgID, uCourtStyleID, uStyleSwitchTime;
    public int nEnvirPoints, nDurability, nTidiness;

    /// <summary>The player stands in it.</summary>
    public bool IsMyHome { get; set; }
}
