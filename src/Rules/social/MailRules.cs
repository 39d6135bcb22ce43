namespace Rules;

public static class MailRules
{
    /// <summary>How many mails are shown. Later ones wait until there is room.</summary>
    public const int BoxSize = 99;

    /// <summary>Deletes the oldest mails without awards, as long as the box is too full.</summary>
    /// <param name="mails">All mails of the player, the oldest first.</param>
    public static void MakeRoom<T>(List<T> mails, Func<T, bool> hasAward)
    {
        while (mails.Count > BoxSize && mails.FindIndex(0, BoxSize, mail => !hasAward(mail)) is >= 0 and var oldest) mails.RemoveAt(oldest);
    }
}
