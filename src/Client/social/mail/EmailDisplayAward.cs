/*
 * Draws an attachment through ItemCell, with a shortened amount and a lock.
 */
namespace Qinglan;

/// <summary>An attachment of the open mail.</summary>
sealed class EmailDisplayAward : ItemCell
{
    public EmailDisplayAward() => (Frame, Icon, Count, Bind) = ("Boder", "Icon", "Label", "isBind");

    /// <summary>
    /// Division drops the remainder: 12,345 becomes "x1万".
    /// </summary>
    public static string AmountText(int count) => count switch
    {
        >= 100_000_000 => $"x{count / 100_000_000}亿",
        >= 10_000 => $"x{count / 10_000}万",
        _ => $"x{count}",
    };

    public void Display(IdStruct award, bool locked)
    {
        Show(award.Id, award.Value, bound: award.Value2 != 0);
        // Written after Show, so the shortened amount is what remains.
        SetText(Count, AmountText(award.Value));
        SetActive("suo1", locked);
    }
}
