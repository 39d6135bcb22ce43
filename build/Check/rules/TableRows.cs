using Engine;
using Qinglan;

namespace Check;

/// <summary>Checks that the game's own readers load all tables without logging a warning or an error.</summary>
sealed class TableRows : Rule
{
    public override void Check(Report report)
    {
        string reading = "";
        void Complain(LogKind kind, string text, string stack)
        {
            if (kind is not LogKind.Info) report.Add($"{reading}: {text}");
        }

        Log.Written += Complain;
        var manager = GameTables.Manager;
        foreach (var table in manager.GetDataBase)
        {
            reading = Path.GetFileName(table.path);
            manager.read_config_start(table);
            manager.read_config(table, table.type);
            manager.read_config_end(table);
        }
        Log.Written -= Complain;
    }
}
