namespace Qinglan;

partial class CharacterFenShen : Companion
{
    public static readonly List<Vector3> masterPathList = [];

    public FenShenProperty fenshen_property = new();

    public override CharacterBaseProperty GetProperty() => fenshen_property;

    public override void Wake() => init();

    public override void init()
    {
        fenshen_property = new();
        Begin(CharacterType.CT_FENSHEN);
    }
}

/// <summary>The clone of another player.</summary>
sealed partial class CharacterFenShenOther : CharacterFenShen;
