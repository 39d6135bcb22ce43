using System.Text;
using Raylib_cs;

namespace Engine;

/// <summary>A program of the graphics card, made from two files in draw/shaders.</summary>
sealed unsafe class ShaderProgram
{
    const int Float = 0, Vector3s = 2, Vector4s = 3, Integer = 4;

    static uint active;

    readonly uint id;
    readonly Dictionary<string, int> places = [];

    public ShaderProgram(string vertex, string fragment)
    {
        fixed (byte* v = Source(vertex), f = Source(fragment)) id = Rlgl.LoadShaderCode((sbyte*)v, (sbyte*)f);
        if (id == 0 || id == Rlgl.GetShaderIdDefault())
            throw new InvalidOperationException($"The graphics card refuses {vertex} with {fragment}");
    }

    /// <summary>Where a value goes; -1 if the program has none of this name.</summary>
    public int Place(string name)
    {
        if (places.TryGetValue(name, out int place)) return place;
        fixed (byte* text = Encoding.ASCII.GetBytes(name + '\0')) place = Rlgl.GetLocationUniform(id, (sbyte*)text);
        return places[name] = place;
    }

    public void Use()
    {
        if (active == id) return;
        active = id;
        Rlgl.EnableShader(id);
    }

    /// <summary>To be called whenever others may have drawn with programs of their own.</summary>
    public static void Forget() => active = 0;

    public static void Set(int place, float value) => Rlgl.SetUniform(place, &value, Float, 1);
    public static void Set(int place, int value) => Rlgl.SetUniform(place, &value, Integer, 1);
    public static void Set(int place, Vector3 value) => Rlgl.SetUniform(place, &value, Vector3s, 1);
    public static void Set(int place, Vector4 value) => Rlgl.SetUniform(place, &value, Vector4s, 1);
    public static void Set(int place, in Matrix4x4 value) => Rlgl.SetUniformMatrix(place, value);

    public static void Set(int place, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values) Rlgl.SetUniform(place, first, Vector4s, values.Length);
    }

    public static void Set(int place, ReadOnlySpan<int> values)
    {
        fixed (int* first = values) Rlgl.SetUniform(place, first, Integer, values.Length);
    }

    static byte[] Source(string file)
    {
        using var stream = typeof(ShaderProgram).Assembly.GetManifestResourceStream(file)
            ?? throw new InvalidOperationException($"There is no shader {file}");
        var text = new byte[stream.Length + 1];
        stream.ReadExactly(text, 0, text.Length - 1);
        return text;
    }
}
