namespace Qinglan;

// A last blow in slow motion.
partial class CameraFollow
{
    const float SlowMotion = 0.2f;

    public void ScreenEffect(Vector3 kLookPoint) => Time.Scale = SlowMotion;
    public void StopEffect() => Time.Scale = 1;
}
