/*
 * Keeps a fraction from 0 to 1 and mirrors it in the fill of the node's image. Setting Value, as
 * presses and drags do too, stores it through Begin and then tells Changed and the layout's
 * method.
 */
namespace Engine;

/// <summary>A value from 0 to 1: a progress bar, or something to drag.</summary>
public sealed class Slider : Component
{
    float value;

    public float Value
    {
        get => value;
        set
        {
            // NaN becomes 0. An unchanged value ends here, so a handler that sets the same value
            // again starts no loop.
            float next = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            if (next == this.value || Gone) return;
            Begin(next);
            Guard.Call(Changed, next);
            LayoutCall.Send(Node, Call, next);
        }
    }

    public Action<float>? Changed { get; set; }

    /// <summary>Width of the knob; 0 for bars that only show.</summary>
    internal float Knob { get; set; }
    internal string? Call { get; set; }

    public override void OnPress(bool down)
    {
        if (down) TakePointer();
    }

    public override void OnDrag(Vector2 delta) => TakePointer();

    internal override void CopyFrom(Component source, CloneMap map)
    {
        var from = (Slider)source;
        (value, Knob, Call) = (from.value, from.Knob, from.Call);
    }

    /// <summary>Sets the value without telling any handler, as layouts do.</summary>
    internal void Begin(float next)
    {
        value = next;
        if (Node.GetOrNull<Image>() is { } fill) fill.Fill = value;
    }

    void TakePointer()
    {
        if (Knob <= 0 || Node.GetOrNull<Image>() is not { } image || UiPainter.BrushOf(image) is not { } brush) return;
        var point = Input.Pointer with { Y = App.ScreenSize.Y - Input.Pointer.Y };
        if (!brush.TryToLocal(point, out var local)) return;
        var box = image.Box;
        // The knob's middle travels half a knob inside each edge: with width 110 and knob 10, a
        // pointer 55 units from the left gives (55 - 5) / 100 = 0.5.
        Value = (local.X + box.Origin.X - Knob / 2) / MathF.Max(box.Size.X - Knob, 1);
    }
}
