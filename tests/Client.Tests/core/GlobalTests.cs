/*
 * Checks the helpers of Global: the server's clock and dates, texts for times and numbers,
 * encodings and digests, bit masks and steps on the map's grid. Most tests call a helper and
 * compare its result. The masks are first filled by messages that Receive builds and reads without
 * a connection.
 */
using System.Numerics;
using System.Text;

namespace Client.Tests;

public sealed class GlobalTests : IDisposable
{
    readonly ClientStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_servers_clock_runs_on_from_what_it_told_last()
    {
        int days = 0;
        EDispatcher.GetInstance().eventNewDayCome += () => days++;
        Global.SetServerTime(1_000_000);
        Global.resetServerDay();
        // 90,000 seconds are 25 hours, so the day has changed when resetServerDay is called again.
        // The first call only notes the day, hence a single event.
        stage.Host.Step(90_000);
        Global.resetServerDay();
        Assert.Equal(1_090_000u, Global.getServetTime());
        Assert.Equal(1, days);
        Global.CreateRoleTime = 1_000_000;
        Assert.Equal(1u, Global.CreateRoleTime_Day);
    }

    /// <summary>The dates are those of a server in the time zone of this machine.</summary>
    [Theory]
    [InlineData("2017-03-18 19:45:10", "准备时间还有14分50秒")]
    [InlineData("2017-03-18 18:29:59", "城战报名截止0天0时0分1秒")]
    [InlineData("2017-03-18 18:30:00", "报名已截止，距准备时间60分0秒")]
    [InlineData("2017-03-18 19:30:00", "准备时间还有30分0秒")]
    [InlineData("2017-03-18 20:10:00", "城战进行中！")]
    [InlineData("2017-03-18 21:00:00", "城战报名截止6天21时30分0秒")]
    [InlineData("2017-03-15 19:30:00", "城战报名截止2天23时0分0秒")]
    public void The_city_war_is_announced(string now, string text)
    {
        // The expected texts follow from three times on Saturday: sign-up closes at 18:30,
        // preparation begins at 19:30 and the war at 20:00. At 19:45:10 there are thus 14 minutes
        // and 50 seconds left, and after the war the count runs to 18:30 a week later.
        Global.SetServerTime(Global.ToUnixTimeStamp(DateTime.Parse(now)));
        Assert.Equal(text, Global.ToNearSaturday());
        Assert.Equal(now.StartsWith("2017-03-18", StringComparison.Ordinal), Global.IsNowDay(DayOfWeek.Saturday));
    }

    /// <summary>
    /// The server's level is 40. Players above it learn more slowly, less so the higher they are,
    /// from 50% at 41 to 10% at 45. Level 36 gains 20% on the fourth day but nothing on the third.
    /// </summary>
    [Theory]
    [InlineData(41, 3, "衰减50%")]
    [InlineData(44, 3, "衰减20%")]
    [InlineData(45, 3, "衰减10%")]
    [InlineData(36, 3, "")]
    [InlineData(36, 4, "加成20%")]
    [InlineData(40, 9, "")]
    [InlineData(20, 9, "")]
    public void Players_below_the_servers_level_learn_faster(int level, int daysOpen, string text)
    {
        Layers.Names = ["Default", "Player", "BGRenderTex"];
        CharacterPlayer.sPlayerMe = new Node("me").Add<CharacterPlayer>();
        CharacterPlayer.character_property.level = level;
        Global.ServerLevel = 40;
        var opened = Time.Utc.AddDays(-daysOpen);
        // The opening day is a number made of its digits: 18 March 2017 becomes 20170318.
        Global.ServerOpenTime = (uint)(opened.Year * 10000 + opened.Month * 100 + opened.Day);
        Assert.Equal(text.Length > 0, Global.GetServerLevelDes(out string shown));
        Assert.Equal(text, shown);
    }

    [Fact]
    public void Times_and_numbers_read_as_players_expect()
    {
        // 3725 seconds are 1 hour, 2 minutes and 5 seconds. Format 0 leaves the hours out, and
        // zero seconds give an empty text without colour marks.
        Assert.Equal("[ff0000]01:02:05[-]", Global.ShowTime(3725, 1, "ff0000"));
        Assert.Equal("[ff0000]02:05[-]", Global.ShowTime(3725, 0, "ff0000"));
        Assert.Equal("", Global.ShowTime(0, 1, "ff0000"));
        Assert.Equal("1月1日", Global.GetDataTime((int)Global.ToUnixTimeStamp(new(2017, 1, 1))));
        // Numbers are shortened from 10,000 on, with two decimals at most: 123456 / 10000 =
        // 12.3456 is shown as 12.35.
        Assert.Equal(["", "x9999", "1.5万", "12.35万", "2.5亿"],
            [Global.ItemNumToString(0, "x"), Global.ItemNumToString(9999, "x"),
                .. new[] { 15000, 123456, 250_000_000 }.Select(n => Global.ItemNumToString(n, ""))]);
        Assert.Equal("一二三四五六七八九十甲乙...[-]", Global.SetNameFormat("一二三四五六七八九十甲乙丙丁戊己庚"));
        // The line breaks before the bracket only if at least 12 characters stand in front of it;
        // with 11 the name stays whole.
        Assert.Equal("123456789012\n(a)", Global.SetNameFormatEnter("123456789012(a)"));
        Assert.Equal("12345678901(a)", Global.SetNameFormatEnter("12345678901(a)"));
        // Bits 1, 2 and 4 are set, which gives the values 2, 4 and 16. The place left over holds
        // 0.
        Assert.Equal([2u, 4, 16, 0], Global.NumberCount3(0b10110));
        Assert.Equal(new(120, 1, 1), Global.RGBToHSV(0, 255, 0));
        Assert.Equal(new(1, 0, 0, 128 / 255f), Global.HexNumberToColor("ff000080"));
        Assert.Equal("abc", ColorConst.GetClearColorString(ColorConst.Format("ff0000", "abc")));
    }

    [Fact]
    public void Texts_pass_between_the_encodings_and_digests_of_the_servers()
    {
        var field = new byte[20];
        "Ann"u8.CopyTo(field);
        // A stray byte after the terminating zero, which must not get into the text.
        field[10] = 65;
        using var reader = new BinaryReader(new MemoryStream(field));
        Assert.Equal("Ann", Global.ConvertBytesToString(reader, 20));
        Assert.Equal("青岚", Global.Utf8ToUnicode(Global.GB2312ToUtf8("青岚")));
        Assert.Equal("%61%20%e9%9d%92", Global.UrlEncode("a 青"));
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", Global.GetMd5Hash("abc"));
        // The short digests are the middle 16 of the 32 digits above, one in capitals and one in
        // small letters.
        Assert.Equal("3CD24FB0D6963F7D", Global.GetMd5Str_16("abc"));
        Assert.Equal("3cd24fb0d6963f7d", Global.getByteMD5Hash(Encoding.ASCII.GetBytes("abc")));
        Assert.ThrowsAny<Exception>(() => Global.DeCompress([1, 2, 3], null));
    }

    [Fact]
    public void Masks_count_and_flag_by_bits()
    {
        // The first byte chooses a group of 32 bits, so bit 5 of group 1 is flag 32 + 5 = 37.
        // Group 9 does not exist, and its message must change nothing.
        Receive(eG2CType.G2C_GSUpdateDayMask, w => w.U8(1).U32(0x20));
        Receive(eG2CType.G2C_GSUpdateDayMask, w => w.U8(9).U32(~0u));
        // Here each group holds four bytes. 0xAB is byte 2 of group 1, so its index is 4 + 2 = 6;
        // in the next message 0x12 is byte 1, with index 5.
        Receive(eG2CType.GS_UpdateDayMaskByte, w => w.U8(1).U32(0xAB0000));
        Receive(eG2CType.GS_GCUpdateOnceMask, w => w.U8(1).U32(0x1200));
        Receive(eG2CType.GS_GCNotifyUpdateLoginMask, w => w.U8(2).U64(1UL << 40));
        Assert.Equal([37], Enumerable.Range(0, 128).Where(n => Global.getDayMask(n)));
        Assert.Equal((0xABu, 0x12u, 0u), (Global.getDayByteMask(6), Global.getByteMask(5), Global.getByteMask(16)));
        Assert.True(Global.getMaskInType(TotalMaskType.Mask7, 40));
        Assert.False(Global.getMaskInType(TotalMaskType.Mask3, 40));
    }

    [Fact]
    public void Blocked_steps_of_the_joystick_lead_around()
    {
        int x = 15, z = 4;
        // The target lies 5 to the right and 6 down, but a step covers one cell only, so x and z
        // come back as (11, 9).
        Assert.Equal(4, new Global.SMoveGirdWrapper { moveGrid = new() { nIndexX = 10, nIndexZ = 10 } }.GetFace(ref x, ref z));
        Assert.Equal((11, 9), (x, z));
        Assert.Equal([1, 3, 6, 5, 1], new Vector3[] { new(0.35f, 0, 0.95f), new(1, 0, 0), new(-0.6f, 0, -0.6f), new(0, 0, -1), new(0.4f, 0, -0.92f) }
            .Select(Global.GetFaceDirFlag));
        Assert.Equal((0, -1), (Global.NeiborGrid2ServerIndex(0, 0), Global.NeiborGrid2ServerIndex(2, 0)));
        Assert.Equal(-1, Global.GetNextGridID(default, 1, false));
        Layers.Names = ["Default", "Player", "BGRenderTex"];
        CharacterPlayer.sPlayerMe = new Node("me").Add<CharacterPlayer>();
        var map = new Map();
        map.InitMap(12, 12);
        AStarAlgorithm.GetInstance().ParseMapPathFile(map);
        var at = new Vector3(5.1f, 0, 5.1f);
        // Cells are numbered row by row, so the cell above or below is one column count away.
        int here = AStarAlgorithm.GetInstance().ConvertWorld2Indext(at), row = AStarAlgorithm.GetInstance().m_nColumnNum;
        Assert.Equal((0, here + row, here - row), (Global.GetNextGridID(at, 9, true), Global.GetNextGridID(at, 1, true), Global.GetNextGridID(at, 1, false)));
    }

    /// <summary>
    /// Takes the way of a received message: the table finds the class by its ID, and ToObject reads
    /// the frame and carries out its effect.
    /// </summary>
    static void Receive(eG2CType id, Func<FrameWriter, FrameWriter> write) =>
        MessageTable.Find((ushort)id)!.Make()!.ToObject(write(new(id)).ToFrame());
}
