namespace Qinglan;

/// <summary>Draws an object once, out of the player's sight, so that the first real look at it does not stall the game.</summary>
sealed class TinyCamera : Component
{
    const float Above = 0.5f;

    Camera activeCamera = null!;

    /// <summary>The other cameras draw over whatever this one shows.</summary>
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
