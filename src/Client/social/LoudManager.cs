/*
 * Answers each attempt to use a loudspeaker with TellNotOpen, whatever the item.
 */
namespace Qinglan;

/// <summary>The loudspeaker.</summary>
[Unbuilt]
sealed class LoudManager
{
    public static LoudManager Instance => One<LoudManager>.Instance;

    [Unbuilt] public void OpenLoud(uint itemId) => FastOpenManager.TellNotOpen();
}
