namespace Qinglan;

/// <summary>A component of the templates of messages. It removes the message when the layout's movement for it has ended.</summary>
sealed partial class PlayFloatFinish : Component
{
    const float Depth = -250;

    /// <summary>If the layout has a movement for the message, the message is removed when that has ended.</summary>
    public override void Start() => Tween.On(Node, TweenKind.Move)?.Finished ??= OnFinished;

    public override void OnDestroy() => FloatMessage.GetInstance().EndBanner(Node);

    [Callable] public void OnFinished() => Node.Destroy();
    [Callable] public void Disappear() => Node.Destroy();
    [Callable] public void PlayMsg() => Run(TweenOut());

    /// <summary>Makes the message pop up nearby, stay for a moment and rise.</summary>
    public IEnumerator TweenOut()
    {
        var place = new Vector3(Dice.Shared.Next(-20, 20), Dice.Shared.Next(20, 80), Depth);
        Tween.Scale(Node, 0.1f, default, Node.LocalScale, Ease.BounceOut);
        Tween.Move(Node, 0.1f, new(0, 0, Depth), place, Ease.Out).Finished = null;
        yield return Wait.Seconds(0.5f);
        Tween.Fade(Node, 0.5f, 1, 0);
        Tween.Move(Node, 0.3f, place, new(0, 350, Depth), Ease.InOut).Finished = OnFinished;
    }
}
