namespace Qinglan;

/// <summary>For scripts: turns a figure while the pointer is held beside the point at which it was pressed. The figure turns faster if the pointer is
/// further away.</summary>
sealed class CharacterCtr : Component
{
    float start;

    public override void Update()
    {
        if (!Camera.Main.Exists || !Physics.Cast(Camera.Main.RayAt(Input.Pointer), out _, length: float.MaxValue)) return;
        // Pressing a button must not turn the figure.
        if (Global.isClickBtn)
        {
            Global.isClickBtn = false;
            return;
        }
        if (Input.Down(Key.Pointer)) start = Input.Pointer.X;
        if (Input.Held(Key.Pointer))
            Node.WorldRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(start - Input.Pointer.X)) * Node.WorldRotation;
    }
}
