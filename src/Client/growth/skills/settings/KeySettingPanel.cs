namespace Qinglan;

/// <summary>Shows one of the two lists of slots. Their buttons lie on top of each other like cards, and a tap on the front one shows the other
/// list.</summary>
sealed class KeySettingPanel : Component
{
    const float ShortMove = 0.2f, LongMove = 0.4f, TurnSeconds = 0.2f, BetweenSlots = 0.1f, OldListGone = 0.52f;

    static readonly Vector3 front = new(70, -203, 0), back = new(82.7f, -216, 0), aside = new(114.6f, -237.5f, 0), halfTurn = new(0, 0, 180);

    [Child("skilllist_one")] Node skillListParent_one = null!;
    [Child("skilllist_two")] Node skillListParent_two = null!;
    [Child("btn_list1")] Node firstButton = null!;
    [Child("btn_list2")] Node secondButton = null!;

    public override void Wake()
    {
        secondButton.Get<HitBox>().Enabled = false;
        skillListParent_two.Active = false;
        BringToFront(firstButton, secondButton);
    }

    public void Switch(bool toSecond)
    {
        SkillConfManager.Instance?.ResetSelect();
        var (oldList, newList) = toSecond ? (skillListParent_one, skillListParent_two) : (skillListParent_two, skillListParent_one);
        TurnSlots(oldList, toSecond, appear: false);
        After(OldListGone, () => oldList.Active = false);
        After(BetweenSlots + TurnSeconds, () =>
        {
            newList.Active = true;
            TurnSlots(newList, toSecond, appear: true);
        });
        if (toSecond) SwapButtons(firstButton, secondButton);
        else SwapButtons(secondButton, firstButton);
    }

    /// <summary>Turns the slots of a list one after the other. On the way back the last slot begins.</summary>
    static void TurnSlots(Node list, bool forward, bool appear)
    {
        foreach (var (i, slot) in list.Children.Index())
        {
            float delay = (forward ? i : list.Children.Length - 1 - i) * BetweenSlots;
            var angles = forward ? -halfTurn : halfTurn;
            Tween.Turn(slot, TurnSeconds, appear ? -angles : default, appear ? default : angles, delay: delay);
            Tween.Scale(slot, TurnSeconds, new(appear ? 0.01f : 1), new(appear ? 1 : 0.01f), delay: delay);
        }
    }

    /// <summary>Lets the two buttons change places. Neither can be clicked until that is done.</summary>
    void SwapButtons(Node leaving, Node coming)
    {
        leaving.Get<HitBox>().Enabled = coming.Get<HitBox>().Enabled = false;
        Tween.Move(coming, ShortMove, back, aside);
        After(ShortMove, () =>
        {
            BringToFront(coming, leaving);
            Tween.Move(coming, LongMove, aside, front);
        });
        After(ShortMove + LongMove, () => Tween.Move(leaving, ShortMove, front, back));
        After(ShortMove + LongMove + ShortMove, () => coming.Get<HitBox>().Enabled = true);
    }

    static void BringToFront(Node button, Node other) => (button.Get<Image>().Depth, other.Get<Image>().Depth) = (2, 1);
}
