namespace Qinglan;

/// <summary>The data of the child companion, whom nobody can fight.</summary>
sealed class XianTongProperty : PetLikeProperty
{
    /// <summary>The child's name. It is formed once from the name of its master, and then stays.</summary>
    public override string GetName()
    {
        if (name.Length == 0 && (property_owner as ICompanion)?.Master?.GetProperty()?.GetName() is { } master) name = master + "的仙童";
        return name;
    }

    protected override void Tell(Character owner) { }
}
