namespace Qinglan;

/// <summary>A page of the pet window. It draws itself from the manager's records whenever it is shown or anything changes.</summary>
abstract class PetPage : UIBase
{
    protected static PetManager Pets => PetManager.Instance;

    public void Redraw()
    {
        if (Node.ActiveInTree && Pets.SelectPetData is { } pet) Draw(pet);
    }

    protected abstract void Draw(PetDataVo pet);

    protected void Write(string path, object text) => PetWidgets.Write(Node, path, text);
    protected void Reveal(string path, bool shown) => PetWidgets.Reveal(Node, path, shown);

    /// <summary>Plays an effect of the pet window at a node that has a <see cref="ResultEffect"/>.</summary>
    protected static ResultEffect Play(Node place, string effect)
    {
        var player = place.Get<ResultEffect>();
        player.Play(PetWidgets.Effects + effect);
        return player;
    }

    /// <summary>Makes a call later. If the same call is already waiting, it starts anew.</summary>
    protected void Postpone(float seconds, Action call)
    {
        Cancel(call);
        After(seconds, call);
    }

    /// <summary>Shows the price in gold, and the gold that the player has, in the part pet_gold.</summary>
    protected void ShowGold(string path, int price) => PetGold.Show(F(path), price);
}

static class PetGold
{
    public static void Show(Node rows, int price, string priceLabel = "use/number", string ownedLabel = "own/number")
    {
        long owned = PetWidgets.Gold;
        PetWidgets.Write(rows, priceLabel, $"{price:#,0}");
        PetWidgets.Write(rows, ownedLabel, owned < price ? ColorConst.Format(ColorConst.Color_Red, $"{owned:#,0}") : $"{owned:#,0}");
    }
}
