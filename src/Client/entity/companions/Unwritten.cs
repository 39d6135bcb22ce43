/*
 * Declares companion kinds that have no property data: GetProperty returns null in each of them,
 * so callers must check the result before they use it.
 */
namespace Qinglan;

// Companions that are to be written: only the kinds stand.

partial class CharacterFairy : Character
{
    /// <summary>
    /// The list is static, so the whole class shares one.
    /// </summary>
    public static readonly List<Vector3> masterPathList = [];
    public override CharacterBaseProperty? GetProperty() => null;
}
partial class CharacterFairyNew : Character
{
    public override CharacterBaseProperty? GetProperty() => null;
}
partial class CharacterDistortionNew : Character
{
    public override CharacterBaseProperty? GetProperty() => null;
}
partial class CharacterXianTong : Character
{
    public Character? m_kMaster;
    public readonly List<Vector3> masterPathList = [];
    public override CharacterBaseProperty? GetProperty() => null;
}
