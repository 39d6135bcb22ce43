namespace Realm;

/// <summary>Logs what clients do wrong, but not so often that they could fill the log.</summary>
sealed class ClientFaultLog(Server server)
{
    readonly Allowance lines = new(most: 50, secondsEach: 60);

    public void Write(string line)
    {
        if (lines.TryTake(server.Timers.Now)) server.Log($"realm: {line}");
    }
}
