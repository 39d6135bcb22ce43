namespace Qinglan;

/// <summary>For scripts: draws an object once without showing it to the player, so that the game does not stall when the object is first
/// seen.</summary>
sealed class TinyCamera : Component
{
    const float Above = 0.5f;

    Camera activeCamera = null!;

    /// <summary>This camera draws first, so that the pictures of the other cameras cover its own.</summary>
    public override void Wake()
    {
        activeCamera = Node.GetOrAdd<Camera>();
        activeCamera.Order = int.MinValue;
        activeCamera.Enabled = false;
    }

    public void PreLoadObject(Node shown) => SnapshotObject(shown);

    public void SnapshotObject(Node shown)
    {
        Node.WorldPosition = shown.WorldPosition + new Vector3(0, Above, 0);
        Node.WorldAngles = new(90, 0, 0);
        Run(OneFrame());
    }

    IEnumerator OneFrame()
    {
        activeCamera.Enabled = true;
        yield return Wait.FrameEnd;
        yield return null;
        activeCamera.Enabled = false;
    }
}
