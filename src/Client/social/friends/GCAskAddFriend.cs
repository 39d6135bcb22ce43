namespace Qinglan;

/// <summary>Starts a friendship, answers an application or ends a friendship. It also passes stamina between friends.</summary>
sealed class GCAskAddFriend(int _FriendOpt, int _roleId) : ClientRequest(eC2GType.C2G_AskAddFriend)
{
    public enum FriendSendType { AddFriend = 1, Not, Ok, DeleteFriend, SendAward, ReceiveAward }

    public GCAskAddFriend(FriendSendType operation, int roleId) : this((int)operation, roleId) { }

    protected override void Write(FrameWriter w) => w.I32(_FriendOpt).U32((uint)_roleId);
}
