namespace Qinglan;

/// <summary>What follows when the player answers the confirm dialog of a purpose. Features keep theirs in
/// <see cref="Entries{T}"/> beside their own code.</summary>
sealed record DialogAnswer(eDialogSureType Purpose, Action Sure, Action? Cancel = null);
