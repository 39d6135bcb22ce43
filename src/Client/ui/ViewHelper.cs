/*
 * Floats short messages under the root of all windows, given as text or as a language key.
 */
namespace Qinglan;

/// <summary>What many windows need.</summary>
static partial class ViewHelper
{
    public static void DisplayMessage(string text) =>
        FloatMessage.GetInstance().PlayNewFloatMessage(text, false, UIManager.Instance.getRootTrans(), false);

    public static void DisplayMessageLanguage(string key) => DisplayMessage(LanguageManager.GetText(key));
}
