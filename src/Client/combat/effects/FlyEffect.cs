namespace Qinglan;

/// <summary>Waits, rises, flies to somebody's head and bursts there, as the gifts of a treasure box do.</summary>
sealed class FlyEffect : Component
{
    const float Near = 0.25f, Eagerness = 2.5f, BlastSeconds = 1;

    public Vector3 fly_speed = new(0, 6, 0);
    public Node? target;
    public int deceleration = 1;
    /// <summary>The highest speed, and by how much the speed can change in a frame.</summary>
    public float max_speed = 6, acc = 0.5f;
    /// <summary>Seconds until the flight begins.</summary>
    public float delta = 2;
    public string blast_res = "";

    public override void Update()
    {
        if (delta > 0)
        {
            delta -= Time.Delta;
            return;
        }
        if (!target.Exists) return;
        var way = target.WorldPosition + Vector3.UnitY - Node.WorldPosition;
        float distance = way.Length();
        if (distance <= Near)
        {
            EffectManager.Instance.createFX(blast_res, Node.WorldPosition, Quaternion.Identity, BlastSeconds);
            Node.Destroy();
            return;
        }
        var change = way / distance * (MathF.Min(distance / deceleration * Eagerness, max_speed) * max_speed) - fly_speed;
        if (change != default) fly_speed += Vector3.Normalize(change) * acc;
        if (fly_speed.Length() > max_speed) fly_speed = Vector3.Normalize(fly_speed) * max_speed;
        Node.WorldPosition += fly_speed * Time.Delta;
    }
}
