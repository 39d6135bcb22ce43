namespace Qinglan;

// Movements with which scripts can throw a drop.
partial class DropItem
{
    const float BounceHeight = 0.75f, RiseSpeed = 1.5f, FallSpeed = 10;
    const float Tilt = 105, MostTilt = 42, RestingTilt = 30, Arrived = 0.1f;

    Routine? bounce;

    public void setPos(Vector3 v) => _parentTrans.WorldPosition = v;
    public void setOrginPos(Vector3 v) => setPos(v);

    /// <summary>Lets the drop jump up, and fall down to the height of the point.</summary>
    public void setPos2(Vector3 v)
    {
        bounce?.Stop();
        bounce = Run(Bounce(v.Y));
    }

    /// <summary>Lets the drop fly to a point of the map. It is tilted upwards at first, and becomes more and more level.</summary>
    /// <param name="speed">Tiles in a second.</param>
    public IEnumerator parabolaDown(Vector3 target, float speed)
    {
        float whole = Vector3.Distance(keepPos.MapPos, target);
        for (float left = whole; left >= Arrived; left = Vector3.Distance(keepPos.MapPos, target))
        {
            float heading = AStarAlgorithm.GetInstance().targetPoint2Angle(keepPos.MapPos, target);
            Node.LocalAngles = new(-MathF.Min(left / whole * Tilt, MostTilt), heading, 0);
            keepPos.changePos(Vector3.Lerp(keepPos.MapPos, target, MathF.Min(speed * Time.Delta / left, 1)), false);
            yield return null;
        }
        keepPos.changePos(target, false);
        Node.LocalAngles = new(RestingTilt, 0, 0);
    }

    IEnumerator Bounce(float ground)
    {
        for (float risen = 0; risen < BounceHeight; risen += RiseSpeed * Time.Delta)
        {
            _parentTrans.WorldPosition += new Vector3(0, RiseSpeed * Time.Delta, 0);
            yield return null;
        }
        while (_parentTrans.WorldPosition is var place && place.Y > ground)
        {
            _parentTrans.WorldPosition = place with { Y = MathF.Max(place.Y - FallSpeed * Time.Delta, ground) };
            yield return null;
        }
    }
}
