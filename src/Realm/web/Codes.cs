namespace Realm;

/// <summary>The codes that prove a telephone number or an address. Whoever guesses a few times needs a new one.</summary>
sealed class Codes(Timers timers)
{
    const int MostGuesses = 5, MostKept = 1000;
    const double Life = 10 * 60;

    sealed record Sent(string Code, double At)
    {
        public int Guesses { get; set; }
    }

    readonly Dictionary<string, Sent> sent = new(StringComparer.OrdinalIgnoreCase);

    public string New(string contact)
    {
        if (sent.Count >= MostKept) sent.Remove(sent.MinBy(pair => pair.Value.At).Key);
        string code = Secrets.NewCode();
        sent[contact] = new(code, timers.Now);
        return code;
    }

    public bool Fit(string contact, string code)
    {
        if (!sent.TryGetValue(contact, out var known)) return false;
        if (timers.Now - known.At < Life && Secrets.Same(known.Code, code)) return true;
        if (++known.Guesses >= MostGuesses) sent.Remove(contact);
        return false;
    }

    public void Forget(string contact) => sent.Remove(contact);
}
