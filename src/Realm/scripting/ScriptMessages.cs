using System.Text;

namespace Realm;

/// <summary>The messages by which actions show something on the client. The client answers with the actions that the messages name.</summary>
static class ScriptMessages
{
    /// <summary>Shows these entries in place of the menu of the NPC to whom the player talks.</summary>
    public static FrameWriter Menu(IEnumerable<(string Words, uint Action)> entries) =>
        Of(ScriptType.ShowMenu, 3, 3, text: string.Join('|', entries.Select(entry => $"{entry.Words}${entry.Action}")));

    public static FrameWriter EndTalk() => Of(ScriptType.ShowMenu, 4);

    /// <summary>Asks the player a question with up to four answers, each of which starts an action.</summary>
    public static FrameWriter Question(string title, string words, params (string Words, uint Action)[] answers)
    {
        uint ActionOf(int index) => answers.ElementAtOrDefault(index).Action;
        return Of(ScriptType.Choose, ActionOf(0), ActionOf(1),
            $"{title}${words}|{string.Join('|', answers.Select(answer => answer.Words))}", ActionOf(2), ActionOf(3));
    }

    /// <summary>Closes the client's windows for exchanging currencies.</summary>
    public static FrameWriter CurrencyExchanged() => Of(ScriptType.CloseExchange);

    /// <summary>Shows a text for a short while. Instead of a text, its key in the client's table of texts can be given.</summary>
    public static FrameWriter Notice(string text) => Of(ScriptType.Notice, text: text);

    /// <summary>Shows cards with these items. When the player has picked one, the action is told which, counted from 1.</summary>
    public static FrameWriter Cards(uint action, IEnumerable<uint> items) =>
        Of(ScriptType.DealCards, action, text: string.Join('|', items.Select(item => $"1,{item}")));

    /// <summary>Writes a message of any type. Features write their own messages with this.</summary>
    public static FrameWriter Of(ScriptType type, uint first = 0, uint second = 0, string text = "", uint third = 0, uint fourth = 0)
    {
        byte[] words = Encoding.UTF8.GetBytes(text);
        return new FrameWriter(eG2CType.GS_NotifyClientLuaMsg).U32((uint)type).U32(first).U32(second).U32(third).U32(fourth)
            .U16((ushort)words.Length).Bytes(words);
    }
}
