/*
 * Reads the battle reports that the client sends as raw bytes, to check that gained experience and
 * gold go out with the first report only.
 */
using System.IO.Compression;

namespace Client.Tests;

public class ReportTests
{
    /// <summary>What the player has gained must be reported to the server exactly once.</summary>
    [Fact]
    public void Gains_are_reported_once()
    {
        using var wire = new Wire();
        wire.Connect();
        var messages = MessageManager.Instance;
        messages.my_property.setServerMapID(7);
        messages.my_property.setServerSceneID(8);
        (messages.exp_acc, messages.gold_acc) = (300, 40);
        // Sending must also empty both sums: the first report holds 300 and 40, the second 0 and
        // 0. The argument arrives as the byte at offset 28, 1 for true and 0 for false.
        messages.sendMessageCompleteBattleLevel(true);
        messages.sendMessageCompleteBattleLevel(false);
        var sent = wire.Sent.Select(Body).ToList();
        Assert.Equal([7, 8, 300, 40, 0], new[] { 0, 4, 16, 20, 24 }.Select(at => BitConverter.ToInt32(sent[0], at)));
        Assert.Equal([0, 0], new[] { 16, 20 }.Select(at => BitConverter.ToInt32(sent[1], at)));
        Assert.Equal([1, 0], sent.Select(body => (int)body[28]));
    }

    static byte[] Body(byte[] packed)
    {
        // Skips the two length bytes, unpacks the rest and cuts off the 12 bytes of the head, so
        // offsets in the test count from the start of the content.
        using var plain = new MemoryStream();
        using (var zlib = new ZLibStream(new MemoryStream(packed[2..]), CompressionMode.Decompress)) zlib.CopyTo(plain);
        return plain.ToArray()[12..];
    }
}
