namespace Rules;

public enum FriendBatch { SendToAll = 1, ReceiveFromAll, AcceptAll, RefuseAll }

public enum FriendList { Friends = 1, Applications }

/// <summary>Who has asked for a list of players. The answer repeats it.</summary>
public enum PlayerSearch : byte { Recommended, ByCastellan, ByFriend }

public static class FriendRules
{
    public const int FirstLevel = 12;
    /// <summary>The row of the settings that holds the stamina of one gift.</summary>
    public const int StaminaSetting = 1008001;
    /// <summary>Its first parameter is the price in diamonds of one that is missing.</summary>
    public const uint Flower = 34000001;

    /// <summary>The hearts beside a friend's name.</summary>
    public static int Hearts(uint friendship) => friendship switch { >= 10000 => 3, >= 5000 => 2, >= 1500 => 1, _ => 0 };
}
