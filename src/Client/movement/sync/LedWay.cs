namespace Qinglan;

/// <summary>The way of a character that the server moves. The server names one cell after the other, each a bit early or late. So that the character
/// neither halts nor jumps, it stays about half a second behind, and walks the slower the less of its way is known.</summary>
sealed class LedWay
{
    const float Behind = 0.5f, Slowest = 0.5f, Fastest = 3, Calm = 8;

    readonly Queue<Vector3> points = [];
    Vector3 last;
    float length, pace;

    public void Add(Vector3 point)
    {
        if (points.Count > 0) length += Vector3.Distance(last, point);
        points.Enqueue(last = point);
    }

    public bool Next(out Vector3 point)
    {
        if (!points.TryDequeue(out point)) return false;
        length = points.TryPeek(out var next) ? length - Vector3.Distance(point, next) : 0;
        return true;
    }

    public void Clear()
    {
        points.Clear();
        length = pace = 0;
    }

    /// <summary>How many times faster than usual the character walks now.</summary>
    /// <param name="place">Where the character is, on its way to <paramref name="goal"/>.</param>
    public float Pace(Vector3 place, Vector3 goal, float speed, float seconds)
    {
        float left = Vector3.Distance(place, goal) + length;
        if (points.TryPeek(out var next)) left += Vector3.Distance(goal, next);
        float wanted = speed > 0 ? Math.Clamp(left / (speed * Behind), Slowest, Fastest) : Slowest;
        return pace = pace == 0 ? wanted : pace + (wanted - pace) * MathF.Min(Calm * seconds, 1);
    }
}
