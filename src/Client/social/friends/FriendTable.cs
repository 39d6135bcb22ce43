namespace Qinglan;

/// <summary>The pages of the friends' window.</summary>
enum FriendTable
{
    FriendTable_Friend, FriendTable_Apply, FriendTable_Add, FriendTable_Vouch, FriendTable_Chat, FriendTable_Num, FriendTable_Message,
}
