namespace RealmTests;

/// <summary>Fills a request's fields with values that are likely to mean something, and now and then with nonsense.</summary>
sealed class RequestMaker(Server server, Random dice)
{
    static readonly long[] extremes = [-1, byte.MaxValue, short.MaxValue, ushort.MaxValue, int.MaxValue, int.MinValue, 1 << 30];

    readonly Dictionary<Type, (int[] Ids, long[] Items)> tables = [];

    /// <param name="known">All numbers in the saved data of the player and the world, such as the IDs of his mails.</param>
    public byte[] Make(RequestShape shape, Player player, long[] known)
    {
        var w = new FrameWriter(shape.Request);
        if (shape.Action is { } action) w.U32(action);
        // A request with many fields passes the first checks only if none of its values is odd. So a part of the requests gets only plain values.
        bool plain = dice.Next(3) == 0;
        foreach (var (method, width) in shape.Fields)
        {
            long value = plain ? Plain(method, player)
                : Number(shape, player, known, small: method is "U8" or "I8" or "U16" or "I16");
            _ = method switch
            {
                "Bool" => w.Bool(value % 2 == 0),
                "U8" or "I8" => w.U8((byte)value),
                "U16" or "I16" => w.U16((ushort)value),
                "U32" or "I32" => w.U32((uint)value),
                "U64" or "I64" => w.I64(value),
                "F32" => w.F32(value == -1 ? float.NaN : value),
                "Text" when width is > 0 and < 1000 => w.CutText(Any(["", "[ff0000]{0}", $"名{value}", Any(server.Players.Values).Role.Name]), width),
                "Skip" or "Bytes" when width is > 0 and < 1000 => w.Zeros(width),
                _ => w,
            };
        }
        byte[] frame = w.ToFrame();
        if (dice.Next(20) == 0) dice.NextBytes(frame.AsSpan(Frame.HeadSize));
        return dice.Next(20) == 0 ? frame[..dice.Next(Frame.HeadSize, frame.Length + 1)] : frame;
    }

    /// <summary>Finds the items that a handler or its tables name.</summary>
    public IEnumerable<Item> ItemsOf(RequestShape shape) => shape.Constants.Concat(shape.Tables.SelectMany(table => Read(table).Items))
        .Distinct().Select(server.Row<Item>).OfType<Item>().Where(item => item.Type != eItemType.eCurrency);

    public T Any<T>(IReadOnlyCollection<T> all) => all.ElementAt(dice.Next(all.Count));

    long Plain(string method, Player player) => method == "U16" && dice.Next(3) > 0 ? Any([0, .. player.Role.Bag.Stacks.Keys]) : dice.Next(2);

    long Number(RequestShape shape, Player player, long[] known, bool small) => dice.Next(small ? 8 : 16) switch
    {
        0 => Any(extremes),
        1 or 2 => 1,
        3 => 0,
        4 or 5 => dice.Next(12),
        6 => Any([0, .. player.Role.Bag.Stacks.Keys]),
        7 or 8 => Any([0, .. shape.Constants]),
        9 => Any([.. server.Players.Keys, .. player.Seen.Select(being => (long)being.Key)]),
        // A request most likely names a row of the table that its handler reads first.
        10 or 11 or 12 when shape.Tables is [var first, ..] => Any([0, .. Read(first).Ids]),
        13 when shape.Tables.Count > 0 => Any([0, .. Read(Any(shape.Tables)).Ids]),
        _ => Any(known),
    };

    (int[] Ids, long[] Items) Read(Type row)
    {
        if (tables.TryGetValue(row, out var known)) return known;
        var rows = server.Tables.ReaderOf(row).Read().ToList();
        var goods = rows.SelectMany(one => one.Values).SelectMany(value => value as object[] ?? [value!]).OfType<Goods>();
        return tables[row] = ([.. rows.Select(one => one.Id)], [.. goods.Select(one => (long)one.Item).Distinct()]);
    }
}
