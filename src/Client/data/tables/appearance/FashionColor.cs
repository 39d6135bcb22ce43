using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The colours in which clothes and hair can be dyed.</summary>
sealed class DataReadFashionColor() : TableReader<FashionColorVo>(columns)
{
    static readonly Columns<FashionColorVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "color", SetColor },
    };

    readonly FashionManager fashions = FashionManager.Instance;

    public FashionColorVo? getFashionColorById(int key) => RowOrNull(key);

    public override void appendOver(int key)
    {
        var row = data[key];
        row.SetColor();
        if (row.type == FashionType.FashionType_Hair) fashions.CreateHair(row);
        if (row.type == FashionType.FashionType_Cloth) fashions.CreateFashion(row);
    }

    /// <summary>The columns that begin with "costitem" hold an item and its count.</summary>
    protected override void Other(FashionColorVo row, string name, string value)
    {
        if (name.StartsWith("costitem", StringComparison.Ordinal) && Texts(value) is [var item, var count])
            row.costItems.Add(new(UInt(item), checked((short)Int(count))));
        else base.Other(row, name, value);
    }

    static void SetColor(FashionColorVo row, string text)
    {
        if (Texts(text) is [var r, var g, var b]) (row.r, row.g, row.b) = (Byte(r), Byte(g), Byte(b));
    }
}

sealed class FashionColorVo
{
    public int id;
    public FashionType type;

    public byte r, g, b;
    /// <summary>The colour as messages carry it: 16 bits each for red, green, blue and none.</summary>
    public ulong color;
    /// <summary>The items that dyeing takes.</summary>
    public List<Item_Num> costItems = [];

    public void SetColor() => color = RGBToColor(r, g, b, 0);

    public static ulong RGBToColor(uint r, uint g, int b, int a) =>
        unchecked(((ulong)r << 48) + ((ulong)g << 32) + ((ulong)b << 16) + (ulong)a);

    public static void ColorToRGB(ulong color, out int r, out int g, out int b) =>
        (r, g, b) = ((int)(color >> 48), (int)(color >> 32 & 0xFF), (int)(color >> 16 & 0xFF));

    public record struct Item_Num(uint itemId, short itemNum);
}
