using Engine;

namespace Check;

/// <summary>The tables fit the realm's row records, and no flag or counter number is given out twice.</summary>
sealed class RealmTables : Rule
{
    public override void Check(Report report) => Realm.TableFaults.Find(Host.Options.Content).ForEach(report.Add);
}
