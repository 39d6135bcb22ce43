namespace Rules;

public static class MailRules
{
    /// <summary>So many mails are shown. Later ones wait until there is room.</summary>
    public const int BoxSize = 99;

    /// <summary>Drops the oldest mails that hold nothing from a full box.</summary>
    /// <param name="mails">The oldest first.</param>
    public static void MakeRoom<T>(List<T> mails, Func<T, bool> hasAward)
    {
        while (mails.Count > BoxSize && mails.FindIndex(0, BoxSize, mail => !hasAward(mail)) is >= 0 and var oldest) mails.RemoveAt(oldest);
    }
}
