/*
 * Decides whether a chat line gets a bubble and hands it to the TalkHubble of the speaker's
 * figure, which is added on first use. Loud lines, voice messages and speakers whose figure is not
 * found get none.
 */
using static Qinglan.EChatChanel;

namespace Qinglan;

// Shows lines of the chat as bubbles above the figures that have said them.
partial class TalkManager
{
    public void addChatHubble(EChatChanel type, string content, int playerId)
    {
        if (type == eChatChannel_Lound || FUNCTION_VOICE_SYMOL_URL_SYMBOL.IsMatch(content)) return;
        if (PlayerManager.Instance.getPlayerOtherAndMe(playerId) is not { } speaker) return;
        // Only a CharacterPlayerOther has to pass the channel test; the player's own figure skips
        // it.
        if (speaker is not CharacterPlayerOther other || IsOverheard(other, type))
            speaker.Node.GetOrAdd<TalkHubble>().initChatHubble(content, type, false);
    }

    static bool IsOverheard(CharacterPlayerOther speaker, EChatChanel type) => type switch
    {
        eChatChannel_World or eChatChannel_Group or eChatChannel_Both or eChatChannel_Nonce or eChatChannel_top => true,
        eChatChannel_Guild => speaker.SGcharacter_other_property!.guildID == CharacterPlayer.character_property.getGuildID(),
        eChatChannel_Team => speaker.SGcharacter_other_property!.teamID == CharacterPlayer.character_property.teamID,
        _ => false,
    };
}
