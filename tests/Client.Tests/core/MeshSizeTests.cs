using System.Numerics;

namespace Client.Tests;

public class MeshSizeTests
{
    /// <summary>The name of a character hangs at the top of its mesh. The height is measured from the model's node, wherever the model stands and
    /// however large it is.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Top_is_measured_from_the_node(bool skinned)
    {
        using var stage = new ClientStage();
        var data = new MeshData
        {
            Vertices = [.. new[] { new Vector3(0, 0, 0), new(2, 0, 0), new(0, 3, 4) }.Select(p => new MeshVertex { Position = p, Weights = new(1, 0, 0, 0) })],
            Indices = [0, 1, 2],
            Parts = [3],
        };
        if (skinned) (data.Bones, data.BonePositions) = (["hip"], [Vector3.Zero]);
        stage.Add("model", "model.mesh", data.ToBytes());
        var model = new Node("model") { LocalPosition = new(5, 1, 5), LocalScale = new(2) };
        Assert.Equal(Vector3.Zero, ObjectUtils.GetMeshSize(model));
        new Node("hip", model);
        new Node("body", model).Add<MeshPart>(part => part.Mesh = Pack.BuiltIn.Load<Mesh>("model"));
        Assert.Equal(new(2, 6, 4), ObjectUtils.GetMeshSize(model));
    }
}
