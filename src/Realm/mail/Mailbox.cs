namespace Realm;

/// <param name="Sent">When the mail was sent, by <see cref="Server.UnixTime"/>. The time of its expiry is by the same clock; 0 for never.</param>
sealed record Mail(uint Id, string Title, string Text, Goods[] Attachments, uint Sent, uint Expires)
{
    public bool IsRead { get; set; }
    public bool IsTaken { get; set; }

    public bool HasAward => Attachments.Length > 0 && !IsTaken;

    public bool HasExpired(uint now) => Expires != 0 && Expires <= now;
}

[Saved("mail")]
sealed class Mailbox : IKeepsIds
{
    /// <summary>The mails, the oldest first.</summary>
    public List<Mail> Mails { get; } = [];

    public bool WasWelcomed { get; set; }

    public IEnumerable<(string, ulong)> KeptIds() => Mails.Select(mail => ("mail", (ulong)mail.Id));

    public IEnumerable<Mail> Shown => Mails.Take(MailRules.BoxSize);

    public void Tidy(uint now)
    {
        Mails.RemoveAll(mail => mail.HasExpired(now));
        MailRules.MakeRoom(Mails, mail => mail.HasAward);
    }
}

static class MailService
{
    /// <summary>Sends a mail to a role, online or not. Many attachments make several mails.</summary>
    /// <param name="title">The title, of which the client shows 9 Chinese characters. Of the text it shows 79.</param>
    /// <param name="keptFor">How long the mail is kept; null for ever.</param>
    /// <param name="joins">Whether the attachments are added to the last mail with the same words, if that still holds something and has room. So
    /// many small mails do not bury the others.</param>
    public static void SendMail(this Server server, Role to, string title, string text, IEnumerable<Goods>? attachments = null,
        TimeSpan? keptFor = null, bool joins = false)
    {
        var stacks = (attachments ?? []).SelectMany(goods => InStacks(server, goods)).ToList();
        // Residents read no mail, so their mails would only pile up.
        if (server.Accounts.Residents.Contains(to)) return;
        uint now = server.UnixTime, expires = keptFor is { } span ? now + (uint)span.TotalSeconds : 0;
        var box = to.State<Mailbox>();
        if (!joins || !Join(server, box, title, text, stacks))
            foreach (var some in stacks.Chunk(MailMessages.MostAttachments).DefaultIfEmpty([]))
                box.Mails.Add(new(server.NewId("mail"), title, text, some, now, expires));
        box.Tidy(now);
        server.Players.GetValueOrDefault(to.Id)?.Send(MailMessages.List(box.Shown));
    }

    static bool Join(Server server, Mailbox box, string title, string text, List<Goods> stacks)
    {
        int last = box.Mails.FindLastIndex(mail => mail.HasAward && (mail.Title, mail.Text) == (title, text));
        if (last < 0) return false;
        Goods[] together =
        [
            .. box.Mails[last].Attachments.Concat(stacks).GroupBy(goods => goods with { Count = 0 })
                .SelectMany(same => InStacks(server, same.Key with { Count = same.Sum(goods => goods.Count) })),
        ];
        if (together.Length > MailMessages.MostAttachments) return false;
        box.Mails[last] = box.Mails[last] with { Attachments = together, IsRead = false };
        return true;
    }

    /// <summary>Splits goods into stacks that fit into one place of the bag each. A mail can only be taken as a whole, so it must never need more
    /// than a few places.</summary>
    static IEnumerable<Goods> InStacks(Server server, Goods goods)
    {
        if (!ExchangePlan.CanBeGiven(server, goods)) throw new ArgumentException($"Cannot send {goods}");
        int size = goods.Currency == eGoldType.none ? Item.Of(server, goods.Item)?.StackSize ?? 1 : int.MaxValue;
        for (int left = goods.Count; left > 0; left -= size) yield return goods with { Count = Math.Min(left, size) };
    }
}
