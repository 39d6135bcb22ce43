/*
 * Follows a tune from its text to its sound file. TuneReader turns lines into parts with notes,
 * TuneCheck hints at notes that clash with their chord, Orchestra plays the tune onto a Tape, and
 * QoaFile writes the tape down. Decode reads those bytes back, so that samples can be compared
 * before and after.
 */
using Pack.Sounds;

namespace EngineTests;

public sealed class SoundMakingTests
{
    static readonly string[] head = ["tempo 120", "once .5", "use pad strings -3 0 30", "use lead dizi -3 0 30 1", "[A]", "chords 1 | 5"];

    [Theory]
    [InlineData("lead 1 2 3 5 | 1 2 3", "bar 2 has 3 beats")]
    [InlineData("lead 1 2 3 5", "1 bars, but the section has 2")]
    [InlineData("lead 1 2 8 5 | 1 - - -", "8 is no beat")]
    [InlineData("lead 1 2 3 D | 1 - - -", "dizi knows no D")]
    [InlineData("song 1 2 3 5 | 1 - - -", "nobody is called song")]
    [InlineData("chords 1 | 9", "9 is no chord")]
    public void Faults_in_tunes_are_told_with_their_line(string line, string fault)
    {
        var e = Assert.Throws<Pack.SourceException>(() => TuneReader.Read("a.tune", [.. head, line]));
        Assert.StartsWith("a.tune:7: ", e.Message);
        Assert.Contains(fault, e.Message);
    }

    [Fact]
    public void Signs_become_notes_in_time_and_in_tune()
    {
        // In bar 1 the signs 23 share a beat, the dash prolongs the 3 to 1.5 beats, and the dot is
        // a rest. In bar 2 the 5' lasts from beat 4 to beat 6.
        var tune = TuneReader.Read("a.tune", [.. head, "lead 1 23 - . | /5' - 6, ^1"]);
        var notes = tune.Parts[1].Notes;
        // At tempo 120 a beat is half a second, which makes 24000 samples at 48000 a second.
        const double beat = 24000;
        // D major, an octave up: D E F# A B (D's grace note is E).
        Assert.Equal([74, 76, 78, 93, 71, 76, 74], notes.Select(n => n.Pitch));
        Assert.Equal([0, 1, 1.5, 4, 6, 7], notes.Take(6).Select(n => n.Start / beat));
        Assert.Equal([1, 0.5, 1.5, 2, 1], notes.Take(5).Select(n => n.Length / beat));
        Assert.Equal(3, notes[3].Slide);
        Assert.Empty(TuneCheck.Hints(TuneReader.Read("a.tune", [.. head, "pad hold", "lead 1 - - - | 2 - - -"])));
        Assert.Contains("in bar 1", Assert.Single(TuneCheck.Hints(TuneReader.Read("a.tune", [.. head, "pad hold", "lead 4 - - - | 2 - - -"]))));
    }

    /// <summary>The length of the tone does not fit the loop, so a break at the end of the loop would be noticed at once.</summary>
    [Fact]
    public void Loops_have_no_seam_neither_in_samples_nor_in_their_file()
    {
        var tape = Orchestra.Play(TuneReader.Read("a.tune", ["tempo 120", "use pad strings 0 0 50", "[A]", "chords 1 | 5", "pad hold"]));
        // Step at 0 compares the first sample with the last one, which is the jump heard when the
        // loop starts again.
        Assert.InRange(Step(tape.Left, 0), 0, LargestStep(tape.Left));
        Assert.Equal(2 * 4 * 24000, tape.Length);

        float[] decoded = Decode(QoaFile.Write(tape));
        Assert.Equal(tape.Length, decoded.Length);
        Assert.InRange(Step(decoded, 0), 0, LargestStep(tape.Left) * 1.2f);
        for (int i = 0; i < 2000; i++) Assert.InRange(decoded[i] - tape.Left[i], -0.02, 0.02);
    }

    [Fact]
    public void Short_sounds_keep_their_shape_in_their_file()
    {
        // 12345 is no multiple of the 20 samples in a QOA slice, so the last slice is only partly
        // filled.
        var tape = new Tape(12345, stereo: false, ring: false);
        Ringing.Add(tape, 700, 0.8, 0.25);
        float[] decoded = Decode(QoaFile.Write(tape));
        Assert.Equal(tape.Length, decoded.Length);
        double error = Math.Sqrt(tape.Left.Zip(decoded, (a, b) => (a - b) * (a - b)).Average());
        Assert.InRange(error, 0, 0.003);
    }

    static float Step(float[] samples, int at) => Math.Abs(samples[at] - samples[at == 0 ? ^1 : at - 1]);
    static float LargestStep(float[] samples) => Enumerable.Range(1, samples.Length - 1).Max(i => Step(samples, i));

    static float[] Decode(byte[] file) => [.. Samples.Of(Recording.Read(file)).Select(static s => s / 32768f)];
}
