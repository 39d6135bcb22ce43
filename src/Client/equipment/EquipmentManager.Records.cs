namespace Qinglan;

// The pieces that the player owns.
partial class EquipmentManager
{
    public static EquipmentManager GetInstance() => One<EquipmentManager>.Instance;

    /// <summary>By their place.</summary>
    public readonly Dictionary<int, EquipmentStruct> equipments = [];

    public void Init() => equipments.Clear();
    public void Delete(int instanceId) => equipments.Remove(instanceId);

    /// <summary>A record without a kind empties its place.</summary>
    public void Change(EquipmentStruct piece)
    {
        if (piece.templateId == 0) Delete(piece.instanceId);
        else equipments[piece.instanceId] = piece;
    }
}

/// <summary>One piece of equipment.</summary>
[ServerMessage(eG2CType.G2C_EquipmentInfo)]
[Unbuilt]
sealed class NetLoginEquipmentInfo : ServerMessage
{
    /// <summary>How it was strengthened, refined and worn down.</summary>
    const int Workmanship = 96;

    readonly EquipmentStruct piece = new();

    protected override void Read(ref FrameReader r)
    {
        (piece.instanceId, piece.templateId) = (r.U16(), r.U32());
        r.Skip(Workmanship);
    }

    protected override void Apply() => EquipmentManager.GetInstance().Change(piece);
}
