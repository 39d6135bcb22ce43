namespace Qinglan;

/// <summary>What a question names and what may change until it is answered: a price, a level, a piece. A yes counts for what was
/// read. If that has changed, the player is told so, and asked anew about what there is now.</summary>
/// <param name="now">Reads it; the values are compared.</param>
/// <param name="ask">What has asked. It may also find that there is nothing left to ask.</param>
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
        // The new question looks like the old one, and he may think that his press was not heard.
        DialogView._view?.Node.GetOrNull<RestsAtFirst>()?.Rest();
    }
}
