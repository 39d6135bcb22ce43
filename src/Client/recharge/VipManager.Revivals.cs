namespace Qinglan;

partial class VipManager
{
    /// <summary>The player's rank; 0 until he has one.</summary>
    public int VipLevel { get; set; }

    /// <summary>So many revivals he may buy in a dungeon.</summary>
    public int BornCount => int.TryParse(Vips.GetValueOrDefault(VipLevel)?.Privileges.GetValueOrDefault("FH_num")?.Value, out int count) ? count : 0;
}
