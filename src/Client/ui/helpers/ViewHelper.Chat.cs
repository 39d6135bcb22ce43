/*
 * Chooses the chat's sprite names: bubbles by who speaks, the marriage icon and the channel icon
 * by the message's TalkVo.
 */
namespace Qinglan;

// Pictures of the chat.
partial class ViewHelper
{
    public const string CHANNEL_SYSTEM = "", CHANNEL_TEAM = "", CHANNEL_POST = "", CHANNEL_WHISPER = "";

    /// <summary>
    /// The channel makes no difference to either bubble; only the speaker's side does.
    /// </summary>
    public static string GetOtherBubbleIcon(EChatChanel channel) => "IMG_liaotianzhujiemian_lianotianxinxidikuang";
    public static string GetSelfBubbleIcon(EChatChanel channel) => "IMG_liaotianzhujiemian_lianotianxinxidikuang_2";
    /// <summary>
    /// Any state but 1 gives talk_weihun, 0 included.
    /// </summary>
    public static string GetMarryIcon(TalkVo vo) => vo.MarryState == 1 ? "talk_yihun" : "talk_weihun";

    /// <summary>
    /// A guild message needs an OfficeType that its enum defines; otherwise it falls through to the
    /// last arm and gets IMG_duihuaxitong, as unlisted channels do.
    /// </summary>
    public static string GetChannelIcon(TalkVo vo) => vo.Type switch
    {
        EChatChanel.eChatChannel_World => "IMG_duihuashijie",
        EChatChanel.eChatChannel_WorldYY => "IMG_duihuayaoyan",
        EChatChanel.eChatChannel_Map or EChatChanel.eChatChannel_Nonce => "IMG_duihuaditu",
        EChatChanel.eChatChannel_Guild when Enum.IsDefined(vo.OfficeType) => "IMG_duihuabangpai",
        EChatChanel.eChatChannel_Team => "IMG_duihuaduiwu",
        EChatChanel.eChatChannel_Group => "IMG_duihuazudui",
        EChatChanel.eChatChannel_Lound => "IMG_duihualaba_2",
        EChatChanel.eChatChannel_Person => "talk_siliao",
        _ => "IMG_duihuaxitong",
    };
}
