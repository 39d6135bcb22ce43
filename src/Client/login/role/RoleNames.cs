using System.Text;

namespace Qinglan;

/// <summary>Checks the name of a new role.</summary>
static class RoleNames
{
    const int Shortest = 2;

    /// <summary>Finds the key of the text that tells what is wrong with a name; null for a valid name.</summary>
    public static string? Fault(string name)
    {
        var words = LeachDirtyManager.Instance;
        if (name.Length == 0) return "nick_default";
        if (!words.CheckSpace(name)) return "nick_Space_UnlawFul";
        if (!words.CheckSymbol(name)) return "nick_Symbol_Unlawful";
        if (name.Length < Shortest) return "nick_shortof";
        // A longer name does not fit into its field, and would reach the server empty.
        if (Encoding.UTF8.GetByteCount(name) >= Global.NameLength) return "nick_outof";
        return words.CheckFilter(name) ? "nick_filter_name" : null;
    }
}
