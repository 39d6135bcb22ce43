namespace Qinglan;

/// <summary>The four sockets of a piece of equipment.</summary>
[Unbuilt]
sealed class InlayEquipVo
{
    public List<BoolStruct> Gems = [new(), new(), new(), new()];
}

/// <summary>A socket; 0 when it is empty.</summary>
sealed class BoolStruct
{
    public int Id;
}
