namespace Qinglan;

/// <summary>A clone as its owner knows it, to be written.</summary>
sealed partial class FenShenDataVo;
