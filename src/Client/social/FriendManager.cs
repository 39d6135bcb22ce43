namespace Qinglan;

/// <summary>Holds the flowers that can be given, for now.</summary>
sealed partial class FriendManager
{
    public static FriendManager Instance => One<FriendManager>.Instance;

    public List<int> GiftItemList { get; } = [];
}
