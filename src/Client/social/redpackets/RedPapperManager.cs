/*
 * Stands between the red packet window and the server: it keeps one RedPapperData for each of the
 * two kinds and sends the requests. The packet methods reach their kind through DataOf, which
 * gives null for a kind without an entry, so that such a call does nothing or returns null. A new
 * list arrives in a fixed order: RemoveOverdueRedPapper, AddRedPapper for each packet, then
 * SetRedPapperList, which rebuilds the list that the window reads. GetRedPapperVoByIndex reads
 * that list, while GetRedPapperVoById also finds packets not yet listed.
 */
using System.Text;
using static Qinglan.eRed_Papper_Type;

namespace Qinglan;

/// <summary>Keeps the red packets that the server has listed, and sends the requests to give one or to take a share.</summary>
sealed class RedPapperManager
{
    public const string Window = "ui_hongbao";

    public readonly Dictionary<eRed_Papper_Type, RedPapperData> redPapperDatas = new() { [eType_World] = new(), [eType_Guild] = new() };
    /// <summary>
    /// Says which number the keypad changes: OpenKeypad in the view sets it, and SetInputCount
    /// reads it to choose between diamonds and shares.
    /// </summary>
    public Red_Papper_Input_Type input_Type;

    public static RedPapperManager Instance => One<RedPapperManager>.Instance;

    /// <summary>Whether the player's level allows him to give red packets. If it does not, he is told so.</summary>
    public static bool CheckLevel()
    {
        bool enough = CharacterPlayer.character_property.getLevel() >= RedPacketRules.GiverLevel;
        if (!enough) ViewHelper.DisplayMessageLanguage("eSend_Red_papper_Lv_not_enough");
        return enough;
    }

    public void OpenWindow()
    {
        UIManager.canOpenWindow = true;
        // The table is chosen only in the completion callback, since the notification is handled
        // by the view's mediator.
        UIManager.Instance.openWindowAsy<RedPapperView>(Window, complete: _ => Gate.Send(MsgConstant.MSG_RED_PAPPER_SWITH_TABLE, eType_World));
    }

    // ---- requests

    public void SendAskRedPapperList(eRed_Papper_Type type)
    {
        // The ID comes from the listed packets, so those added since the last SetList do not
        // count.
        if (DataOf(type) is { } data) new GCAskReturnRedPacketType(type, data._overdueId).Send();
    }

    public void SendAskActiveRedPacket(eRed_Papper_Type type, uint diamonds, byte shares, string blessing)
    {
        // The checks run in the order level, diamonds, length of the blessing; the first that
        // fails shows its message and nothing is sent.
        if (!CheckLevel()) return;
        if (CharacterPlayer.character_asset!.diamond < diamonds) ViewHelper.DisplayMessageLanguage("eGuild_DiamondNotEnough");
        else if (Encoding.UTF8.GetByteCount(blessing) > Constant.RED_PAPPER_BTATITUDE_LENGTH)
            ViewHelper.DisplayMessageLanguage("eRed_Papper_send_string_overstep");
        else
        {
            // An empty blessing and the unchanged eRed_Papper_Leave_Word text both count as
            // unwritten and are replaced by a default.
            bool unwritten = blessing == "" || blessing == LanguageManager.GetText("eRed_Papper_Leave_Word");
            new GCAskActiveRedPacket(type, shares, diamonds, unwritten ? LanguageManager.GetText("eRed_Papper_Get_Item_World") : blessing).Send();
        }
    }

    public void SendAskLootRedPapper(eRed_Papper_Type type, ulong id) => new GCAskLootRedPapper(type, id).Send();
    public void SendAskRedPapperFact(ulong id, eRed_Papper_Type type) => new GCAskRedPapperFact(type, id).Send();

    // ---- the packets

    public void init()
    {
        InitRedPapperDataByType(eType_World);
        InitRedPapperDataByType(eType_Guild);
    }

    public void InitRedPapperDataByType(eRed_Papper_Type type) => DataOf(type)?.Clear();
    public void AddRedPapper(RedPapperVo packet, eRed_Papper_Type type) => DataOf(type)?.Add(packet);
    public void RemoveRedPapper(ulong id, eRed_Papper_Type type) => DataOf(type)?.Delete(id);
    public void RemoveOverdueRedPapper(eRed_Papper_Type type, ulong overdueId) => DataOf(type)?.RemoveItemByOverdueId(overdueId);
    public void SetRedPapperList(eRed_Papper_Type type, List<ulong> received) => DataOf(type)?.SetList(received);
    public void RefreshRedPapperItem(eRed_Papper_Type type, ulong id, int state) => DataOf(type)?.RefreshRedPapperItem(id, state);

    public List<RedPapperVo>? GetRedPapperListByType(eRed_Papper_Type type) => DataOf(type)?.List;
    public RedPapperVo? GetRedPapperVoByIndex(int index, eRed_Papper_Type type) => DataOf(type)?.List.ElementAtOrDefault(index);
    public RedPapperVo? GetRedPapperVoById(ulong id, eRed_Papper_Type type) => DataOf(type)?.Items.GetValueOrDefault(id);

    RedPapperData? DataOf(eRed_Papper_Type type) => redPapperDatas.GetValueOrDefault(type);
}

/// <summary>The button on the main screen that opens the window of red packets.</summary>
sealed class OpensRedPackets : Component
{
    public override void OnClick() => RedPapperManager.Instance.OpenWindow();
}
