using System.Collections;

namespace Qinglan;

/// <summary>A sprite that blinks while the player has unread mail. When it is created, it requests the mail from the server.</summary>
sealed class GlinkNotify : Component
{
    const float StepSeconds = 0.025f, AlphaStep = 0.3f;

    bool _addAlpha;

    Image _notifySp => Node.Get<Image>();

    public override void Wake() => EmailManager.Instance.RequestEmailList();

    /// <summary>Starts the blinking again, as hiding the main screen ends its routine.</summary>
    public override void OnEnable() => activeNotify(_notifySp.Enabled);

    public void activeNotify(bool isActive)
    {
        StopRoutines();
        _notifySp.Enabled = _addAlpha = isActive;
        if (isActive && Node.ActiveInTree) Run(GlintNotify());
    }

    IEnumerator GlintNotify()
    {
        while (true)
        {
            yield return WaitHelp.Instance.Wait(StepSeconds);
            var sprite = _notifySp;
            if (_addAlpha ? sprite.Alpha >= 1 : sprite.Alpha <= 0) _addAlpha = !_addAlpha;
            else sprite.Alpha = Math.Clamp(sprite.Alpha + (_addAlpha ? AlphaStep : -AlphaStep), 0, 1);
        }
    }
}
