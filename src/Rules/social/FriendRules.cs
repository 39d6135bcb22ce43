namespace Rules;

public enum FriendBatch { SendToAll = 1, ReceiveFromAll, AcceptAll, RefuseAll }

public enum FriendList { Friends = 1, Applications }

/// <summary>The feature that has requested a list of players. The server's answer repeats this value.</summary>
public enum PlayerSearch : byte { Recommended, ByCastellan, ByFriend }

public static class FriendRules
{
    public const int FirstLevel = 12;
    /// <summary>The row of the settings with the stamina that one gift brings.</summary>
    public const int StaminaSetting = 1008001;
    /// <summary>The item for a flower. Its first parameter is the price in diamonds for a flower that the player lacks.</summary>
    public const uint Flower = 34000001;

    /// <summary>How many hearts stand beside a friend's name.</summary>
    public static int Hearts(uint friendship) => friendship switch { >= 10000 => 3, >= 5000 => 2, >= 1500 => 1, _ => 0 };
}
