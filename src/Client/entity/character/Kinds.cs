/*
 * Gives each kind of character a concrete class that answers the abstract GetProperty with null,
 * so a caller must allow for missing data, as UpdateChenghao does with its conditional call. The
 * pet, clone and fairy keep their points in static lists, one for the whole class.
 */
namespace Qinglan;

// The companions of characters, to be written: only the kinds stand.

partial class CharacterPetNew : Character
{
    /// <summary>Points on the way of the player, for his companions.</summary>
    public static readonly List<Vector3> masterPathList = [];
    public int m_kMasterInstanceID;
    public void addMasterPos(Vector3 place, bool flag) { }
    public override CharacterBaseProperty? GetProperty() => null;
}
partial class CharacterFenShen : Character
{
    public static readonly List<Vector3> masterPathList = [];
    public override CharacterBaseProperty? GetProperty() => null;
}
partial class CharacterFairy : Character
{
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
    /// <summary>
    /// Belongs to the single figure, unlike the static lists above, so two figures of this kind can
    /// hold different ways.
    /// </summary>
    public readonly List<Vector3> masterPathList = [];
    public override CharacterBaseProperty? GetProperty() => null;
}
partial class CharacterPlayerOther : Character
{
    public override CharacterBaseProperty? GetProperty() => null;
}
partial class CharacterMonster : Character
{
    public override CharacterBaseProperty? GetProperty() => null;
}
