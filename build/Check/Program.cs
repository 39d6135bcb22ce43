using Check;
using Engine;

// Looks through all content as the game reads it, and tells every broken reference with its file and line.
// Check RULE...: only these rules, such as TableReferences.
string root = AppContext.BaseDirectory;
while (!File.Exists(Path.Combine(root, "Qinglan.slnx")))
    root = Path.GetDirectoryName(root) ?? throw new DirectoryNotFoundException("Check must run within its repository");
string data = Directory.CreateTempSubdirectory("qinglan-check-").FullName;
try
{
    var report = new Report(root);
    using var host = new Host(new("check", Path.Combine(root, ".build", "content"), data, typeof(Qinglan.MessageManager).Assembly, Headless: true));
    foreach (var rule in Rule.All<Rule>())
        if (args.Length == 0 || args.Contains(rule.GetType().Name) || args.Contains(rule.GetType().BaseType!.Name))
            rule.Check(report);
    report.Print();
    return report.Count == 0 ? 0 : 1;
}
finally
{
    Directory.Delete(data, recursive: true);
}
