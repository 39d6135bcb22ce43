namespace Qinglan;

/// <summary>The child companion. Nobody fights it.</summary>
sealed partial class XianTongProperty : CompanionProperty
{
    public enum PET_LEVEL_TYPE { PLT_COMMON, PLT_ELITE, PLT_BOSS }

    public enum PET_SURFACE_LIGHT { PSL_NONE, PSL_ELITE, PSL_BOSS }

    public PET_LEVEL_TYPE type;
    public PET_SURFACE_LIGHT surface_type;

    public void setType(PET_LEVEL_TYPE value) => type = value;
    public PET_LEVEL_TYPE getType() => type;
    public void SetSurfaceType(PET_SURFACE_LIGHT value) => surface_type = value;
    public PET_SURFACE_LIGHT GetSurfaceType() => surface_type;

    /// <summary>Named after its master once and for all.</summary>
    public override string GetName()
    {
        if (name.Length == 0 && (property_owner as ICompanion)?.Master?.GetProperty()?.GetName() is { } master) name = master + "的仙童";
        return name;
    }

    protected override void Tell(Character owner) { }
}
