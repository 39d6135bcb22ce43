namespace Pack.Maps;

/// <summary>The land as triangles, in chunks so that each part of the picture only looks at its own.</summary>
static class GroundMesh
{
    const int chunk = 2, fine = 14;

    public static void AddTo(Scene scene)
    {
        int across = (scene.Land.Across + chunk - 1) / chunk, away = scene.Land.Away / chunk;
        var chunks = new Shape[across * away];
        Parallel.For(0, chunks.Length, i => chunks[i] = Chunk(scene.Land, i % across * chunk, i / across * chunk));
        for (int i = 0; i < chunks.Length; i++) scene.Add(chunks[i], new(i % across * chunk, 0, i / across * chunk));
    }

    static Shape Chunk(Terrain land, int left, int near)
    {
        const int steps = chunk * fine;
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
