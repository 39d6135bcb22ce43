/*
 * Tells the channels of chat lines apart; TalkManager uses the numbers as list indexes, so the
 * order of the values matters.
 */
namespace Qinglan;

enum EChatChanel
{
    eChatChannel_None, eChatChannel_World, eChatChannel_WorldYY, eChatChannel_Map, eChatChannel_Guild, eChatChannel_Team,
    eChatChannel_Camp, eChatChannel_Group, eChatChannel_System, eChatChannel_Lound, eChatChannel_Person,
    eChatChannel_Announcement, eChatChannel_Both, eChatChannel_Nonce, eChatChannel_TopShow, eChatChannel_ChatWith,
    eChatChannel_effect, eChatChannel_top,
}
