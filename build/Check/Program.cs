using Check;
using Engine;
using Rules;

// Looks through all content as the game reads it, and tells every broken reference with its file and line.
// Check RULE...: only these rules, such as TableReferences.
string data = Directory.CreateTempSubdirectory("qinglan-check-").FullName;
try
{
    var report = new Report(Checkout.Root);
    using var host = new Host(new("check", Checkout.Content, data, typeof(Qinglan.MessageManager).Assembly, Headless: true));
    foreach (var rule in Rule.All<Rule>())
        if (args.Length == 0 || args.Contains(rule.GetType().Name) || args.Contains(rule.GetType().BaseType!.Name))
            Ask(rule, report);
    report.Print();
    return report.Count == 0 ? 0 : 1;
}
finally
{
    Directory.Delete(data, recursive: true);
}

// Runs one rule. An exception in it is reported as a fault, so that the other rules still run.
static void Ask(Rule rule, Report report)
{
    try
    {
        rule.Check(report);
    }
    catch (Exception e)
    {
        report.Add($"{rule.GetType().Name}.cs: ended early: {e.GetBaseException()}");
    }
    foreach (string unknown in GameTables.TakeUnknown()) report.Add($"{rule.GetType().Name}.cs: {unknown}");
}
