namespace Qinglan;

/// <summary>A player whom the server has recommended, or whom the player has found by name.</summary>
sealed class FriendVouchVo : ContactVo;

/// <summary>A player whom the lord of the city has found by name.</summary>
sealed class SearchPlayer : ContactVo;

/// <summary>How many friends the player has, and how many gifts of stamina he has sent and taken today. The limits depend on his VIP level.</summary>
sealed class FriendMyInfoVo
{
    public int CurReceive { get; set; }
    public int CurSendAward { get; set; }
    public int CurFriendCount { get; set; }

    public int MaxReceive => Vip.FriendMaxTiliLing;
    public int MaxSendAward => Vip.FriendMaxTiliSong;
    public int MaxFriendCount => Vip.FriendMaxNumber;
    public bool AllReceiveed => Vip.FriendAllLing;
    public bool AllSended => Vip.FriendAllSong;
    public bool AllRefuse => Vip.FriendAllRefuse;
    public bool AllAgree => Vip.FriendAllAgree;

    static VipManager Vip => VipManager.Instance;
}
