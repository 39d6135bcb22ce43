namespace Qinglan;

enum eRed_Papper_Type { eType_None, eType_World, eType_Guild }

/// <summary>Which number the keypad fills.</summary>
enum Red_Papper_Input_Type { eInput_Diamond, eInput_PeopleNum }

/// <summary>A red packet: diamonds that are split among the first who grab.</summary>
sealed class RedPapperVo
{
    public const int Empty = 0, Open = 1, Closed = 2, BlessingWidth = 40;

    public ulong id;
    public int state;
    /// <summary>The player has had his share.</summary>
    public bool receive;
    /// <summary>The giver and his blessing.</summary>
    public string name = "", desc = "";

    public static RedPapperVo Read(ref FrameReader r) =>
        new() { id = r.U64(), state = r.U8(), name = r.Text(Global.NameLength), desc = r.Text(BlessingWidth) };
}

/// <summary>Somebody who has grabbed, and how much.</summary>
sealed record FactVo(string name, uint value)
{
    public static FactVo Read(ref FrameReader r) => new(r.Text(Global.NameLength), r.U32());
}

/// <param name="factList">The luckiest first, the unluckiest second.</param>
sealed record RedPapperHistoryVo(ulong id, eRed_Papper_Type type, uint totalMoney, List<FactVo> factList);
