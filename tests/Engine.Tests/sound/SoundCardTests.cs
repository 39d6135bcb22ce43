using System.Diagnostics;
using System.Runtime.InteropServices;

namespace EngineTests;

public sealed class SoundCardTests
{
    const int MostSeconds = 15;

    /// <summary>The sound is written into a pipe. Opening the pipe waits for a reader, and writing waits when the pipe is full. The game must wait
    /// for neither.</summary>
    [Fact]
    public void A_sound_server_that_hangs_holds_up_neither_the_game_nor_its_end() => WindowThread.Run(() =>
    {
        using var stage = new Stage(window: true);
        string pipe = Path.Combine(stage.Folder, "sound"), settings = Path.Combine(stage.Folder, "asound.conf");
        Assert.Equal(0, mkfifo(pipe, 0x180));
        File.WriteAllText(settings, $"pcm.!default {{ type file file \"{pipe}\" format raw slave.pcm {{ type null }} }}");
        _ = setenv("PULSE_SERVER", "unix:/none", 1);
        _ = setenv("ALSA_CONFIG_PATH", settings, 1);

        FileStream? reader = null;
        FileStream Read() => new(pipe, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite, bufferSize: 0);
        // If the game waits for the sound server after all, this timer closes the reader, so that the test ends.
        using var rescue = new Timer(_ => (reader ?? Read()).Dispose(), null, MostSeconds * 1000, Timeout.Infinite);
        var clock = Stopwatch.StartNew();
        var sound = new Node("music").Add<Sound>(s => (s.Clip, s.Loop) = (SoundClip.From(new short[8000], 8000), true));
        sound.Play();
        stage.Host.Step();
        Assert.False(SoundCard.Ready);
        reader = Read();
        // SDL 3 cannot start the sound while its own thread waits for room in the pipe. So the pipe is emptied until the sound has started.
        var emptying = Task.Run(() =>
        {
            byte[] bytes = new byte[10_000];
            while (!SoundCard.Ready && clock.Elapsed.TotalSeconds < MostSeconds) _ = reader.Read(bytes);
        });
        while (!SoundCard.Ready && clock.Elapsed.TotalSeconds < MostSeconds) stage.Host.Step();
        Assert.True(SoundCard.Ready);
        emptying.Wait();
        reader.ReadExactly(new byte[100_000]);
        stage.Host.Dispose();
        Assert.InRange(clock.Elapsed.TotalSeconds, 0, MostSeconds);
        reader.Dispose();
    });

    [DllImport("libc")]
    static extern int mkfifo(string path, uint mode);

    [DllImport("libc")]
    static extern int setenv(string name, string value, int overwrite);
}
