namespace Qinglan;

/// <summary>A recommended player, or one who was sought by his name.</summary>
sealed class FriendVouchVo : ContactVo;

/// <summary>One whom the lord of the city has sought by his name.</summary>
sealed class SearchPlayer : ContactVo;

/// <summary>The player's counts of today, and what his rank of honoured guest allows now.</summary>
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
