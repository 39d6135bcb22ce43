namespace Engine;

public sealed class TileLayer : Visual
{
    public void Resize(int columns, int rows) => throw null!;
    public Texture? this[int column, int row] { get => throw null!; set {}}
}
