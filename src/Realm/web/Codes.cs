namespace Realm;

/// <summary>The codes with which members set a new password. After a few wrong guesses a code is void, and the member needs a new one.</summary>
sealed class Codes(Timers timers)
{
    const int MostGuesses = 5, MostKept = 1000;
    const double Life = 10 * 60;

    sealed record Sent(string Code, double At)
    {
        public int Guesses { get; set; }
    }

    /// <summary>The codes by their accounts. The addresses would not do as keys, since those of two older accounts may differ only in upper and lower
    /// case.</summary>
    readonly Dictionary<Account, Sent> sent = [];

    public string New(Account account)
    {
        if (sent.Count >= MostKept) sent.Remove(sent.MinBy(pair => pair.Value.At).Key);
        string code = Secrets.NewCode();
        sent[account] = new(code, timers.Now);
        return code;
    }

    public bool Fit(Account account, string code)
    {
        if (!sent.TryGetValue(account, out var known)) return false;
        if (timers.Now - known.At < Life && Secrets.Same(known.Code, code)) return true;
        if (++known.Guesses >= MostGuesses) sent.Remove(account);
        return false;
    }

    public void Forget(Account account) => sent.Remove(account);
}
