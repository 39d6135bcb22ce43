namespace Engine;

/// <summary>Where a voice goes. In the game that is the sound card; a test can put a listener of its own there.</summary>
abstract class Playback
{
    /// <param name="side">From -1 (left) to 1.</param>
    public void Set(float volume, float side) => Turn(volume, (1 - side) / 2);

    public abstract void Stop();

    /// <param name="left">How far it is on the left, from 0 to 1.</param>
    protected abstract void Turn(float volume, float left);
}
