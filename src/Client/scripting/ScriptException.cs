namespace Qinglan;

/// <summary>A fault in a script. The text tells the name of the script and the line.</summary>
[NoHook]
sealed class ScriptException(string text) : Exception(text);
