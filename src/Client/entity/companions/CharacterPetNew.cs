namespace Qinglan;

partial class CharacterPetNew : Companion
{
    public static readonly List<Vector3> masterPathList = [];

    public PetProperty pet_property = new();

    public override CharacterBaseProperty GetProperty() => pet_property;
    public bool Is(ulong id) => pet_property.instance_id == id;

    public override void Wake() => init();

    public override void init()
    {
        pet_property = new();
        Begin(CharacterType.CT_PET);
    }

    /// <summary>The master has gone on.</summary>
    public void addMasterPos(Vector3 place, bool flag) { }
}

/// <summary>The pet of another player.</summary>
sealed partial class CharacterPetNewNet : CharacterPetNew;
