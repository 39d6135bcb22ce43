namespace Qinglan;

/// <summary>The subject of a question that may change before the player answers, such as a price, a level or a piece of equipment. His yes only
/// counts for what he has read. If the subject has changed meanwhile, he is told so and asked again.</summary>
/// <param name="now">Reads the subject's present value. The subject has changed if this value has.</param>
/// <param name="ask">Asks the question again, unless there is nothing left to ask.</param>
sealed class QuestionSubject(Func<object?> now, Action ask)
{
    readonly object? named = now();

    public bool Stands => Equals(named, now());

    public void Confirm(Action? yes)
    {
        if (Stands) yes?.Invoke();
        else AskAnew();
    }

    public void AskAnew()
    {
        ViewHelper.DisplayMessage("情况有变，请留意");
        ask();
        // The new question looks like the old one, so the player might think that his press had no effect and press again. The buttons therefore
        // ignore clicks for a moment.
        DialogView._view?.Node.GetOrNull<RestsAtFirst>()?.Rest();
    }
}
