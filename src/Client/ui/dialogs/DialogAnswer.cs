namespace Qinglan;

/// <summary>What happens when the player answers the confirm dialog of one purpose. Each feature lists its answers as <see cref="Entries{T}"/> beside
/// its own code.</summary>
sealed record DialogAnswer(eDialogSureType Purpose, Action Sure, Action? Cancel = null);
