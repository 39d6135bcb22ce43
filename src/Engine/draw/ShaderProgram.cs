using static Engine.GraphicsCard;

namespace Engine;

/// <summary>A program of the graphics card, made from two files in draw/shaders.</summary>
sealed unsafe class ShaderProgram(string vertex, string fragment)
{
    static uint active;

    readonly uint id = GraphicsCard.Program(vertex, fragment);
    readonly Dictionary<string, int> places = [];

    /// <summary>The location of a uniform; -1 if the program has none of this name.</summary>
    public int Place(string name) => places.TryGetValue(name, out int place) ? place : places[name] = Gl.GetUniformLocation(id, name);

    public void Use()
    {
        if (active == id) return;
        active = id;
        Gl.UseProgram(id);
    }

    public static void Set(int place, int value) => Gl.Uniform1(place, value);
    public static void Set(int place, Vector3 value) => Gl.Uniform3(place, value);
    public static void Set(int place, Vector4 value) => Gl.Uniform4(place, value);

    /// <summary>Matrices are for row vectors, so shaders write "vector * matrix".</summary>
    public static void Set(int place, in Matrix4x4 value)
    {
        fixed (float* first = &value.M11) Gl.UniformMatrix4(place, 1, transpose: true, first);
    }

    public static void Set(int place, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values) Gl.Uniform4(place, (uint)values.Length, (float*)first);
    }

    public static void Set(int place, ReadOnlySpan<int> values) => Gl.Uniform1(place, values);
}
