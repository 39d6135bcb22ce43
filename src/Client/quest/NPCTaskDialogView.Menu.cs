namespace Qinglan;

// The menu that a script of the server offers in place of the NPC's own.
partial class NPCTaskDialogView
{
    public void showLuaEvent(List<LuaNpcData> entries)
    {
        if (entries.Count > Rows) Log.Error($"LuaAction:{entries[Rows].str}  {entries[Rows].actionId}");
        foreach (var (row, entry) in entries.Take(Rows).Index()) Fill(row + 1, entry.str, () => LuaAction.sendAction(entry.actionId, 0, 0));
        HideFrom(entries.Count + 1);
    }
}
