namespace Qinglan;

/// <summary>Turns a figure for as long as the pointer is held beside the point where it went down; the further, the faster.</summary>
sealed class CharacterCtr : Component
{
    float start;

    public override void Update()
    {
        if (!Camera.Main.Exists || !Physics.Cast(Camera.Main.RayAt(Input.Pointer), out _, length: float.MaxValue)) return;
        // The touch of a button turns nothing.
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
