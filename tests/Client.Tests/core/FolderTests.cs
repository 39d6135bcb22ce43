/*
 * Checks how the program copes with folders, logs and archives that fail it. A folder that cannot
 * be written and a cut archive end in a Refusal, while a full disk must not stop the terminal's
 * output.
 */
extern alias Program;

using Program::Play;

namespace Client.Tests;

public sealed class FolderTests : IDisposable
{
    readonly ClientStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>Not even the administrator can write to these folders.</summary>
    [Theory]
    [InlineData("/proc")]
    [InlineData("/proc/new")]
    public void A_data_folder_that_cannot_be_written_is_named_as_such(string folder) =>
        Assert.Contains("cannot write", Assert.Throws<Refusal>(() => DataFolder.OfGame(Options.Read(["--data", folder]))).Message);

    [Fact]
    public void The_game_goes_on_when_the_disk_takes_no_line_of_its_log()
    {
        // Linux refuses each write to /dev/full as if the disk were full. Without a buffer and
        // with AutoFlush the error comes at WriteLine itself, which the next assertion proves
        // before Terminal has to swallow it.
        using var full = new FileStream("/dev/full", FileMode.Open, FileAccess.Write, FileShare.ReadWrite, bufferSize: 0);
        using var log = new StreamWriter(full) { AutoFlush = true };
        Assert.Throws<IOException>(() => log.WriteLine("lost"));
        new Terminal(log).WriteLine("dropped");
    }

    [Fact]
    public void Any_cut_archive_is_told_and_deleted_so_that_the_next_start_makes_it_anew()
    {
        stage.Add("ui/note.txt", "whole");
        string content = Directory.CreateDirectory(Path.Combine(stage.Folder, "content")).FullName;
        string file = Path.Combine(content, "assets/resources/ui/note.trove");
        Directory.Move(Path.Combine(stage.Folder, "assets"), Path.Combine(content, "assets"));
        string stamp = Path.Combine(Directory.CreateDirectory(Path.Combine(stage.Folder, "stamps")).FullName, "content");
        File.WriteAllText(stamp, "");
        // The whole archive must pass first, so that the refusal below can only come from the ten
        // bytes cut off its end.
        Folders.CheckArchives(content);
        File.WriteAllBytes(file, File.ReadAllBytes(file)[..^10]);
        Assert.Throws<Refusal>(() => Folders.CheckArchives(content));
        Assert.Equal((false, false), (File.Exists(file), File.Exists(stamp)));
    }
}
