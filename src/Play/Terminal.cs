using System.Text;

namespace Play;

/// <summary>Drops what cannot be written: the terminal may have been closed, or the disk behind a file be full, and the game and its world
/// go on.</summary>
sealed class Terminal(TextWriter inner) : TextWriter
{
    public override Encoding Encoding => inner.Encoding;

    public static void Open()
    {
        Console.SetOut(new Terminal(Console.Out));
        Console.SetError(new Terminal(Console.Error));
    }

    public override void Write(char value) => Write($"{value}");

    public override void Write(string? value)
    {
        try
        {
            inner.Write(value);
        }
        catch (IOException) { }
    }

    public override void WriteLine(string? value) => Write(value + Environment.NewLine);
}
