/*
 * Gives HitArea the geometry of a box, in coordinates that start at the box's centre and are
 * turned with it. Size and centre stay null until set, and meanwhile follow the widget's Box, if
 * there is one.
 */
namespace Engine;

/// <summary>A box. On a widget it covers the widget until it is given a size of its own.</summary>
public sealed class HitBox : HitArea
{
    Vector3? size, center;

    public Vector3 Size
    {
        get => size ?? (Box is { } box ? new(box.Size, 0) : Vector3.One);
        set => size = value;
    }

    public override Vector3 Center
    {
        // Once a size is set, the centre no longer follows the widget and falls back to zero.
        get => center ?? (size is null && Box is { } box ? new(box.Middle, 0) : default);
        set => center = value;
    }

    Box? Box => Box.Of(Node);

    private protected override bool Meets(Vector3 from, Vector3 direction, Vector3 scale, out float distance)
    {
        var half = Size * scale / 2;
        float enter = 0, leave = float.MaxValue;
        // The ray is inside the box where it is between all three pairs of faces at once. With
        // half a width of 1, a ray from -3 along +1 enters at 2 and leaves at 4.
        for (int axis = 0; axis < 3; axis++)
        {
            if (MathF.Abs(direction[axis]) < 1e-7f)
            {
                if (MathF.Abs(from[axis]) <= half[axis]) continue;
                // A ray parallel to these faces and outside them can never hit, so leave is put
                // below enter.
                leave = -1;
                break;
            }
            float a = (-half[axis] - from[axis]) / direction[axis], b = (half[axis] - from[axis]) / direction[axis];
            enter = MathF.Max(enter, MathF.Min(a, b));
            leave = MathF.Min(leave, MathF.Max(a, b));
        }
        distance = enter;
        return enter <= leave;
    }

    private protected override Vector3 Nearest(Vector3 point, Vector3 scale)
    {
        var half = Size * scale / 2;
        return Vector3.Clamp(point, -half, half);
    }

    private protected override float Extent(Vector3 scale) => (Size * scale).Length() / 2;

    internal override void CopyFrom(Component source, CloneMap map)
    {
        // The fields are copied, not the properties, so that a null stays null and the copy
        // follows its own widget.
        var from = (HitBox)source;
        (Trigger, LetsTouchesThrough, size, center) = (from.Trigger, from.LetsTouchesThrough, from.size, from.center);
    }
}
