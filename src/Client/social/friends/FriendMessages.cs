/*
 * Applies what the server reports about friends, enemies, ignored players and player searches to
 * FriendManager and the open views. A class with a payload takes it from the frame in Read and
 * keeps it in fields, and Apply then works from those fields alone. The frame is read strictly
 * forward, so the order and width of the reads are the layout of the message. Messages that carry
 * a player share ReadEntry through the small readers of the base class, which differ as to
 * friendship and online status.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Reads the entries of all lists of players. They only differ in whether they contain the friendship, and in the values that mean
/// "online".</summary>
abstract class FriendMessage : ServerMessage
{
    protected static FriendManager Friends => FriendManager.Instance;

    /// <summary>
    /// Just the status 1 counts as online here. A status of 2 gives an offline friend, while
    /// ReadEnemy would make an online enemy of it.
    /// </summary>
    protected static FriendVo ReadFriend(ref FrameReader r) => ReadEntry<FriendVo>(ref r, online => online == 1, withFriendship: true);
    protected static FriendVo ReadEnemy(ref FrameReader r) => ReadEntry<FriendVo>(ref r, online => online != 0);
    /// <summary>
    /// The status byte is still consumed, because ReadEntry reads it before it calls the predicate.
    /// Without that, the title fields behind it would be read one byte too early.
    /// </summary>
    protected static FriendVo ReadIgnored(ref FrameReader r) => ReadEntry<FriendVo>(ref r, _ => false);
    protected static T ReadFound<T>(ref FrameReader r) where T : ContactVo, new() => ReadEntry<T>(ref r, online => online == 1);

    /// <summary>
    /// The friendship takes four bytes in the middle of the entry, and only when withFriendship is
    /// set. Otherwise nothing is consumed and the value is 0. The flag must therefore match the
    /// message, or the status and both titles are read from the wrong place.
    /// </summary>
    static T ReadEntry<T>(ref FrameReader r, Func<byte, bool> isOnline, bool withFriendship = false) where T : ContactVo, new() => new()
    {
        // An object initializer runs from top to bottom, so the order of these assignments is the
        // order on the wire. Sorting them differently would mix up the fields.
        Name = r.Text(Global.NameLength),
        RoleId = r.I32(),
        Level = r.I16(),
        Fighter = r.I32(),
        Career = (CHARACTER_CAREER)r.U8(),
        Sex = (eUseSex)r.U8(),
        FriendShip = withFriendship ? r.U32() : 0,
        IsOnline = isOnline(r.U8()),
        curUsedTitleKuangID = r.U32(),
        curUsedTitleID = r.U32(),
    };
}

/// <summary>Confirms that the player's application for friendship was sent.</summary>
[ServerMessage(eG2CType.GSNotifyAddFriendMessage)]
sealed class NotifyAddFriendMessage : FriendMessage
{
    protected override void Apply() => Friends.ResultMsg();
}

/// <summary>
/// Replaces a whole list at once. The leading kind tells whether the entries are friends or
/// applications.
/// </summary>
[ServerMessage(eG2CType.GSNotifyFriendList)]
sealed class NotifyFriendInfo : FriendMessage
{
    FriendList kind;
    /// <summary>
    /// Stays empty if the kind is unknown.
    /// </summary>
    List<FriendVo> entries = [];

    protected override void Read(ref FrameReader r)
    {
        kind = (FriendList)r.I32();
        // The count is an argument of List, so it is read before the first entry. For an undefined
        // kind the rest of the frame is left unread, and Apply then matches neither list and
        // changes nothing.
        if (Enum.IsDefined(kind)) entries = r.List(r.I32(), ReadFriend);
    }

    protected override void Apply()
    {
        if (kind == FriendList.Friends) Friends.SetFriends(entries);
        if (kind == FriendList.Applications) Friends.SetApplications(entries);
    }
}

[ServerMessage(eG2CType.GS_GSUseItemToOtherRes)]
sealed class SUseItemToOtherRes : FriendMessage
{
    /// <summary>
    /// 0 means success; Apply ignores the message for other values.
    /// </summary>
    int result;
    uint item, gained;
    string receiver = "";

    protected override void Read(ref FrameReader r)
    {
        (result, item) = (r.I32(), r.U32());
        // Five bytes between the item and the receiver's name are not used, but must be passed
        // over so that the name starts at the right place.
        r.Skip(5);
        (receiver, gained) = (r.Text(Global.NameLength), r.U32());
    }

    protected override void Apply()
    {
        // The pattern also fails if there is no template for the item, so beyond this line gift is
        // an existing flower.
        if (result != 0 || ItemTemplate.Of(item) is not { itemType: eItemType.eItemCate_Flower } gift) return;
        // The message carries the increase, not the new total: 120 with a gain of 30 becomes 150.
        // If the receiver is not among the friends, nothing is added, but both refreshes still
        // run.
        Friends.FindFriend(receiver)?.FriendShip += gained;
        Friends.refreshGiftItem((uint)gift.DetailedType);
        Friends.refreshFriendShip(receiver);
    }
}

[ServerMessage(eG2CType.GS_GSFriendRecommendRes)]
sealed class FriendRecommendRes : FriendMessage
{
    PlayerSearch kind;
    /// <summary>
    /// At most one of the two lists is set, and Apply tells by null which search was answered. An
    /// empty list is still an answer and replaces the earlier results.
    /// </summary>
    List<FriendVouchVo>? people;
    List<SearchPlayer>? subjects;

    protected override void Read(ref FrameReader r)
    {
        (byte count, kind) = (r.U8(), (PlayerSearch)r.U8());
        // A search by the lord of the city fills its own type of record. For an undefined kind
        // both lists stay null and Apply does nothing.
        if (kind == PlayerSearch.ByCastellan) subjects = r.List(count, ReadFound<SearchPlayer>);
        else if (Enum.IsDefined(kind)) people = r.List(count, ReadFound<FriendVouchVo>);
    }

    protected override void Apply()
    {
        if (subjects is not null)
        {
            // The list is stored first, so that the view finds the new results when it is told to
            // show them. Without an open view they are only stored.
            CityWarManager.Instance.SearchListVo = subjects;
            KingPowerView._kingPowerView?.SearchResult();
        }
        if (people is null) return;
        Friends.FriendVouchList = people;
        // Set anew with each answer, so a plain recommendation after a search by name turns it
        // back to false. List and flag must both be in place before ShowRecommended.
        Friends.HasSearched = kind == PlayerSearch.ByFriend;
        Friends.ShowRecommended();
    }
}

/// <summary>Reports a new friend. A greeting from him is added to the chat.</summary>
[ServerMessage(eG2CType.GSC_NotifyAddFriend)]
sealed class NotifyAddFriend : FriendMessage
{
    FriendVo friend = new();

    protected override void Read(ref FrameReader r) => friend = ReadFriend(ref r);

    protected override void Apply()
    {
        // The message holds just the friend's entry. The words of the greeting are written here
        // and entered as a personal chat line under his name, role and titles.
        TalkManager.Instance.AddContent(friend.RoleId, EChatChanel.eChatChannel_Person, Global.GetCurrentTime(), friend.Name, friend.Level,
            friend.Career, friend.Sex, 0, GuildOffice.Masses, "久仰大名，很高兴认识你", null, 0, friend.curUsedTitleKuangID, friend.curUsedTitleID);
        Friends.AddFriendList(friend);
    }
}

[ServerMessage(eG2CType.G2C_NotifyUpdateFriendValue)]
sealed class NotifyUpdateFriendValue : FriendMessage
{
    public uint u32FriendID, u32FriendValue;

    protected override void Read(ref FrameReader r) => (u32FriendID, u32FriendValue) = (r.U32(), r.U32());
    protected override void Apply() => Friends.SetFriendShip(u32FriendID, u32FriendValue);
}

[ServerMessage(eG2CType.G2C_NotifyRefuseFriendApply)]
sealed class NotifyRefuseFriendApply : FriendMessage
{
    public string szRoleName = "";

    protected override void Read(ref FrameReader r) => szRoleName = r.Text(Global.NameLength);
    protected override void Apply() => Friends.RejectTips(szRoleName);
}

[ServerMessage(eG2CType.G2C_NotifyFriendApplyInfo)]
sealed class NotifyFriendApplyInfo : FriendMessage
{
    FriendVo applicant = new();

    protected override void Read(ref FrameReader r) => applicant = ReadFriend(ref r);

    protected override void Apply()
    {
        // An open dialog asks something else, and must keep its own purpose.
        if (!UIManager.Instance.isWindowOpen(UIManager.Dialog) && !UIManager.Instance.isWindowOpen(UIManager.BigDialog))
            DialogManager.Instance.SureType = eDialogSureType.eAddFriend;
        // Runs in either case: an open dialog only keeps SureType from being changed, and the
        // application itself is still passed on.
        Friends.FriendEventOpt(applicant);
    }
}

[ServerMessage(eG2CType.G2C_NotifyDeleteFriendInfo)]
sealed class NotifyDeleteFriendInfo : FriendMessage
{
    public uint delRoleID;

    protected override void Read(ref FrameReader r) => delRoleID = r.U32();
    protected override void Apply() => Friends.NotifyDeleteFriend(delRoleID);
}

[ServerMessage(eG2CType.G2C_NotifyAddEnemy)]
sealed class NotifyAddEnemy : FriendMessage
{
    FriendVo enemy = new();

    protected override void Read(ref FrameReader r) => enemy = ReadEnemy(ref r);

    protected override void Apply()
    {
        // The list is changed in place, so the page has to be told. If the page does not exist,
        // only the list grows.
        Friends.MyEnemyList.Add(enemy);
        FriendView.friendView?.RefreshChouRenList();
    }
}

[ServerMessage(eG2CType.G2C_NotifyEnemyList)]
sealed class NotifyEnemyList : FriendMessage
{
    List<FriendVo> enemies = [];

    protected override void Read(ref FrameReader r) => enemies = r.List(r.I32(), ReadEnemy);
    protected override void Apply() => Friends.SetEnemies(enemies);
}

[ServerMessage(eG2CType.G2C_NotifyBlacklistList)]
sealed class NotifyBlacklistList : FriendMessage
{
    List<FriendVo> ignored = [];

    protected override void Read(ref FrameReader r) => ignored = r.List(r.I32(), ReadIgnored);
    /// <summary>
    /// Takes the place of the earlier list as a whole, whereas NotifyAddBlacklist appends to the
    /// list that is current at that time.
    /// </summary>
    protected override void Apply() => Friends.MyBlackList = ignored;
}

[ServerMessage(eG2CType.G2C_NotifyAddBlacklist)]
sealed class NotifyAddBlacklist : FriendMessage
{
    FriendVo ignored = new();

    protected override void Read(ref FrameReader r) => ignored = ReadIgnored(ref r);

    protected override void Apply()
    {
        Friends.MyBlackList.Add(ignored);
        FriendView.friendView?.RefreshBlackList();
        ViewHelper.DisplayMessageLanguage("pleas_NoBB", ignored.Name);
    }
}

[ServerMessage(eG2CType.G2C_NotifyRoleStatus)]
sealed class NotifyRoleStatus : FriendMessage
{
    public uint u32RoleID;
    public byte u8Status;

    protected override void Read(ref FrameReader r) => (u32RoleID, u8Status) = (r.U32(), r.U8());
    /// <summary>
    /// The status goes on as the raw byte. Unlike in the entries of the lists, it is not turned
    /// into a bool here; that is left to SetOnline.
    /// </summary>
    protected override void Apply() => Friends.SetOnline(u32RoleID, u8Status);
}
