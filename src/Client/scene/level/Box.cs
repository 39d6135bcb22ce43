namespace Qinglan;

/// <summary>The treasure at the end of a level.</summary>
sealed class Box : Component
{
    public bool is_open;

    public void openBox() => is_open = true;
}
