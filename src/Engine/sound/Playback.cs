namespace Engine;

/// <summary>A sound that is being played, and whose volume and side can change meanwhile.</summary>
abstract class Playback
{
    /// <param name="side">From -1 (left) to 1.</param>
    public void Set(float volume, float side) => Turn(volume, (1 - side) / 2);

    public abstract void Stop();

    /// <param name="left">How far the sound is on the left, from 0 to 1.</param>
    protected abstract void Turn(float volume, float left);
}
