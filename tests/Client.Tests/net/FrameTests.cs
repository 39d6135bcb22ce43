/*
 * Checks the byte layout that FrameWriter produces and how FrameReader behaves when data runs out,
 * without any connection.
 */
namespace Client.Tests;

public class FrameTests
{
    /// <summary>
    /// A field of 5 bytes holds at most 4 bytes of text. The two Chinese characters take 6 bytes in
    /// UTF-8, so their field stays zero instead of ending within a character.
    /// </summary>
    [Theory]
    [InlineData("Ann", "416E6E0000")]
    [InlineData("", "0000000000")]
    [InlineData("Anna", "416E6E6100")]
    [InlineData("Annas", "0000000000")]   // no room for the zero byte behind the text
    [InlineData("青岚", "0000000000")]
    public void Text_that_does_not_fit_is_left_out_whole(string text, string field)
    {
        var w = new FrameWriter(1);
        w.Text(text, 5);
        Assert.Equal(field, Convert.ToHexString(w.ToFrame()[Frame.HeadSize..]));
    }

    [Fact]
    public void Head_is_written_as_the_server_expects_it()
    {
        var logout = new FrameWriter((ushort)eC2GType.C2G_Logout).ToFrame(sequence: 0x01020304);
        Assert.Equal("0A00030A0000070004030201", Convert.ToHexString(logout));
    }

    [Fact]
    public void Count_that_is_a_lie_costs_nothing()
    {
        var r = new FrameReader(new byte[10]);
        long before = GC.GetAllocatedBytesForCurrentThread();
        // The first item already needs 4 + 4 + 8 = 16 bytes, more than there are. Room for all
        // 65,535 items would take about a megabyte, ten times the limit below.
        var items = r.List(ushort.MaxValue, static (ref r) => (r.U32(), r.U32(), r.U64()));
        Assert.Empty(items);
        Assert.True(r.Short);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 100_000);
    }
}
