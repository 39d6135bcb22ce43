using System.Diagnostics;

namespace Realm;

/// <summary>The codes that prove a telephone number or an address. Whoever guesses a few times needs a new one.</summary>
sealed class Codes
{
    const int MostGuesses = 5;
    static readonly TimeSpan life = TimeSpan.FromMinutes(10);

    sealed record Sent(string Code, long At)
    {
        public int Guesses { get; set; }
    }

    readonly Dictionary<string, Sent> sent = [];

    public string New(string contact)
    {
        string code = Secrets.NewCode();
        sent[contact] = new(code, Stopwatch.GetTimestamp());
        return code;
    }

    public bool Fit(string contact, string code)
    {
        if (!sent.TryGetValue(contact, out var known)) return false;
        if (Stopwatch.GetElapsedTime(known.At) < life && Secrets.Same(known.Code, code)) return true;
        if (++known.Guesses >= MostGuesses) sent.Remove(contact);
        return false;
    }

    public void Forget(string contact) => sent.Remove(contact);
}
