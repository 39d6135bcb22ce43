namespace Qinglan;

/// <summary>The child companion. Nobody fights it.</summary>
sealed class XianTongProperty : PetLikeProperty
{
    /// <summary>Named after its master once and for all.</summary>
    public override string GetName()
    {
        if (name.Length == 0 && (property_owner as ICompanion)?.Master?.GetProperty()?.GetName() is { } master) name = master + "的仙童";
        return name;
    }

    protected override void Tell(Character owner) { }
}
