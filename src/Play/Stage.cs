using System.Runtime.InteropServices;

namespace Play;

/// <summary>Opens the window and plays in it what the options ask for.</summary>
static class Stage
{
    /// <summary>The program's exit code.</summary>
    public static int Run(Options options)
    {
        if (options.Show is null) throw new Refusal("The game itself cannot be started yet; ./play --help tells what can be seen.", Refusal.Failure);
        string content = Folders.Content();
        using var data = new DataFolder(options);
        using var host = Open(new("青岚", content, data.Path, typeof(Qinglan.MessageManager).Assembly, options.Width, options.Height));
        ConsoleLog.Open();
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        options.Show();
        if (options.Picture is not { } picture)
        {
            host.Run();
            return 0;
        }
        while (Time.RealNow < options.After) host.Step();
        host.SavePicture(picture);
        return ConsoleLog.Faults == 0 ? 0 : 1;
    }

    static Host Open(HostOptions options)
    {
        try
        {
            return new Host(options);
        }
        catch (InvalidOperationException e)
        {
            throw new Refusal(e.Message, Refusal.Failure);
        }
    }

    /// <summary>The frame is finished and everything saved.</summary>
    static void End(PosixSignalContext signal)
    {
        signal.Cancel = true;
        App.Quit();
    }
}
