/*
 * Plays recordings through CardPlayback and compares the samples with values worked out by hand.
 * Hear takes the place of the sound card: it asks for block after block and returns the left and
 * right samples in order. Volume and side have to be set before the first block, as the tests
 * expect them to hold from there on.
 */
namespace EngineTests;

/// <summary>Tests which samples the sound card would get, without using one.</summary>
public sealed class PlaybackTests
{
    const int Rate = 48000, Block = 512, Count = 4800;

    /// <summary>A tone of 100 whole waves, so that it can be repeated without a break.</summary>
    static readonly Recording tone = new([.. Enumerable.Range(0, Count).Select(i => (short)(20000 * Wave(i)))], 1, Rate);

    static float Wave(double at) => (float)Math.Sin(at * Math.Tau * 100 / Count);

    [Theory]
    [InlineData(1)]
    [InlineData(0.8f)]
    [InlineData(2.5f)]
    public void Pitch_changes_speed_but_not_loudness(float pitch)
    {
        // With the side at -1 the left channel gets the full volume, so it can be compared with
        // the wave directly. Twenty blocks are 10240 samples, enough for the slowest pitch, which
        // needs 4800 / 0.8 = 6000.
        var playback = new CardPlayback(tone, loop: false, pitch);
        playback.Set(1, -1);
        var heard = Hear(playback, blocks: 20);
        Assert.True(playback.Over);
        int end = (int)(Count / pitch);
        // Dividing by 20000 / 32768 brings the tone back to the range from -1 to 1. The last four
        // samples before the end are not compared, but from the end on there must be exact
        // silence.
        for (int i = 0; i < end - 4; i++) Assert.InRange(heard[i].Left * 32768 / 20000 - Wave(i * pitch), -0.01, 0.01);
        Assert.All(heard.Skip(end), static h => Assert.Equal((0, 0), h));
    }

    [Fact]
    public void A_loop_has_no_seam()
    {
        var playback = new CardPlayback(tone, loop: true, pitch: 1);
        playback.Set(1, -1);
        // 40 blocks are 20480 samples, so the recording of 4800 starts again four times, and the
        // wave must run on through each seam.
        var heard = Hear(playback, blocks: 40);
        for (int i = 0; i < heard.Length; i++) Assert.InRange(heard[i].Left * 32768 / 20000 - Wave(i), -0.001, 0.001);
    }

    /// <summary>The volume must change gradually, as a sudden step would be heard as a crack.</summary>
    [Fact]
    public void Volumes_glide_and_what_is_stopped_ends()
    {
        // A constant sound shows the volume alone: 16384 / 32768 is 0.5. In the middle each side
        // gets 0.6875 of it, which is 0.34375, and at the far right that side gets all of it.
        var playback = new CardPlayback(new([.. Enumerable.Repeat((short)16384, 20 * Block)], 1, Rate), loop: true, pitch: 1);
        playback.Set(1, 0);
        var heard = Hear(playback, 1).ToList();
        Assert.Equal((0.34375f, 0.34375f), heard[^1]);
        playback.Set(1, 1);
        heard.AddRange(Hear(playback, 1));
        Assert.Equal((0, 0.5f), (MathF.Round(heard[^1].Left, 4), MathF.Round(heard[^1].Right, 4)));
        playback.Stop();
        heard.AddRange(Hear(playback, 1));
        Assert.True(playback.Over);
        Assert.Equal(0, heard[^1].Right, 4);
        // Fading from 0.5 to 0 over a block of 512 takes about 0.001 a sample, well within the
        // limit, while a sudden stop would be a step of 0.5. The first block is left out.
        for (int i = Block + 3; i < heard.Count; i++) Assert.InRange(heard[i].Right - heard[i - 1].Right, -0.002, 0.002);
    }

    static (float Left, float Right)[] Hear(CardPlayback playback, int blocks)
    {
        var heard = new (float, float)[blocks * Block];
        float[] both = new float[Block * 2];
        for (int block = 0; block < blocks; block++)
        {
            // AddTo adds to what the buffer holds, so without this the last block would be heard
            // again. Left and right samples take turns in it.
            Array.Clear(both);
            playback.AddTo(both);
            for (int i = 0; i < Block; i++) heard[block * Block + i] = (both[2 * i], both[2 * i + 1]);
        }
        return heard;
    }
}
