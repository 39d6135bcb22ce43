namespace Qinglan;

/// <summary>The four sockets of a part of the body. They keep their gems when another piece is worn there.</summary>
sealed class InlayEquipVo
{
    public readonly List<BoolStruct> Gems = [new(), new(), new(), new()];

    public void ResertGems() => Gems.ForEach(socket => socket.Id = 0);
}

/// <summary>A socket for one gem.</summary>
sealed class BoolStruct(int id = 0)
{
    /// <summary>The gem in the socket; 0 if the socket is empty.</summary>
    public int Id = id;
}

/// <summary>A stack of gems in the bag.</summary>
sealed record InlayVo(GemVo Gem, ItemTemplate GemItem, ItemInfo ItemInfo);

/// <summary>The texts for the property that a gem raises.</summary>
static class GemRaise
{
    const float _addValuePercent = 0.01f;

    public static string PropertyOf(GemVo gem) => EquipmentManager.GetEquipAttributeName(gem._StateType, false, false);

    /// <summary>The amount that a gem adds, as text. The table stores amounts in hundredths, unless the row is marked as plain.</summary>
    public static string AmountOf(GemVo gem) =>
        PowerManager.Instance.ChangeInfoData(gem.StatePercent == 1 ? gem.StateValue : (int)MathF.Round(gem.StateValue * _addValuePercent));

    public static string Text(string property, string amount) =>
        $"{ColorConst.Format("efd4a9", property)} {ColorConst.FormatAdd("2db813", amount)}";
}
