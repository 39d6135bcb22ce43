namespace Engine;

public sealed class Atlas : Asset
{
    public bool Has(string sprite) => throw null!;
}
