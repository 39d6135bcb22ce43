/*
 * Checks how sounds are played, loaded and recorded when there is no sound card and no microphone.
 * Time passes only through stage.Host.Step, so a test starts a sound, steps by part of its length
 * and asks whether it still plays. Clips are made from samples by Beep, or are loaded from a
 * bundle that Write has put into the folder of the stage. The test framework creates the class
 * anew for each test, so no stage is shared.
 */
using System.IO.Compression;

namespace EngineTests;

public sealed class SoundTests : IDisposable
{
    readonly Stage stage = new();
    public void Dispose() => stage.Dispose();

    /// <summary>
    /// The samples are all zero, as only the length counts: 8000 of them last one second.
    /// </summary>
    static SoundClip Beep(float seconds) => SoundClip.From(new short[(int)(8000 * seconds)], 8000);

    [Fact]
    public void Without_a_sound_card_sounds_still_take_their_time()
    {
        var sound = new Node("bell").Add<Sound>();
        sound.Clip = Beep(1);
        Assert.Equal(1, sound.Clip.Length);
        sound.Play();
        stage.Host.Step(0.9f);
        Assert.True(sound.Playing);
        // This sound starts at 0.9 seconds and ends at 1.4. At 1.1 it alone keeps Playing true, as
        // the first one ended at 1, and at 1.5 both are over.
        sound.PlayOnce(Beep(0.5f));
        stage.Host.Step(0.2f);
        Assert.True(sound.Playing);
        stage.Host.Step(0.4f);
        Assert.False(sound.Playing);

        sound.Loop = true;
        sound.Play();
        stage.Host.Step(5);
        Assert.True(sound.Playing);
        sound.Stop();
        Assert.False(sound.Playing);
    }

    [Fact]
    public void What_a_node_repeats_ends_with_it_but_a_single_sound_is_heard_out()
    {
        var node = new Node("horn");
        var sound = node.Add<Sound>(s => (s.Clip, s.Loop, s.PlayOnEnable) = (Beep(1), true, true));
        Assert.True(sound.Playing);
        node.Active = false;
        Assert.False(sound.Playing);
        node.Active = true;
        Assert.True(sound.Playing);
        // Destroying the node ends the loop, but this single sound still has its whole second to
        // go.
        sound.PlayOnce(Beep(1));
        node.Destroy();
        Assert.True(sound.Playing);
        stage.Host.Step(1);
        Assert.False(sound.Playing);
    }

    [Fact]
    public void Of_equal_sounds_in_one_frame_the_louder_is_heard()
    {
        var clip = Beep(1);
        var (far, near, late) = (new Node("far").Add<Sound>(), new Node("near").Add<Sound>(), new Node("late").Add<Sound>());
        // No step lies between the three calls, so they belong to one frame. The order tries both
        // cases: 0.9 displaces the quieter 0.2, and 0.5 does not get past 0.9.
        far.PlayOnce(clip, 0.2f);
        near.PlayOnce(clip, 0.9f);
        late.PlayOnce(clip, 0.5f);
        Assert.Equal((0, 0.9f, 0), (far.Loudness, near.Loudness, late.Loudness));
    }

    [Fact]
    public void A_destroyed_clip_falls_silent()
    {
        var sound = new Node("bell").Add<Sound>();
        var clip = Beep(1);
        sound.PlayOnce(clip);
        clip.Destroy();
        Assert.False(sound.Playing);
        sound.PlayOnce(clip);
        Assert.False(sound.Playing);
    }

    [Fact]
    public void Files_of_a_bundle_are_takes_that_never_come_twice_in_a_row()
    {
        // The three files differ in length, so that the length of a take tells which file it came
        // from.
        Write("step", ("step-1.wav", Wave(0.1f)), ("step-2.wav", Wave(0.2f)), ("step-3.wav", Wave(0.3f)));
        var clip = AssetPack.BuiltIn.Load<SoundClip>("step")!;
        var lengths = Enumerable.Range(0, 60).Select(_ => clip.NextTake().Length).ToList();
        Assert.Equal(3, lengths.Distinct().Count());
        Assert.All(lengths.Zip(lengths.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
    }

    [Theory]
    [InlineData("OggS")]
    [InlineData("qoaf\0\0\0\u0001")]
    [InlineData("qoaf\0\0\0\0")]
    [InlineData("RIFF\0\0\0\0WAVEdata\0\0\0\0")]
    [InlineData("")]
    public void Damaged_files_count_as_missing(string content)
    {
        // Latin1 turns each character into the one byte of the same value, so the signs in the
        // test data arrive as written.
        Write("broken", ("broken.qoa", System.Text.Encoding.Latin1.GetBytes(content)));
        Assert.Null(AssetPack.BuiltIn.Load<SoundClip>("broken"));
        Assert.Contains("broken", Assert.Single(stage.Complaints));
    }

    [Fact]
    public void Raising_the_rate_keeps_tone_and_loudness()
    {
        short[] low = [.. Enumerable.Range(0, 800).Select(i => Tone(i / 8000f))];
        short[] high = Samples.Of(SoundClip.From(low, 8000).NextTake());
        Assert.Equal(4800, high.Length);
        // The 200 samples at either end are left out, as the resampler lacks neighbours there. The
        // tolerance of 30 is 0.3 percent of the amplitude.
        for (int i = 200; i < 4600; i++) Assert.InRange(high[i] - Tone(i / 48000f), -30, 30);

        static short Tone(float seconds) => (short)(10000 * MathF.Sin(MathF.Tau * 1000 * seconds));
    }

    [Fact]
    public void Without_a_microphone_silence_is_recorded_at_its_rate()
    {
        short[] samples = new short[1000];
        Assert.Equal(0, Audio.Read(samples));
        Assert.True(Audio.Record(8000));
        stage.Host.Step(0.1f);
        // A tenth of a second at 8000 samples a second gives 800, although the buffer would hold
        // 1000. Reading takes them out, so the next call gets none.
        Assert.Equal(800, Audio.Read(samples));
        Assert.Equal(0, Audio.Read(samples));
        Audio.StopRecording();
        stage.Host.Step(0.1f);
        Assert.Equal(0, Audio.Read(samples));
    }

    static byte[] Wave(float seconds) => WaveFile.Write(new short[(int)(8000 * seconds)], 1, 8000);

    void Write(string name, params (string Entry, byte[] Bytes)[] files)
    {
        string folder = Path.Combine(stage.Folder, "assets", "resources");
        Directory.CreateDirectory(folder);
        // Create mode refuses a file that exists, so a name can be used once per stage. The
        // archive is complete only when it is disposed at the end of this method, which must
        // happen before the clip is loaded.
        using var zip = ZipFile.Open(Path.Combine(folder, name + ".trove"), ZipArchiveMode.Create);
        foreach (var (entry, bytes) in files)
        {
            using var stream = zip.CreateEntry(entry).Open();
            stream.Write(bytes);
        }
    }
}
