/*
 * Holds the chosen loudspeaker and way of paying, and checks a shout before it goes to the server.
 * OpenLoud stores the item and has the window draw it; the window's classes then change the choice
 * and the payment flags here. SendMsg checks the text, level, guild and delay, and PayAndShout
 * checks the payment, closes the window and sends the request.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Shouts a line to the whole server. The player pays with a loudspeaker item or with diamonds. The guild's loudspeaker adds a link with
/// which players apply to the guild.</summary>
sealed class LoudManager
{
    public const string Window = "ui_loud";
    const uint _sendDelay = 1;

    uint _lastSendTime;

    public static LoudManager Instance => One<LoudManager>.Instance;

    public uint selectedMatId { get; set; } = ChatRules.Loudspeaker;
    public bool _useMateral = true, _useDiomand;

    /// <summary>The price in diamonds of a shout without the item.</summary>
    public int Price => getShopVo((int)selectedMatId)?.SellPrice ?? 0;
    public static int Diamonds => CharacterPlayer.character_asset?.diamond ?? 0;

    public bool isNormalUsed() => selectedMatId == ChatRules.Loudspeaker;
    public ShopVo? getShopVo(int itemId) => ShopManager.Instance.FindShopVoByItemId(itemId);

    public void OpenLoud(uint itemId)
    {
        if (UIManager.Instance.isWindowOpen(Window)) return;
        selectedMatId = itemId;
        UIManager.Instance.openWindowUI(Window, null);
        Gate.Send(MSG_LOUD_UPDATE_MATERIAL);
        Gate.Send(MSG_LOUD_USE_MATERIAL);
        // Comes after the material update, since for the guild's loudspeaker it replaces the item
        // name which that update has written.
        Gate.Send(MSG_GUILD_MESSAGE, itemId);
    }

    public void CloseWindow()
    {
        Gate.Send(MSG_LOUD_HIDDEN_FACE);
        UIManager.Instance.closeWindow(Window);
    }

    public bool CheckTime()
    {
        // With a last shout at second 100, another one in second 100 is refused with a message,
        // and one in 101 passes and becomes the new start.
        if (TalkManager.CheckDelay(_lastSendTime, _sendDelay) is not { } now) return false;
        _lastSendTime = now;
        return true;
    }

    /// <summary>
    /// The delay is checked last because CheckTime starts the next one, so a refused text does not
    /// use it up. For guild 12, "hi" becomes "hi&lt;5_12_申请加入&gt;"; Plain strips tags in square
    /// brackets, so this link stays.
    /// </summary>
    public void SendMsg(string? text)
    {
        bool recruits = selectedMatId == ChatRules.GuildLoudspeaker;
        var guild = CharacterPlayer.character_property.getGuildID();
        if (string.IsNullOrEmpty(text)) ViewHelper.DisplayMessage("请输入内容");
        else if (LeachDirtyManager.Instance.CheckFilter(text)) ViewHelper.DisplayMessageLanguage("nick_filter_name");
        else if (!TalkManager.CheckLevel(TalkManager.MIN_MAPSEND_LEVEL)) return;
        else if (recruits && guild == 0) ViewHelper.DisplayMessageLanguage("eNot_have_guild");
        else if (CheckTime()) PayAndShout(recruits, TalkManager.Plain(recruits ? $"{text}<5_{guild}_申请加入>" : text));
    }

    void PayAndShout(bool recruits, string text)
    {
        // Stays null when the player pays with diamonds, and the request then carries 0 as the
        // item.
        var item = _useMateral ? ItemManager.GetInstance().GetItemByTempId((int)selectedMatId) : null;
        if (_useMateral && item is null) ViewHelper.DisplayMessage("道具不足");
        else if (!_useMateral && !_useDiomand) ViewHelper.DisplayMessage("请勾选材料");
        else if (!_useMateral && Diamonds < Price) ViewHelper.DisplayMessageLanguage("eIsGoTo_Sufficient");
        else
        {
            CloseWindow();
            new GCAskLoud((byte)(recruits ? 1 : 0), (byte)(item?.instanceId ?? 0), text).Send();
        }
    }
}
