using System.Text;

namespace Qinglan;

/// <summary>What the name of a role must be like.</summary>
static class RoleNames
{
    const int Shortest = 2;

    /// <summary>The key of the text that says what is wrong; null for a good name.</summary>
    public static string? Fault(string name)
    {
        var words = LeachDirtyManager.Instance;
        if (name.Length == 0) return "nick_default";
        if (!words.CheckSpace(name)) return "nick_Space_UnlawFul";
        if (!words.CheckSymbol(name)) return "nick_Symbol_Unlawful";
        if (name.Length < Shortest) return "nick_shortof";
        // A longer one would reach the server as no name at all.
        if (Encoding.UTF8.GetByteCount(name) >= Global.NameLength) return "nick_outof";
        return words.CheckFilter(name) ? "nick_filter_name" : null;
    }
}
