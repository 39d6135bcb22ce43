namespace Qinglan;

partial class VipManager
{
    /// <summary>The player's rank; 0 until he has one.</summary>
    public int VipLevel { get; set; }

    /// <summary>So many revivals he may buy in a dungeon.</summary>
    public int BornCount => PrivilegeOf("FH_num");
}
