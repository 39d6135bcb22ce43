/*
 * Scales and moves an award together, and the end of the move starts the wait before its removal.
 */
using System.Globalization;

namespace Qinglan;

partial class PlayFloatFinish
{
    const float PopSeconds = 0.1f, AwardStay = 2;

    /// <summary>Makes an award pop up after a delay, rise and disappear.</summary>
    public void PlayAwardItem(float delay)
    {
        Node.Name = "award_" + delay.ToString(CultureInfo.InvariantCulture);
        Tween.Scale(Node, PopSeconds, default, Vector3.One, Ease.BounceOut, delay);
        // With a delay of 1, the move ends after 1.1 seconds and the award goes after about 3.1.
        Tween.Move(Node, PopSeconds, new(0, 0, Depth), new(0, 200, Depth), Ease.Out, delay).Finished = PlayAwardFinish;
    }

    [Callable] public void PlayAwardFinish() => After(AwardStay, OnFinished);
}
