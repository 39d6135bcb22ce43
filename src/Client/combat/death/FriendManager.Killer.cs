namespace Qinglan;

partial class FriendManager
{
    /// <summary>Who has killed the player last. 0 for monsters.</summary>
    public uint currentKillMeId;
    public string currentKillMeName = "";
}
