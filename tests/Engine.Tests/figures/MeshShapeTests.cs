/*
 * Checks that a part cut out of a mesh keeps just the vertices it uses, with its indices counted
 * anew from zero.
 */
namespace EngineTests.Figures;

public class MeshShapeTests
{
    [Fact]
    public void One_part_keeps_its_own_corners_only()
    {
        // Parts holds counts of indices: part 0 has the first 3, part 1 the other 6, which use
        // vertices 5 to 8. Vertex 5 becomes 0 and 8 becomes 3, while 6 and 7 stay shared.
        var mesh = new Mesh(new MeshData
        {
            Vertices = [.. Enumerable.Range(0, 9).Select(i => new MeshVertex { Position = new(i, -i, 0) })],
            Indices = [0, 1, 2, 5, 6, 7, 6, 7, 8],
            Parts = [3, 6],
        });
        var part = mesh.Part(1);
        Assert.Equal([5f, 6, 7, 8], part.Data.Vertices.Select(v => v.Position.X));
        Assert.Equal(new ushort[] { 0, 1, 2, 1, 2, 3 }, part.Data.Indices);
        // The vertices span y from -8 to -5, and the box is measured after the shift by 1, so it
        // reaches from -7 to -4.
        Assert.Equal((new Vector3(5, -7, 0), new Vector3(8, -4, 0)), part.Box(Matrix4x4.CreateTranslation(0, 1, 0)));
    }
}
