/*
 * Lets the player compose a red packet: kind, diamonds, shares and blessing. ShowSend checks the
 * level and opens the panel through SelectType, which sets both numbers to their minimum. The plus
 * and minus buttons and the keypad then change them, and SendPacket hands them to
 * RedPapperManager. Keypad input takes a detour: OpenKeypad sends a notification,
 * RedPapperMediator turns it into a call of SetInputCount, and Packets.input_Type tells that
 * method which number is meant. After a change of either number, ShowAmounts must run to update
 * the labels.
 */
using static Qinglan.Constant;
using static Qinglan.eRed_Papper_Type;
using static Qinglan.Red_Papper_Input_Type;

namespace Qinglan;

// The panel in which the player prepares a red packet of his own.
partial class RedPapperView
{
    [Child("send")] Node send = null!;
    [Child("send/down/beatitudeInput")] TextInput blessing = null!;

    eRed_Papper_Type _redPapperSendType;
    int curDimond, curPeolpeNum;

    public void SetInputCount(int count, bool applyMinimum)
    {
        if (Packets.input_Type == eInput_Diamond) curDimond = applyMinimum ? Math.Max(count, RED_PAPPER_DIAMOND_MIN) : count;
        else curPeolpeNum = applyMinimum ? Math.Max(count, RED_PAPPER_PEOPLE_MIN) : count;
        ShowAmounts();
    }

    void BindSendPanel()
    {
        blessing.Changed += _ => CutBlessing();
        OnClick("send/button/btnRule", () => ShowRules(true));
        OnClick("send/button/btnCloseSend", () => send.Active = false);
        OnClick("send/button/button_send", SendPacket);
        OnClick("send/top/table1/selectWorld", () => SelectType(eType_World, first: false));
        OnClick("send/top/table2/selectGuild", () => SelectType(eType_Guild, first: false));
        OnClick("send/middle/diamondInput", () => OpenKeypad("diamondInput", eInput_Diamond, RED_PAPPER_DIAMOND_MAX));
        OnClick("send/middle/diamondInput/addDiamond", AddDiamond);
        OnClick("send/middle/diamondInput/reduceDiamond", ReduceDiamond);
        OnClick("send/middle/numberInput", () => OpenKeypad("numberInput", eInput_PeopleNum, RED_PAPPER_PEOPLE_MAX));
        OnClick("send/middle/numberInput/addNumber", AddPeopleNum);
        OnClick("send/middle/numberInput/reduceNumber", ReducePeopleNum);
    }

    /// <summary>Cuts the blessing to its length, which is limited in bytes. A Chinese character takes three.</summary>
    void CutBlessing()
    {
        int bytes = 0;
        // Whole characters are counted until one passes the limit, so none is cut in half. With a
        // limit of 10 bytes, three Chinese characters and one Latin letter would fit: 9 + 1.
        string fitting = string.Concat(blessing.Text.EnumerateRunes()
            .TakeWhile(sign => (bytes += sign.Utf8SequenceLength) <= RED_PAPPER_BTATITUDE_LENGTH));
        if (fitting != blessing.Text) blessing.Text = fitting;
    }

    void ShowSend()
    {
        if (RedPapperManager.CheckLevel()) SelectType(_curTable, first: true);
    }

    void SelectType(eRed_Papper_Type type, bool first)
    {
        // The kind is remembered while the panel is closed. Without first, opening it again for
        // the same kind would return here and leave it hidden.
        if (!MayUse(type) || (type == _redPapperSendType && !first)) return;
        send.Find("top/table1/select").Active = type == eType_World;
        send.Find("top/table2/select").Active = type != eType_World;
        (_redPapperSendType, curDimond, curPeolpeNum) = (type, RED_PAPPER_DIAMOND_MIN, RED_PAPPER_PEOPLE_MIN);
        send.Active = true;
        ShowAmounts();
    }

    void SendPacket()
    {
        if (curDimond < RED_PAPPER_DIAMOND_MIN || curPeolpeNum < RED_PAPPER_PEOPLE_MIN)
        {
            // The player has typed a number that is too small, without confirming it. It is raised here but not sent yet, so that he sees the price
            // first.
            (curDimond, curPeolpeNum) = (Math.Max(curDimond, RED_PAPPER_DIAMOND_MIN), Math.Max(curPeolpeNum, RED_PAPPER_PEOPLE_MIN));
            ShowAmounts();
            ViewHelper.DisplayMessage($"每个红包至少{RED_PAPPER_DIAMOND_MIN}灵玉、{RED_PAPPER_PEOPLE_MIN}份");
            return;
        }
        // The casts rely on the limits: a byte holds up to 255, so with a larger
        // RED_PAPPER_PEOPLE_MAX the number could wrap, 256 becoming 0.
        Packets.SendAskActiveRedPacket(_redPapperSendType, (uint)curDimond, (byte)curPeolpeNum, blessing.Text);
        send.Active = false;
    }

    void AddDiamond() => Raise(ref curDimond, RED_PAPPER_DIAMOND_ADD_INDEX, RED_PAPPER_DIAMOND_MAX, "eRed_Papper_Diamond_Is_Max");
    void ReduceDiamond() => Lower(ref curDimond, RED_PAPPER_DIAMOND_ADD_INDEX, RED_PAPPER_DIAMOND_MIN);
    void AddPeopleNum() => Raise(ref curPeolpeNum, RED_PAPPER_PEOPLE_ADD_INDEX, RED_PAPPER_PEOPLE_MAX, "eRed_Papper_Number_Is_Max");
    void ReducePeopleNum() => Lower(ref curPeolpeNum, RED_PAPPER_PEOPLE_ADD_INDEX, RED_PAPPER_PEOPLE_MIN);

    void Raise(ref int number, int step, int most, string refusal)
    {
        if (number >= most) ViewHelper.DisplayMessageLanguage(refusal);
        // With a step of 10 and a maximum of 100, 95 becomes 100 without a message; the refusal
        // comes with the next click.
        number = Math.Min(number + step, most);
        ShowAmounts();
    }

    void Lower(ref int number, int step, int least)
    {
        // A number typed below the minimum is raised to it here rather than lowered.
        number = Math.Max(number - step, least);
        ShowAmounts();
    }

    /// <summary>Opens the keypad. The number may be too small while the player types. Confirming it raises it to the minimum.</summary>
    void OpenKeypad(string field, Red_Papper_Input_Type input, int most)
    {
        Packets.input_Type = input;
        // Starts at 0, so the first digit replaces the old number. Typing 1, 2, 5 gives 1, 12,
        // 125, and Back gives 12 again; a value above most becomes most.
        int typed = 0;
        void Tell(int number, bool confirmed = false) =>
            Gate.instance.sendNotification(MsgConstant.MSG_RED_PAPPER_SET_INPUT_COUNT, typed = number, confirmed ? "1" : "0");
        // Confirm sends the stored number rather than the typed one, so confirming without a digit
        // keeps the old number.
        Keypad.Open(send.Find($"middle/{field}"), new Keypad.Keys(
            Digit: digit => Tell(Math.Min(typed * 10 + digit, most)),
            Back: () => Tell(typed / 10),
            Confirm: () => Tell(input == eInput_Diamond ? curDimond : curPeolpeNum, confirmed: true)));
    }

    void ShowAmounts()
    {
        send.Get<Label>("middle/diamondInput/value").Text = $"{curDimond}";
        // Multiplied as long, so that the product cannot overflow an int.
        send.Get<Label>("middle/value").Text = $"{(long)curDimond * RED_PAPPER_DIMAOND_TO_MONEY_INDEX}";
        send.Get<Label>("middle/numberInput/value").Text = $"{curPeolpeNum}";
    }
}
