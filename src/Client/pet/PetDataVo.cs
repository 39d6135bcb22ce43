namespace Qinglan;

/// <summary>A pet as its owner knows it, to be written.</summary>
sealed partial class PetDataVo;
