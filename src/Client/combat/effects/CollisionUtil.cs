namespace Qinglan;

static class CollisionUtil
{
    /// <summary>The point on the target's body that faces the source of the blow. Without a source the player counts as one. Zero for targets without
    /// a body.</summary>
    public static Vector3 CalculateJiGuanHitPoint(Character? target, Node? source = null)
    {
        if (!target.Exists || target.Node.GetOrNull<HitCapsule>() is not { } body) return default;
        var way = (source ?? CharacterPlayer.sPlayerMe?.Node)?.WorldPosition - target.Node.WorldPosition ?? default;
        return way == default ? target.Node.WorldPosition : target.Node.WorldPosition + Vector3.Normalize(way) * body.Radius;
    }
}
