namespace Pack.Maps;

/// <summary>The land as triangles. They lie in chunks, so that each part of the picture only needs the chunks that it shows.</summary>
static class GroundMesh
{
    const int chunk = 2;

    /// <summary>Points per unit; the sharp banks of canals need more.</summary>
    const int usual = 14, sharp = 44;

    public static void AddTo(Scene scene)
    {
        int across = (scene.Land.Across + chunk - 1) / chunk;
        // Two more rows of chunks towards the viewer, as their hills reach up into the picture. One more behind, as low water there does not reach up
        // to the picture's edge.
        int rows = scene.Land.Away / chunk + 3;
        var chunks = new Shape[across * rows];
        (int Left, int Near) Corner(int i) => (i % across * chunk, (i / across - 2) * chunk);
        Parallel.For(0, chunks.Length, i => chunks[i] = Chunk(scene.Land, Corner(i).Left, Corner(i).Near));
        for (int i = 0; i < chunks.Length; i++) scene.Add(chunks[i], new(Corner(i).Left, 0, Corner(i).Near));
    }

    static Shape Chunk(Terrain land, int left, int near)
    {
        int fine = land.Canal.At(left + chunk / 2f, near + chunk / 2f) < chunk * 0.75f ? sharp : usual,
            steps = chunk * fine;
        var shape = new Shape();
        for (int j = 0; j <= steps; j++)
            for (int i = 0; i <= steps; i++)
            {
                float x = i / (float)fine, z = j / (float)fine;
                shape.Point(new(x, land.Height(left + x, near + z), z), land.Normal(left + x, near + z), Vector3.One);
            }
        for (int j = 0; j < steps; j++)
            for (int i = 0; i < steps; i++)
            {
                int a = j * (steps + 1) + i, behind = a + steps + 1;
                shape.Triangle(a, a + 1, behind + 1, Finish.Ground);
                shape.Triangle(a, behind + 1, behind, Finish.Ground);
            }
        return shape.Measure();
    }
}
