using Engine;

namespace Check;

/// <summary>Checks that the tables fit the realm's records for their rows, and that no number of a flag or counter is used twice.</summary>
sealed class RealmTables : Rule
{
    public override void Check(Report report) => Realm.TableFaults.Find(Host.Options.Content).ForEach(report.Add);
}
