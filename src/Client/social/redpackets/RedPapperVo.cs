namespace Qinglan;

enum eRed_Papper_Type { eType_None, eType_World, eType_Guild }

/// <summary>The number that the player is typing on the keypad.</summary>
enum Red_Papper_Input_Type { eInput_Diamond, eInput_PeopleNum }

/// <summary>A red packet: an amount of diamonds that is split among the first players who open it.</summary>
sealed class RedPapperVo
{
    public const int Empty = 0, Open = 1, Closed = 2, BlessingWidth = 40;

    public ulong id;
    public int state;
    /// <summary>True if the player has taken his share.</summary>
    public bool receive;
    /// <summary>The name of the giver, and his blessing.</summary>
    public string name = "", desc = "";

    public static RedPapperVo Read(ref FrameReader r) =>
        new() { id = r.U64(), state = r.U8(), name = r.Text(Global.NameLength), desc = r.Text(BlessingWidth) };
}

/// <summary>A player who has opened the packet, and how much he has got.</summary>
sealed record FactVo(string name, uint value)
{
    public static FactVo Read(ref FrameReader r) => new(r.Text(Global.NameLength), r.U32());
}

/// <param name="factList">The players who have opened the packet. The luckiest one stands first, the unluckiest one second.</param>
sealed record RedPapperHistoryVo(ulong id, eRed_Papper_Type type, uint totalMoney, List<FactVo> factList);
