/*
 * Gives FriendManager the fields of a guild invitation and adapts the guild's inspection call to
 * one that takes an int.
 */
namespace Qinglan;

// What the guild needs of the friends.
partial class FriendManager
{
    [Unbuilt] public uint otherRoleIDOfInvitation, gangsIDOfInvitation;
    [Unbuilt] public string nameOfInvitation = "", gangsOfInvitation = "";

    [Unbuilt] public void WriteTo(FriendVo contact) => FastOpenManager.TellNotOpen();
}

static class InspectionStandIn
{
    /// <summary>
    /// Passes on the role alone; name and type have no effect.
    /// </summary>
    [Unbuilt]
    public static void SendAskOtherPlayerInfo(this OtherPlayerInfoManager others, uint role, string name, byte type) =>
        others.SendAskOtherPlayerInfo((int)role);
}
