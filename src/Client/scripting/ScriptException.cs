namespace Qinglan;

/// <summary>A fault in a script; the text tells chunk and line.</summary>
[NoHook]
sealed class ScriptException(string text) : Exception(text);
