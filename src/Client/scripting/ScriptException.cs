namespace Qinglan;

/// <summary>A fault in a script; the text tells chunk and line.</summary>
sealed class ScriptException(string text) : Exception(text);
