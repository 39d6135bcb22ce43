namespace Play;

/// <summary>The program cannot do what it was asked for; the message says why in one line.</summary>
sealed class Refusal(string message, int exitCode = Refusal.Usage) : Exception(message)
{
    public const int Usage = 2, Failure = 1;

    public int ExitCode => exitCode;
}
